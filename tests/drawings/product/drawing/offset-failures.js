// The offset of a curve, while one host call after another fails.

app.newDocument({});
circle(300, 400, 50, {name: "Hole"});
sweepGesture("Offset", [[350, 400], [380, 400]]);
