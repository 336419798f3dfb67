// The calculator finds the scale from the real size of one object.

var panel = scalePanel(), undetermined = "A scale cannot be determined from the given input.";
var byClass = "Apply preset:", byScale = "Apply preset scale:";
var custom = "Create and apply a custom scale from the scale equation.";
var object;

/** An object of 2 by 1 inches with the dimension of its width, on a page of 612 by 792. */
function draft(page) {
    if (document) document.close();
    app.newDocument(page || {width: 612, height: 792});
    object = document.path([[100, 100], [244, 100], [244, 172], [100, 172]], {closed: true});
    then(function () { draw("Horizontal Dimension - by Line", [172, 100], [172, 60]); });
    app.tool("Selection");
    then(function () { document.select(object); });
}

function calculate(actualWidth, action, choose) {
    app.answer(function (dialog) {
        dialog.control("Object width").click();
        dialog.control("= actual width:").type(actualWidth + "\t");
        dialog.control(action).click();
        if (choose) choose({scaleClass: dialog.control([200, 200]), fit: dialog.control([200, 230]),
            length: dialog.control([300, 230]), scale: dialog.control([230, 300])}, dialog);
        dialog.control("OK").click();
    });
    then(function () { panel.window.control("Scale calculator").click(); });
}

function expectCentred(width, scale) {
    expect(object.bounds, [306 - width / 2, 396 - width / 4, 306 + width / 2, 396 + width / 4], "the object at " + scale);
    expect(panel.list.text, scale, "the scale");
    expectValues(['240.000"'], "at " + scale);
}

panel.window.control("Scale calculator").click();
expect(lastAlert(), "This cannot be done without a document.", "no document");
app.newDocument({});
panel.window.control("Scale calculator").click();
expect(lastAlert(), "Artwork must be clicked to use this tool.", "no selection");

// A chosen scale: 20 feet at a quarter inch are 5 inches. What is locked or hidden is neither measured nor moved.
draft();
var locked = document.path([[0, 0], [10, 10]]), hidden = document.path([[500, 700], [510, 710]]);
then(function () { locked.locked = hidden.hidden = true; });
calculate("20 ft", byScale, function (controls, dialog) {
    dialog.control('2.000"');
    expect([controls.scaleClass.enabled, controls.length.enabled, controls.scale.text], [false, false, "1:1"], "controls");
    controls.scale.choose("1/4\" = 1'");
});
expectCentred(360, "1/4\" = 1'");
expect([locked.bounds, hidden.bounds], [[0, 0, 10, 10], [500, 700, 510, 710]], "locked and hidden art");
then(function () { app.command("undo"); });
expect(object.bounds, [100, 100, 244, 172], "undone");
expectValues(['2.000"'], "undone");

// The best scale of a class leaves the art smaller than the target, never as large. The page has 540 by 720 for it.
[["Architectural scale", "Width", "361 pt", 360, "1/4\" = 1'"],
    ["Architectural scale", "Width", "360 pt", 270, "3/16\" = 1'"],
    ["Architectural scale", "Height", "100 pt", 180, "1/8\" = 1'"],
    ["Architectural scale", "Artboard", null, 360, "1/4\" = 1'"],
    ["Engineering scale", "Artboard", null, 345.6, "1:50"]].forEach(function (row) {
    draft();
    calculate("20 ft", byClass, function (controls) {
        controls.scaleClass.choose(row[0]);
        controls.fit.choose(row[1]);
        assert(controls.length.enabled === (row[2] !== null), "the length is for " + row[1]);
        if (row[2]) controls.length.type(row[2]);
    });
    expectCentred(row[3], row[4]);
});
draft({width: 1000, height: 172});
calculate("20 ft", byClass);
expect(panel.list.text, "1:100", "on a wide page the height decides");

// The equation itself, once however often it is asked for.
draft();
calculate("20 ft", custom);
then(function () { document.select(object); });
calculate("20 ft", custom);
expect(object.bounds, [100, 100, 244, 172], "not resized");
expect(panel.list.entries.slice(28), ["2.000 in = 240.000 in"], "custom scales");
expectValues(['240.000"'], "at the scale of the equation");

// An equation that only reads the same is another scale.
draft();
then(function () { object.scale(1.0001, 1); });
then(function () { document.select(object); });
calculate("20 ft", custom);
expectValues(['240.000"'], "at a scale that reads the same");

// The height does as well as the width.
draft();
app.answer(function (dialog) {
    dialog.control("Object height").click();
    dialog.control("= actual height:").type("10 ft\t");
    dialog.control(byScale).click();
    dialog.control([230, 300]).choose("1/4\" = 1'");
    dialog.control("OK").click();
});
then(function () { panel.window.control("Scale calculator").click(); });
expectCentred(360, "1/4\" = 1'");

// Without an answer nothing changes.
function expectRefused(what, actualWidth, action, choose) {
    var before = page(), shown = app.shown.length;
    calculate(actualWidth, action, choose);
    expect([app.shown.length - shown, lastAlert(), panel.list.text], [2, undetermined, "1:1"], what);
    assert(page() === before, what + " leaves the page");
}
draft({width: 64, height: 64});
expectRefused("a page smaller than its margins", "20 ft", byClass);
draft();
["0", "-3", "much"].forEach(function (size) {
    [byClass, byScale, custom].forEach(function (action) { expectRefused("actual size " + size, size, action); });
});
["0", "-100", "1 pt"].forEach(function (length) {
    expectRefused("target " + length, "20 ft", byClass, function (controls) {
        controls.fit.choose("Width");
        controls.length.type(length);
    });
});
then(function () { document.select(document.path([[300, 300], [300, 400]])); });
expectRefused("an object without width", "20 ft", custom);
