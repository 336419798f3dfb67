// Every edit of the user is one step, and comes back with everything that belongs to it.

app.newDocument({});
var square = document.path([[0, 0], [10, 0], [10, 10], [0, 10]], {closed: true, name: "Square", width: 3});
var id = square.id;
square.record("note", {size: [1, 2.5], self: square});
square.move(100, 50);
expect(square.bounds, [100, 50, 110, 60], "moved");

app.command("undo");
expect(square.bounds, [0, 0, 10, 10], "one undo takes the move back");
app.command("undo");
expect(square.record("note"), undefined, "then the record");
app.command("undo");
assert(!square.valid, "then the square itself");
assert(/gone/.test(refusal(function () { square.move(1, 1); })), "a square that is gone can't be moved");

app.command("redo");
app.command("redo");
assert(square.valid && document.find("Square") === square, "the same object is back");
expect([square.id, square.style.width, square.closed], [id, 3, true], "name, style and shape");
assert(square.record("note").self === square, "its record names it");

// A new step ends the redo list. The selection and reading make no step.
square.name = "Box";
document.select(square);
square.record("missing");
app.command("redo");
expect(square.bounds, [0, 0, 10, 10], "nothing to redo");
app.command("undo");
expect(square.name, "Square", "undo takes the name back");

// Back to the empty page: the document is as it was when it was new.
for (var i = 0; i < 10; ++i) app.command("undo");
expect(document.all().length, 0, "items");
