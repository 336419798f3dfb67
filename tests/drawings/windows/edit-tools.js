// The dialogs of the edit tools.

var titles = app.tools.map(function (tool) { return tool.title; });

/** Opens the tool's dialog at a corner of the square, and cancels it after a look. */
function open(tool, clicks, look) {
    app.tool(app.tools[titles.indexOf(tool)].title);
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

[3, 8, 9, 10].forEach(function (locale) {
    app.set({locale: locale});
    app.restart();
    square();
    [["Fillet", 2], ["Chamfer", 2], ["Corner Profile", 2], ["Trim", 0], ["Path Divider", 1], ["Proportion", 2]]
        .forEach(function (row) {
            open(row[0], row[1], function (dialog) {
                dialog.picture(row[0] + " " + locale + ".png");
                dialog.checkLayout();
            });
        });
});
