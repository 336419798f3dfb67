// New markup with a custom text leaves that text ready for typing, if its style asks for it.

app.newDocument({});
["Radodedavuruz", "Dovlabels"].forEach(function (title) {
    var panel = ui.panel(title);
    panel.show();
    panel.control([100, 36]).choose("Custom text");
    app.answer(function (dialog) {
        dialog.control("Selection:").choose("Select text");
        dialog.control("OK").click();
    });
    panel.control("Settings").click();
});

[["Horizontal Dimension - by Line", [[172, 100], [172, 160]], "Custom"],
 ["Horizontal Dimension - by Points", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Horizontal Datum Dimension", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Horizontal Chain Datum Dimension", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Label", [[172, 100], [200, 60]], "Custom label"],
 ["Section Line", [[50, 150], [350, 150]], "Custom label"],
 ["Center Line", [[50, 150], [350, 150]], ""]].forEach(function (row) {
    app.newDocument({});
    document.path([[100, 100], [244, 100], [300, 200]]);
    clickAndDrag(row[0], row[1]);
    app.wait(1);
    expect(document.focus ? document.focus.text : "", row[2], "the text being edited after " + row[0]);
    expect(document.textSelection.join(), row[2], "what typing replaces after " + row[0]);
});
