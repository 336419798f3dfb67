// Art takes the size of other art.

function box(x, y, width, height, options) {
    options = options || {};
    options.closed = true;
    return document.path([[x, y], [x + width, y], [x + width, y + height], [x, y + height]], options);
}

/** From the first object's top side to the second's. `checked`: width, height, constrain. */
function resize(checked, button, look) {
    app.tool("Proportion");
    app.click(250, 275);
    app.answer(function (dialog) {
        if (look) look(dialog);
        ["Resize to width", "Resize to height", "Constrain proportions"].forEach(function (text, i) {
            if (Boolean(dialog.control(text).value) !== Boolean(checked[i]) && dialog.control(text).enabled)
                dialog.control(text).click();
        });
        dialog.control(button).click();
    });
    app.click(475, 500);
}

function start() {
    app.newDocument({});
    box(400, 500, 150, 200);
    return box(200, 275, 100, 50);
}

function about(width, height) { return [250 - width / 2, 300 - height / 2, 250 + width / 2, 300 + height / 2]; }

[
    [[1, 0, 0], 150, 50], [[1, 0, 1], 150, 75], [[0, 1, 1], 400, 200], [[0, 1, 0], 100, 200], [[0, 0, 1], 100, 50],
    [[1, 1, 0], 150, 200]
].forEach(function (row) {
    var first = start();
    resize(row[0], "OK", function (dialog) { dialog.control("150.00%"); dialog.control("400.00%"); });
    expect(first.bounds, about(row[1], row[2]), "with " + row[0]);
});

var first = start();
resize([1, 0, 0], "Cancel", function (dialog) {
    assert(!dialog.control("Constrain proportions").value, "both sizes have switched the constraint off");
});
expect(first.bounds, about(100, 50), "after Cancel");
resize([1, 1, 0], "Copy");
expect(first.bounds, about(100, 50), "the original");
expect(document.current.art.children[0].bounds, about(150, 200), "its copy");

// The object is the outermost group. A dragged click does what was done last.
app.newDocument({});
box(400, 500, 150, 200);
var group = document.make("group", {items: [box(200, 275, 100, 10), box(200, 315, 20, 10)]});
clickAndDrag("Proportion", [[250, 275], [475, 500], [490, 520]]);
expect(document.current.art.children.map(function (art) { return art.bounds[3]; }), [400, 325, 700], "a dragged copy");

// Selected art is resized instead, once, and stays selected.
first = start();
group = document.make("group", {items: [box(250, 300, 10, 10), box(260, 310, 10, 10)]});
var single = box(240, 290, 10, 10);
document.select([group, single]);
resize([1, 1, 0], "Copy");
var all = document.current.art.children;
assert(all.length === 6, "two copies");
expect(all[0].bounds, [235, 260, 250, 300], "the copy of the path, above the path");
expect(all[2].bounds, [250, 300, 280, 380], "the copy of the group, above the group");
[all[0], all[2]].forEach(function (copy) { copy.remove(); });
document.select([group, single]);
resize([1, 1, 0], "OK");
expect(group.bounds.concat(first.bounds), [250, 300, 280, 380].concat(about(100, 50)), "the selection");
expect(document.selected.length, 2, "selected objects");

// A line has no height to match.
app.newDocument({});
document.path([[400, 500], [550, 500]]);
first = box(200, 275, 100, 50);
resize([0, 1, 1], "OK", function (dialog) { dialog.control("0.00%"); });
resize([1, 1, 0], "OK");
expect(first.bounds, about(150, 50), "matched to a line");

app.answer("OK");
app.click(250, 275);
app.click(20, 20);
assert(/Artwork must be clicked/.test(lastAlert()), lastAlert());
