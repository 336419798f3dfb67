// An edit happens wholly or not at all, whichever call of the host fails. A dimension on an edge that is left stays in
// its place.

var vertical = "Vertical Dimension - by Line";

function clickTwice(tool, first, second) {
    sweep(function () { app.release(second[0], second[1], {option: true}); }, function () {
        app.tool("Selection");
        app.tool(tool);
        app.click(first[0], first[1]);
        app.press(second[0], second[1]);
    });
}

app.newDocument({});
document.path([[100, 100], [300, 100], [300, 300], [100, 300]], {closed: true});
then(function () { draw(vertical, [300, 200], [350, 200]); });
clickTwice("Fillet", [200, 100], [100, 200]);

app.newDocument({});
document.path([[50, 100], [300, 100]]);
document.path([[100, 50], [100, 300]]);
clickTwice("Corner Profile", [200, 100], [100, 200]);

app.newDocument({});
document.path([[172, 50], [172, 300]]);
document.path([[316, 50], [316, 300]]);
document.path([[100, 100], [460, 100], [460, 300]]);
document.path([[172, 150], [316, 150]]);
then(function () { draw(vertical, [460, 200], [500, 200]); });
sweepGesture("Trim", [[250, 60], [250, 200]]);

app.newDocument({});
document.path([{x: 250, y: 170, out: [250, 50]}, {x: 450, y: 170, "in": [450, 50]}]);
sweepGesture("Path Divider", [[350, 80], [350, 130]]);
app.answer(function (dialog) {
    ["Cut into separate paths", "Add crosshairs", "OK"].forEach(function (text) { dialog.control(text).click(); });
});
app.click(350, 80);
app.command("undo");
sweepGesture("Path Divider", [[350, 80], [350, 130]]);

app.newDocument({});
var selection = [document.path([[100, 100], [200, 150]]), document.path([[100, 200], [150, 250]])];
document.path([[300, 100], [500, 300]]);
sweep(function () { app.release(420, 200); }, function () {
    app.tool("Selection");
    document.select(selection);
    app.tool("Proportion");
    app.click(150, 125);
    app.press(400, 200);
    app.drag(420, 200);
});
