// A flat at 1/4 inch to the foot: walls, their dimensions, a wall that is moved afterwards, doors and windows.

var foot = 18, half = 0.25;  // Points on the page for one foot; half the thickness of a wall, in feet.

/** A place of the plan, in feet from the middle of its upper left corner. */
function at(x, y) { return [110 + x * foot, 110 + y * foot]; }

function drag(tool, from, to) {
    app.tool(tool);
    app.press(from[0], from[1]);
    app.drag(to[0], to[1], {}, 3);
    app.release();
    app.wait(2);
}

/** Clicks on the face of a wall, and fills in the tool's dialog. Styles are chosen by the places of their pictures. */
function insert(tool, place, fields, style) {
    app.tool(tool);
    app.answer(function (dialog) {
        Object.keys(fields).forEach(function (label) { dialog.control(label).type(fields[label] + "\t"); });
        dialog.control(style).click();
        dialog.control("OK").click();
    });
    app.click(place[0], place[1]);
}

var leftHinge = [90, 160], rightHinge = [230, 160], doubleHinge = [370, 160], slidingDoor = [230, 230];
var fixed = [90, 280], doubleHung = [240, 280], casements = [390, 350];
function door(place, width, style) { insert("Door Insertion", place, {"Width:": width, "Swing angle:": "90"}, style); }
function pane(place, width, style) { insert("Window Insertion", place, {"Width:": width}, style); }

function panel(title) {
    ui.panel(title).show();
    return ui.panel(title);
}

app.newDocument({width: 780, height: 580, title: "Floor plan"});
panel("Dovscale").control([100, 230]).choose("1/4\" = 1'");
panel("Dovscale").control("Apply").click();
// Feet and inches, for the dimensions and for all that is typed.
panel("Dovunits").control("Units:").choose("' \" (fractional)");
panel("Dovwalls").control("Thickness:").type("6 in\r");

// The outer wall goes round three bends, and the partitions branch off.
drag("Add Wall", at(0, 20 - half), at(0, 0));
drag("Add Wall", at(0, 0), at(30, 0));
drag("Add Wall", at(30, 0), at(30, 20));
drag("Add Wall", at(30, 20), at(-half, 20));
drag("Add Wall", at(16, half), at(16, 20 - half));
drag("Add Wall", at(16 + half, 12), at(30 - half, 12));

drag("Horizontal Dimension - by Line", at(10, 20 + half), at(15, 24));
drag("Vertical Dimension - by Line", at(30 + half, 5), at(34, 10));
drag("Horizontal Dimension - by Line", at(8, half), at(8, -3.5));
drag("Horizontal Dimension - by Line", at(24, half), at(24, -3.5));

// The living room grows by two feet, and the dimensions of both rooms follow.
drag("Move Wall", at(16 - half, 6), at(18 - half, 6));

// A door has its hinge at the click, and swings away from the clicked face.
door(at(8, 20 + half), "6 ft", doubleHinge);
door(at(18 - half, 11), "32 in", rightHinge);
door(at(18 - half, 13), "30 in", leftHinge);
door(at(-half, 14), "8 ft", slidingDoor);
pane(at(5, -half), "8 ft", fixed);
pane(at(22, -half), "4 ft", doubleHung);
pane(at(30 - half, 8), "4 ft", casements);
pane(at(30 + half, 15), "2 ft", doubleHung);

[["Living room", 9, 9], ["Bedroom", 24, 6], ["Bath", 25, 16.5]].forEach(function (room) {
    var place = at(room[1], room[2]);
    document.text(place[0], place[1], room[0], {size: 14, justify: "centre"});
});

document.save("floor-plan.svg");
document.picture("floor-plan.png", {scale: 2});
