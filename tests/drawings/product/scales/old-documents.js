// Documents of the versions 3 to 7 open with their scales, and are converted once.

/** Layers are given front first as [type, text], or as null for one without a scale. */
function openOld(version, scaleStyle, layers) {
    if (document) document.close();
    app.newDocument({});
    while (document.layers.length < layers.length) app.command("new layer");
    layers.forEach(function (scale, i) {
        var layer = document.layers[i];
        document.path([[100, 100 + 100 * i], [172, 100 + 100 * i]], {layer: layer});
        if (!scale) return;
        layer.art.record("DV3_ScaleID", scale[0]);
        layer.art.record("DV3_Scaler", 0.5);
        layer.art.record("DV3_ScaleStr", scale[1] || "");
    });
    var dimension = document.make("group", {name: "old dimension", items: [document.path([[0, 0], [9, 9]])]});
    dimension.record("DV3_Dimension", {DV3_Attr_upperUnits: 6});
    document.record("DV3_Version", version);
    if (scaleStyle !== null) document.record("DV3_ScaleStyle", scaleStyle);
    return reopen();
}

/** Answers how many messages were shown. */
function reopen() {
    var before = app.shown.length;
    app.tool("Selection");
    document.save("old.svg");
    document.close();
    app.open("old.svg");
    app.wait(2);
    return app.shown.length - before;
}

/** Each layer has a line of one inch. */
function expectInches(inches, what) {
    inches.forEach(function (value, i) { draw("Horizontal Dimension - by Line", [136, 100 + 100 * i], [136, 140 + 100 * i]); });
    expectTexts(inches.map(function (value, i) { return [value.toFixed(3) + '"', 136, 140 + 100 * i]; }), what);
}

function oneScale() {
    return Boolean(document.record("XRYQIQbpQvpg").XRYQIQbpOnfrqFpnyr);
}

// Version 3 counts the built-in scales from 5, and its five custom ones like later versions.
expect(openOld(350, null, [[10], null, [4, "1:7"], [19]]), 1, "messages");
assert(/older version/.test(JSON.stringify(app.shown[app.shown.length - 1].texts)), "the message tells why");
assert(document.layers[0].art.record("DV3_ScaleStr") === "1/4\" = 1'", "the old entries are renumbered");
expect(document.find("old dimension").record("DV3_Dimension").DV7_Attr_upperUnits, 8, "units");
assert(!oneScale(), "different scales belong to their layers");
expect(reopen(), 0, "messages at the second opening");
expect(document.layers[0].art.record("DV3_ScaleID"), 15, "type after the second opening");
expectInches([48, 1, 7, 100], "of version 3");

openOld(700, null, [[24], [23], null, [9, "no scale"], [21], [34]]);
expect(document.find("old dimension").record("DV3_Dimension").DV3_Attr_upperUnits, 6, "units of version 7");
expectInches([100, 1, 1, 1, 4, 0.5], "of version 7");

[[null, 22, true], [null, 32, false], [0, 33, false], [1, 32, true]].forEach(function (row) {
    openOld(600, row[0], [[33], [row[1]]]);
    assert(oneScale() === row[2], "one scale for " + row);
});

expect(openOld(800, null, [[24]]), 0, "messages for a later version");
expect(document.record("DV3_Version"), 142857, "stamp");
expectInches([1], "of a later version");
