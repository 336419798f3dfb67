// A user who draws and edits at random. After each step every live dimension shows what this script measures itself, and
// nothing that the user made is gone; now and then an undo has to give the drawing back exactly.
//
// A script before this one may set `seeds` and `steps`, and `verbose` to have each step printed and a failure saved.

["geometry", "drawing", "measures", "chance", "tools", "transforms", "edits"].forEach(function (part) { include("random-user/" + part + ".js"); });

var ownSeeds = !this.seeds, seeds = this.seeds || [9, 10, 11, 12, 13, 14, 15, 16], steps = this.steps || 105, verbose = this.verbose;

/** How often each tool and edit has changed the drawing, and what the checks of each kind of markup have found. */
var tally = {};
function count(what) { tally[what] = (tally[what] || 0) + 1; }

function checkMarkup(drawing) {
    drawing.markup.forEach(function (markup) { count(markup.kind.name + ": " + verdictOn(markup, drawing)); });
}

function isLinked(markup) { return markup.live && markup.clicks.some(function (click) { return click.id !== -1; }); }

/** How often each art is measured, by its link. */
function measurements(markup) {
    var times = {};
    markup.forEach(function (markup) {
        if (markup.live) markup.clicks.forEach(function (click) { times[click.id] = (times[click.id] || 0) + 1; });
    });
    return times;
}

/** Measured art stays on the layer that gives it its scale, and its markup stays with it and not with a copy. */
function checkLinks(before, after, action) {
    var then = measurements(freeMarkup(before)), now = measurements(after.markup);
    Object.keys(then).forEach(function (id) {
        var path = before.byID[id], same = after.byID[id];
        if (!path || !path.art || !path.art.valid) return;
        assert(same && same.art === path.art && now[id] >= then[id], "markup of the path at " + path.box + " has left it");
        assert(action.offScale || path.layer === dimensionLayer || same.layer !== dimensionLayer, "the path at " + path.box + " has lost its scale");
    });
}

/** Markup that measures no art keeps its numbers, and so does that which moves with all its art. */
function keepingNumbers(drawing, action) {
    if (action.points || action.asks || action.removes) return [];
    return drawing.markup.filter(function (markup) {
        // A text that was deleted comes back.
        if (!markup.live || !markup.free || lacking[markup.key]) return false;
        return isLinked(markup) ? action.keeps && action.keeps(markup, drawing) : !(action.touches && action.touches(markup));
    });
}

function checkNumbers(kept, after) {
    var texts = {};
    after.markup.forEach(function (markup) { texts[markup.texts] = (texts[markup.texts] || 0) + 1; });
    kept.forEach(function (markup) {
        if (!(texts[markup.texts]-- > 0)) throw Error(markup.kind.name + " at " + markup.box + " no longer shows " + markup.texts);
    });
}

/** All paths but those that the action may touch are as they were, and no markup or link is missing. */
function checkNothingLost(before, after, action) {
    var shapes = {};
    after.paths.forEach(function (path) { shapes[path.shape] = (shapes[path.shape] || 0) + 1; });
    before.paths.forEach(function (path) {
        if (!(action.touches && action.touches(path)) && !(shapes[path.shape]-- > 0)) throw Error("the path at " + path.box + " is gone");
    });
    if (action.removes) return;
    assert(after.paths.length >= before.paths.length, "there are fewer paths");
    assert(after.markup.length >= before.markup.length, "there is less markup");
    checkLinks(before, after, action);
    // What is locked or hidden stops following when its art changes.
    var following = freeMarkup(before).filter(isLinked).length + (action.links || 0);
    assert(after.markup.filter(isLinked).length >= following, "markup has lost its link");
}

function checkUndo(before, after) {
    [["undo", before], ["redo", after]].forEach(function (row) {
        command(row[0]);
        assert(digest() === row[1].digest, row[0] + " does not give the drawing back");
    });
    count("undo and redo");
}

/** Answers the drawing as the action leaves it. */
function perform(action) {
    var before = look(), alerts = app.shown.length, kept = keepingNumbers(before, action);
    then(action.edit);
    if (!action.points && !action.asks && app.shown.length > alerts) throw Error("an alert: " + lastAlert());
    var after = look();
    checkNothingLost(before, after, action);
    checkNumbers(kept, after);
    if (after.digest !== before.digest) {
        count(action.name);
        if (!action.final && chance(0.3)) checkUndo(before, after);
    }
    if (action.ends) action.ends(before, after);
    app.tool("Selection");
    checkMarkup(after = look());
    return after;
}

/** Art is drawn while there is little of it; after that a third of the steps add markup. */
function nextAction(drawing) {
    // No tool works on a layer that is locked or hidden, and the user does not leave one so for long.
    if (!document.layers.every(isOpen) && (!isOpen(document.current) || !drawingLayers().length || chance(0.25))) {
        openLayers();
        checkMarkup(drawing = look());
    }
    var paths = drawing.paths.filter(function (path) { return path.free; });
    var family = paths.length < 3 ? drawingTools : oneOf([drawingTools, editingTools, markupTools, markupTools, markupTools, edits, edits, edits, edits]);
    return family.next(paths, drawing) || nextAction(look());
}

function session(seed) {
    shuffle(seed, [drawingTools, editingTools, markupTools, edits]);
    var drawing = newDrawing();
    for (var step = 0; step < steps; ++step) {
        var action = {name: "preparing"};
        try {
            action = nextAction(drawing);
            if (verbose) print(step + " " + action.name + " " + (action.detail || ""));
            drawing = perform(action);
        } catch (error) {
            if (verbose) document.save("failed.svg"), document.picture("failed.png");
            error.message = "seed " + seed + ", step " + step + " (" + action.name + "): " + error.message;
            throw error;
        }
    }
    document.close();
}

acceptDialogs();
seeds.forEach(session);

// A check that is always passed over would pass for ever.
if (ownSeeds) {
    var unchecked = Object.keys(kinds).map(function (type) { return kinds[type].name + ": right"; });
    unchecked = unchecked.concat("undo and redo").filter(function (what) { return !tally[what]; });
    assert(!unchecked.length, "never seen: " + unchecked.join(", "));
}
