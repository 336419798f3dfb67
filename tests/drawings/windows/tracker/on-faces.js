// Art on a face of the cube reads out as it does when flat, and typed values do to it what they do to flat art.

var tracker = trackerPanel();
var shapes = {
    rectangle: function () { return rectangle(100, 100, 244, 172); },
    circle: function () { return circle(200, 200, 36); },
    plate: function () { return document.make("compound path", {items: [rectangle(100, 100, 244, 172), circle(150, 136, 18)]}); },
    pieces: function () { return [rectangle(100, 100, 172, 172), rectangle(244, 60, 316, 90), document.path([[200, 200], [250, 230]])]; },
    group: function () { return document.make("group", {items: shapes.pieces()}); },
    image: function () { return document.make("placed", {bounds: [100, 100, 172, 244]}); },
    text: function () { return document.text(100, 100, "Words"); }
};
function select(art) {
    then(function () { document.select([]); });
    then(function () { document.select(art); });
}

/** What is read out after an edit of new art that lies flat or on a face. */
function readoutAfter(draw, face, edit) {
    app.newDocument({});
    var art = draw();
    select(art);
    if (face) projectOnto(face);
    edit();
    select(art);
    return tracker.readout();
}

var edits = {
    "nothing typed": function () {},
    "a size": function () { tracker.width.type("4"); tracker.height.type("3\r"); },
    "a place": function () { tracker.x.type("5"); tracker.y.type("-4\r"); },
    "an area": function () { tracker.area.type("8\r"); },
    "a move": function () { tracker.dx.type("1\r"); }
};
Object.keys(shapes).forEach(function (shape) {
    Object.keys(edits).forEach(function (edit) {
        var flat = readoutAfter(shapes[shape], null, edits[edit]);
        ["left", "right", "top"].forEach(function (face) {
            expect(readoutAfter(shapes[shape], face, edits[edit]), flat, [shape, "on the", face, "face after", edit].join(" "));
        });
    });
});

// Art turns in its place, along its face.
["left", "right", "top"].forEach(function (face) {
    var round = readoutAfter(shapes.circle, face, edits["nothing typed"]), before = document.all({type: "path"})[0].bounds;
    tracker.angle.type("90\r");
    select(document.all({type: "path"}));
    expect([tracker.readout(), document.selected[0].bounds], [round, before], "a circle turned on the " + face + " face");
});

// A copy lies on the face of its original.
var flat = readoutAfter(shapes.rectangle, "left", function () {
    tracker.width.type("4");
    then(function () { tracker.copy.click(); });
});
expect(tracker.readout(), flat, "the original");
select(document.all({type: "path"})[0]);
expect(tracker.readout().split("|").slice(2, 4), ['4.000"', '1.000"'], "the copy");
