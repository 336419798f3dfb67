// Layers: order, current layer, locking.

app.newDocument({});
var ground = document.layer("Layer 1");
document.path([[0, 0], [10, 10]], {name: "below"});
app.command("new layer");
var top = document.current;
expect(document.layers, [top, ground], "the new layer is in front, and current");
expect(top.name, "Layer 2", "title");

document.path([[0, 0], [10, 10]], {name: "above"});
document.path([[0, 0], [10, 10]], {name: "lowest", layer: ground});
expect(document.all().map(function (item) { return item.name; }), ["above", "lowest", "below"], "front to back");

ground.moveAbove(top);
expect(document.layers, [ground, top], "moved to the front");
app.command("undo");
expect(document.layers, [top, ground], "and back");

ground.locked = true;
assert(document.find("below").layer === ground && ground.art.locked, "the lock is that of the layer's group");
assert(/locked/.test(refusal(function () { document.path([[0, 0]], {layer: ground}); })), "no new art on it");
assert(/locked/.test(refusal(function () { document.select(document.find("below")); })), "no selection on it");

top.name = "Plan";
top.colour = [1, 0, 0];
top.printed = false;
expect([document.layer("Plan") === top, top.colour, top.printed], [true, [1, 0, 0], false], "options");

// With the current layer goes its art; the next one behind is current.
top.remove();
expect(document.layers, [ground], "layers");
expect(document.current, ground, "current layer");
assert(/gone/.test(refusal(function () { top.name = "x"; })), "the removed layer is gone");
