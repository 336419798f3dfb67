// A loaded preset shows in every panel, and in what follows the panels' units.

var presets = listPanel("Zorirorevora"), tracker = trackerPanel(), views = viewPanel();
var windows = ["Dovunits", "Radodedavuruz", "Dovlabels", "Dovguides", "Dovtracker", "Dovaxonometric", "Dovwalls", "Dovrepeat"].map(function (title) {
    var panel = ui.panel(title);
    if (!panel.visible) panel.show();
    return panel;
});
var units = windows[0], dims = windows[1], labels = windows[2], guides = windows[3];

function load(preset) {
    presets.list.choose(preset);
    app.answer(function (dialog) {
        dialog.control("Do not update art").click();
        dialog.control("OK").click();
    });
    then(function () { presets.apply.click(); });
}
function height() { return units.frame[3] - units.frame[1]; }
function acres() { return tracker.window.flyout().filter(function (item) { return /acres/.test(item.text); })[0].checked; }
function everything() {
    return windows.reduce(function (all, panel) {
        return all.concat(panel.controls.map(function (control) { return JSON.stringify([control.frame, control.text, control.value, control.enabled]); }));
    }, []).concat(height(), acres(), JSON.stringify(document.grid), overlayTexts());
}

app.newDocument({});
then(function () { document.select(rectangle(72, 72, 216, 144)); });
guides.control("Show Ai grids using Dovunits").click();
guides.control("Show scaled rulers").click();
var own = everything(), short = height();
fillIn({"Name:": "Own"});
presets.add.click();

load("Basic Engineering");
expect([0, 2, 3, 4].map(function (section) { return units.control("Units:", section).text; }), ["cm", "cm", "cm", "mm"], "units");
expect([height() - short, units.control("Dual dimensions").value, units.control("Units:", 1).enabled], [585 - 321, 1, true], "the units panel");
expect([dims.control("Snap:").text, labels.control("Format:").text], ["10 mm", "123 incremental"], "styles");
expect([guides.control("Show scaled rulers").value, overlayTexts()], [0, ""], "rulers");
expect([views.window.control("Foreshorten").value, views.angles()], [1, ["30°", "30°", "45°", "35°"]], "the view");
expect(tracker.readout().split("|").slice(2, 4).concat(tracker.width.text), ["51 mm", "25 mm", "51 mm"], "the tracker");
expect(document.grid.spacing, 50 / 25.4 * 72, "the grid follows the rulers");

load("Basic Architecture");
expect([acres(), tracker.x.text, tracker.width.text], [true, '1.000"', '2.000"'], "acres, and the top left corner");

load("Own");
everything().forEach(function (shown, i) { expect(shown, own[i], "as it was defined"); });
