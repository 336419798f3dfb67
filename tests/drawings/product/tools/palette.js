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
