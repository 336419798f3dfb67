// All tools stand in the palette from the start, in eight toolsets after one another.

var tools = app.tools.filter(function (tool) { return ["Selection", "Type"].indexOf(tool.title) < 0; });
expect(tools.length, 81, "tools");
var first = tools[0].number;
tools.forEach(function (tool, i) { expect(tool.number, first + i, "number of " + tool.title); });

var toolsets = [];
tools.forEach(function (tool) { if (tool.toolset === tool.number) toolsets.push(tool.title); });
assert(toolsets.join() === ["Dov Rectangle", "Universal Dimension", "Axonometric Rectangle",
    "Horizontal Axonometric Dimension - by Line", "Add Wall", "Dimension Redo", "Label", "Title Block"].join(),
    "toolsets: " + toolsets);

// Every tool can be chosen, clicked and dragged with.
app.newDocument({});
tools.forEach(function (tool) {
    // Whatever a tool asks is dismissed, and answers that are left over serve the next one.
    for (var i = 0; i < 4; ++i) app.answer(function (dialog) { dialog.close(); });
    app.tool(tool.title);
    app.track(50, 50);
    app.click(50, 50);
    app.click(50, 50);
    app.press(60, 60);
    app.drag(80, 90);
    app.release();
    // Solids go on with their depth.
    if (/Cube|Cylinder/.test(tool.title)) app.release(120, 70);
});

// A double click on the icon of a tool that marks up a drawing shows the panel of its style.
var stylePanels = ["Radodedavuruz", "Dovlabels"];
[["Table", "Title Block", "Horizontal Dimension - by Line", "Universal Dimension", "Measure Distance", "Center Line"],
 ["Label", "Datum Target", "Section Line"]].forEach(function (tools, index) {
    tools.forEach(function (tool) {
        stylePanels.forEach(function (title) { ui.panel(title).hide(); });
        app.tool(tool);
        app.toolOptions();
        expect(stylePanels.filter(function (title) { return ui.panel(title).visible; }), [stylePanels[index]], tool + " shows");
    });
});
