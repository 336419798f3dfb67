// The units panel: what follows the primary units, what labels share with dimensions, and the language of units.

var units, dims, walls;
function open() {
    units = ui.panel("Dovunits");
    dims = ui.panel("Radodedavuruz");
    walls = ui.panel("Dovwalls");
    [units, dims, walls].forEach(function (panel) { panel.show(); });
}
var primary = 0, secondary = 1, input = 2, ruler = 3, panels = 4;
function unit(section) { return units.control("Units:", section); }
function precision(section) { return units.control("Precision:", section); }
function append(section) { return units.control("Append", section); }
function follow() { return units.control("Follow primary dimension units"); }
function height() { return units.frame[3] - units.frame[1]; }
function choice(section) { return [unit(section).text, precision(section).text, append(section).value]; }
function marked() { return units.flyout().filter(function (item) { return item.checked; }).map(function (item) { return item.text; }); }
function lengths() { return [dims.control("Snap:").text, walls.control("Thickness:").text]; }
function select(art) { then(function () { document.select(art); }); }
function texts() { return document.all({type: "text"}).map(function (text) { return text.text; }).sort(); }

open();
var decimalInches = 8, fractionalInches = 9, short = height();
expect(marked(), ["Use English units"], "the language");

// Secondary units are offered for dual dimensions alone, and nothing follows them.
assert(!unit(secondary).enabled && !append(secondary).enabled && !units.control("Shift", 1).enabled, "greyed out");
units.control("Dual dimensions").click();
assert(unit(secondary).enabled && append(secondary).enabled && units.control("Shift", 1).enabled, "offered");
unit(secondary).choose("cm");
units.control("Dual dimensions").click();
expect(lengths(), ['0.500"', '0.250"'], "lengths in panels");

// A precision survives the change to fractions.
precision(primary).choose("0.0000");
unit(primary).choose(fractionalInches);
expect(precision(primary).text, "1/16", "as a fraction");
expect(lengths(), ['1/2"', '1/4"'], "following fractions");
unit(primary).choose("mm");
precision(primary).choose("0.00");
append(primary).click();
expect(lengths(), ["12.70", "6.35"], "following millimetres");

follow().click();
expect(height() - short, 585 - 321, "all sections are in view");
[input, ruler, panels].forEach(function (section) { expect(choice(section), ["mm", "0.00", 0], "section " + section); });

// On their own.
unit(panels).choose("pt");
precision(panels).choose("0");
append(panels).click();
unit(input).choose("cm");
unit(ruler).choose("m");
unit(primary).choose(decimalInches);
expect(lengths(), ["36 pt", "18 pt"], "in units of their own");
app.restart();
open();
expect([choice(input), choice(ruler), choice(panels)], [["cm", "0.00", 0], ["m", "0.00", 0], ["pt", "0", 1]], "after a restart");
expect(height() - short, 585 - 321, "the height after a restart");
append(primary).click();
follow().click();
expect([height(), lengths()], [short, ['0.50"', '0.25"']], "following again");

// Selected dimensions and labels take a unit, and keep their own precisions.
app.newDocument({});
document.path([[100, 100], [244, 100]]);
then(function () { draw("Horizontal Dimension - by Line", [170, 100], [170, 200]); });
select([]);
precision(primary).choose("0.0");
ui.panel("Dovlabels").show();
ui.panel("Dovlabels").control("Format:").choose("Geometry");
then(function () { draw("Label", [120, 100], [300, 300]); });
app.tool("Selection");
select(allMarkup());
expect([unit(primary).value, precision(primary).text], [decimalInches, ""], "one unit, two precisions");
var inInches = page();
then(function () { unit(primary).choose("mm"); });
assert(texts()[0] === "50.80 mm" && /50\.8 mm/.test(texts()[1]), "in millimetres: " + texts());
then(function () { app.command("undo"); });
assert(page() === inInches, "one undo for both");
expect(lengths(), ["12.70 mm", "6.35 mm"], "new markup keeps the unit that was chosen");

// The language of the units is not that of the panel.
then(function () { unit(primary).choose("mm"); });
then(function () { units.flyout("Use Simplified Chinese units"); });
expect([marked(), unit(primary).text, texts()[0]], [["Use Simplified Chinese units"], "毫米", "50.80 毫米"], "in Chinese");
assert(/毫米/.test(texts()[1]) && /毫米/.test(lengths()[1]), "labels and panels in Chinese");
app.restart();
open();
expect([marked(), unit(primary).text], [["Use Simplified Chinese units"], "毫米"], "the language after a restart");

// The unit of selected dimensions holds for new dimensions and new labels alike. Selected labels change neither.
units.flyout("Use English units");
app.newDocument({});
var top = 0;
function drawnInMillimetres(tool) {
    select([]);
    top += 80;
    rectangle(100, top, 244, top + 40);
    then(function () { draw(tool, [244, top + 20], [320, top + 30]); });
    return /mm/.test(document.selected[0].children.filter(function (item) { return item.type === "text"; })[0].text);
}
var tools = ["Vertical Dimension - by Line", "Label"];
tools.forEach(function (tool) {
    unit(primary).choose("mm");
    assert(drawnInMillimetres(tool), tool);
    var markup = document.selected;
    select([]);
    unit(primary).choose("cm");
    select(markup);
    expect(tools.map(drawnInMillimetres), tool === "Label" ? [false, false] : [true, true], "after selecting what was drawn with " + tool);
    select([]);
});
