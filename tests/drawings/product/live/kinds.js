// What holds for every kind of markup. A new kind adds a row: its tool, the points of its gesture on the art that `art`
// makes, its texts, and its texts once that art is twice as large. What `returns` goes back to its art when it is moved.
// `oneSided` markup has texts that lie on one side of their lines, also in a mirrored drawing.

function corner() { return [document.path([[100, 300], [244, 300], [244, 156]])]; }
function stairs() { return [document.path([[100, 300], [172, 300], [172, 228], [316, 228], [316, 156]])]; }
function slope() { return [document.path([[100, 300], [316, 12]])]; }
function ring() { return [circle(200, 300, 72)]; }

/** A point of the left face in the isometric view. */
function onFace(x, y) { return [100 + x * Math.sqrt(3) / 2, 156 + y + x / 2]; }
function drawnOnFace(tool, from, to) {
    draw("Axonometric " + tool, from, to);
    return document.selected;
}
function wall() { return drawnOnFace("Rectangle", onFace(0, 0), onFace(144, 72)); }
function porthole() { return drawnOnFace("Ellipse", onFace(0, 0), onFace(144, 144)); }

var kinds = [
    {tool: "Horizontal Dimension - by Line", art: corner, points: [[172, 300], [172, 340]], texts: ['2.000"'], doubled: ['4.000"']},

    {tool: "Vertical Dimension - by Line", art: corner, points: [[244, 200], [300, 228]], texts: ['2.000"'], doubled: ['4.000"']},

    {tool: "Inclined Dimension - by Line", art: slope, points: [[208, 156], [248, 186]], texts: ['5.000"'], doubled: ['10.000"']},

    {tool: "Horizontal Dimension - by Points", art: stairs, points: [[100, 300], [172, 300], [316, 156], [280, 360]], texts: ['1.000"', '2.000"'], doubled: ['2.000"', '4.000"']},
    {tool: "Vertical Dimension - by Points", art: stairs, points: [[100, 300], [316, 156], [400, 100]], texts: ['2.000"'], doubled: ['4.000"']},
    {tool: "Inclined Dimension - by Points", art: slope, points: [[100, 300], [186.4, 184.8], [316, 12], [150, 100]], texts: ['2.000"', '3.000"'], doubled: ['4.000"', '6.000"']},
    {tool: "Horizontal Datum Dimension", art: stairs, points: [[316, 156], [172, 228], [100, 300], [150, 100]], texts: ['2.000"', '3.000"'], doubled: ['4.000"', '6.000"']},
    {tool: "Vertical Datum Dimension", art: stairs, points: [[100, 300], [172, 228], [316, 156], [400, 200]], keys: {shift: true}, texts: ['1.000"', '2.000"'], doubled: ['2.000"', '4.000"']},
    {tool: "Inclined Datum Dimension", art: slope, points: [[100, 300], [186.4, 184.8], [316, 12], [150, 100]], texts: ['2.000"', '5.000"'], doubled: ['4.000"', '10.000"']},
    {tool: "Horizontal Chain Datum Dimension", art: stairs, points: [[100, 300], [172, 228], [316, 156], [280, 360]], texts: ['0.000"', '1.000"', '3.000"'], doubled: ['0.000"', '2.000"', '6.000"'], oneSided: true},
    {tool: "Vertical Chain Datum Dimension", art: stairs, points: [[172, 260], [60, 260]], texts: ['0.000"', '1.000"'], doubled: ['0.000"', '2.000"']},
    {tool: "Inclined Chain Datum Dimension", art: slope, points: [[100, 300], [186.4, 184.8], [316, 12], [150, 100]], texts: ['0.000"', '2.000"', '5.000"'], doubled: ['0.000"', '4.000"', '10.000"']},

    {tool: "Angle Dimension", art: corner, points: [[150, 300], [244, 200], [200, 250]], keys: {control: true}, texts: ["270.000°"]},
    {tool: "Diameter Dimension", art: ring, points: [[272, 300], [300, 220]], keys: {control: true}, texts: ['Ø 2.000"'], doubled: ['Ø 4.000"']},
    {tool: "Radius Dimension", art: ring, points: [[272, 300], [110, 220]], texts: ['R 1.000"'], doubled: ['R 2.000"']},
    {tool: "Fillet Radius Dimension", art: ring, points: [[272, 300], [300, 220]], texts: [/^R (0\.99|1\.00)/], doubled: [/^R (1\.9[89]|2\.0[01])/]},
    {tool: "Bezier Length Dimension", art: ring, points: [[200, 228], [272, 300], [290, 210]], texts: ['1.571"'], doubled: ['3.142"']},
    {tool: "Bezier Curvature Dimension", art: ring, points: [[272, 300], [251, 249]], texts: [/^R (0\.99|1\.00)/], doubled: [/^R (1\.9[89]|2\.0[01])/], oneSided: true},
    {tool: "Tangent Dimension", art: ring, points: [[200, 228], [272, 300]], keys: {shift: true}, texts: ["90.000°"]},
    {tool: "Center Line", art: corner, points: [[100, 300], [300, 400]], texts: [], returns: true},
    {tool: "Object Center", art: ring, points: [[272, 300], [280, 310]], keys: {option: true}, texts: []},

    {tool: "Label", art: corner, points: [[172, 300], [120, 380]], keys: {control: true}, texts: ["1"]},
    {tool: "Multiple Leader Label", art: corner, points: [[172, 300], [244, 200], [320, 380]], texts: ["1"]},
    {tool: "Datum Feature", art: corner, points: [[172, 300], [172, 380]], texts: ["1"]},
    {tool: "Datum Target", art: corner, points: [[172, 300], [120, 380]], keys: {option: true}, texts: ["1", "A"]},
    {tool: "Datum Flag", art: corner, points: [[244, 200], [300, 180]], keys: {control: true}, texts: ["1"]},
    {tool: "Section Line", art: corner, points: [[100, 300], [300, 340]], keys: {control: true}, texts: ["1", "1'"], returns: true},
    {tool: "Revision Bubble", art: corner, points: [[172, 300], [180, 310]], keys: {option: true}, texts: []},
    {tool: "Horizontal Axonometric Dimension - by Line", art: wall, points: [onFace(60, 0), onFace(72, -40)], texts: ['2.000"'], doubled: ['4.000"']},
    {tool: "Horizontal Axonometric Dimension - by Points", art: wall, points: [onFace(0, 0), onFace(144, 0), onFace(72, -40)], texts: ['2.000"'], doubled: ['4.000"']},
    {tool: "Horizontal Axonometric Datum Dimension", art: wall, points: [onFace(0, 0), onFace(144, 0), onFace(72, -40)], texts: ['2.000"'], doubled: ['4.000"']},
    {tool: "Horizontal Axonometric Chain Datum Dimension", art: wall, points: [onFace(0, 0), onFace(144, 0), onFace(72, -40)], texts: ['0.000"', '2.000"'], doubled: ['0.000"', '4.000"']},
    {tool: "Vertical Axonometric Dimension - by Line", art: wall, points: [onFace(144, 30), onFace(190, 36)], texts: ['1.000"'], doubled: ['2.000"']},
    {tool: "Vertical Axonometric Dimension - by Points", art: wall, points: [onFace(144, 0), onFace(144, 72), onFace(190, 36)], texts: ['1.000"'], doubled: ['2.000"']},
    {tool: "Vertical Axonometric Datum Dimension", art: wall, points: [onFace(144, 0), onFace(144, 72), onFace(190, 36)], texts: ['1.000"'], doubled: ['2.000"']},
    {tool: "Vertical Axonometric Chain Datum Dimension", art: wall, points: [onFace(144, 0), onFace(144, 72), onFace(190, 36)], texts: ['0.000"', '1.000"'], doubled: ['0.000"', '2.000"']},
    {tool: "Axonometric Diameter Dimension", art: porthole, points: [onFace(144, 72), onFace(190, 20)], texts: ['Ø 2.000"'], doubled: ['Ø 4.000"']},
    {tool: "Axonometric Radius Dimension", art: porthole, points: [onFace(144, 72), onFace(-40, 20)], texts: ['R 1.000"'], doubled: ['R 2.000"']},
    {tool: "Axonometric Center Line", art: wall, points: [onFace(0, 0), onFace(200, 100)], texts: [], returns: true},
    {tool: "Axonometric Object Center", art: porthole, points: [onFace(144, 72), onFace(150, 80)], texts: []},
];

function texts(markup) {
    return document.all({type: "text"}).filter(function (text) {
        for (var art = text; art; art = art.parent) if (art === markup) return true;
        return false;
    }).map(function (text) { return text.text; }).sort().join(" | ");
}

/** The boxes of all pieces, in their order. */
function outlines(art) { return art.type === "group" ? art.children.map(outlines) : art.bounds; }
function moved(box, dx, dy) { return [box[0] + dx, box[1] + dy, box[2] + dx, box[3] + dy]; }

/** Moves all measured art in one edit. */
function moveArt(dx, dy) {
    then(function () { document.find("measured group").move(dx, dy); });
}

/** Mirrors all measured art with its markup, about the upright line through x = 200. */
function mirrorAll() {
    document.select([document.find("measured group")].concat(allMarkup()));
    then(function () { app.command("transform", [-1, 0, 0, 1, 400, 0]); });
}

kinds.forEach(function (kind) {
    function check(count, box, wanted, when) {
        when = kind.tool + ", " + when;
        expect(allMarkup().length, count, "markup, " + when);
        var found = allMarkup().filter(function (markup) { return !box || near(markup.bounds, box, 0.05); });
        assert(found.length, when + ": at " + allMarkup()[0].bounds + " instead of " + box);
        // A curve is nearly a circle, and its text nearly the radius.
        wanted = wanted[0] instanceof RegExp ? wanted[0] : wanted.slice().sort().join(" | ");
        assert(wanted.test ? wanted.test(texts(found[0])) : texts(found[0]) === wanted, when + ": " + texts(found[0]) + " instead of " + wanted);
    }

    app.newDocument({});
    document.select(kind.art());
    app.command("group");
    document.selected[0].name = "measured group";
    app.wait(2);
    var empty = page();
    then(function () { clickAndDrag(kind.tool, kind.points, kind.keys); });
    check(1, null, kind.texts, "drawn");
    var box = allMarkup()[0].bounds;
    app.tool("Selection");

    then(function () { app.command("undo"); });
    assert(page() === empty, kind.tool + " is undone in one step");
    then(function () { app.command("redo"); });

    var drawn = allMarkup()[0], pieces = outlines(drawn);
    moveArt(30, 20);
    check(1, moved(box, 30, 20), kind.texts, "moved");
    moveArt(-30, -20);
    check(1, box, kind.texts, "moved back");
    assert(allMarkup()[0] !== drawn && near(outlines(allMarkup()[0]), pieces, 0.05), kind.tool + " is drawn again, and the same");

    mirrorAll();
    check(1, kind.oneSided || /Axonometric/.test(kind.tool) ? null : [400 - box[2], box[1], 400 - box[0], box[3]], kind.texts, "mirrored");
    mirrorAll();
    check(1, box, kind.texts, "mirrored back");

    if (kind.returns) {
        then(function () { allMarkup()[0].move(10, 30); });
        check(1, box, kind.texts, "moved alone");
    }

    then(function () { document.find("measured group").scale(2, 2, 100, 300); });
    check(1, null, kind.doubled || kind.texts, "scaled");
    then(function () { app.command("undo"); });
    check(1, box, kind.texts, "scaling undone");
    // What is measured along an axis, or against one, changes when the art turns.
    if (!/Horizontal|Vertical|Tangent|Axonometric/.test(kind.tool)) {
        then(function () { document.find("measured group").rotate(130, 100, 300); });
        check(1, null, kind.texts, "turned");
        then(function () { app.command("undo"); });
    }

    // These files are also what the fuzzer of documents starts from.
    document.save(kind.tool + ".svg");
    document.close();
    then(function () { app.open(kind.tool + ".svg"); });
    moveArt(5, 0);
    check(1, moved(box, 5, 0), kind.texts, "reopened and moved");

    document.select([document.find("measured group")].concat(allMarkup()));
    app.command("copy");
    then(function () { app.command("paste"); });
    var copy = document.selected.filter(function (art) { return allMarkup().indexOf(art) < 0; })[0];
    then(function () { copy.move(0, 200); });
    check(2, moved(box, 15, 210), kind.texts, "copied with its art");
    check(2, moved(box, 5, 0), kind.texts, "the original of a copy");
    document.close();
});
