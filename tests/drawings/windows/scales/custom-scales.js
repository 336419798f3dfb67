// The user's own scales are made, edited and deleted, also while layers use them.

var panel = scalePanel();

/** The fields and popups of the dialog, by their places. */
function parts(dialog) {
    return {from: dialog.control([50, 50]), fromUnit: dialog.control([135, 50]), to: dialog.control([250, 50]),
        toUnit: dialog.control([330, 50]), ratioFrom: dialog.control([50, 120]), ratioTo: dialog.control([190, 120]),
        name: dialog.control("Name (optional):")};
}

function inDialog(button, fill) {
    app.answer(function (dialog) {
        fill(parts(dialog), dialog);
        dialog.control("OK").click();
    });
    then(function () { button.click(); });
}

function custom() {
    return panel.list.entries.slice(28);
}

app.newDocument({});
document.path([[100, 100], [244, 100]]);
then(function () { draw("Horizontal Dimension - by Line", [172, 100], [172, 60]); });

[[panel.edit, "Built-in scales cannot be edited."], [panel.remove, "Built-in scales cannot be deleted."]].forEach(function (row) {
    row[0].click();
    expect(lastAlert(), row[1], "a built-in scale");
});

inDialog(panel.add, function (fields, dialog) {
    expect([dialog.title, fields.from.text, fields.ratioTo.enabled], ["New custom scale", "1.000", false], "a new scale");
    [["10 mm", "10", "mm"], ["5 ft 3 1/2 in", "63 1/2", "in"], ["0", "1", "in"], ["-2.5 cm", "2.5", "cm"],
        ["much", "1", "cm"], ["1/3", "0.33333", "cm"], ["1/2 in", "1/2", "in"]].forEach(function (row) {
        fields.from.type(row[0] + "\t");
        expect([fields.from.text, fields.fromUnit.text.trim()], row.slice(1), "typed " + row[0]);
    });
    fields.name.type(" Site \t");
    fields.to.type("5 ft");
});
expect([custom(), panel.list.value], [["Site (1/2 in = 5 ft)"], 28], "added and chosen");
expectValues(['2.000"'], "before it is applied");
applyScale(28, "Do not resize");
expectValues(['240.000"'], "applied");

// A scale that exists keeps the dialog open.
inDialog(panel.add, function (fields, dialog) {
    dialog.control("Ratio:").click();
    expect([fields.from.enabled, fields.ratioFrom.enabled], [false, true], "enabled for a ratio");
    fields.ratioTo.type("50");
    dialog.control("OK").click();
    expect(lastAlert(), "This scale already exists.", "a built-in scale");
    fields.ratioTo.type("\t");
    fields.ratioTo.type("2.5");
});
expect(custom()[1], "1:2.5", "a ratio");

panel.list.choose(28);
inDialog(panel.edit, function (fields, dialog) {
    expect([dialog.title, fields.from.text, fields.toUnit.text.trim(), fields.ratioFrom.text, fields.name.text],
        ["Edit custom scale", "1/2", "ft", "", "Site"], "editing");
    dialog.control("OK").click();
    expect(lastAlert(), "This scale already exists.", "unchanged");
    // The lists are made anew while the dialog is open.
    app.notify("AI Layer Set Notifier");
    fields.to.type("10");
});
expect([custom(), panel.list.value], [["Site (1/2 in = 10 ft)", "1:2.5"], 28], "edited");
expectValues(['480.000"'], "edited while in use");
document.save("site.svg");

app.answer("Cancel");
panel.remove.click();
expect(lastAlert(), 'Are you sure you want to delete "Site (1/2 in = 10 ft)"?\n\n' +
    'Click "Delete" to delete the scale and set the affected layers to 1:1.', "in use");
app.answer("Delete");
then(function () { panel.remove.click(); });
expect([custom(), panel.list.text], [["1:2.5"], "1:1"], "deleted");
expectValues(['2.000"'], "deleted while in use");

// A document brings its own scales along. They are listed once, and never become custom ones.
app.restart();
panel = scalePanel();
app.open("site.svg");
app.command("new layer");
expect(custom(), ["1:2.5", "Site (1/2 in = 10 ft)"], "after a restart");
inDialog(panel.edit, function (fields) { fields.to.type("1"); });
expectValues(['48.000"'], "the document's own scale edited");
app.newDocument({});
expect(custom(), ["1:2.5"], "in another document");

// What a field shows rounded stays exact behind it: 144 points are 1,536 inches at 1/64" to the foot.
document.path([[100, 100], [244, 100]]);
then(function () { draw("Horizontal Dimension - by Line", [172, 100], [172, 60]); });
inDialog(panel.add, function (fields) {
    fields.from.type("1/64 in\t");
    expect(fields.from.text, "0.01563", "a sixty-fourth");
    fields.to.type("1 ft");
});
applyScale(panel.list.value, "Do not resize");
expectValues(['1,536.000"'], "at a sixty-fourth");
app.newDocument({});

// With feet and inches as the units for input, a measured length is offered in inches.
var presets = listPanel("Zorirorevora");
presets.list.choose("Basic Architecture");
app.answer("OK");
presets.apply.click();
app.answer(function (dialog) {
    var fields = parts(dialog);
    expect([dialog.title, fields.from.text, fields.fromUnit.text.trim(), fields.to.text], ["Measure Scale", "2.000", "in", "1.000"], "measured");
    fields.to.type("5' 3\"");
    dialog.control("OK").click();
});
draw("Measure Scale", [100, 100], [244, 100]);
expect(panel.list.text, "2.000 in = 63 in", "the measured scale");
