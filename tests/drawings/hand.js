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

/** Clicks all points but the last two, then drags from the one to the other. */
function clickAndDrag(tool, points, keys) {
    app.tool(tool);
    points.slice(0, -2).forEach(function (point) { app.click(point[0], point[1], keys); });
    var from = points[points.length - 2], to = points[points.length - 1];
    app.press(from[0], from[1], keys);
    app.drag(to[0], to[1], keys, 3);
    app.release(to[0], to[1], keys);
}

/** Puts the front layer at a scale of 1 to so many. A layer's record is read when its document becomes current. */
function setLayerScale(times) {
    var drawing = document;
    drawing.art[0].record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: JSON.stringify({SebzIny: 1, GbIny: times})});
    app.newDocument({}).close();
    app.document = drawing;
}

/** A closed path. */
function rectangle(left, top, right, bottom) {
    return document.path([[left, top], [right, top], [right, bottom], [left, bottom]], {closed: true});
}

/** The tracker, shown, with its fields and buttons. */
function trackerPanel() {
    var panel = ui.panel("Dovtracker");
    if (!panel.visible) panel.show();
    function at(x, y) { return panel.control([x, y + 8]); }
    return {window: panel,
        x: at(90, 248), y: at(90, 272), width: at(190, 248), height: at(190, 272), angle: at(90, 296),
        copy: at(120, 320), transform: at(200, 320), area: at(90, 378), scaleToArea: at(200, 378),
        dx: at(90, 436), dy: at(90, 460), distance: at(200, 436), direction: at(200, 460),
        moveCopy: at(120, 484), move: at(200, 484),
        /** X, Y, W, H, angle, length, perimeter, area and scale, with "|" between them. */
        readout: function () {
            return [at(90, 28), at(90, 52), at(190, 28), at(190, 52), at(90, 76), at(90, 100), at(90, 124), at(90, 148),
                at(90, 172)].map(function (label) { return label.text; }).join("|");
        }};
}

/** Opens a document that is seen from a direction, in radians. */
function newDocumentInView(rotation, tilt) {
    var drawing = app.newDocument({});
    drawing.record("XRYQIQbpQvpg", {XRYQIQbpNkbIvrj: JSON.stringify({Ebgngvba: rotation, Gvyg: tilt})});
    app.newDocument({}).close();
    app.document = drawing;
}

/** What the record of axonometric art tells; null for other art. */
function axoRecord(art) {
    var text = art.record("XRYQINkbQngn"), record = text ? JSON.parse(text) : null;
    return record && {type: record.Glcr, face: [null, "top", "left", "right"][record.Snpr], matrix: record.Zngevk,
        foreshortened: record.Sberfubegrarq, offset: [record.Bssfrg.__w, record.Bssfrg.__h]};
}

/** What a tool has just drawn and selected, without the nameless group that it may lie in. */
function newArt() {
    var art = document.selected[0];
    return art && art.type === "group" && !art.name ? art.children[0] : art;
}

/** Clicks with a tool, and fills in its dialog: numbers are typed as points, texts are chosen, `true` is a click. */
function drawTyped(tool, at, values) {
    app.tool(tool);
    app.answer(function (dialog) {
        Object.keys(values).forEach(function (label) {
            var control = dialog.control(label), value = values[label];
            value === true ? control.click() : typeof value === "number" ? control.type(value + " pt\t") : control.choose(value);
        });
        dialog.control("OK").click();
    });
    app.click(at[0], at[1]);
    return newArt();
}

/** Drags the base of a box or a cylinder, lets go, and clicks where its depth ends. */
function drawSolid(tool, from, to, depth, keys) {
    draw(tool, from, to, keys);
    app.track(depth[0], depth[1]);
    app.click(depth[0], depth[1]);
    return newArt();
}

/** The anchors of a path, in any order. */
function expectAnchors(path, wanted, what) {
    var found = path.points.map(function (point) { return [point.x, point.y]; });
    var isFound = function (one) { return found.some(function (other) { return near(one, other, 0.02); }); };
    assert(found.length === wanted.length && wanted.every(isFound),
        what + ": " + JSON.stringify(found) + " instead of " + JSON.stringify(wanted));
}

/** A circle of four arcs that starts at its right and runs counter-clockwise. */
function circle(x, y, radius, options) {
    var handle = radius * 4 / 3 * Math.tan(Math.PI / 8);
    options = options || {};
    options.closed = true;
    return document.path([[1, 0], [0, -1], [-1, 0], [0, 1]].map(function (way) {
        var px = x + way[0] * radius, py = y + way[1] * radius, dx = way[1] * handle, dy = -way[0] * handle;
        return {x: px, y: py, in: [px - dx, py - dy], out: [px + dx, py + dy], corner: false};
    }), options);
}

function scalePanel() {
    return listPanel("Dovscale");
}

/** A panel with lists, and under the last one "Apply" and the pictures for editing, adding and deleting. */
function listPanel(title) {
    var panel = ui.panel(title);
    if (!panel.visible) panel.show();
    var controls = panel.controls.slice().sort(function (a, b) { return a.frame[1] - b.frame[1] || a.frame[0] - b.frame[0]; });
    var lists = controls.filter(function (control) { return control.kind === "list"; });
    var buttons = controls.slice(-4).sort(function (a, b) { return a.frame[0] - b.frame[0]; });
    return {window: panel, upperList: lists[0], list: lists[lists.length - 1],
        apply: buttons[0], edit: buttons[1], add: buttons[2], remove: buttons[3]};
}

/** Gives the document, or the chosen layer, a scale of the list. The answer is for the question about resizing. */
function applyScale(scale, answer) {
    var panel = scalePanel();
    panel.list.choose(scale);
    if (answer) app.answer(answer);
    panel.apply.click();
    app.wait(2);
}

/** The texts of the page, sorted. */
function expectValues(wanted, when) {
    expect(document.all({type: "text"}).map(function (item) { return item.text; }).sort(), wanted.slice().sort(), when);
}

/** All dimensions and labels, front first. */
function allMarkup() {
    return document.all({type: "group"}).filter(function (group) { return group.record("XRYQIQvzQngnQvpg"); });
}

/** The text of the alert that was shown last; empty without one. */
function lastAlert() {
    return app.shown.length ? app.shown[app.shown.length - 1].texts[0] : "";
}

/** What the page shows, as a text that does not depend on the order of the art. */
function page() {
    function rounded(key, value) { return typeof value === "number" ? Math.round(value * 100) / 100 + 0 : value; }
    return document.all({}).filter(function (art) { return art.parent; }).map(function (art) {
        var shape = art.type === "path" ? [art.points, art.closed] : art.type === "text" ? [art.text, art.bounds] : [];
        return JSON.stringify([art.type, art.hidden, shape], rounded);
    }).sort().join("\n");
}

/**
 * Lets each host call of an action fail in turn, or every `stride`-th: the page is then as before the action, or as after
 * it. `prepare` runs undisturbed before each try, to choose the tool or to make the first clicks.
 */
function sweep(action, prepare, stride) {
    function attempt(failing) {
        if (prepare) prepare();
        var calls = failing ? 0 : hostCalls();
        if (failing) app.fail(null, null, {at: failing, times: 1});
        action();
        app.fail(null, null, 0);
        calls = failing ? 0 : hostCalls() - calls;
        app.wait(2);
        // What the host kept from being done is done at the next change of the selection.
        then(function () { app.command("select all"); });
        then(function () { document.select([]); });
        var result = {calls: calls, page: page()};
        for (var undone = 0; undone < 2 && page() !== before; ++undone) then(function () { app.command("undo"); });
        assert(page() === before, "undo after call " + failing + " failed:\n" + page() + "\ninstead of\n" + before);
        return result;
    }
    app.wait(2);
    var before = page(), after = attempt(0);
    assert(after.page !== before, "the action changes the page");
    for (var n = 1; n <= after.calls; n += stride || 1) {
        var now = attempt(n).page;
        assert(now === before || now === after.page, "call " + n + " of " + after.calls + " failed:\n" + now);
    }
}

/** The same for the release of a gesture that `clickAndDrag` would make, or of a single click. */
function sweepGesture(tool, points, keys, stride) {
    var to = points[points.length - 1], from = points[points.length - 2] || to;
    sweep(function () { app.release(to[0], to[1], keys); }, function () {
        app.tool("Selection");
        app.tool(tool);
        points.slice(0, -2).forEach(function (point) { app.click(point[0], point[1], keys); });
        app.press(from[0], from[1], keys);
        app.drag(to[0], to[1], keys);
    }, stride);
}

/** The axonometric panel, with its cube, its two slopes and its two fields. */
function viewPanel() {
    var panel = listPanel("Dovaxonometric"), at = function (x, y) { return panel.window.control([x, y]); };
    panel.cube = at(36, 34);
    panel.flatten = at(115, 16);
    panel.rotation = at(194, 102);
    panel.tilt = at(194, 126);
    panel.angles = function () { return [at(76, 102).text, at(76, 126).text, panel.rotation.text, panel.tilt.text]; };
    return panel;
}

/** Projects the selection by a click on the "left", "right" or "top" of the cube, as it is seen from above. */
function projectOnto(face, keys) {
    var point = {left: [19, 36], right: [41, 36], top: [30, 17]}[face], cube = viewPanel().cube;
    cube.press(point[0], point[1], keys);
    cube.release(point[0], point[1], keys);
    app.wait(2);
}

function flatten() {
    then(function () { viewPanel().flatten.click(); });
}

/** The first path of what is selected, which is the one that a drawing tool has just made. */
function drawnPath() {
    var art = document.selected[0];
    assert(art, "something is selected");
    return art.type === "group" ? art.children[0] : art;
}

/** Fills the next dialog and presses its button, OK unless told otherwise. `true` clicks a control, a text is typed. */
function fillIn(entries, button) {
    app.answer(function (dialog) {
        Object.keys(entries).forEach(function (label) {
            if (entries[label] === true) dialog.control(label).click();
            else dialog.control(label).type(entries[label] + "\t");
        });
        dialog.control(button || "OK").click();
    });
}

/** The texts that are drawn over the view. */
function overlayTexts() {
    return app.overlay.filter(function (call) { return call.text; }).map(function (call) { return call.text; }).join("\n");
}

function rot13(text) {
    return text.replace(/[a-z]/gi, function (c) {
        return String.fromCharCode(c.charCodeAt(0) + (c.toLowerCase() < "n" ? 13 : -13));
    });
}

/** The style that a markup has stored, as values by their paths, such as "Terminator.Length". */
function styleOf(markup, name) {
    var dictionary = markup.record("XRYQIQvzQngnQvpg"), flat = {};
    var record = Object.keys(dictionary).map(function (key) { return dictionary[key]; }).filter(function (text) {
        return typeof text === "string" && text.indexOf(rot13(name)) >= 0;
    })[0];
    function add(value, path) {
        if (typeof value !== "object") flat[path] = value;
        else Object.keys(value).forEach(function (key) { add(value[key], path + "." + key); });
    }
    var style = JSON.parse(record)[rot13(name)];
    Object.keys(style).forEach(function (key) { add(style[key], rot13(key)); });
    return flat;
}
