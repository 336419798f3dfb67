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

// Nor does a row beside its art stand anywhere else.
app.tool("Selection");
app.newDocument({width: 900, height: 900});
rectangle(100, 200, 244, 300);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [244, 200], [172, 170]]); });
then(function () { clickAndDrag("Vertical Dimension - by Points", [[100, 200], [100, 300], [60, 250]]); });
app.tool("Selection");
sweep(function () { panel.apply.click(); }, function () {
    panel.list.choose("1:2");
    app.answer("Resize");
}, 4);
