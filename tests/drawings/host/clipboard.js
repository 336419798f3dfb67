// Copies: where they go, what they keep.

app.newDocument({});
var original = document.path([[100, 100], [200, 100]], {name: "Wall", width: 2});
original.record("height", 2.5);
var other = document.path([[0, 0], [10, 0]]);

function pasted(command, value) {
    document.select(original);
    app.command("copy");
    app.command(command, value);
    var copy = document.selected[0];
    expect([document.selected.length, copy.record("height"), copy.style.width], [1, 2.5, 2], command);
    assert(copy !== original && copy.id !== original.id, "an identifier of its own");
    expect(copy.name, "Wall", "the name as the layers list shows it");
    return copy;
}

expect(pasted("paste").bounds, [110, 110, 210, 110], "pasted to the right and down");
expect(pasted("paste in place").bounds, [100, 100, 200, 100], "pasted in place");

var front = pasted("paste in front"), back = pasted("paste in back");
var order = document.all();
expect([order.indexOf(front) + 1, order.indexOf(back) - 1], [order.indexOf(original), order.indexOf(original)], "beside it");
expect(pasted("duplicate by dragging", [5, 7]).bounds, [105, 107, 205, 107], "dragged");
expect(pasted("duplicate by dragging", [0, 1, -1, 0, 300, 50]).bounds, [200, 150, 200, 250], "turned while it is dragged");
app.command("undo");

app.command("undo");
expect(document.all().length, 6, "one undo takes one copy back");
document.select(other);
app.command("cut");
assert(!other.valid, "cut");
app.command("paste in place");
expect(document.selected[0].bounds, [0, 0, 10, 0], "and pasted");

// Another document gets the gradients and patterns of what is pasted there, and keeps them.
var source = document;
document.make("gradient", {name: "Sky", stops: [{colour: {gray: 0}}, {colour: {rgb: [0, 0, 1]}}]});
document.make("pattern", {name: "Hatch", item: original});
document.select([document.path([[0, 0], [9, 9]], {fill: {gradient: "Sky"}, stroke: {pattern: "Hatch"}}),
                 document.text(0, 0, "Sky", {fill: {gradient: "Sky"}})]);
app.command("copy");
app.newDocument({});
app.command("paste");
source.close();
expect(document.selected.length, 2, "pasted into another document");
expect([document.selected[1].style.fill, document.selected[1].style.stroke], [{gradient: "Sky"}, {pattern: "Hatch"}], "path");
expect(document.selected[0].runs[0].fill, {gradient: "Sky"}, "text");
