// Panels show the settings, the document in front and its selection as they are now, for Return applies what they show.

var dimensions = ui.panel("Radodedavuruz"), units = ui.panel("Dovunits"), walls = ui.panel("Dovwalls"), tracker = trackerPanel();
[dimensions, units, walls, ui.bar].forEach(function (window) { window.show(); });
function choose(art) { then(function () { document.select(art); }); }
function format() { return dimensions.control("Format:"); }
function inPreferences(work) {
    app.answer(function (dialog) {
        work(dialog);
        dialog.control("OK").click();
    });
    then(function () { app.menu("Draftovo > Preferences..."); });
}

// Whatever brings another selection into view: an untouched field changes nothing, and an edit reaches what is selected.
function part() { return document.find("part"); }
function dimension() { return allMarkup()[0]; }
function newDrawing() {
    app.newDocument({});
    rectangle(100, 100, 172, 136).name = "part";
    then(function () { draw("Horizontal Dimension - by Line", [130, 100], [130, 60]); });
    app.tool("Selection");
    choose(rectangle(300, 300, 444, 444));
}
[
    function inIsolation(art) {
        choose([part(), dimension()]);
        then(function () { app.command("group"); });
        then(function () { app.command("isolate"); });
        choose(art());
    },
    function withTheTypeTool(art) {
        app.tool("Type");
        choose(art());
        app.tool("Selection");
    },
    function inAnotherDocument(art) {
        var first = document;
        choose(art());
        newDrawing();
        then(function () { app.document = first; });
    }
].forEach(function (select) {
    newDrawing();
    select(part);
    expect(tracker.width.text, '1.000"', "width " + select.name);
    tracker.angle.type("0\r");
    expect(part().bounds, [100, 100, 172, 136], "the part " + select.name);

    newDrawing();
    select(dimension);
    format().choose("ABC incremental");
    expect(document.all({type: "text"})[0].text, "A", "the dimension " + select.name);
    choose([]);
    format().choose("Measurement");
});

// What the user selects lends its style to new markup, whatever the tool.
newDrawing();
choose(dimension());
format().choose("ABC incremental");
choose([]);
format().choose("Measurement");
app.tool("Type");
choose(dimension());
expect(format().text, "ABC incremental", "the selected style");
choose([]);
expect(format().text, "ABC incremental", "the style of new dimensions");
format().choose("Measurement");

// The preferences: the direction of Y, and the number format.
newDrawing();
choose(part());
inPreferences(function (dialog) { dialog.control("Y-axis increases going up").click(); });
tracker.angle.type("0\r");
expect(part().bounds, [100, 100, 172, 136], "with Y going down");
// The host does not tell of other rulers, and what lies on the dimension layer is measured but stays.
document.artboards = [{bounds: [0, 0, 612, 792], origin: [50, 50]}];
tracker.angle.type("0\r");
expect(part().bounds, [100, 100, 172, 136], "with the rulers elsewhere");
choose([part(), document.path([[300, 300], [400, 400]], {layer: document.layer("Dimension Layer")})]);
tracker.angle.type("0\r");
expect(part().bounds, [100, 100, 172, 136], "with art on the dimension layer");
choose(part());
app.tool("Add Wall");
inPreferences(function (dialog) { dialog.control("Number format:").choose(1); });
expect([tracker.width.text, walls.control("Thickness:").text, ui.bar.control("Thickness:").text],
    ['1,000"', '0,250"', '0,250"'], "with decimal commas");
inPreferences(function (dialog) { dialog.control("Number format:").choose(0); });

// The control bar shows what its panel shows, and leaves alone what is being typed.
ui.bar.control("Thickness:").type("3");
choose([]);
expect(ui.bar.control("Thickness:").text, "3", "half typed");
ui.bar.control("Thickness:").type("\r");
function barShows(text) { return ui.bar.controls.some(function (control) { return control.text === text; }); }
var tolerance = units.control([100, 80]);
tolerance.type("0.5");
choose(part());
expect([tolerance.text, barShows("1:1")], ["0.5", true], "half a tolerance, and the scale of the part");
choose([]);
assert(!barShows("1:1"), "the bar measures nothing");
tolerance.type("\r");
units.control("Units:", 0).choose("mm");
expect([walls.control("Thickness:").text, ui.bar.control("Thickness:").text], ["76.200 mm", "76.200 mm"], "in millimetres");
app.tool("Horizontal Dimension - by Line");
function formats() { return [format().text, ui.bar.control("Format:").text]; }
app.press(130, 100);
app.drag(130, 40);
app.key("f");
expect(formats(), ["ABC incremental", "ABC incremental"], "after a key");
then(function () { app.release(130, 40); });
choose(allMarkup());
expect(formats(), ["", ""], "of two dimensions");
choose(dimension());
expect(formats(), ["ABC incremental", "ABC incremental"], "of one dimension");

// The precisions suit the unit that a selection brings.
units.control("Units:", 0).choose('" (fractional)');
choose([]);
units.control("Units:", 0).choose("mm");
choose(dimension());
expect(units.control("Precision:", 0).text, "1/8", "precision of fractional inches");

// What is chosen in a list stays chosen when art is selected, and the lists stay filled when another document is closed.
var scales = scalePanel(), views = viewPanel(), behind = document;
newDrawing();
scales.list.choose("1:50");
views.list.choose(1);
choose(part());
then(function () { behind.close(); });
expect([scales.list.text, scales.list.entries.length, views.list.value, views.list.entries.length], ["1:50", 28, 1, 5], "lists");
views.rotation.type("20");
choose([]);
expect(views.rotation.text, "20", "half a rotation");
