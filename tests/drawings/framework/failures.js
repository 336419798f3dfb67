// Whatever the host refuses, the plug-in goes on, and one undo takes back what it left.

function drawLine() {
    draw("Probe Line", [100, 100], [200, 200]);
}

app.newDocument({});
drawLine();
app.command("undo");
var start = hostCalls();
drawLine();
var needed = hostCalls() - start;
assert(needed > 20, "a gesture calls the host");
app.command("undo");

for (var n = 1; n <= needed; ++n) {
    app.fail(null, null, {at: n, times: 1});
    drawLine();
    app.fail(null, null, 0);
    if (document.all().length) app.command("undo");
    expect(document.all().length, 0, "items after undo, call " + n + " failed");
}
drawLine();
expectLine([100, 100], [200, 200]);

// Each suite in turn is not to be had, from the start.
var suites = app.suites;
suites.forEach(function (suite) {
    app.withhold(suite);
    app.restart();
    app.newDocument({});
    if (app.tools.some(function (tool) { return tool.title === "Probe Line"; })) drawLine();
    app.menu();
    app.withhold(suite, 0);
});
app.restart();
app.newDocument({});
drawLine();
expectLine([100, 100], [200, 200]);
