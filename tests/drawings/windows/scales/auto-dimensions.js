// The shortcuts panel dimensions the document or the selection, with the options as they stand.

var panel = listPanel("Zorirorevora"), selection = panel.window.control("Selection");

function expectDrawn(button, values) {
    then(function () { panel.window.control(button).click(); });
    expectValues(values, "by " + button);
    then(function () { app.command("undo"); });
}

panel.window.control("Document").click();
selection.click();
expect(app.shown.length, 0, "alerts without a document");

app.newDocument({});
var level = document.path([[100, 100], [244, 100]]);
document.path([[100, 200], [316, 488]]);
then(function () { document.select([]); });
assert(!selection.enabled, "nothing is selected");
panel.window.control("Bounds").click();
expectDrawn("Document", ['2.000"', '5.000"']);
panel.window.control("Inclined").click();
expectDrawn("Document", ['2.000"']);
panel.window.control("Inclined").click();
then(function () { document.select(level); });
expectDrawn("Selection", ['2.000"']);

var before = [panel.list.frame[3], panel.apply.frame[1], panel.add.frame[1]];
panel.window.resize(240, 392);
expect([panel.list.frame[3] - 50, panel.apply.frame[1] - 50, panel.add.frame[1] - 50], before, "50 pixels taller");

panel.window.control("None").click();
app.restart();
panel = listPanel("Zorirorevora");
expect(["None", "Diameter", "Bounds"].map(function (text) { return panel.window.control(text).value; }), [1, 0, 0], "after a restart");
