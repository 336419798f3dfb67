// What every test script finds: hands that draw, and eyes.

/** Draws from one point to another with a tool, holding keys all the way. */
function draw(tool, from, to, keys) {
    app.tool(tool);
    app.press(from[0], from[1], keys);
    app.drag(to[0], to[1], keys, 3);
    app.release(to[0], to[1], keys);
}

/** All straight lines from one point to another. */
function lines(from, to) {
    return document.all({type: "path"}).filter(function (path) {
        var points = path.points;
        return points.length === 2 && near([points[0].x, points[0].y], from) && near([points[1].x, points[1].y], to);
    });
}

function expectLine(from, to) {
    assert(lines(from, to).length === 1, "one line from " + from + " to " + to);
}

function expect(value, wanted, what) {
    assert(near(value, wanted), what + ": " + JSON.stringify(value) + " instead of " + JSON.stringify(wanted));
}

/** The message with which the function fails; empty when it does not. */
function refusal(action) {
    try {
        action();
    } catch (error) {
        return error.message;
    }
    return "";
}

/** How often the host has been called so far: whoever lets each call of an action fail in turn counts them first. */
function hostCalls() {
    var suites = {}, count = 0;
    // Those that are held would not be all: some have been given back.
    app.log.forEach(function (entry) { if (entry.action === "acquire") suites[entry.suite] = true; });
    Object.keys(suites).forEach(function (suite) {
        app.operations(suite).forEach(function (operation) { count += app.calls(suite, operation); });
    });
    return count;
}

/** All texts of the page in any order, each as [text, x, y] with its middle. */
function expectTexts(wanted, when) {
    var found = document.all({type: "text"}).map(function (item) {
        var box = item.bounds;
        return [item.text, Math.round((box[0] + box[2]) / 2), Math.round((box[1] + box[3]) / 2)];
    });
    found = JSON.stringify(found.sort());
    wanted = JSON.stringify(wanted.slice().sort());
    assert(found === wanted, "texts " + when + ": " + found + " instead of " + wanted);
}

/** All dimensions, front first. */
function dimensions() {
    return document.all({type: "group"}).filter(function (group) { return / Dimension - /.test(group.name); });
}

/** An edit with a clock second of its own, since the plug-in passes over what comes right after its own changes. */
function then(edit) {
    edit();
    app.wait(2);
}
