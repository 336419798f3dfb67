// Whatever the host refuses, a row of dimensions is drawn wholly or not at all.

app.newDocument({});
document.path([[100, 300], [244, 300], [244, 228], [460, 228]]);
sweepGesture("Horizontal Datum Dimension", [[100, 300], [244, 228], [460, 228], [190, 350]], {}, 3);
sweepGesture("Inclined Chain Datum Dimension", [[150, 300], [190, 350]], {}, 2);
