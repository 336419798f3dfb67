// The preferences store nothing before OK, and keep it all across a restart.

var boxes = ["Use thousands separator", "Create and use dimension layer", "Attach dimensions/labels to objects",
             "Dov drawing tools create groups", "Y-axis increases going up", "Panels retain selected art settings",
             "Automatically check for updates"];
var interval = [270, 258];

function inPreferences(button, work) {
    app.answer(function (dialog) {
        work(dialog);
        dialog.control(button).click();
    });
    app.menu("Draftovo > Preferences...");
}

function expectShown(popups, ticked, when) {
    inPreferences("Cancel", function (dialog) {
        expect(["Language", "Number format:", interval].map(function (name) { return dialog.control(name).value; }),
               popups, "popups " + when);
        expect(boxes.map(function (box) { return dialog.control(box).value; }), ticked, "boxes " + when);
    });
}

function messages() { return app.shown.filter(function (alert) { return alert.kind === "message"; }); }

function changeAll(dialog) {
    dialog.control("Number format:").choose(1);
    dialog.control(interval).choose("Weekly");
    boxes.forEach(function (box) { dialog.control(box).click(); });
}

expectShown([2, 0, 0], [1, 1, 1, 1, 1, 1, 1], "at first");
inPreferences("Cancel", changeAll);
expectShown([2, 0, 0], [1, 1, 1, 1, 1, 1, 1], "after Cancel");
inPreferences("OK", changeAll);
app.restart();
expectShown([2, 1, 2], [0, 0, 0, 0, 0, 0, 0], "after OK and a restart");

// The boxes act: no group around a line, no layer for a dimension.
app.newDocument({});
draw("Dov Line", [100, 100], [300, 100]);
expect(document.selected[0].type, "path", "a line by itself");
draw("Horizontal Dimension - by Line", [200, 100], [200, 160]);
expect(document.layers.length, 1, "layers");

// Another language is announced in both, and waits for the next start.
inPreferences("Cancel", function (dialog) {
    dialog.control("Language").choose("English");
    expect(messages().length, 0, "messages for the stored language");
    dialog.control("Language").choose("Japanese");
});
var told = messages()[0].texts[0].split("\n\n");
assert(/[\u3040-\u30ff]/.test(told[0]), "Japanese comes first");
expect(told[1], "Changing the Draftovo language requires Illustrator to be relaunched.", "then English");
expectShown([2, 1, 2], [0, 0, 0, 0, 0, 0, 0], "after a cancelled language");

inPreferences("OK", function (dialog) { dialog.control("Language").choose("Japanese"); });
expectShown([3, 1, 2], [0, 0, 0, 0, 0, 0, 0], "still in English");
app.restart();
expect(app.menu()[0].text, "Tallowick Draftovo について", "the menu after a restart");
