// Whichever host call fails, axonometric art is drawn wholly or not at all.

app.newDocument({});
sweepGesture("Axonometric Rounded Rectangle", [[100, 100], [180, 220]]);
sweepGesture("Axonometric Grid", [[100, 100], [112, 122]], {}, 3);

["Cube", "Cylinder"].forEach(function (solid) {
    sweep(function () { app.release(); }, function () {
        draw("Axonometric " + solid, [100, 100], [180, 220]);
        app.track(240, 200);
    });
});

draw("Axonometric Line", [100, 300], [100, 400], {shift: true});
draw("Axonometric Line", [200, 300], [200, 400], {shift: true});
sweepGesture("Axonometric Line", [[100, 400], [150, 450]]);
sweepGesture("Axonometric Line", [[100, 400], [200, 300]]);
sweepGesture("Axonometric Line", [[300, 400], [350, 420]]);
