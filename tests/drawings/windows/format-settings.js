// The dialog behind "Settings": the numbering belongs to the style, the next letter and number to the document.

var dims = ui.panel("Radodedavuruz"), labels = ui.panel("Dovlabels");
dims.show();
labels.show();
dims.control("Format:").choose("ABC incremental");

/** Opens the dialog, hands its controls to the function and presses a button. Answers the texts that it had at first. */
function settings(panel, edit, button) {
    var shown = {};
    app.answer(function (dialog) {
        var controls = {afterZ: dialog.control("After Z:"), letter: dialog.control("Next:", 0), number: dialog.control("Next:", 1),
                        numbers: dialog.control("Numbers:"), zeros: dialog.control("Leading zeros"),
                        digits: dialog.control("# digits:"), selection: dialog.control("Selection:"), text: dialog.control("Text:")};
        Object.keys(controls).forEach(function (name) { shown[name] = controls[name].text; });
        if (edit) edit(controls, dialog);
        dialog.control(button || "OK").click();
    });
    panel.control("Settings").click();
    return shown;
}
function afterTyping(panel, name, text) {
    settings(panel, function (controls) { controls[name].type(text); });
    return settings(panel)[name];
}
function drawn(tool, x) {
    then(function () { draw(tool, [x, 100], [x, x + 100]); });
    var text = document.all({type: "text"})[0].text;
    then(function () { document.select([]); });
    return text;
}

var first = app.newDocument({});
document.path([[100, 100], [300, 100]]);
var shown = settings(dims);
expect([shown.afterZ, shown.letter, shown.numbers, shown.number, shown.digits, shown.selection, shown.text],
       ["Start over at A", "A", "All", "1", "2", "Do not select text", "Custom"], "at first");
expect(settings(labels).text, "Custom label", "of labels");

function editAll(controls) {
    controls.afterZ.choose("Start at AA");
    controls.letter.type("ab");
    controls.numbers.choose("Odd only");
    controls.number.type("41.6");
    controls.zeros.click();
    controls.digits.type("4");
    controls.selection.choose("Select text");
    controls.text.type("Typ.");
}
settings(dims, editAll, "Cancel");
assert(JSON.stringify(settings(dims)) === JSON.stringify(shown), "Cancel changes nothing");
settings(dims, editAll);
shown = settings(dims);
expect([shown.afterZ, shown.letter, shown.numbers, shown.number, shown.digits, shown.selection, shown.text],
       ["Start at AA", "AB", "Odd only", "0042", "4", "Select text", "Typ."], "after OK");
expect(drawn("Horizontal Dimension - by Line", 200), "AB", "the next dimension");
expect([settings(labels).letter, settings(labels).number], ["A", "1"], "labels count on their own");

// A letter that only looks like an earlier one is not set back by OK.
settings(dims, function (controls) { controls.afterZ.choose("Start over at A"); });
expect(settings(dims).letter, "C", "without double letters");
settings(dims, function (controls) { controls.afterZ.choose("Start at AA"); });
expect(settings(dims).letter, "AC", "with them again");

[["letter", "A1", "A"], ["letter", "ZZZZZZZZZZZZZZZ", "A"], ["letter", " q ", "Q"], ["number", "many", ""],
 ["number", "-3", "-3"], ["number", "1000000000000000000000000000000", "2147483647"], ["digits", "few", "0"],
 ["number", "7", "7"]].forEach(function (row) {
    expect(afterTyping(labels, row[0], row[1]), row[2], row[0] + " after typing " + row[1]);
});
settings(labels, function (controls) {
    controls.zeros.click();
    controls.digits.type("2000000000");
});
assert(/^0{1,300}7$/.test(settings(labels).number), "a bounded number of digits");

// Geometry labels show what is checked.
labels.control("Format:").choose("Geometry");
assert(/X/.test(drawn("Label", 120)), "at first with X");
settings(labels, function (controls, dialog) { dialog.control("X").click(); });
shown = drawn("Label", 280);
assert(!/X/.test(shown) && /Y/.test(shown), "without X: " + shown);

app.newDocument({});
shown = settings(dims);
expect([shown.letter, shown.number], ["A", "0001"], "in another document");
app.document = first;
expect(settings(dims).number, "0042", "in the first again");

// "Even only" and "Odd only" leave out every second number, in rows too.
app.newDocument({});
document.path([[100, 100], [300, 100]]);
dims.control("Format:").choose("123 incremental");
labels.control("Format:").choose("123 incremental");
[dims, labels].forEach(function (panel) {
    settings(panel, function (controls, dialog) {
        controls.numbers.choose("Even only");
        if (dialog.control("Leading zeros").value) controls.zeros.click();
    });
});
expect([drawn("Horizontal Dimension - by Line", 200), drawn("Horizontal Dimension - by Line", 210)], ["2", "4"], "even dimensions");
expect([drawn("Label", 120), drawn("Label", 130)], ["2", "4"], "even labels");
settings(dims, function (controls) { controls.numbers.choose("Odd only"); });
then(function () { clickAndDrag("Horizontal Datum Dimension", [[100, 100], [200, 100], [300, 100], [200, 200]]); });
expect(document.all({type: "text"}).slice(0, 2).map(function (text) { return text.text; }).sort(), ["7", "9"], "an odd row");
expect(settings(dims).number, "11", "the next one");
