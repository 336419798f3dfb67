// The guides panel takes over the host's grid, and gives it back as it was.

var panel = ui.panel("Dovguides"), units = ui.panel("Dovunits");
panel.show();
units.show();
var takeOver = panel.control("Show Ai grids using Dovunits"), style = panel.control("Lines:"), snap = panel.control("Snap to grid");
function grid() {
    var now = document.grid;
    return [now.shown, now.snap, now.style, now.spacing, now.subdivisions];
}
function shown() { return [takeOver.value, style.enabled, style.text, snap.enabled, snap.value]; }

takeOver.click();
expect(shown(), [0, false, "Solid", false, 0], "without a document");

var first = app.newDocument({}), own = [false, true, 1, 50, 7];
document.grid = {shown: false, snap: true, style: 1, spacing: 50, subdivisions: 7};
units.control("Units:").choose("in (fractional)");
units.control("Precision:").choose("1/16");
setLayerScale(4);
expect(grid(), own, "not taken over");

takeOver.click();
expect(grid(), [true, true, 1, 72, 16], "in inches, whatever the scale");
expect(shown(), [1, true, "Dotted", true, 1], "taken over");
style.choose("Solid");
snap.click();
units.control("Units:").choose("cm");
var metric = [true, false, 0, 50 / 25.4 * 72, 20];
expect(grid(), metric, "in centimetres");

app.newDocument({});
expect(shown(), [0, false, "Solid", false, 0], "in another document");
app.document = first;
expect(shown(), [1, true, "Solid", true, 0], "in the first again");

// The grid to give back travels with the file.
document.save("grid.svg");
document.close();
app.open("grid.svg");
takeOver.click();
expect(grid(), own, "given back");
expect(shown(), [0, false, "Dotted", false, 1], "given back");

app.command("show/hide grid");
takeOver.click();
snap.click();
app.command("show/hide grid");
expect([grid(), takeOver.value], [own, 0], "hidden by the host's command, though it was shown before");

takeOver.click();
app.command("undo");
expect([grid().slice(1), takeOver.value], [own.slice(1), 0], "undone");
