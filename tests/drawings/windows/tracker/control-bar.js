// What tools read out, in the tracker, on the control bar and beside the cursor; and the bar's copies of panel widgets.

app.newDocument({});
setLayerScale(2);
var tracker = trackerPanel();
ui.bar.show();

function barControls() {
    return ui.bar.controls.slice().sort(function (a, b) { return a.frame[0] - b.frame[0]; });
}
function barTexts() {
    return barControls().map(function (control) { return control.text; }).join("|");
}
function dragWith(tool, from, to) {
    app.tool(tool);
    app.wait(1);
    app.press(from[0], from[1]);
    app.drag(to[0], to[1], {}, 2);
}

dragWith("Dov Line", [72, 216], [180, 72]);
expect(tracker.readout(), '5.000"|-2.000"|3.000"|4.000"|53.130°|5.000"|||1.0:2.0', "line");
expect(barTexts(), 'X:|5.000"|Y:|-2.000"|W:|3.000"|H:|4.000"||53.130°|Length:|5.000"|Perim:||Area:||Scale:|1.0:2.0', "its bar");
expect([tracker.x.text, tracker.y.text], ['3.500"', '-4.000"'], "the fields hold the pin point");
assert(/Length: 5.000/.test(JSON.stringify(app.overlay)), "beside the cursor");
ui.bar.picture("line-bar.png");
document.picture("line.png", {overlay: true});
app.release();
app.wait(1);
app.track(36, 36);
expect(tracker.readout().split("|").slice(0, 4), ['1.000"', '-1.000"', '3.000"', '4.000"'], "the cursor alone");

dragWith("Add Wall", [72, 360], [72, 504]);
expect(barTexts().split("|").slice(0, 13).join("|"),
    'Draw walls from:|Middle|Thickness:|0.250"|X:|2.000"|Y:|-14.000"||-90.000°|Length:|4.000"|Scale:', "wall");
app.release();

var walls = ui.panel("Dovwalls");
walls.show();
ui.bar.control("Draw walls from:").choose("Inside");
ui.bar.control("Thickness:").type("36 pt\r");
expect([walls.control("Draw walls from:").text, walls.control("Thickness:").text], ["Inside", '0.500"'], "the panel follows");
expect(ui.bar.control("Thickness:").text, '0.500"', "the bar shows what the panel shows");
walls.control("Thickness:").type("2\r");
expect(ui.bar.control("Thickness:").text, '2.000"', "the bar follows");

["Extend", "Table"].forEach(function (tool) {
    app.tool(tool);
    app.track(72, 108);
    expect(barTexts().split("|").slice(0, 5).join("|"), 'X:|2.000"|Y:|-3.000"|Scale:', tool);
});
["Universal Dimension", "Tangent Dimension", "Selection"].forEach(function (tool) {
    app.tool(tool);
    expect(ui.bar.controls.length, 0, tool);
});

// Dimension and label tools have copies of the first rows of their panels, and no read-outs.
[["Horizontal Dimension - by Line", "Radodedavuruz"], ["Horizontal Axonometric Dimension - by Line", "Radodedavuruz"],
 ["Label", "Dovlabels"]].forEach(function (row, round) {
    var panel = ui.panel(row[1]), format = ["ABC incremental", "123 incremental"][round % 2];
    panel.show();
    app.tool(row[0]);
    var copies = barControls(), buttons = copies.slice(4), before = barTexts();
    expect(copies.length, 12, row[0]);
    app.track(100, 100);
    expect(barTexts(), before, "no read-outs");

    copies[1].choose(format);
    expect(panel.control([100, 36]).text, format, "the panel's format");
    app.answer({color: {rgb: [1, round / 2, 0]}, accept: true});
    copies[3].click();
    expect(panel.control([55, 58]).value.rgb, [1, round / 2, 0], "the panel's colour");
    buttons[round + 3].click();
    ui.bar.picture(row[1] + "-bar.png");

    // New copies show what the panel has.
    app.tool("Selection");
    app.tool(row[0]);
    expect(barControls().slice(4).map(function (button) { return button.value; }).indexOf(1), round + 3, "the terminator");
});

// A copy that was not edited does not hand over its text, which is in the old units.
app.tool("Add Wall");
ui.panel("Dovunits").show();
ui.panel("Dovunits").control("Append", 0).click();
app.tool("Selection");
app.tool("Add Wall");
ui.panel("Dovunits").control("Units:", 0).choose("mm");
ui.bar.control("Thickness:").type("\r");
expect(parseFloat(walls.control("Thickness:").text), 50.8, "two inches");

// What was typed counts when another tool empties the bar.
ui.bar.control("Thickness:").type("60");
app.tool("Selection");
expect(parseFloat(walls.control("Thickness:").text), 60, "typed before the tool was changed");
