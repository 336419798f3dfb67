// Point text: where it stands, what it looks like, how it comes back.

app.newDocument({});
var left = document.text(100, 100, "Width", {size: 20});
var right = document.text(100, 200, "Width", {size: 20, justify: "right"});
var centre = document.text(100, 300, "Width", {size: 20, justify: "centre"});
var width = left.bounds[2] - left.bounds[0];
assert(width > 40 && width < 80, "a plausible width");
expect([left.bounds[0], right.bounds[2], (centre.bounds[0] + centre.bounds[2]) / 2], [100, 100, 100], "anchors");
assert(left.bounds[1] < 100 && left.bounds[3] > 100, "the baseline runs through the anchor");

left.text = "Width\rand more 😀";
expect(left.text, "Width\rand more 😀", "text");
expect(left.runs.length, 1, "a new text keeps the attributes of the first character");
expect([left.runs[0].size, left.runs[0].font], [20, "Helvetica"], "attributes");
assert(left.bounds[3] > 120, "two lines");

left.runs = [{text: "12", size: 10, fill: {rgb: [1, 0, 0]}}, {text: "m", size: 5, baselineShift: 4}];
expect(left.text, "12m", "both runs");
expect([left.runs[0].fill, left.runs[1].baselineShift], [{rgb: [1, 0, 0]}, 4], "each with its own look");

var before = left.bounds;
left.move(10, 20);
expect(left.bounds, [before[0] + 10, before[1] + 20, before[2] + 10, before[3] + 20], "moved");
app.command("undo");
app.command("undo");
expect([left.text, left.runs[0].size], ["Width\rand more 😀", 20], "undone");

expect(document.all({type: "text"}).length, 3, "found by type");
assert(/no font/.test(refusal(function () { document.text(0, 0, "x", {font: "Nowhere"}); })), "unknown font");
assert(/another kind/.test(refusal(function () { document.path([[0, 0]]).text = "x"; })), "a path has no text");

// Turned text keeps its measures, and a text goes and comes with its art.
var wide = right.bounds, stories = document.stories;
right.rotate(90, 100, 200);
expect(right.bounds[3] - right.bounds[1], wide[2] - wide[0], "as high as it was wide");
right.remove();
expect(document.stories, stories - 1, "the story is gone");
app.command("undo");
expect([document.stories, right.text], [stories, "Width"], "and back");
