// The product's items in the host's menus.

function items() {
    return app.menu().map(function (item) { return item.text.replace("Draftovo > ", ""); });
}
function offered(text) { return items().indexOf(text) >= 0; }
function choose(text) {
    assert(offered(text), "the open menu offers " + text);
    app.menu("Draftovo > " + text);
}

var panels = ["Dovaxonometric", "Radodedavuruz", "Dovguides", "Dovlabels", "Dovrepeat", "Dovscale", "Zorirorevora",
              "Dovtracker", "Dovunits", "Dovwalls"];
function windowOf(name) { return name === "Dovcontrol" ? ui.bar : ui.panel(name); }
var all = ["Dovcontrol"].concat(panels);
function shown() { return all.filter(function (name) { return windowOf(name).visible; }); }

all.forEach(function (name) { windowOf(name).hide(); });
expect(items(), ["About Tallowick Draftovo", "Draftovo", "All Dimensions", "All Labels", "All Dimensioned Art",
                 "All Labeled Art", "Draftovo"]
    .concat(all.map(function (name) { return "Show " + name; }))
    .concat(["Show all Draftovo panels", "Preferences...", "Online tutorials...", "Technical support...",
             "Check for updates..."]), "the menus");

// Each item toggles its own window.
all.forEach(function (name) {
    choose("Show " + name);
    expect(shown(), [name], "shown by its item");
    choose("Hide " + name);
    expect(shown(), [], "hidden by its item");
});

// One visible panel is enough for the item of all panels to hide; the items follow what the user does by hand.
ui.panel("Dovtracker").show();
assert(offered("Hide Dovtracker"), "the item follows its panel");
choose("Hide all Draftovo panels");
expect(shown(), [], "after hiding all");
choose("Show all Draftovo panels");
expect(shown(), all, "after showing all");

// Selecting does nothing without a document, and replaces the selection with one.
choose("All Dimensions");
app.newDocument({});
var twice = document.path([[100, 200], [340, 170]]), loose = document.path([[100, 500], [200, 500]]);
var labelled = document.path([[400, 400], [500, 400]]);
then(function () { draw("Horizontal Dimension - by Line", [220, 185], [180, 260]); });
then(function () { draw("Vertical Dimension - by Line", [220, 185], [400, 180]); });
then(function () { draw("Label", [450, 400], [480, 340]); });
var label = document.selected[0];
app.tool("Selection");
[["All Dimensions", dimensions()], ["All Labels", [label]], ["All Dimensioned Art", [twice]],
 ["All Labeled Art", [labelled]]].forEach(function (command) {
    document.select(loose);
    choose(command[0]);
    var selected = document.selected;
    assert(selected.length > 0 && selected.length === command[1].length &&
           command[1].every(function (item) { return selected.indexOf(item) >= 0; }), command[0]);
});

// The web
choose("Online tutorials...");
choose("Technical support...");
app.answer(function (dialog) {
    dialog.control("Acknowledgements").click();
    assert(/OpenSSL/.test(app.shown[app.shown.length - 1].texts[0]), "the acknowledgements");
    dialog.control("Tallowick web site").click();
    dialog.control("9.0.2");
    dialog.control("or email support@tallowick.example");
    dialog.control("OK").click();
});
app.menu("About Tallowick Draftovo");
expect(app.opened, ["https://www.tallowick.example/draftovo/tutorials", "https://www.tallowick.example/support",
                    "https://www.tallowick.example"], "pages opened");

// No service answers here, and a user who has asked is told so.
var alerts = app.shown.length;
choose("Check for updates...");
app.wait(2);
expect(app.shown.length, alerts + 1, "alerts after a check for updates");

app.set({browser: false});
ui.panel("Dovwalls").hide();
app.restart();
expect(panels.filter(function (name) { return ui.panel(name).visible; }), panels.slice(0, -1), "open again after a restart");
expect(app.menu().filter(function (item) { return !item.enabled; })
    .map(function (item) { return item.text; }),
    ["Draftovo > Online tutorials...", "Draftovo > Technical support..."], "disabled without a browser");
