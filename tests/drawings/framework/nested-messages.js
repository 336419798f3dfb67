// Messages inside other messages: neither loses what it was about.

app.newDocument({});
app.tool("Probe Line");
app.press(100, 100);
app.drag(120, 120);

app.during("AI Mouse Drag", 1, function () {
    app.notify("AI Preference Changed Notifier");
    expect(app.notifications.pop(), "AI Preference Changed Notifier", "sent inside the drag");
});
app.drag(200, 150);
expect(app.shown.map(function (alert) { return alert.texts[0]; }), ["Preferences changed"], "the notifier ran");
expectLine([100, 100], [200, 150]);

// The same at the release, with a menu item as well.
app.during("AI Mouse Up", 1, function () {
    app.notify("AI Preference Changed Notifier");
    app.menu("Probe Item");
});
app.release(220, 160);
expect(app.shown.length, 3, "alerts");
expectLine([100, 100], [220, 160]);
expect(document.all().length, 1, "items");
expect(app.contexts, {open: 0, unbalanced: 0, refused: 0}, "contexts");
