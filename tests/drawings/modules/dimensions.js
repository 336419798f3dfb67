// Dimensions are drawn and follow in every host, each with the suites that it has.

app.newDocument({});
var edge = document.path([[100, 200], [244, 200]]);
draw("Horizontal Dimension - by Line", [172, 200], [172, 240]);
app.wait(2);
expectTexts([['2.000"', 172, 240]], "as drawn");
then(function () { edge.setPoints([[100, 200], [316, 200]]); });
expectTexts([['3.000"', 208, 240]], "after a change");
