// An open path is lengthened up to other art.

function extend(end, boundary) {
    app.tool("Extend");
    app.click(end[0], end[1]);
    then(function () { app.click(boundary[0], boundary[1]); });
}

app.newDocument({});
var line = document.path([[100, 100], [244, 100]]);
document.path([[316, 50], [316, 400]]);
document.path([[28, 50], [28, 150]]);
then(function () { draw("Horizontal Dimension - by Line", [172, 100], [172, 140]); });

extend([230, 100], [316, 300]);
expectLine([100, 100], [316, 100]);
assert(line.selected, "the path is selected");
expectTexts([['3.000"', 208, 140]], "after the end was extended");
extend([110, 100], [28, 60]);
expectTexts([['4.000"', 172, 140]], "after the start was extended");

document.path([[100, 500], [200, 500]]);
document.path([[100, 200], [150, 200], [150, 250], [200, 250]]);
document.path([[100, 300], [200, 300], [150, 350]], {closed: true});
[
    [[190, 500], /do not intersect/],
    [[150, 225], /endpoint/],
    [[150, 300], /unclosed/]
].forEach(function (row) {
    var before = page();
    extend(row[0], [316, 300]);
    assert(row[1].test(lastAlert()), lastAlert());
    assert(page() === before, "a refusal changes nothing");
});
