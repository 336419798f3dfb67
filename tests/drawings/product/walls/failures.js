// Whichever host call fails, a wall and its record are as before the gesture or as after it.

var shapes = page;
page = function () {
    return shapes() + document.all({type: "path"}).map(function (path) { return path.record("XRYQIJnyyQngn"); }).join("");
};

app.newDocument({});
sweepGesture("Add Wall", [[100, 200], [300, 200]]);
draw("Add Wall", [100, 200], [300, 200]);
sweepGesture("Add Wall", [[300, 200], [300, 100]]);
draw("Add Wall", [300, 200], [300, 100]);
sweepGesture("Move Wall", [[200, 209], [200, 240]]);
sweepGesture("Remove Wall", [[309, 150], [320, 150]]);
sweepGesture("Door Insertion", [[250, 191], [200, 191]], {option: true});
