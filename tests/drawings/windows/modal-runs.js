// While a dialog shows, the document, the tools and the menus are out of the user's reach.

app.newDocument({});
draw("Dov Line", [100, 100], [300, 100]);
var before = page(), dialogs = app.shown.length;

app.answer(function (dialog) {
    draw("Dov Rectangle", [100, 200], [300, 300]);
    app.click(400, 400);
    app.toolOptions();
    app.command("undo");
    app.menu("Draftovo > Online tutorials...");
    app.menu("Draftovo > Preferences...");
    assert(refusal(function () { app.restart(); }), "the host cannot restart");
    dialog.control("Cancel").click();
});
app.menu("Draftovo > Preferences...");
assert(page() === before, "the document is as it was");
expect([app.opened.length, app.shown.length - dialogs], [0, 1], "pages opened and dialogs shown");

// The tool is still the one from before.
app.press(100, 500);
app.release(300, 520);
expect(lines([100, 500], [300, 520]).length, 1, "lines after the dialog");
