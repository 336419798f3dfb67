// Automatic dimensions of a drawing whose lines meet and cross in their middles: each edge gets one, whatever lies above
// it and however large it is shown.

function drawEverything() {
    rectangle(100, 100, 388, 244);
    document.path([[244, 64], [244, 280]]);
    document.path([[28, 172], [460, 172]]);
    document.path([[244, 100], [388, 172]]);
    circle(244, 172, 54).rotate(20);
    // One edge goes on straight after an anchor.
    document.path([[100, 400], [208, 400], [208, 364], [280, 364], [316, 364], [316, 508], [100, 508]], {closed: true});
}
var values = ['4.000"', '2.000"', '3.000"', '6.000"', '2.236"', 'Ø 1.500"',
    '1.500"', '0.500"', '1.500"', '2.000"', '3.000"', '1.500"'], overall = ['6.000"', '6.167"'];

function frame() { return rectangle(10, 10, 600, 780); }
function onOwnLayer(property, value) {
    var own = document.current;
    app.command("new layer");
    frame();
    document.current[property] = value;
    document.current = own;
}

// The overall height stands further out than the right edge, which is shorter. The overall width keeps its place, as
// the lower edge tells the same.
app.newDocument({width: 900, height: 700});
document.path([[150, 150], [650, 150], [700, 200], [700, 500], [150, 500]], {closed: true});
ui.panel("Zorirorevora").show();
then(function () { ui.panel("Zorirorevora").control("Document").click(); });
var snap = 36;
function middleOf(text) {
    var box = document.all({type: "text"}).filter(function (one) { return one.text === text; })[0].bounds;
    return [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2];
}
expect([middleOf('4.167"'), middleOf('4.861"')], [[700 + snap, 350], [700 + 2 * snap, 325]], "the heights");

[
    ["as drawn", function () {}],
    ["at 25 %", function () { document.zoom = 0.25; }],
    ["in reverse order", function () { document.art[0].children.forEach(function (art) { document.select(art); app.command("bring to front"); }); }],
    ["with a guide", function () { document.path([[-900, 100], [900, 100]], {guide: true}); }],
    ["with a hidden group", function () { document.make("group", {items: [frame()]}).hidden = true; }],
    ["with a locked group", function () { document.make("group", {items: [frame()]}).locked = true; }],
    ["with a hidden layer", function () { onOwnLayer("visible", false); }],
    ["with a locked layer", function () { onOwnLayer("locked", true); }]
].forEach(function (row) {
    app.newDocument({});
    drawEverything();
    then(row[1]);
    var panel = ui.panel("Zorirorevora");
    if (!panel.visible) panel.show();
    then(function () { panel.control("Document").click(); });
    expectValues(values.concat(overall), row[0]);
});
