// The two alerts that the user can switch off.

function lastAlert() { return app.shown[app.shown.length - 1]; }
function dragLine(y) { draw("Dov Line", [100, y], [300, y]); }
function drawn(y) { return lines([100, y], [300, y]).length; }

function onDimensionLayer() {
    app.newDocument({});
    app.tool("Horizontal Dimension - by Line");
    document.current = document.layer("Dimension Layer");
}

// OK refuses this gesture and allows the next one alone.
onDimensionLayer();
app.answer("OK");
dragLine(100);
expect(lastAlert().buttons.slice().sort(), ["Don't show again", "OK"], "buttons");
dragLine(120);
expect([drawn(100), drawn(120), app.shown.length], [0, 1, 1], "lines and alerts after OK");

app.answer("Don't show again");
dragLine(140);
dragLine(160);
dragLine(180);
expect([drawn(140), drawn(160), drawn(180), app.shown.length], [0, 1, 1, 2], "lines and alerts once it is off");

// A dimension needs artwork; in the end that is only a beep.
function measureNothing() { draw("Horizontal Dimension - by Line", [400, 500], [400, 560]); }
["OK", "Don't show again"].forEach(function (button) {
    app.answer(button);
    measureNothing();
    expect([lastAlert().texts[0], lastAlert().answer, app.beeps], ["Artwork must be clicked to use this tool.", button, 0],
           "the alert");
});

app.restart();
var alerts = app.shown.length, beeps = app.beeps;
onDimensionLayer();
dragLine(100);
measureNothing();
expect([drawn(100), app.shown.length - alerts, app.beeps - beeps], [1, 0, 1], "lines, alerts and beeps after a restart");
