// Geometry, names, places and styles of items.

app.newDocument({});
var wall = document.path([[0, 0], [30, 0], [30, 40]], {name: "Wall <1> é"});
expect([wall.length, wall.area, wall.closed], [70, -600, false], "length and area, clockwise");
wall.closed = true;
expect(wall.length, 120, "the closing line counts");
expect(wall.strokeBounds, [-0.5, -0.5, 30.5, 40.5], "half the stroke on every side");

wall.rotate(90, 0, 0);
expect(wall.bounds, [0, -30, 40, 0], "counter-clockwise about a point");
wall.rotate(-90, 0, 0);
wall.scale(2, 1);
expect(wall.bounds, [-15, 0, 45, 40], "about the centre");
wall.transform([1, 0, 0.5, 1, 100, 10]);
expect(wall.points[2], {x: 165, y: 50, "in": [165, 50], out: [165, 50], corner: true}, "sheared, y down");

// A curve through two smooth points: bounds are exact, handles don't count.
var arc = document.path([{x: 0, y: 0, out: [0, -40], corner: false}, {x: 100, y: 0, "in": [100, -40], corner: false}]);
expect(arc.bounds, [0, -30, 100, 0], "bounds of the curve");

// Names: what is typed, and what is stored
var twin = document.path([[0, 0]], {name: "Wall <1> é"});
expect([wall.name, twin.name], ["Wall <1> é", "Wall <1> é"], "as the layers list shows them");
assert(wall.id !== twin.id && /^Wall_/.test(wall.id), "stored apart");
expect([arc.name, /^XMLID_\d+_$/.test(arc.id)], ["", true], "never named");

// Places
var group = document.make("group", {items: [arc, wall], name: "Group"});
expect(group.children, [arc, wall], "in the order given");
wall.place(1, arc);
expect(group.children, [wall, arc], "directly above");
twin.place(4, group);
expect([group.children, twin.parent === group], [[wall, arc, twin], true], "inside, at the bottom");
assert(refusal(function () { group.place(3, group); }), "a group does not go into itself");

// Styles: only what is given changes.
twin.style = {fill: {cmyk: [0, 0.5, 1, 0]}, dash: [6, 2]};
twin.style.cap = 1;
expect([twin.style.fill, twin.style.dash, twin.style.cap, twin.style.width], [{cmyk: [0, 0.5, 1, 0]}, [6, 2], 1, 1], "style");
twin.style.fill = null;
expect(twin.style.fill, null, "no fill");
assert(/no "colour"/.test(refusal(function () { twin.style = {colour: 1}; })), "an unknown member is refused");
expect([document.style.fill, document.style.stroke, document.style.width], [{gray: 0}, {gray: 1}, 1], "style for new art at first");
document.style = {width: 5};
expect(document.path([[0, 0]]).style.width, 5, "style for new art");

// Symbols, patterns and gradients go by their names.
document.make("symbol definition", {name: "Bolt", item: wall});
var bolt = document.make("symbol", {symbol: "Bolt", x: 300, y: 300});
var size = wall.bounds;
expect(bolt.bounds, [300 - (size[2] - size[0]) / 2, 280, 300 + (size[2] - size[0]) / 2, 320], "centred");
document.make("gradient", {name: "Sky", stops: [{colour: {gray: 0}}, {colour: {rgb: [0, 0, 1]}}]});
document.make("pattern", {name: "Hatch", item: wall});
twin.style = {fill: {gradient: "Sky"}, stroke: {pattern: "Hatch"}};
expect([twin.style.fill, twin.style.stroke], [{gradient: "Sky"}, {pattern: "Hatch"}], "by name");
