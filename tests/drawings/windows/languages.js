// The product's dialogs and the walls panel in all four languages: nothing is cut off, nothing overlaps. The pictures
// are there to be looked at.

var faults = [];
function look(window, name) {
    window.picture(name + ".png", {scale: 2});
    window.layoutFaults.forEach(function (fault) { faults.push(name + ": " + fault); });
}
function press(dialog, text) { dialog.control(text).click(); }
function lookAtNext(name, then) {
    app.answer(function (dialog) {
        look(dialog, name);
        if (then) then(dialog);
        else dialog.close();
    });
}

var places = {about: 0, preferences: 19};
function choose(place) { app.menu(app.menu()[place].text); }

// By their places in the popup. Each is chosen for the next round.
[["english", 3], ["japanese", 0], ["simplified", 1], ["traditional", 2]].forEach(function (round) {
    var language = round[0];
    app.newDocument({});
    var walls = ui.panel(ui.panels[9]);
    walls.show();
    look(walls, "walls-" + language);

    lookAtNext("about-" + language, function (dialog) { press(dialog, [455, 345]); });
    choose(places.about);
    app.tool("Dov Line");
    lookAtNext("line-" + language);
    app.click(100, 100);
    lookAtNext("line-options-" + language);
    app.toolOptions();
    ["Table", "Title Block"].forEach(function (tool) {
        app.tool(tool);
        lookAtNext(tool.toLowerCase().replace(" ", "-") + "-" + language);
        app.click(100, 100);
    });

    lookAtNext("preferences-" + language, function (dialog) {
        dialog.control([160, 18]).choose(round[1]);
        press(dialog, "OK");
    });
    choose(places.preferences);
    app.restart();
});
assert(faults.length === 0, faults.join("\n"));
