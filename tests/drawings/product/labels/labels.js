// Labels with every leader, border and format.

function newest() { return allMarkup()[0]; }
function pieces(type) { return newest().children.filter(function (piece) { return piece.type === type; }); }
function shown() { return pieces("text").map(function (text) { return text.text; }).reverse().join(" | "); }
function middle(art) { return [(art.bounds[0] + art.bounds[2]) / 2, (art.bounds[1] + art.bounds[3]) / 2]; }
function anchors(path) { return path.points.map(function (point) { return [point.x, point.y]; }); }

/** Draws with the keys typed during the drag; they change the style for good. */
function drawTyping(tool, from, to, typed) {
    app.tool(tool);
    app.press(from[0], from[1]);
    app.drag(to[0], to[1]);
    typed.split("").forEach(function (key) { app.key(key); });
    app.drag(to[0], to[1]);
    app.release(to[0], to[1]);
    app.wait(2);
}

app.newDocument({width: 760, height: 560});

// Whatever the leader, it starts on the art and ends on the border, and the border holds the text.
var count = 0, bare = 0;
for (var row = 0; row < 6; ++row) {
    for (var column = 0; column < 7; ++column) {
        var from = [20 + column * 104, 80 + row * 88], what = "row " + row + ", column " + column;
        drawTyping("Label", from, [from[0] + 45, from[1] - 40], column ? "s" : "sl");
        expect(shown(), String(++count), what);
        var paths = pieces("path"), text = middle(pieces("text")[0]);
        var leader = paths.filter(function (path) { return /Leader/.test(path.name); })[0];
        var border = paths.filter(function (path) { return /Border/.test(path.name); })[0];
        if (leader) expect(anchors(leader)[0], from, "start, " + what);
        if (!leader && !border) ++bare;
        if (!border) continue;
        var box = border.bounds;
        assert(box[0] < text[0] && text[0] < box[2] && box[1] < text[1] && text[1] < box[3], "text outside, " + what);
        if (!leader) continue;
        var end = anchors(leader).pop();
        assert(box[0] - 1 < end[0] && end[0] < box[2] + 1 && box[1] - 1 < end[1] && end[1] < box[3] + 1, "gap, " + what);
    }
}
then(function () { app.command("select all"); });
expect([bare, allMarkup().length], [1, 42], "a label of nothing but a text stays");
document.select([]);
document.picture("labels.png", {scale: 2});

// Geometry follows the art, and an edited text stays.
app.newDocument({});
var box = document.path([[72, 144], [216, 144], [216, 216], [72, 216]], {closed: true});
drawTyping("Label", [100, 144], [160, 60], "ff");
assert(/Width: 2\.000"\sHeight: 1\.000"/.test(shown()), shown());
then(function () { box.scale(2, 1, 72, 144); });
assert(/Width: 4\.000"/.test(shown()), shown());
then(function () { box.closed = false; });
assert(/Length: 9\.000"$/.test(shown()), "an open path has no area: " + shown());
then(function () { box.closed = true; });
assert(/: 10\.000"/.test(shown()), shown());
document.select([]);
then(function () { pieces("text")[0].text = "Lid"; });
then(function () { box.move(0, 10); });
expect(shown(), "Lid", "edited text");

// Areas go by the square of the scale, and art counts once, however many leaders point to it.
app.newDocument({});
applyScale("1:2");
rectangle(72, 144, 144, 216);
clickAndDrag("Multiple Leader Label", [[100, 144], [144, 180], [300, 60]]);
assert(/Perimeter: 8\.000"\sArea: 4\.000" sq/.test(shown()), shown());

// On a plate with a hole, a label tells of the whole plate, and on the hole of that alone, whichever is changed later.
function expectPlate(values, what) {
    var texts = document.all({type: "text"}).map(function (text) {
        return text.text.replace(/[\s\S]*Width/, "Width").replace(/\s/g, " ");
    });
    expect(texts.reverse(), values, what);
}
app.newDocument({});
var hole = rectangle(172, 180, 100, 252);
document.make("compound path", {items: [hole, rectangle(72, 144, 216, 288)]});
draw("Label", [216, 200], [300, 300]);
clickAndDrag("Multiple Leader Label", [[100, 144], [172, 200], [300, 60]]);
draw("Label", [172, 200], [300, 200]);
var plate = 'Width: 2.000" Height: 2.000" Perimeter: ';
expectPlate([plate + '12.000" Area: 3.000" sq', plate + '16.000" Area: 4.000" sq',
    'Width: 1.000" Height: 1.000" Perimeter: 4.000" Area: 1.000" sq'], "as drawn");
then(function () {
    hole.selectPoints([0, 1, 2, 3]);
    hole.scale(0.5, 0.5);
});
expectPlate([plate + '10.000" Area: 3.750" sq', plate + '12.000" Area: 4.000" sq',
    'Width: 0.500" Height: 0.500" Perimeter: 2.000" Area: 0.250" sq'], "with a smaller hole");
then(function () { hole.remove(); });
expectPlate([plate + '8.000" Area: 4.000" sq'], "without the hole");

// Several leaders, one head: the geometry is that of all art together.
app.newDocument({});
document.path([[72, 144], [144, 144]]);
document.path([[216, 288], [360, 288]]);
clickAndDrag("Multiple Leader Label", [[100, 144], [300, 288], [300, 60]]);
assert(/Width: 4\.000"\sHeight: 2\.000"/.test(shown()), shown());
assert(near(middle(pieces("text")[0]), [300, 60], 0.5), "the text is on the head point");
var leaders = pieces("path").filter(function (path) { return /Leader/.test(path.name); }).reverse();
expect(leaders.map(function (path) { return anchors(path)[0]; }), [[100, 144], [300, 288]], "starts");
expect(leaders.map(function (path) { return path.points.length; }), [2, 2], "no shoulders");
assert(anchors(leaders[1])[1][1] > 70, "the leader stops at the border");
var onMarkup = anchors(leaders[1])[1];
clickAndDrag("Multiple Leader Label", [[100, 144], [300, onMarkup[1] + 40], [400, 400]]);
assert(/cannot be used on live dimensions or labels/.test(lastAlert()), lastAlert());
expect(allMarkup().length, 1, "labels after the refusal");

// A text without line and shape stays where it is put, however close to its art, and keeps its place in the drawing.
app.newDocument({width: 800, height: 800});
var room = rectangle(100, 300, 500, 500), panel = ui.panel("Dovlabels");
panel.show();
then(function () { document.select([]); });
panel.control("Format:").choose("Custom text");
fillIn({"Text:": "Living room, oak floor"});
then(function () { panel.control("Settings").click(); });
then(function () { panel.control([17, 341]).click(); });   // No shape.
then(function () { panel.control([205, 257]).click(); });  // No line.
then(function () { draw("Label", [300, 500], [300, 460]); });
function middleOfText() { return middle(document.all({type: "text"})[0]); }
function putText(x, y) {
    var now = middleOfText();
    then(function () { document.find("Label").move(x - now[0], y - now[1]); });
}
[[300, 460], [150, 480], [300, 520]].forEach(function (place) {
    putText(place[0], place[1]);
    expect(middleOfText(), place, "a moved text");
});
putText(300, 460);
then(function () { room.move(10, 20); });
expect(middleOfText(), [310, 480], "the text has followed its room");
then(function () { app.command("select all"); });
then(function () { app.command("group"); });
var plan = document.selected[0];
then(function () { plan.rotate(180, 310, 420); });
expect(middleOfText(), [310, 360], "the text of a room that is turned by half");
then(function () { plan.scale(0.5, 0.5, 310, 420); });
expect(middleOfText(), [310, 390], "the text of a smaller room");
then(function () { plan.scale(1, 1.5, 310, 420); });
expect(middleOfText(), [310, 375], "the text of a stretched room");
applyScale("1:2", "Resize");
var resized = room.bounds;
expect(middleOfText(), [310, resized[1] + (resized[3] - resized[1]) / 5], "the text of a resized room");

// While a longer text is typed, it grows away from the shoulder of its leader, also where a steep leader leads back.
then(function () { panel.control([53, 257]).click(); });  // A line with a shoulder.
[[200, {}], [290, {}], [310, {}], [200, {control: true}], [290, {control: true}]].forEach(function (row) {
    app.newDocument({});
    then(function () { draw("Label", [300, 300], [row[0], 200], row[1]); });
    app.tool("Type");
    var text = pieces("text")[0], side = text.bounds[2] < row[0] ? 2 : 0, end = text.bounds[side];
    text.text = "Living room, oak floor, underfloor heating";
    expect(text.bounds[side], end, "the end at the leader, " + JSON.stringify(row));
    app.wait(2);
});

// Balloons at the end of straight lines stand in one line once a hand has put them there, and come no nearer to the arrow
// than their line allows. A name that was typed over the number changes nothing.
function named(name) { return pieces("path").filter(function (path) { return path.name.indexOf(name) >= 0; })[0]; }
app.newDocument({width: 800, height: 600});
panel.show();
panel.control("Format:").choose("123 incremental");
[[20, 257], [120, 341]].forEach(function (place) { then(function () { panel.control(place).click(); }); });  // A straight line, a circle.
[[120, 230], [250, 200], [500, 215]].forEach(function (head, i) {
    rectangle(150 + i * 130, 300 - i * 12, 250 + i * 130, 400);
    app.wait(2);
    then(function () { clickAndDrag("Label", [[190 + i * 130, 300 - i * 12], head]); });
    if (i === 1) then(function () { app.tool("Type"); pieces("text")[0].text = "A1"; });
    then(function () { app.tool("Selection"); });
    [[150 + i * 130, 200], [400, 100], [150 + i * 130, 200]].forEach(function (to) {
        var from = middle(named("Border"));
        then(function () { newest().move(to[0] - from[0], to[1] - from[1]); });
        assert(near(middle(named("Border")), to, 1), "balloon " + i + " stands at " + middle(named("Border")) + " instead of " + to);
    });
});
var arrow = anchors(named("Leader"))[0], head = middle(pieces("text")[0]);
then(function () { newest().move(arrow[0] - head[0], arrow[1] - head[1] - 5); });
var balloon = middle(pieces("text")[0]);
assert(near(balloon[0], arrow[0], 1) && balloon[1] < arrow[1] - 5, "a balloon that was put on its arrow stands at " + balloon);
