// What the user does with the host's own commands, and with the panels.

function command(name, value) { then(function () { app.command(name, value); }); }
function choose(art) { then(function () { document.select(art); }); }
function artOf(item) { return item.art; }
function outermost(art) { return art.parent.parent ? outermost(art.parent) : art; }
function isInside(art, group) { return !!art && (art === group || isInside(art.parent, group)); }
function isAmong(items) { return function (art) { return items.some(function (item) { return isInside(art, item); }); }; }
function allOf(items) {
    var isTheirs = isAmong([].concat(items));
    return function (path) { return !path.art.valid || isTheirs(path.art); };
}

/** Tells of markup that has all its art with it among these items. */
function goesAlongWith(items) {
    var isTheirs = isAmong([].concat(items));
    return function (markup, drawing) {
        return isTheirs(markup.art) && markup.clicks.every(function (click) {
            var path = drawing.byID[click.id];
            return !path || (path.art && isTheirs(path.art));
        });
    };
}
function textsOfMarkup(drawing) { return drawing.markup.reduce(function (sum, markup) { return sum + markup.texts.length; }, 0); }
function freeMarkup(drawing) { return drawing.markup.filter(function (markup) { return markup.free; }); }

function isAmongDimensions(markup) { return markup.layer === dimensionLayer; }
function undoAnything() {
    then(function () { document.path([[10, 10], [50, 50]]); });
    command("undo");
}

/** An edit of the path, or of the group around it. Where all boxes tell of it, only the path may be selected. */
function ofArt(edit, mayKeepBoxes) {
    return function (path) {
        var art = oneOf([path.art, outermost(path.art)]);
        choose(chance(0.8) || mayKeepBoxes ? art : path.art);
        return {detail: art.type + " " + art.bounds, touches: allOf(art), edit: function () { edit(art); }};
    };
}

/** Chooses the path, with most of its markup. Answers how much of that measures nothing else, and so is linked in a copy. */
function chooseWithMarkup(path, drawing) {
    var isOnPath = function (click) { return click.id === path.id && click.id !== -1; };
    var chosen = freeMarkup(drawing).filter(function (markup) { return markup.clicks.some(isOnPath) && chance(0.8); });
    choose([path].concat(chosen).map(artOf));
    return chosen.filter(function (markup) { return markup.live && markup.clicks.every(isOnPath); }).length;
}

function moveAnchor(path) {
    var points = path.art.points, index = between(0, points.length - 1), point = points[index], way = [between(1, 15), between(-15, 15)];
    points[index] = {x: point.x + way[0], y: point.y + way[1], "in": plus(point["in"], way, 1), out: plus(point.out, way, 1), corner: point.corner};
    then(function () { path.art.selectPoints([index]); });
    return {detail: path.box, touches: allOf(path.art), edit: function () { path.art.setPoints(points); }};
}

/** Answers the present scale of the layer. */
function chooseLayerToScale(layer) {
    makeCurrent(layer);
    then(function () { scalePanel().window.control("Layer-based").click(); });
    return scales[document.current.name];
}

/** Gives the current layer the scale that is chosen in the panel, and answers the question about resizing. */
function applyingScale(scale) {
    var answer = oneOf(["Resize", "Do not resize", "Do not resize"]);
    return {detail: "1:" + scale + ", " + answer, asks: true, touches: function () { return answer === "Resize"; }, edit: function () {
        setScale([document.current], scale);
        inDialog = function (dialog) { dialog.control(answer).click(); };
        scalePanel().apply.click();
        inDialog = null;
    }};
}

/** Pasted art may lie on the dimension layer, which takes no scale. */
function makeCurrent(layer) {
    then(function () { document.current = drawingLayers().indexOf(layer) < 0 ? oneOf(drawingLayers()) : layer; });
}

function openLayers() {
    document.layers.forEach(function (layer) {
        if (layer.locked) then(function () { layer.locked = false; });
        if (!layer.visible) then(function () { layer.visible = true; });
    });
}

/** Each prepares an edit of a path that is neither locked nor hidden. */
var preparations = {
    move: ofArt(function (art) { art.move(between(-50, 50), between(1, 50)); }),
    turn: ofArt(function (art) { art.rotate(oneOf([17, 90, 180])); }, true),
    mirror: ofArt(function (art) { var x = oneOf([-1, 1]); art.scale(x, -x); }, true),
    resize: ofArt(function (art) { var times = oneOf([0.8, 1.25]); art.scale(times, times); }),
    stretch: ofArt(function (art) { art.scale(oneOf([0.8, 1.25]), oneOf([1, 1.1])); }),
    reshape: moveAnchor,
    "change layer": ofArt(function (art) { outermost(art).layer = oneOf(drawingLayers()); }),
    group: function (path, drawing, other) {
        choose([outermost(path.art), outermost(other.art)]);
        return {edit: function () { app.command("group"); }};
    },
    "group with a note": function (path, drawing) {
        var markup = oneOf(freeMarkup(drawing).filter(isAmongDimensions)), layer = document.layer(dimensionLayer), note;
        if (!markup || !isOpen(layer)) return null;
        then(function () { note = document.text(path.box[0], path.box[1], "REF", {layer: layer}); });
        var part = chance(0.6) && outermost(path.art);
        choose([note, part || markup.art]);
        return {edit: function () { app.command("group"); }, ends: function () {
            if (!part) assert(note.layer.name === dimensionLayer, "the note has gone to " + note.layer.name);
        }};
    },
    "to the dimension layer": function (path) {
        var art = outermost(path.art), layer = document.layer(dimensionLayer);
        if (!layer || !isOpen(layer)) return null;
        choose(art);
        return {offScale: true, touches: allOf(art), edit: function () { art.layer = layer; }};
    },
    "compound path": function (path, drawing, other) {
        if (path.art === other.art || !path.closed || !other.closed) return null;
        choose([path.art, other.art]);
        return {edit: function () { document.make("compound path", {items: [path.art, other.art]}); }};
    },
    "edit in isolation": function (path) {
        var group = outermost(path.art), way = [between(2, 30), between(-30, 30)];
        if (group === path.art) return null;
        return {final: true, touches: allOf(group), edit: function () {
            if (chance(0.5)) undoAnything();
            choose(group);
            // The undo may have locked or hidden it.
            if (document.selected.length !== 1) return;
            command("isolate");
            choose(path.art);
            then(function () { path.art.scale(1.25, 1); });
            if (chance(0.5)) ["undo", "redo"].forEach(function (step) { command(step); });
            command("leave isolation");
            // After an undo the markup waits for the next edit.
            waiting[digest()] = true;
            path.art.move(way[0], way[1]);
        }};
    },
    ungroup: function (path) {
        choose(outermost(path.art));
        // A group with an empty one in it is never selected as a whole, and the command then takes its markup apart.
        return {removes: document.selected.length > 1, edit: function () { app.command("ungroup"); }};
    },
    paste: function (path, drawing) {
        var links = chooseWithMarkup(path, drawing);
        command("copy");
        makeCurrent(oneOf(drawingLayers()));
        var how = oneOf(["paste", "paste in place", "paste in front"]);
        return {detail: how, links: links, edit: function () { app.command(how); }};
    },
    duplicate: function (path, drawing) {
        return {links: chooseWithMarkup(path, drawing), edit: function () { app.command("duplicate by dragging", [between(10, 199), 130]); }};
    },
    "delete": function (path) {
        choose(path.art);
        return {removes: true, touches: function (each) { return each.art === path.art; }, edit: function () { app.command("delete"); }};
    },
    "move markup": function (path, drawing) {
        var markup = oneOf(freeMarkup(drawing));
        if (!markup) return null;
        choose(markup.art);
        return {detail: markup.kind.name, edit: function () { markup.art.move(between(2, 30), between(-30, 30)); }};
    },
    "group with markup": function (path, drawing, other) {
        chooseWithMarkup(path, drawing);
        choose(document.selected.concat(outermost(other.art)));
        return {edit: function () { app.command("group"); }};
    },
    "move several": function (path, drawing, other) {
        var group = [outermost(path.art), outermost(other.art)], way = [between(2, 30), between(-30, 30)];
        chooseWithMarkup(path, drawing);
        choose(document.selected.concat(group));
        command("group");
        var art = document.selected[0];
        return {touches: allOf(art), keeps: goesAlongWith(art), edit: function () { art.move(way[0], way[1]); }, ends: function () {
            choose(art);
            command("ungroup");
        }};
    },
    "transform together": transformTogether,
    "copy by the tracker": function (path, drawing) {
        chooseWithMarkup(path, drawing);
        return {edit: function () {
            var tracker = trackerPanel();
            tracker.dx.type("2\t");
            tracker.moveCopy.click();
            tracker.window.hide();
        }};
    },
    "cut and paste": function (path, drawing) {
        var links = chooseWithMarkup(path, drawing);
        command("cut");
        checkMarkup(look());
        return {links: links, edit: function () { app.command("paste"); }};
    },
    "delete or copy markup": function (path, drawing) {
        var markup = oneOf(freeMarkup(drawing)), how = oneOf(["delete", "paste"]);
        if (!markup) return null;
        choose(markup.art);
        command("copy");
        return {detail: how + " " + markup.kind.name, removes: how === "delete", edit: function () { app.command(how); }};
    },
    "delete a text of a row": function (path, drawing) {
        // Others may be waiting for their art to be measurable again.
        var row = oneOf(freeMarkup(drawing).filter(function (markup) {
            return markup.texts.length > 1 && verdictOn(markup, drawing) === "right";
        }));
        if (!row) return null;
        var texts = textsOfMarkup(drawing);
        choose(oneOf(textArtIn(row.art)));
        command("delete");
        // The row notices a text that is missing between others when something else happens to it.
        if (row.art.valid) lacking[row.art.digest] = true;
        return {detail: row.kind.name, touches: function (each) { return each.art === row.art; }, edit: function () {
            if (row.art.valid) row.art.move(5, 5);
        }, ends: function (before, after) {
            assert(textsOfMarkup(after) >= texts, "the text has not come back");
        }};
    },
    "Dimension Redo": function (path, drawing) {
        var markup = oneOf(freeMarkup(drawing)), piece = markup && oneOf(markup.art.children).points;
        if (!piece) return null;
        return gesture({tool: "Dimension Redo"}, fromPoint([piece[0].x, piece[0].y], 2), {});
    },
    "undo some": function () {
        return {final: true, removes: true, touches: function () { return true; }, edit: function () {
            for (var left = between(1, 4); left > 0; --left) {
                command("undo");
                checkMarkup(look());
            }
        }};
    },
    "lock or hide a layer": function () {
        var layer = oneOf(document.layers), hides = chance(0.5);
        return {detail: layer.name, edit: function () { hides ? layer.visible = false : layer.locked = true; }};
    },
    "lock or hide": function (path) {
        choose(oneOf([path.art, outermost(path.art)]));
        var how = oneOf(["lock", "hide"]);
        return {detail: how, edit: function () { app.command(how); }};
    },
    "unlock and show": function () {
        openLayers();
        command("unlock all");
        return {edit: function () { app.command("show all"); }};
    },
    "scale by the panel": function (path) {
        var scale = oneOf([["1:1", 1], ["1:2", 2], ["1:3", 3], ["1:5", 5], ["2:1", 0.5]]), panel = scalePanel();
        var now = chooseLayerToScale(path.art.layer);
        // Art that is resized much more leaves the page, or is too small to be clicked.
        if (Math.max(scale[1] / now, now / scale[1]) > 3.5) scale = ["1:3", 3];
        panel.list.choose(scale[0]);
        return applyingScale(scale[1]);
    },
    "one scale for all layers": function () {
        return {asks: true, edit: function () {
            // Layers of different scales are drawn at full size from then on.
            var layers = document.layers.filter(isForDrawing), known = layers.map(function (layer) { return scales[layer.name]; });
            if (Math.min.apply(null, known) !== Math.max.apply(null, known)) setScale(layers, 1);
            scalePanel().window.control("Document-based").click();
        }};
    },
    "scale by the tool": function (path) {
        var times = oneOf([0.75, 1.5]), now = chooseLayerToScale(path.art.layer);
        inDialog = function (dialog) {
            dialog.control([250, 50]).type(now * times * 2 + "\t");
            dialog.control("OK").click();
            // It can still be closed if the list has that scale already.
            if (dialog.visible && !refusal(function () { dialog.close(); })) times = 1;
        };
        // Far from all art, to which the two inches might snap.
        then(function () { draw("Measure Scale", [-5000, -5000], [-4856, -5000]); });
        inDialog = null;
        return applyingScale(now * times);
    },
    reopen: function () {
        return {final: true, ends: function (before, after) { expect(after.markup.length, before.markup.length, "markup"); }, edit: function () {
            document.save("random.svg");
            document.close();
            app.open("random.svg");
        }};
    }
};

/** What is edited with the host's Type tool is followed at the first selection afterwards. */
function whileTyping(action) {
    var edit = action.edit;
    action.name += " while typing";
    action.edit = function () {
        app.tool("Type");
        then(edit);
        app.tool("Selection");
        app.command(document.selected.length ? "deselect" : "select all");
    };
    return action;
}

var editNames = Object.keys(preparations).concat("move", "turn", "resize", "reshape", "unlock and show");

var edits = deck(editNames, function (inTurn, paths, drawing) {
    var name = chance(0.5) ? inTurn : oneOf(editNames);
    var measured = paths.filter(function (path) { return path.id !== -1; });
    var action = preparations[name](oneOf(measured.length && chance(0.85) ? measured : paths), drawing, oneOf(paths));
    if (!action) return action;
    action.name = name;
    return action.points || action.final || chance(0.85) ? action : whileTyping(action);
});
