// The panels for scales, views and shortcuts, and their dialogs, have room for their texts in every language.

var faults = [], preferences = app.menu().map(function (item) { return /Preferences/.test(item.text); }).indexOf(true);

function check(window, name) {
    window.picture(name + ".png");
    window.layoutFaults.forEach(function (fault) { faults.push(name + ": " + fault); });
}

function checkDialog(button, name) {
    app.answer(function (dialog) {
        check(dialog, name);
        dialog.close();
    });
    button.click();
}

// With the place of the next language in the popup of the preferences.
[["english", 3], ["japanese", 0], ["simplified", 1], ["traditional", 2]].forEach(function (round) {
    var language = round[0];
    app.newDocument({});
    document.select(document.path([[100, 100], [244, 172]]));
    var scales = scalePanel(), shortcuts = listPanel("Zorirorevora");
    check(scales.window, language + "-scales");
    check(shortcuts.window, language + "-shortcuts");
    checkDialog(scales.window.control([190, 52]), language + "-calculator");
    checkDialog(scales.add, language + "-custom-scale");
    checkDialog(shortcuts.apply, language + "-load-preset");
    checkDialog(shortcuts.add, language + "-preset-name");
    check(viewPanel().window, language + "-views");
    checkDialog(viewPanel().add, language + "-custom-view");

    app.answer(function (dialog) {
        dialog.control([160, 18]).choose(round[1]);
        dialog.control("OK").click();
    });
    app.menu(app.menu()[preferences].text);
    app.restart();
});
assert(faults.length === 0, faults.join("\n"));
