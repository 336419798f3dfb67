// A new user's first afternoon, through menus, panels and tools alone: in English, and again in Japanese with a decimal
// comma and the dark theme.

var mm = 72 / 25.4 / 2;  // on the page, at 1:2
var left = 150, top = 250, bottom = top + 80 * mm, right = left + 100.5 * mm, radius = 12.5 * mm;

// Everything is called by its English name. In Japanese it is found at the place that it had in English.
var englishMenu = app.menu().map(function (item) { return item.text; }), englishPanels = ui.panels, places = {};
var englishTools = app.tools.map(function (one) { return one.title; });

function tool(title) {
    return app.tools[englishTools.indexOf(title)].title;
}

function choose(item) {
    app.menu(app.menu()[englishMenu.indexOf("Draftovo > " + item)].text);
}

function panel(title) {
    var window = ui.panel(ui.panels[englishPanels.indexOf(title)]);
    if (!window.visible) choose("Show " + title);
    assert(window.visible, "the menu shows " + title);
    return window;
}

/** Gives a function that finds the controls of a window by their captions. */
function controlsOf(window, title) {
    return function (caption) {
        var key = title + "/" + caption;
        if (!(key in places)) {
            var frames = window.controls.map(function (control) { return String(control.frame); });
            places[key] = frames.indexOf(String(window.control(caption, 0).frame));
        }
        return window.controls[places[key]];
    };
}

function inPanel(title) {
    return controlsOf(panel(title), title);
}

function inNextDialog(title, fill) {
    app.answer(function (dialog) {
        var control = controlsOf(dialog, title);
        fill(control, dialog);
        control("OK").click();
    });
}

function afternoon(name, decimalMark) {
    function local(text) { return text.replace(".", decimalMark); }
    function texts(art) {
        return art.children.filter(function (piece) { return piece.type === "text"; }).map(function (text) { return text.text; });
    }
    function expectMarkup(width, when) {
        expect(allMarkup().map(texts).reverse(),
               [[local(width + " mm")], [local("80.00 mm")], [local("R 12.50 mm")], ["001"]], "markup " + when);
    }
    function part() { return document.all({type: "path", name: "Plate"})[0]; }

    /** Moves the left edge of the part with the tracker. */
    function widen(by) {
        app.tool(tool("Selection"));
        var edge = part().bounds[0], points = [];
        part().points.forEach(function (point, i) { if (near(point.x, edge)) points.push(i); });
        then(function () { document.select([]); });
        then(function () { part().selectPoints(points); });
        then(function () { panel("Dovtracker").control([90, 444]).type(local("-" + by) + "\r"); });
        expect(part().bounds, [edge - by * mm, top, right, bottom], "the part, " + by + " wider");
    }

    app.newDocument({width: 612, height: 792});

    // A preset, units and a scale
    var presets = listPanel(panel("Zorirorevora").title);
    presets.list.choose(1);
    inNextDialog("presets", function () {});
    then(function () { presets.apply.click(); });
    var units = inPanel("Dovunits");
    units("Units:").choose(3);
    units("Precision:").choose(2);
    units("Dual dimensions").click();
    units("Follow primary dimension units").click();
    var scales = listPanel(panel("Dovscale").title);
    scales.list.choose("1:2");
    then(function () { scales.apply.click(); });

    // A part with one round corner
    app.tool(tool("Dov Rectangle"));
    inNextDialog("rectangle", function (control) {
        control("Width:").type(local("100.5\t"));
        control("Height:").type("80\t");
    });
    then(function () { app.click(left, bottom); });
    app.tool(tool("Fillet"));
    app.click(left + 50, top);
    inNextDialog("fillet", function (control) { control("Radius:").type(local("12.5\t")); });
    then(function () { app.click(right, bottom - 50); });
    then(function () { document.all({type: "path"})[0].name = "Plate"; });
    expectAnchors(part(), [[left, top], [right - radius, top], [right, top + radius], [right, bottom], [left, bottom]], "the part");

    // Dimensions, a label and a title block
    var inset = radius * (1 - Math.SQRT1_2);
    then(function () { draw(tool("Horizontal Dimension - by Line"), [left + 100, bottom], [left + 100, bottom + 40]); });
    then(function () { draw(tool("Vertical Dimension - by Line"), [left, top + 70], [left - 45, top + 70]); });
    then(function () { draw(tool("Fillet Radius Dimension"), [right - inset, top + inset], [right + 25, top - 25]); });
    then(function () { draw(tool("Label"), [left + 60, top], [left + 90, top - 50]); });
    expectMarkup("100.50", "as drawn");
    app.tool(tool("Title Block"));
    inNextDialog("title block", function (control, dialog) {
        control("Artboard").click();
        dialog.control([300, 198]).type(name + "\t");
    });
    then(function () { app.click(100, 100); });
    assert(document.all({type: "text"}).some(function (text) { return text.text.indexOf(name) > 0; }), "the title");

    // Another style for all dimensions, and another width
    app.tool(tool("Selection"));
    then(function () { document.select([]); });
    then(function () { choose("All Dimensions"); });
    then(function () { panel("Radodedavuruz").control([190, 226]).type(local("9.5\r")); });
    function expectSmallTexts(when) {
        var sizes = allMarkup().slice(1).map(function (dimension) {
            return dimension.children.filter(function (piece) { return piece.type === "text"; })[0].runs[0].size;
        });
        expect(sizes, [9.5, 9.5, 9.5], "sizes of the values " + when);
    }
    expectSmallTexts("in the new style");
    widen(10.25);
    expectMarkup("110.75", "after the edit");

    // The next day
    var saved = page();
    document.save(name + ".svg");
    app.restart();
    expect(app.leaks, [], "held after the first day");
    app.open(name + ".svg");
    app.wait(2);
    assert(page() === saved, "the drawing is as it was saved");
    expect(listPanel(panel("Dovscale").title).list.text, "1:2", "its scale");
    widen(9.25);
    expectMarkup("120.00", "after the second edit");
    expectSmallTexts("after the second edit");
    document.picture(name + ".png");
    panel("Dovtracker").picture(name + "-tracker.png");
    then(function () { app.command("undo"); });
    assert(page() === saved, "one undo takes back the edit and what followed it");
}

afternoon("Plate", ".");

inNextDialog("preferences", function (control) {
    control("Language").choose("Japanese");
    control("Number format:").choose("1.234,56");
});
choose("Preferences...");
app.set({locale: 8, theme: "dark"});
app.restart();
assert(/[\u3040-\u30ff]/.test(app.menu()[0].text), "the menus are Japanese");
afternoon("Lid", ",");

app.restart();
expect(app.leaks, [], "held in the end");
expect(app.shown.filter(function (alert) { return alert.kind === "error"; }), [], "errors");
