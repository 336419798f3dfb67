// The read-out of selections, in inches from the top left corner of the artboard, with y growing upwards.

app.newDocument({});
var tracker = trackerPanel();

function expectReadout(art, wanted, what) {
    then(function () { document.select(art); });
    expect(tracker.readout().replace(/[",]| sq/g, ""), wanted, what);
}

var box = rectangle(72, 72, 144, 108), line = document.path([[72, 144], [288, 432]]);
expectReadout(box, "1.500|-1.250|1.000|0.500|||3.000|0.500|1:1", "closed path");
expectReadout(line, "2.500|-4.000|3.000|4.000||5.000|||1:1", "open path");
assert(tracker.scaleToArea.enabled, "paths can be scaled to an area");
expectReadout([box, line], "2.500|-3.500|3.000|5.000||8.000||0.500|1:1", "both");
expectReadout([], "||||||||", "nothing");

var frame = document.make("compound path", {items: [rectangle(0, 0, 144, 144),
    document.path([[36, 36], [36, 108], [108, 108], [108, 36]], {closed: true})]});
expectReadout(frame, "1.000|-1.000|2.000|2.000|||12.000|3.000|1:1", "a hole");
frame = document.make("compound path", {items: [rectangle(0, 0, 144, 144), rectangle(36, 36, 108, 108)]});
expectReadout(frame, "1.000|-1.000|2.000|2.000|||12.000|4.000|1:1", "two that run the same way");
frame.style = {evenOdd: true};
expectReadout(frame, "1.000|-1.000|2.000|2.000|||12.000|3.000|1:1", "a hole by the even-odd rule");
expectReadout(document.make("compound path", {items: [document.path([[0, 0], [144, 0]]), document.path([[0, 72], [72, 72]])]}),
    "1.000|-0.500|2.000|1.000||3.000|||1:1", "open members");
expectReadout(document.make("placed", {bounds: [0, 0, 72, 144]}), "0.500|-1.000|1.000|2.000|||6.000|2.000|1:1", "placed");
expectReadout(document.make("raster", {bounds: [0, 0, 72, 144]}), "0.500|-1.000|1.000|2.000|||0.000|0.000|1:1", "raster");
then(function () { document.select(document.text(100, 100, "words")); });
assert(tracker.transform.enabled && !tracker.scaleToArea.enabled, "a text has no area");

// Guides across the canvas count on one axis.
var guide = document.path([[-20000, 216], [20000, 216]], {guide: true});
expectReadout([box, guide], "1.500|-2.000|1.000|2.000||558.556||0.500|1:1", "with a guide");
guide = document.path([[216, -20000], [216, 20000]], {guide: true});
expectReadout([box, guide], "2.000|-1.250|2.000|0.500||558.556||0.500|1:1", "with an upright guide");

// Symbols count as their enlarged definitions, also those without a height.
function doubledInstance(name, item) {
    document.make("symbol definition", {name: name, item: item});
    var instance = document.make("symbol", {symbol: name, x: 360, y: 360});
    instance.scale(2, 2);
    return instance;
}
expectReadout(doubledInstance("box", box), "5.000|-5.000|2.000|1.000|||6.000|2.000|1:1", "symbol");
expectReadout(doubledInstance("bar", document.path([[0, 0], [72, 0]])), "5.000|-5.000|2.000|0.000||2.000|||1:1", "flat symbol");

// The pin point and the origin of the rulers decide the position.
then(function () { document.select(box); });
tracker.window.control([23, 265]).click();
expect([tracker.x.text, tracker.y.text], ['2.000"', '-1.500"'], "bottom right pin point, at once");
tracker.window.control([16, 258]).click();
var artboards = document.artboards;
artboards[0].origin = [72, 144];
document.artboards = artboards;
expectReadout([], "||||||||", "deselected");
expectReadout(box, "0.500|0.750|1.000|0.500|||3.000|0.500|1:1", "from another origin");

// The read-out waits for the third tick.
document.select(line);
app.ticks(2);
expect(tracker.width.text, '1.000"', "after two ticks");
app.ticks(1);
expect(tracker.width.text, '3.000"', "after three");

// Lengths grow with the scale and areas with its square. 43,560 square feet are 0.999996 survey acres.
app.newDocument({});
setLayerScale(1200);
var field = rectangle(0, 0, 72 * 2.2, 72 * 1.98);
expectReadout(field, "1320.000|-1188.000|2640.000|2376.000|||10032.000|6272640.000|1.0:1200.0", "at a scale");
tracker.window.flyout("Display area in acres");
app.wait(1);
expect([tracker.readout().split("|")[7], tracker.area.text], ["1.000 acre", "1.000 acre"], "an acre");
var before = page();
tracker.scaleToArea.click();
assert(page() === before, "the area that is shown changes nothing");
then(function () { field.scale(2, 1); });
expect(tracker.area.text, "2.000 acres", "two");
tracker.window.flyout("Display area in acres");

// Art of several scales has no common size, and nothing can be done to it.
app.command("new layer");
document.record("XRYQIQbpOnfrqFpnyr", false);
setLayerScale(2);
var other = rectangle(300, 300, 372, 372);
expectReadout([field, other], "||||||||Multiple scales", "two scales");
before = page();
assert(!tracker.transform.enabled && !tracker.copy.enabled && !tracker.move.enabled && !tracker.scaleToArea.enabled, "off");
tracker.dx.type("1\r");
tracker.x.type("1\r");
assert(page() === before, "nor does Return act");
then(function () { document.select(other); });
assert(tracker.transform.enabled && tracker.move.enabled, "on again");

// Markup is not measured, and switches the fields off.
app.newDocument({});
document.path([[100, 200], [340, 200]]);
draw("Horizontal Dimension - by Line", [220, 200], [180, 260]);
app.tool("Selection");
app.wait(2);
[dimensions()[0], dimensions()[0].children[0]].forEach(function (markup) {
    expectReadout([], "||||||||", "before markup");
    assert(tracker.x.enabled, "fields are on");
    expectReadout(markup, "||||||||", "markup");
    assert(!tracker.x.enabled && !tracker.move.enabled && !tracker.area.enabled, "fields are off");
});
