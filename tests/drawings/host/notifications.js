// The host tells what really changed, each type once.

function told(action) {
    app.notifications;
    action();
    return app.notifications.map(function (type) { return type.replace(/^AI (Command Notifier: )?| Notifier$/g, ""); });
}

expect(told(function () { app.newDocument({}); }), ["Document Changed", "Document Opened", "After New"], "new document");
var path;
expect(told(function () { path = document.path([[0, 0], [10, 10]]); }), ["Art Selection Changed"], "drawing");
expect(told(function () { path.move(0, 0); }), [], "moving by nothing");
expect(told(function () { path.record("a", 1); }), [], "records");
expect(told(function () { path.name = "p"; }), [], "names");
expect(told(function () { document.select(path); }), ["Art Selection Changed"], "selecting");
expect(told(function () { document.select(path); }), [], "selecting what is selected");
expect(told(function () { document.current.name = "Plan"; }), ["Layer Options"], "renaming a layer");
expect(told(function () { app.command("new layer"); }), ["Layer Set", "Current Layer"], "new layer");
expect(told(function () { document.zoom = 2; }), ["Document View Changed"], "zooming");
expect(told(function () { app.command("undo"); }),
       ["After Undo", "Layer Set", "Current Layer", "Art Selection Changed"], "undo tells the selection, whatever it changed");
expect(told(function () { app.command("show/hide grid"); }), ["After Show/Hide Grid"], "grid");
expect(told(function () { app.set({theme: "dark"}); }), ["UI Brightness Changed"], "theme");
expect(told(function () { document.close(); }), ["Document About To Close", "Document Closed", "Document Changed"], "closing");

// What a gesture did is told when it is over.
app.newDocument({});
app.tool("Probe Line");
expect(told(function () {
    app.press(10, 10);
    app.drag(50, 50, {}, 3);
}), [], "during the gesture");
expect(told(function () { app.release(); }), ["Art Selection Changed"], "after the release");
