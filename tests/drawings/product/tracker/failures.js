// Whichever call of the host fails, transforming, moving and repeating happen wholly or not at all.

app.newDocument({});
var tracker = trackerPanel(), repeat = ui.panel("Dovrepeat");
repeat.show();
var both = [rectangle(100, 100, 172, 136), rectangle(200, 100, 236, 172)];

function sweepButton(button, edits, select) {
    sweep(function () { button.click(); }, function () {
        then(select || function () { document.select(both); });
        edits.forEach(function (edit) { edit[0].type(edit[1] + "\t"); });
    });
}

sweepButton(tracker.transform, [[tracker.width, "4"], [tracker.angle, "30"]]);
sweepButton(tracker.copy, [[tracker.x, "5"]]);
sweepButton(tracker.scaleToArea, [[tracker.area, "3"]]);
sweepButton(tracker.move, [[tracker.dx, "1"]], function () {
    document.select(both);
    both[0].selectPoints([0]);
});
sweepButton(repeat.control("Repeat", 0), [[repeat.control("Rows:"), "3"], [repeat.control("Space:", 0), "1"]]);
sweepButton(repeat.control("Repeat", 1), [[repeat.control("Repetitions:"), "3"], [repeat.control([90, 164]), "45"],
    [repeat.control("Radius:"), "1"]]);
