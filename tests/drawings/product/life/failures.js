// Whatever the host refuses while the module starts and stops, neither crashes, and the next run is whole.

var before = hostCalls();
app.restart();
var needed = hostCalls() - before;
assert(needed > 5, "a start calls the host");

for (var n = 1; n <= needed; ++n) {
    app.fail(null, null, {at: n, times: 1});
    app.restart();
    app.fail(null, null, 0);
}

// Each suite in turn is not to be had for a whole run with a drawing.
app.suites.forEach(function (suite) {
    app.withhold(suite);
    app.restart();
    app.newDocument({});
    document.path([[100, 100], [300, 100]]);
    var tool = "Horizontal Dimension - by Line";
    if (app.tools.some(function (entry) { return entry.title === tool; })) draw(tool, [200, 100], [200, 150]);
    app.wait(2);
    app.menu();
    app.restart();
    var held = app.leaks.filter(function (leak) { return /^(suite|thread|delayed|keyboard)/.test(leak); });
    expect(held, [], "held after a run without " + suite);
    app.withhold(suite, 0);
});

app.restart();
expect(app.leaks, [], "held after the last run");
