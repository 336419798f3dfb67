// The angle between two straight segments.

var tool = "Angle Dimension", vertex = [200, 300];

function onArc(degrees) {
    return [vertex[0] + 80 * Math.cos(degrees * Math.PI / 180), vertex[1] - 80 * Math.sin(degrees * Math.PI / 180)];
}
function arcOf(markup) {
    return markup.children.filter(function (piece) { return piece.type === "path" && piece.length > 100 / 4 && piece.points[0].out[0] !== piece.points[0].x; })[0];
}

app.newDocument({});
[
    // The legs, the cursor, the keys, the angle, and the witness lines
    [350, 10, 0, {}, 20, 2],
    [350, 10, 180, {}, 340, 2],
    [10, 350, 0, {control: true}, 340, 2],
    [30, 120, 70, {option: true}, 90, 0]
].forEach(function (row) {
    app.command("select all");
    app.command("delete");
    document.path([vertex, onArc(row[0])]);
    document.path([vertex, onArc(row[1])]);
    then(function () { clickAndDrag(tool, [onArc(row[0]), onArc(row[1]), onArc(row[2])], row[3]); });
    var markup = allMarkup()[0];
    assert(markup.children[0].text === row[4] + ".000°", markup.children[0].text + " instead of " + row[4]);
    assert(near(arcOf(markup).length, 80 * row[4] * Math.PI / 180, 0.2), "the arc of " + row[4] + "°");
    expect(markup.children.filter(function (piece) { return near(piece.length || 0, 89); }).length, row[5], "witness lines");
});

document.path([[100, 500], [200, 500]]);
document.path([[100, 550], [200, 550]]);
document.path([{x: 300, y: 500, out: [330, 450]}, {x: 400, y: 500, in: [370, 450]}]);
[
    [[150, 550], /parallel/],
    [[300, 500], /straight path/],
    [[500, 700], /Artwork must be clicked/]
].forEach(function (row, i) {
    if (i === 2) app.answer("OK");
    clickAndDrag(tool, [[150, 500], row[0], [180, 620]]);
    assert(row[1].test(lastAlert()), lastAlert());
    expect(allMarkup().length, 1, "markup after a refusal");
});
