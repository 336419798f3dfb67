// A tool draws by press, drags and release. What a step drew is taken back before the next one draws.

function reverts() { return app.calls("AI Undo Suite", "revert"); }

app.newDocument({});
app.tool("Probe Line");
var before = reverts();

app.press(100, 100);
expect(document.all().length, 0, "items after the press");
app.drag(150, 120);
expect(reverts() - before, 0, "nothing to take back at the first drag");
expectLine([100, 100], [150, 120]);
app.drag(200, 140);
expect(reverts() - before, 1, "reverts before the second drag");
app.drag(250, 160);
expect(reverts() - before, 2, "reverts before the third drag");
[function () { document.all()[0].remove(); }, function () { app.command("undo"); }, function () { app.newDocument({}); },
 function () { app.tool("Selection"); }, function () { document.close(); }].forEach(function (action) {
    assert(/button is down/.test(refusal(action)), "the user has no third hand: " + action);
});
expect(document.all().length, 1, "items during the drag");
app.release();
expect(reverts() - before, 3, "reverts before the release");
expect(document.all().length, 1, "items after the release");
expectLine([100, 100], [250, 160]);

// The whole gesture is one step for the user.
var line = document.all()[0];
app.command("undo");
expect([document.all().length, line.valid], [0, false], "after undo");
app.command("redo");
assert(line.valid && document.all()[0] === line, "the same line is back");

// Another gesture starts afresh.
draw("Probe Line", [10, 20], [30, 40]);
expect(document.all().length, 2, "both lines");
app.command("undo");
expectLine([100, 100], [250, 160]);

// A click without a drag draws nothing, and leaves no step.
app.click(300, 300);
expect(document.all().length, 1, "items after a click");
app.command("undo");
expect(document.all().length, 0, "the click left no step");
