// A bracket of boxes and cylinders in the isometric view, dimensioned with its true lengths.

app.newDocument({width: 620, height: 550, title: "Bracket"});
document.style = {fill: {gray: 0}, stroke: {gray: 1}, width: 1.2, join: 1};

/** Where a point of the bracket lies on the page: inches to the right, to the left and upwards from its nearest corner. */
function at(right, left, up) {
    return [280 + (right - left) * 72 * Math.sqrt(3) / 2, 480 - ((right + left) / 2 + up) * 72];
}

function drag(tool, from, to, keys) {
    app.tool(tool);
    app.press(from[0], from[1], keys);
    app.drag(to[0], to[1], keys, 4);
    app.release(to[0], to[1], keys);
}

/** Drags the base, lets go, and clicks where the depth ends. */
function solid(kind, from, to, depth, keys) {
    drag("Axonometric " + kind, from, to, keys);
    app.track(depth[0], depth[1]);
    app.click(depth[0], depth[1]);
}

var onTop = {option: true};

// From the back to the front, so that what is nearer covers what lies behind it.
solid("Cube", at(0, 2.5, 0), at(0, 0, 0.5), at(3.5, 0, 0.5));
solid("Cube", at(3, 2.5, 0.5), at(3, 0, 2.75), at(3.5, 0, 2.75));
solid("Cylinder", at(3, 1.875, 2.375), at(3, 0.625, 1.125), at(2.5, 1.25, 1.75));
drag("Axonometric Centered Ellipse", at(2.5, 1.25, 1.75), at(2.5, 0.9375, 1.4375));
[1.875, 0.625].forEach(function (left) {
    solid("Cylinder", at(0.375, left - 0.375, 0.5), at(1.125, left + 0.375, 0.5), at(0.75, left, 0.75), onTop);
    drag("Axonometric Centered Ellipse", at(0.75, left, 0.75), at(0.9375, left + 0.1875, 0.75), onTop);
});

var horizontal = "Horizontal Axonometric Dimension - by Line", vertical = "Vertical Axonometric Dimension - by Line";
drag(horizontal, at(0, 1.25, 0), at(0, 1.25, -0.5));
drag(horizontal, at(1.75, 0, 0), at(1.75, 0, -0.5));
drag(horizontal, at(3.25, 2.5, 2.75), at(2.3, 3, 2.75));
drag(vertical, at(0, 2.5, 0.25), at(0, 3, 1.2));
drag(vertical, at(3.5, 0, 1.6), at(4.1, 0, 1.6));
drag("Axonometric Diameter Dimension", at(2.5, 1.25 + 0.3125 * Math.SQRT1_2, 1.75 + 0.3125 * Math.SQRT1_2), at(2.5, 2.9, 1.3));
drag("Axonometric Object Center", at(0.75, 1.875 + 0.1875, 0.75), at(0.75, 2.3, 0.75));
drag("Axonometric Object Center", at(0.75, 0.625 + 0.1875, 0.75), at(0.75, 1.05, 0.75));

app.tool("Selection");
document.select(null);
document.picture("bracket.png", {scale: 2});
document.save("bracket.svg");
