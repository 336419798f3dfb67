// All tools stand in the palette from the start, in toolsets after one another.

var palette = [
    ["Dov Rectangle", "Dov Centered Rectangle", "Dov Rounded Rectangle", "Dov Centered Rounded Rectangle",
        "Dov Ellipse", "Dov Centered Ellipse", "Dov Centered Polygon", "Dov 3-point Circle",
        "Dov Arc - by Radius", "Dov Arc - by Points", "Dov Line", "Tangent & Perpendicular Line", "Offset"],
    ["Universal Dimension", "Horizontal Dimension - by Line", "Horizontal Dimension - by Points",
        "Horizontal Datum Dimension", "Horizontal Chain Datum Dimension", "Vertical Dimension - by Line",
        "Vertical Dimension - by Points", "Vertical Datum Dimension", "Vertical Chain Datum Dimension",
        "Inclined Dimension - by Line", "Inclined Dimension - by Points", "Inclined Datum Dimension",
        "Inclined Chain Datum Dimension", "Angle Dimension", "Bezier Length Dimension", "Diameter Dimension",
        "Radius Dimension", "Fillet Radius Dimension", "Bezier Curvature Dimension", "Tangent Dimension",
        "Center Line", "Object Center"],
    ["Axonometric Rectangle", "Axonometric Centered Rectangle", "Axonometric Rounded Rectangle",
        "Axonometric Centered Rounded Rectangle", "Axonometric Ellipse", "Axonometric Centered Ellipse",
        "Axonometric Line", "Axonometric Grid", "Axonometric Cube", "Axonometric Cylinder"],
    ["Horizontal Axonometric Dimension - by Line", "Horizontal Axonometric Dimension - by Points",
        "Horizontal Axonometric Datum Dimension", "Horizontal Axonometric Chain Datum Dimension",
        "Vertical Axonometric Dimension - by Line", "Vertical Axonometric Dimension - by Points",
        "Vertical Axonometric Datum Dimension", "Vertical Axonometric Chain Datum Dimension",
        "Axonometric Diameter Dimension", "Axonometric Radius Dimension", "Axonometric Center Line",
        "Axonometric Object Center"],
    ["Add Wall", "Remove Wall", "Move Wall", "Door Insertion", "Window Insertion"],
    ["Dimension Redo", "Fillet", "Chamfer", "Corner Profile", "Trim", "Extend", "Path Divider", "Measure Scale",
        "Measure Distance", "Proportion"],
    ["Label", "Multiple Leader Label", "Datum Feature", "Datum Target", "Datum Flag", "Revision Bubble",
        "Section Line"],
    ["Title Block", "Table"]
];

var tools = app.tools.filter(function (tool) { return ["Selection", "Type"].indexOf(tool.title) < 0; });
var first = tools[0].number;
tools.forEach(function (tool, i) { expect(tool.number, first + i, "number of " + tool.title); });

var next = 0;
palette.forEach(function (toolset) {
    var start = next;
    toolset.forEach(function (title) {
        var tool = tools[next++] || {title: "nothing"};
        assert(tool.title === title, tool.title + " in the palette instead of " + title);
        expect(tool.toolset, tools[start].number, "toolset of " + title);
    });
});
expect(tools.slice(next).map(function (tool) { return tool.title; }), [], "tools that this list lacks");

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
