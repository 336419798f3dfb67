// The line tool's two dialogs.

var labels = ["Length:", "Angle:", "Rise:", "Run:"];
function texts(dialog) { return labels.map(function (label) { return dialog.control(label).text; }); }

function answer(button, work) {
    app.answer(function (dialog) {
        if (work) work(dialog);
        if (button) dialog.control(button).click();
    });
}
function clickAndAnswer(at, button, work) {
    answer(button, work);
    app.click(at[0], at[1]);
}
function pathCount() { return document.all({type: "path"}).length; }

app.newDocument({});
app.tool("Dov Line");

// An inch at 45 degrees, in one step of undo.
clickAndAnswer([100, 100], "OK", function (dialog) {
    expect(dialog.title, "Dov Line", "title");
    expect(texts(dialog), ['1.000"', "45.0°", '1.000"', '1.000"'], "at first");
    assert(dialog.control("Length:").focused, "the first field has the focus");
});
expectLine([100, 100], [100 + 72 * Math.SQRT1_2, 100 - 72 * Math.SQRT1_2]);
app.command("undo");
expect(pathCount(), 0, "paths after undo");

// Each pair of fields feeds the other. The angle that is drawn is exact, not the one that is shown.
clickAndAnswer([100, 400], "OK", function (dialog) {
    dialog.control("Length:").type("2\t");
    assert(dialog.control("Angle:").focused, "Tab moves down");
    dialog.control("Angle:").type("30\t");
    expect(texts(dialog), ['2.000"', "30.0°", '1.000"', '1.732"'], "from length and angle");
    dialog.control("Rise:").type("3 in\t");
    dialog.control("Run:").type("4 in\t");
    expect(texts(dialog), ['5.000"', "36.9°", '3.000"', '4.000"'], "from rise and run");
});
expectLine([100, 400], [100 + 288, 400 - 216]);

// OK and Return take an edit that is still going on; a run to the left leads to the left.
clickAndAnswer([500, 700], "OK", function (dialog) { dialog.control("Run:").type("-4"); });
expectLine([500, 700], [500 - 288, 700 - 216]);
clickAndAnswer([50, 750], null, function (dialog) {
    dialog.control("Angle:").type("0\t");
    dialog.control("Length:").type("0.0304\r");
});
expectLine([50, 750], [50 + 0.0304 * 72, 750]);

// Tabbing through rounds nothing.
clickAndAnswer([50, 770], "OK", function (dialog) {
    expect(dialog.control("Length:").text, '0.030"', "rounded for the eye");
    labels.forEach(function (label) { dialog.control(label).type("\t"); });
});
expectLine([50, 770], [50 + 0.0304 * 72, 770]);

// A typed line joins the path whose end it reaches. Beside any other anchor it keeps its length.
[[false, 4, 200], [true, 2, 144]].forEach(function (row) {
    var other = document.path([[145, 600], [145, 650], [200, 650]], {closed: row[0]});
    clickAndAnswer([72, 600], "OK", function (dialog) {
        dialog.control("Angle:").type("0\t");
        dialog.control("Length:").type("72 pt");
    });
    var drawn = newArt();
    expect([drawn.points.length, drawn.bounds[2]], row.slice(1), "beside a path, closed: " + row[0]);
    if (other.valid) other.remove();
});

// Cancel draws nothing and forgets the click, but keeps what was typed. Unreadable text is 0.
var before = pathCount();
clickAndAnswer([300, 50], "Cancel", function (dialog) {
    dialog.control("Angle:").type("steep\t");
    expect(dialog.control("Angle:").text, "0.0°", "unreadable");
    dialog.control("Length:").type("36 pt\t");
});
expect(pathCount(), before, "paths after Cancel");

// A click near a path starts on it.
document.path([[400, 20], [400, 120]]);
clickAndAnswer([401, 60], "OK");
expectLine([400, 60], [436, 60]);

// The options: Cancel keeps the typed angle, but not the boxes.
var angle = [150, 46];
function options(button, work) {
    answer(button, work);
    app.toolOptions();
}
function expectOptions(wanted, when) {
    options("Cancel", function (dialog) {
        expect(dialog.title, "Dov Line Preferences", "title");
        expect([dialog.control("Connect paths").value, dialog.control("Constrain to:").value, dialog.control(angle).text],
               wanted, "options " + when);
    });
}
function flipBoth(dialog) {
    dialog.control("Connect paths").click();
    dialog.control("Constrain to:").click();
}

options("Cancel", function (dialog) {
    dialog.control(angle).type("90\t");
    flipBoth(dialog);
});
expectOptions([1, 0, "90.0°"], "after Cancel");
options("OK", flipBoth);

app.restart();
app.newDocument({});
app.tool("Dov Line");
expectOptions([0, 1, "90.0°"], "after a restart");
document.path([[100, 300], [200, 300]]);
draw("Dov Line", [200, 300], [230, 260]);
expectLine([200, 300], [200, 250]);
