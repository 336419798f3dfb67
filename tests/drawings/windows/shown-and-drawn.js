// Whatever the user does, the panels for dimensions, labels and units show what the next dimension and the next label get.

var dimensionsPanel = ui.panel("Radodedavuruz"), labelsPanel = ui.panel("Dovlabels"), units = ui.panel("Dovunits");
var presets = listPanel("Zorirorevora");
[dimensionsPanel, labelsPanel, units].forEach(function (panel) { panel.show(); });
var unit = units.control("Units:", 0), precision = units.control("Precision:", 0);
var unitNames = ["mm", "cm", '" (decimal)'], codes = {};

// The throws are the same in every run.
var state = 43;
function below(count) { return Math.floor((state = state * 48271 % 2147483647) / 2147483647 * count); }
function oneOf(list) { return list[below(list.length)]; }

/** How a panel shows an attribute, as the record has it. It is undefined where the selected markup disagrees. */
function points(place) { return function (panel) { return parseFloat(panel.control(place).text); }; }
function choice(place, values) {
    return function (panel) { var popup = panel.control(place); return values[popup.entries.indexOf(popup.text)]; };
}
function button(lefts, top, values) {
    return function (panel) {
        return values[lefts.map(function (left) { return panel.control([left + 8, top + 10]).value; }).indexOf(1)];
    };
}
var terminators = button([8, 37, 66, 95, 124, 153, 182, 211], 108, [4, 6, 7, 1, 5, 3, 8, 2]);
function unitCode() { return codes[unit.text]; }
function precisionCode() { return [1, 2, 4, 8, 16, 32][precision.entries.indexOf(precision.text)]; }
var families = [
    {tool: "Horizontal Dimension - by Line", style: "DimStyle", panel: dimensionsPanel, shows: {
        "Format": choice("Format:", [1, 2, 3, 4]), "Terminator.Type": terminators, "Terminator.Weight": points([40, 144]),
        "LineWeight": points([40, 426]), "Units.Units": unitCode, "Units.Precision": precisionCode}},
    {tool: "Label", style: "LabelStyle", panel: labelsPanel, shows: {
        "Format": choice("Format:", [1, 2, 4, 3]), "Terminator.Type": terminators, "LineWeight": points([40, 284]),
        "LeaderType": button([8, 45, 82, 119, 156, 193], 248, [4, 1, 2, 3, 5, 6]),
        "Units.Units": unitCode, "Units.Precision": precisionCode}}
];

var drawings = 0;
function drawn(family) {
    var y = 60 + 200 * (++drawings % 40), x = 100 + 900 * Math.floor(drawings / 40);
    document.path([[x, y], [x + 144, y]]);
    then(function () { draw(family.tool, [x + 72, y], [x + 80, y + 40]); });
    return styleOf(document.selected[0], family.style);
}
function check(what) {
    families.forEach(function (family) {
        var shown = {};
        Object.keys(family.shows).forEach(function (name) { shown[name] = family.shows[name](family.panel); });
        var style = drawn(family);
        Object.keys(shown).forEach(function (name) {
            if (shown[name] === undefined || isNaN(shown[name])) return;
            expect(style[name], shown[name], name + " of a " + family.tool + " after " + what);
        });
    });
}

function type(panel, place, text) { panel.control(place).type(text + "\r"); }
var acts = {
    "selecting one": function () { document.select(oneOf(allMarkup())); },
    "selecting two": function () { document.select([oneOf(allMarkup()), oneOf(allMarkup())]); },
    "selecting with the type tool": function () { app.tool("Type"); document.select(oneOf(allMarkup())); },
    "selecting nothing": function () { document.select([]); },
    "another document": function () { app.document = oneOf(documents); },
    "a preset": function () {
        presets.list.choose(below(2));
        app.answer(function (dialog) {
            dialog.control("Do not update art").click();
            dialog.control("OK").click();
        });
        presets.apply.click();
    },
    "keys": function () {
        document.path([[100, 20], [244, 20]]);
        app.tool(oneOf(families).tool);
        app.press(172, 20);
        app.drag(180, 45);
        app.key(oneOf(["f", "t"]));
        app.release(180, 45);
    },
    "undo": function () { app.command("undo"); },
    "redo": function () { app.command("undo"); app.command("redo"); },
    "moving art": function () { document.selected.forEach(function (art) { art.move(5, 5); }); },
    "a unit": function () { unit.choose(oneOf(unitNames)); },
    "a precision": function () { precision.choose(below(6)); },
    "a weight": function () { type(dimensionsPanel, [40, 426], oneOf(["1", "2", "3"])); },
    "a weight of labels": function () { type(labelsPanel, [40, 284], oneOf(["1", "2", "3"])); },
    "a weight that is half typed": function () { dimensionsPanel.control([40, 426]).type("7"); document.select(oneOf(allMarkup())); },
    "a format": function () { dimensionsPanel.control("Format:").choose(below(3)); },
    "a leader": function () { labelsPanel.control([oneOf([45, 82, 119]) + 8, 258]).click(); }
};

var documents = [1, 2].map(function () {
    var made = app.newDocument({});
    unitNames.forEach(function (name) {
        then(function () { document.select([]); });
        unit.choose(name);
        codes[name] = drawn(families[0])["Units.Units"];
    });
    return made;
});
for (var i = 0; i < 200; ++i) {
    var name = oneOf(Object.keys(acts));
    then(acts[name]);
    check(name + " (" + i + ")");
}
