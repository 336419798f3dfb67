// The tracker, the repeat panel and the guides panel have room for their texts in every language.

var faults = [], preferences = app.menu().map(function (item) { return /Preferences/.test(item.text); }).indexOf(true);

// With the place of the next language in the popup of the preferences.
[["english", 3], ["japanese", 0], ["simplified", 1], ["traditional", 2]].forEach(function (round) {
    app.newDocument({});
    ["Dovtracker", "Dovrepeat", "Dovguides"].forEach(function (title) {
        var panel = ui.panel(title), name = round[0] + "-" + title;
        panel.show();
        then(function () { document.select(rectangle(100, 100, 244, 172)); });
        panel.picture(name + ".png");
        panel.layoutFaults.forEach(function (fault) { faults.push(name + ": " + fault); });
    });

    app.answer(function (dialog) {
        dialog.control([160, 18]).choose(round[1]);
        dialog.control("OK").click();
    });
    app.menu(app.menu()[preferences].text);
    app.restart();
});
assert(faults.length === 0, faults.join("\n"));
