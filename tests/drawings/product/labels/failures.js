// Whichever host call fails, a label, a round dimension or a table is drawn wholly or not at all.

app.newDocument({});
circle(200, 300, 72);
document.path([[400, 300], [500, 300], [500, 200]]);
[
    ["Angle Dimension", [[430, 300], [500, 230], [460, 260]]],
    ["Diameter Dimension", [[272, 300], [300, 220]]],
    ["Bezier Length Dimension", [[272, 300], [200, 228], [290, 210]]],
    ["Datum Target", [[450, 300], [480, 360]]],
    ["Multiple Leader Label", [[272, 300], [450, 300], [350, 400]]],
    ["Section Line", [[400, 300], [400, 400]]],
    ["Table", [[100, 500], [300, 600]], {option: true}]
].forEach(function (row) { sweepGesture(row[0], row[1], row[2], 7); });

// Linking is where one failure can spoil the next label too, so none of its calls is passed over.
sweepGesture("Multiple Leader Label", [[272, 300], [450, 300], [350, 400]]);
