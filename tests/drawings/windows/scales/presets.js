// Presets are defined, renamed, loaded and deleted, and outlast the host.

var panel = listPanel("Zorirorevora"), builtin = ["Basic Architecture", "Basic Engineering"];

function thickness() {
    ui.panel("Dovwalls").show();
    return ui.panel("Dovwalls").control("Thickness:");
}

/** Tries the names in turn; all but the last come with the message that refuses them. */
function name(button, refused, accepted) {
    app.answer(function (dialog) {
        refused.forEach(function (row) {
            dialog.control("Name:").leave();
            dialog.control("Name:").type(row[0]);
            dialog.control("OK").click();
            assert(row[1].test(lastAlert()), row[0] + " is refused, but with: " + lastAlert());
        });
        dialog.control("Name:").leave();
        if (accepted) dialog.control("Name:").type(accepted);
        dialog.control(accepted ? "OK" : "Cancel").click();
    });
    button.click();
}

function load(preset, update) {
    panel.list.choose(preset);
    app.answer(function (dialog) {
        if (update) dialog.control(update).click();
        dialog.control("OK").click();
    });
    then(function () { panel.apply.click(); });
}

function expectListed(custom, when) {
    expect(panel.list.entries, builtin.concat(custom), when);
}

function restart() {
    app.restart();
    panel = listPanel("Zorirorevora");
}

expectListed([], "at first");
panel.edit.click();
panel.remove.click();
expect(app.shown.length, 0, "alerts without a chosen preset");
panel.list.choose(1);
panel.edit.click();
expect(lastAlert(), "Built-in presets cannot be edited.", "editing");
panel.remove.click();
expect(lastAlert(), "Built-in presets cannot be deleted.", "deleting");

thickness().type("3 in\r");
name(panel.add, [["  ", /must have a name/], ["Basic Engineering", /already exists/], [Array(300).join("x"), /too long/]], " Site: A ");
thickness().type("4 in\r");
name(panel.add, [["Site: A", /already exists/]], "site/ a");
expectListed(["Site: A", "site/ a"], "defined");

panel.list.choose(2);
name(panel.edit, [["Site: A", /already exists/]], "Yard");
name(panel.edit, [], "Plot");
app.fail("system", "rename", 1);
name(panel.edit, [["Field", /could not be changed/]]);
expectListed(["Plot", "site/ a"], "renamed");
restart();
expectListed(["Plot", "site_ a 2"], "after a restart");
load("Plot");
expect(thickness().text, '3.000"', "of the renamed preset");

// Loading leaves what presets do not carry.
app.newDocument({});
var edges = [100, 300].map(function (y) {
    var edge = document.path([[100, y], [244, y]]);
    then(function () { draw("Horizontal Dimension - by Line", [172, y], [172, y - 40]); });
    return edge;
});
app.tool("Selection");
panel.window.control("Bounds").click();
load("Basic Architecture", "Do not update art");
expectValues(['2.000"', '2.000"'], "not updated");
expect([thickness().text, panel.window.control("Inclined").value, panel.window.control("Bounds").value], ['6.000"', 0, 0], "settings");
load("Basic Engineering");
expectValues(['2.000"', '2.000"'], "the choice is the user's, not the preset's");

function metric() {
    return document.all({type: "text"}).filter(function (text) { return /5\.08 cm/.test(text.text); }).length;
}
then(function () { document.select(dimensions()[0]); });
load("Basic Engineering", "Update selected art");
expect([metric(), document.selected.length], [1, 1], "the selected dimension updated");
load("Basic Engineering", "Update all art");
expect(metric(), 2, "all updated");
then(function () { edges[0].move(10, 0); });
expect(metric(), 2, "the style stays with the dimension");

// A label keeps its kind of text: the first preset letters labels, the second numbers them.
load("Basic Architecture", "Do not update art");
then(function () { draw("Label", [400, 400], [450, 450]); });
load("Basic Engineering", "Update all art");
assert(document.all({type: "text", text: "A"}).length === 1, "the label keeps its letter");

// A preset stays until its file is in the Trash.
panel.list.choose("Plot");
app.answer("Cancel");
panel.remove.click();
expect(lastAlert(), 'Are you sure you want to delete "Plot"?', "the question");
app.fail("system", "trash", 1);
app.answer("Delete");
panel.remove.click();
assert(/could not be changed/.test(lastAlert()), "the failure is reported");
expectListed(["Plot", "site_ a 2"], "not deleted");
app.answer("Delete");
panel.remove.click();
assert(/Plot\.dvpreset$/.test(app.trash[0]), "the file is in the Trash");
restart();
expectListed(["site_ a 2"], "deleted");
load(2);
expect(thickness().text, '4.000"', "of the other preset");
