// The panels for dimensions, labels and units and their dialogs in all four languages and both themes: nothing is cut
// off, nothing overlaps. The pictures are there to be looked at.

var faults = [];
function look(window, name) {
    window.picture(name + ".png", {scale: 2});
    window.layoutFaults.forEach(function (fault) {
        // The two icons in the row of the font have clear margins, which reach beyond their share of it.
        if (!/The control at (-4|142), /.test(fault)) faults.push(name + ": " + fault);
    });
}
function shown(place) {
    var panel = ui.panel(ui.panels[place]);
    panel.show();
    return panel;
}

// By their places in the popup of the preferences. Each is chosen for the next round.
[["english", 3], ["japanese", 0], ["simplified", 1], ["traditional", 2]].forEach(function (round) {
    var language = round[0], panels = {units: shown(0), dimensions: shown(2), labels: shown(4)};
    app.newDocument({});
    panels.units.control([16, 310]).click();
    ["dark", "light"].forEach(function (theme) {
        app.set({theme: theme});
        Object.keys(panels).forEach(function (name) { look(panels[name], name + "-" + language + "-" + theme); });
    });
    panels.units.control([16, 310]).click();

    panels.dimensions.control([100, 36]).choose(1);
    ["dimensions", "labels"].forEach(function (name) {
        app.answer(function (dialog) {
            look(dialog, name + "-formats-" + language);
            dialog.close();
        });
        panels[name].control([200, 36]).click();
    });

    app.answer(function (dialog) {
        dialog.control([160, 18]).choose(round[1]);
        dialog.control("OK").click();
    });
    app.menu(app.menu()[19].text);
    app.restart();
});
assert(faults.length === 0, faults.join("\n"));
