// The dialogs of the axonometric drawing tools.

function cancelled(tool, look) {
    app.tool("Axonometric " + tool);
    app.answer(function (dialog) {
        look(dialog);
        dialog.picture(tool + ".png");
        dialog.control("Cancel").click();
    });
    app.click(50, 50);
}

app.newDocument({});
drawTyped("Axonometric Rectangle", [300, 300], {"Width:": 144, "Right": true});
var before = page();

// Tools that draw from the centre borrow the title; rectangles of all kinds share their values.
[
    ["Centered Rectangle", "Rectangle", '2.000"', "Right"],
    ["Centered Rounded Rectangle", "Rounded Rectangle", '2.000"', "Right"],
    ["Centered Ellipse", "Ellipse", '1.000"', "Left"],
    ["Grid", "Grid", '1.000"', "Left"]
].forEach(function (row) {
    cancelled(row[0], function (dialog) {
        expect([dialog.title, dialog.control("Width:").text], ["Axonometric " + row[1], row[2]], row[0]);
        assert(dialog.control(row[3]).value, row[0] + " starts with " + row[3]);
    });
});
cancelled("Line", function (dialog) { expect(dialog.control("Length:").text, '1.000"', "length of a line"); });
cancelled("Cube", function (dialog) { expect(dialog.control("Depth:").text, '1.000"', "depth of a box"); });
cancelled("Cylinder", function (dialog) {
    expect(dialog.control("Face:").entries, ["Left", "Right", "Top", "Bottom"], "faces of a cylinder");
});
expect(page(), before, "Cancel draws nothing");

// The cancelled click is forgotten, and a size of nothing still gives a shape.
expect(drawTyped("Axonometric Cylinder", [400, 500], {}).children[1].bounds[2], 400, "from the new click");
var thin = drawTyped("Axonometric Rectangle", [100, 500], {"Width:": 0}).bounds;
expect([(thin[2] - thin[0]) * 100, thin[1], thin[3]], [1, 428, 500], "no width");

// Without options of their own, tools open the panel.
["Ellipse", "Cube"].forEach(function (tool) {
    ui.panel("Dovaxonometric").hide();
    app.tool("Axonometric " + tool);
    app.toolOptions();
    assert(ui.panel("Dovaxonometric").visible, tool + " shows the panel");
});

// The panel's cube fills the face that a drag draws on, until the release.
var cube = viewPanel().cube;
function cubeLook() {
    app.wait(0.1);
    return JSON.stringify(cube.lines);
}
var plain = cubeLook(), looks = [plain];
app.tool("Axonometric Rectangle");
[{}, {control: true}, {option: true}].forEach(function (keys) {
    app.press(500, 100, keys);
    app.drag(560, 190, keys, 3);
    assert(looks.indexOf(cubeLook()) < 0, "a face of its own for " + JSON.stringify(keys));
    looks.push(cubeLook());
    app.release(560, 190, keys);
    assert(cubeLook() === plain, "no face after the release");
});
