// Every markup names its font. However many there are, the host's fonts are not searched for each of them.

var names = [];
for (var i = 0; i < 200; ++i) names.push("Font " + i);
app.set({fonts: names});
app.restart();
ui.panel("Radodedavuruz").show();
ui.panel("Radodedavuruz").control([60, 226]).choose("Font 199");

app.newDocument({});
var edge = document.path([[100, 100], [244, 100]]);
for (i = 0; i < 5; ++i) draw("Horizontal Dimension - by Line", [172, 100], [172, 140 + 40 * i]);
app.tool("Selection");
app.wait(2);
document.save("fonts.svg");
document.close();

var asked = app.calls("AI Font Suite", "nthFont");
app.open("fonts.svg");
edge = lines([100, 100], [244, 100])[0];
then(function () { edge.scale(2, 1, 100, 100); });
expectValues(['4.000"', '4.000"', '4.000"', '4.000"', '4.000"'], "redrawn");
expect(app.calls("AI Font Suite", "nthFont") - asked, 0, "fonts that were looked at");
