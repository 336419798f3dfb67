// A module starts, works and stops, again and again, and holds nothing afterwards.

for (var run = 0; run < 3; ++run) {
    app.newDocument({});
    draw("Probe Line", [100, 100], [200, 200]);
    app.command("undo");
    app.menu("Probe Item");
    app.wait(5);
    app.restart();
    expect(app.leaks, [], "held after the shut-down");
    expect(app.documents, [], "documents of a new run");
}
expect(app.shown.length, 3, "the menu item works in every run");

// Messages that no part of the plug-in waits for do nothing, with or without a document.
["AI Live Effect", "AI Clipboard", "AI Filter", "AI Layer List", "AI Object Set", "AI Plugin Group", "AI Toolbox",
 "AI Transform Again", "Plugin Command Manager", "Workspace Manager"].forEach(function (caller) {
    expect(app.message(caller, "AI Go"), 0, caller);
});
app.notify("AI Swatch Library Notifier");
app.command("about");
