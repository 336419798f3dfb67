// Whatever the host refuses as a dimension is drawn: every piece has its place and its look, or there is no dimension.

/** The art of all layers but for names. */
function art() {
    function look(item) {
        return [item.type, item.text, item.bounds.map(Math.round), item.type === "path" ? item.style : null,
            (item.children || []).map(look)];
    }
    return JSON.stringify(document.layers.reduce(function (all, layer) {
        return all.concat(layer.art.children.map(look));
    }, []));
}

/** At the release the host refuses the n-th call. */
function drawFailing(n) {
    app.press(200, 188);
    app.drag(200, 250);
    app.fail(null, null, {at: n, times: 1});
    app.release();
    app.fail(null, null, 0);
}

app.newDocument({});
document.path([[60, 160], [360, 220]]);
var none = art();
app.tool("Horizontal Dimension - by Line");
app.press(200, 188);
app.drag(200, 250);
var before = hostCalls();
app.release();
var needed = hostCalls() - before, whole = art();
assert(needed > 100 && whole !== none, "a release draws");
app.command("undo");

for (var n = 1; n <= needed; ++n) {
    drawFailing(n);
    var left = art();
    assert(left === whole || left === none, "call " + n + " of " + needed + " failed: " + left);
    if (left !== none) app.command("undo");
    assert(art() === none, "undone after call " + n);
}
