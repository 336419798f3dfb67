// What is selected, and what the commands do with it.

app.newDocument({});
var a = document.path([[0, 0], [10, 0]], {name: "a"});
var b = document.path([[0, 20], [10, 20]], {name: "b"});
var c = document.path([[0, 40], [10, 40]], {name: "c"});

document.select([a, b]);
assert(refusal(function () { document.select([c, undefined]); }), "a gap in a list of items");
expect(document.selected, [b, a], "front first");
app.command("group");
var group = a.parent;
expect([document.selected, group.type, group.children], [[group], "group", [b, a]], "the group, not its members");

// A point is enough to be selected, not to be wholly selected.
document.select();
a.selectPoints([1]);
expect([a.selected, group.selected, document.selected], [true, true, [a]], "a path with one selected point");

app.command("select all");
expect(document.selected, [c, group], "all");
c.hidden = true;
expect(document.selected, [group], "hiding deselects");
app.command("ungroup");
expect([group.valid, document.selected], [false, [b, a]], "ungrouped");

app.command("lock");
expect([a.locked, b.locked, document.selected], [true, true, []], "locked");
app.command("unlock all");
app.command("show all");
expect([a.locked, b.locked, c.hidden], [false, false, false], "free again");

document.select([a, b]);
app.command("group");
document.select([a.parent, c]);
app.command("transform", [0, 2, -1, 0, 100, 50]);
expect([a.bounds, b.bounds, c.bounds], [[100, 50, 100, 70], [80, 50, 80, 70], [60, 50, 60, 70]], "turned and stretched together");
app.command("undo");
expect([a.bounds, b.bounds, c.bounds], [[0, 0, 10, 0], [0, 20, 10, 20], [0, 40, 10, 40]], "one undo for all");
app.command("undo");

document.select(c);
app.command("send to back");
expect(document.all(), [b, a, c], "to the back");
app.command("bring to front");
expect(document.all(), [c, b, a], "to the front");
app.command("delete");
expect([c.valid, document.all()], [false, [b, a]], "deleted");
