// Point text: its place, its looks, undo.

app.newDocument({});
var plain = document.text(100, 200, "12.50 m", {size: 24});
var box = plain.bounds;
expect(box[0], 100, "begins at the anchor");
assert(box[1] < 200 && box[3] > 200, "stands on its baseline");

var right = document.text(100, 200, "12.50 m", {size: 24, justify: "right"});
expect(right.bounds[2], 100, "ends at the anchor");
var centred = document.text(100, 200, "12.50 m", {size: 24, justify: "centre"});
expect(centred.bounds[0], 100 - (box[2] - box[0]) / 2, "centred about the anchor");

plain.text = "12.50 m\r2nd line";
assert(plain.bounds[3] > box[3] + 24, "a line lower");
app.command("undo");
expect([plain.text, plain.bounds], ["12.50 m", box], "text and bounds are back");

plain.rotate(90, 100, 200);
var turned = plain.bounds;
expect(turned[3] - turned[1], box[2] - box[0], "as high as it was wide");

expect(document.stories, 3, "a story for each");
right.remove();
expect(document.stories, 2, "it went with its text");
app.command("undo");
expect([document.stories, right.text], [3, "12.50 m"], "and came back");
