// Whichever host call of a gesture fails, the page is as before or as after.

app.newDocument({});
document.path([[100, 100], [244, 100]]);
document.path([[300, 60], [300, 200]]);

sweepGesture("Dov Line", [[100, 400], [200, 450]]);
sweepGesture("Dov Line", [[244, 100], [300, 60]]);
sweepGesture("Extend", [[230, 100], [300, 150], [310, 150]]);
sweepGesture("Horizontal Dimension - by Line", [[172, 100], [172, 140]]);
sweepGesture("Label", [[300, 180], [360, 240]]);

// Markup keeps to the paths that are joined.
draw("Vertical Dimension - by Line", [300, 150], [350, 130]);
sweepGesture("Dov Line", [[244, 100], [300, 200]]);
