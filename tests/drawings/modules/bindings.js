// Each module keeps to the one binding of its host.
app.newDocument({});
ui.panels.forEach(function (title) { ui.panel(title).show(); });
var edge = document.path([[100, 200], [340, 170]]);
draw("Horizontal Dimension - by Line", [220, 185], [180, 260]);

function asked(prefix) {
    return app.log.some(function (entry) { return entry.suite.indexOf(prefix) === 0; });
}

var isOldest = app.log.some(function (entry) { return entry.suite === "AI Tool Suite" && entry.version === 1011; });
expect(asked("ADM "), isOldest, "suites of the dialog manager");
if (isOldest) {
    expect(app.calls("system", "view"), 0, "Cocoa views");
    expect(app.calls("system", "hid"), 0, "requests for the HID manager");
    assert(!asked("AI Panel") && !asked("AI Control Bar"), "no suites of the later panels");
}
