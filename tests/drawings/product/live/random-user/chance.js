// Chance that a seed repeats, and the decks from which the actions are dealt.

var state;
function random() { return (state = state * 16807 % 2147483647) / 2147483647; }
function chance(share) { return random() < share; }
function between(least, most) { return least + Math.floor(random() * (most - least + 1)); }
function oneOf(list) { return list[between(0, list.length - 1)]; }

/**
 * Deals its rows in turn, so that a few seeds reach all of them. `prepare` makes an action of a row, or nothing:
 * its `name` and its `edit`, which paths that `touches`, whether it `removes` art, how many `links` it adds, whether it
 * `asks` a question, whether it takes art `offScale`, to the dimension layer, whether it is `final` and cannot be undone,
 * and what to do when it `ends`.
 */
function deck(rows, prepare) {
    return {rows: rows, next: function (paths, drawing) { return prepare(rows[this.place++ % rows.length], paths, drawing); }};
}

function shuffle(seed, decks) {
    state = seed * 7919 + 104729;
    // Each seed goes on about where the one before has stopped.
    decks.forEach(function (each) { each.place = Math.floor(seed * 0.382 * each.rows.length); });
}

function anywhere() { return [between(150, 1350), between(150, 1350)]; }
function nearBy(point) { return [point[0] + between(30, 110) * oneOf([-1, 1]), point[1] + between(30, 110) * oneOf([-1, 1])]; }
function somewhereOn(segment) { return pointAt(segment, 0.25 + random() / 2); }
function onEdge(path) { return somewhereOn(oneOf(path.segments)); }
