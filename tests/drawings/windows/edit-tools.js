// The dialogs of the edit tools.

/** Opens the tool's dialog at a corner of the square, and cancels it after a look. */
function open(tool, clicks, look) {
    app.tool(tool);
    app.answer(function (dialog) {
        look(dialog);
        dialog.close();
    });
    clicks ? [[200, 100], [300, 200]].slice(0, clicks).forEach(function (p) { app.click(p[0], p[1]); }) : app.toolOptions();
}

function square() {
    app.newDocument({});
    document.path([[100, 100], [300, 100], [300, 300], [100, 300]], {closed: true});
}

square();
open("Fillet", 2, function (dialog) {
    dialog.control("Radius:").type("0.5 pt");
    dialog.control("Radius:").leave();
    assert(/^0\.01/.test(dialog.control("Radius:").text), "raised to a point: " + dialog.control("Radius:").text);
});

open("Corner Profile", 2, function (dialog) {
    var notch = dialog.control("Notch:");
    dialog.control("First click offset:").type("0.5 pt\t");
    assert(/first offset distance is too small/.test(lastAlert()), lastAlert());
    notch.type("80 pt\t");
    assert(/notch cannot be larger/.test(lastAlert()), lastAlert());
    dialog.control([250, 110]).click();
    assert(!notch.enabled, "a cove has no notch");
    dialog.control([320, 110]).click();
    assert(notch.enabled, "a notched one has");
});
open("Corner Profile", 2, function (dialog) {
    assert(/^1/.test(dialog.control("First click offset:").text), "a refused offset was not stored");
    assert(/^0\.125/.test(dialog.control("Notch:").text), "nor was the notch");
});

open("Path Divider", 1, function (dialog) {
    assert(dialog.control([86, 38]).enabled && !dialog.control([196, 68]).enabled, "sections have a count");
    dialog.control("In increments of").click();
    assert(!dialog.control([86, 38]).enabled && dialog.control([196, 68]).enabled, "increments have a length");
});

// Each language with the place of the next one in the popup of the preferences.
var preferences = app.menu().map(function (item) { return /Preferences/.test(item.text); }).indexOf(true), faults = [];
[["english", 3], ["japanese", 0], ["simplified", 1], ["traditional", 2]].forEach(function (round) {
    [["Fillet", 2], ["Chamfer", 2], ["Corner Profile", 2], ["Trim", 0], ["Path Divider", 1], ["Proportion", 2]]
        .forEach(function (row) {
            var name = row[0] + " " + round[0];
            open(row[0], row[1], function (dialog) {
                dialog.picture(name + ".png");
                dialog.layoutFaults.forEach(function (fault) { faults.push(name + ": " + fault); });
            });
        });
    app.answer(function (dialog) {
        dialog.control([160, 18]).choose(round[1]);
        dialog.control("OK").click();
    });
    app.menu(app.menu()[preferences].text);
    app.restart();
    square();
});
assert(faults.length === 0, faults.join("\n"));
