// Whatever the host refuses while the module starts and stops, neither crashes, and the next run is whole.

var suites = [];
app.log.forEach(function (entry) {
    if (entry.action === "acquire" && suites.indexOf(entry.suite) < 0) suites.push(entry.suite);
});

function hostCalls() {
    var count = 0;
    suites.forEach(function (suite) {
        app.operations(suite).forEach(function (operation) { count += app.calls(suite, operation); });
    });
    return count;
}

var before = hostCalls();
app.restart();
var needed = hostCalls() - before;
assert(suites.length > 3 && needed > 5, "a start calls the host");

for (var n = 1; n <= needed; ++n) {
    app.fail(null, null, {at: n, times: 1});
    app.restart();
    app.fail(null, null, 0);
}
suites.forEach(function (suite) {
    app.withhold(suite);
    app.restart();
    app.newDocument({});
    app.withhold(suite, 0);
});

app.restart();
expect(app.leaks, [], "held after the last run");
