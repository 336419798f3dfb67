// The offset of a curve, for which the host outlines a path of its own, while one host call after another fails.

app.newDocument({});
circle(300, 400, 50, {name: "Hole"});
sweepGesture("Offset", [[350, 400], [380, 400]]);
