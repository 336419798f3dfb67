// Whichever host call fails during an edit in a panel, the selected dimension is as before or as after.

var dims = ui.panel("Radodedavuruz"), units = ui.panel("Dovunits");
dims.show();
units.show();
app.newDocument({});
document.path([[100, 100], [388, 100]]);
then(function () { draw("Horizontal Dimension - by Line", [244, 100], [244, 200]); });
app.tool("Selection");

function select() {
    // An edit to which the host refuses a context shares the undo step before it, so that one changes nothing.
    then(function () { document.path([[0, 0], [9, 9]]).remove(); });
    then(function () { document.select([]); });
    then(function () { document.select(dimensions()); });
}

sweep(function () { dims.control("Gap:").type("1/4\r"); }, select, 5);
sweep(function () { units.control("Units:").choose("mm"); }, select, 5);
