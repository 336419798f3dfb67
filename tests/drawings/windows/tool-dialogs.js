// Every dialog that a tool opens without art has room for its controls, and its buttons are within reach.

var titles = {}, faults = [];
function look(dialog) {
    app.answer(look);
    titles[dialog.title] = true;
    dialog.layoutFaults.forEach(function (fault) { faults.push(dialog.title + ": " + fault); });
    dialog.close();
}

app.answer(look);
app.newDocument({});
app.tools.forEach(function (tool) {
    app.tool(tool.title);
    app.toolOptions();
    app.click(300, 300);
});
assert(faults.length === 0, faults.join("\n"));
assert(Object.keys(titles).length > 20, "dialogs seen: " + Object.keys(titles).join(", "));
