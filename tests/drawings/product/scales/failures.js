// Whichever call of the host fails while a scale is applied, art and dimensions agree afterwards.

app.newDocument({});
document.path([[100, 100], [244, 100]]);
app.command("new layer");
document.path([[228, 300], [300, 300]]);
draw("Horizontal Dimension - by Line", [172, 100], [172, 60]);
app.tool("Selection");

var panel = scalePanel();
sweep(function () { panel.apply.click(); }, function () {
    panel.list.choose("1:2");
    app.answer("Resize");
});
