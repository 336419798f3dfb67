// Every control of the panels for dimensions, labels and units. Two markups that differ in everything are selected: the
// control shows that, its edit changes one attribute in both, one undo takes it back, and a restart keeps the setting.

// The kinds of controls. `values` are for the first markup, the second, and the edit; `stored` is what the edit stores.

function field(place, attribute, values, shown, stored) {
    return {attribute: attribute, values: values, shown: shown, stored: stored, mixed: "",
            read: function (panel) { return panel.control(place).text; },
            set: function (panel, text) { panel.control(place).type(text); panel.control(place).leave(); }};
}
function length(place, attribute) { return field(place, attribute, ["4 pt", "9 pt", "1/4"], '0.250"', 18); }
function weight(place, attribute) { return field(place, attribute, ["1", "2", "1.5"], "1.5 pt", 1.5); }

function popup(place, attribute, values, stored) {
    return {attribute: attribute, values: values, shown: values[2], stored: stored, mixed: "",
            read: function (panel) { return panel.control(place).text; },
            set: function (panel, entry) { panel.control(place).choose(entry); }};
}

function check(place, attribute, changes) {
    var row = {attribute: attribute, values: [true, false, true], shown: 1, stored: true, mixed: -1,
               read: function (panel) { return panel.control(place).value; },
               set: function (panel, on) { if (row.read(panel) !== +on) panel.control(place).click(); }};
    Object.keys(changes || {}).forEach(function (key) { row[key] = changes[key]; });
    return row;
}

/** The buttons by their left edges. The second is the one of the edit. */
function radios(lefts, top, attribute, stored) {
    function button(panel, i) { return panel.control([lefts[i] + 8, top + 10]); }
    return {attribute: attribute, values: [0, lefts.length - 1, 1], shown: "1", stored: stored, mixed: "",
            read: function (panel) {
                return lefts.map(function (left, i) { return button(panel, i).value ? i : ""; }).join("");
            },
            set: function (panel, i) { button(panel, i).click(); }};
}

function slider(place, attribute) {
    return {attribute: attribute, values: [0.3, 0.6, 1], shown: 1, stored: 36, mixed: 0,
            read: function (panel) { return panel.control(place).value; },
            set: function (panel, share) {
                var knob = panel.control(place), x = share * (knob.frame[2] - knob.frame[0]);
                knob.press(10, 8);
                knob.drag(x, 8);
                knob.release(x, 8);
            }};
}

function colour(place, attribute, mixed) {
    return {attribute: attribute, values: [[1, 0, 0], [0, 1, 0], [0, 0, 1]], shown: "0,0,1", mixed: mixed,
            read: function (panel) { var shown = panel.control(place).value; return String(shown.rgb || "gray " + shown.gray); },
            set: function (panel, rgb) {
                app.answer({color: {rgb: rgb}, accept: true});
                panel.control(place).click();
            }};
}

var fonts = ui.panel("Dovlabels").control([60, 200]).entries;
function sharedRows(fontTop) {
    return [colour([55, 58], "Color", "0,0,0"),
            radios([8, 37, 66, 95, 124, 153, 182, 211], 108, "Terminator.Type", 6),
            weight([40, 144], "Terminator.Weight"),
            length([140, 144], "Terminator.Length"),
            field([200, 144], "Terminator.Angle", ["10", "20", "30"], "30.0°", Math.PI / 6),
            popup([60, fontTop + 8], "Font.__face", fonts.slice(0, 3), fonts[2]),
            field([180, fontTop + 8], "Font.__size", ["9", "10", "1p2"], "14.0 pt", 14)];
}

var dimensionRows = [popup([100, 36], "Format", ["Measurement", "ABC incremental", "123 incremental"], 3)].concat(sharedRows(218), [
    popup([80, 170], "TerminatorDirection", ["Outside", "Best side", "Inside"], 2),
    radios([8, 33], 244, "HPlacement", 20),
    radios([64, 81, 97, 114, 133], 244, "VPlacement", 30),
    radios([158, 183, 208], 244, "APlacement", 90),
    length([130, 281], "DistanceAboveLine"),
    slider([150, 305], "Spacing"),
    check("Free sliding text", "Slide"),
    check("Place Ø and R", "AppendDiameterLabel"),
    popup([130, 370], "DiameterLabelPosition", ["Before", "After", "After"], 2),
    weight([40, 426], "LineWeight"),
    length([130, 426], "LineSnapOffset"),
    length([200, 426], "LineExtension"),
    weight([40, 482], "WitnessWeight"),
    length([130, 482], "WitnessGap"),
    length([200, 482], "WitnessExtension"),
    check("Span circle", "DiameterLeaderSpansCircle"),
    length([180, 538], "DiameterLeaderLength"),
    check("JIS terminator", "DatumJISTerminated")]);

var labelRows = [popup([100, 36], "Format", ["ABC incremental", "123 incremental", "Custom text"], 4)].concat(sharedRows(192), [
    radios([8, 45, 82, 119, 156, 193], 248, "LeaderType", 1),
    weight([40, 284], "LineWeight"),
    length([160, 284], "LeaderLength"),
    radios([8, 40, 72, 104, 136, 168, 200], 332, "BorderShape", 2),
    slider([130, 366], "BorderSpacing"),
    // These go on showing the label that was selected last. Only a filled shape has a colour.
    check("Stretch to fit", "BorderShapeStretched", {mixed: 0}),
    colour([204, 405], "BorderShapeFillColor", "0,1,0"),
    check("Fill with color:", "BorderShapeFilled", {values: [true, true, false], mixed: 1, stored: false, kept: false,
                                                   along: "BorderShapeFillColor"}),
    check("Double section weight", "SectionLineDoubleThick"),
    check("Prime section", "SectionLinePrimed")]);

function valueRows(top, units, prefix, tolerance) {
    return [popup([100, top + 8], units + ".Units", ["pt", "cm", "mm"], 8),
            popup([100, top + 32], units + ".Precision", ["0", "0.0", "0.00"], 4),
            check([175, top + 8], prefix + "AppendLabels"),
            check([175, top + 32], prefix + "AddRefParens"),
            check([15, top + 56], prefix + "AppendTol"),
            field([120, top + 56], tolerance, ["1", "2", "a hair"], "a hair", "a hair"),
            check([175, top + 56], prefix + "TolSuper"),
            check([15, top + 80], prefix + "SmallFractions")];
}
var unitRows = [check("Dual dimensions", "DualUnits")].concat(
    valueRows(28, "Units", "UpperUnits", "UpperUnitsTolVal"), valueRows(178, "LowerUnitsStyle", "LowerUnits", "LowerUnitsTol"));

function same(found, wanted, what) {
    assert(typeof wanted === "number" ? near(found, wanted) : found === wanted, what + ": " + found + " instead of " + wanted);
}

function tryPanel(title, rows, tool, styleName) {
    var panel = ui.panel(title);
    function markups() { return allMarkup().sort(function (a, b) { return a.bounds[0] - b.bounds[0]; }); }
    function styles() { return markups().map(function (markup) { return styleOf(markup, styleName); }); }
    function select(art) { then(function () { document.select(art); }); }

    panel.show();
    app.newDocument({width: 1200, height: 600});
    [100, 700].forEach(function (x) {
        document.path([[x, 100], [x + 288, 100]]);
        then(function () { draw(tool, [x + 144, 100], [x + 160, 300]); });
    });
    app.tool("Selection");
    [0, 1].forEach(function (i) {
        select([markups()[i]]);
        rows.slice().reverse().forEach(function (row) { then(function () { row.set(panel, row.values[i]); }); });
    });

    select(markups());
    var before = styles(), drawn = page();
    rows.forEach(function (row) {
        var what = title + ", " + row.attribute;
        same(row.read(panel), row.mixed, what + " when mixed");
        then(function () { row.set(panel, row.values[2]); });
        var after = styles();
        after.forEach(function (style, i) {
            Object.keys(style).concat(Object.keys(before[i])).forEach(function (path) {
                var edited = (path + ".").indexOf(row.attribute + ".") === 0;
                if (edited) same(style[path], row.stored === undefined ? after[1 - i][path] : row.stored, what);
                else if (path.indexOf(row.along) !== 0) same(style[path], before[i][path], what + " changes " + path);
            });
        });
        assert(JSON.stringify(after) !== JSON.stringify(before), what + " changes nothing");
        expect(document.selected.length, 2, what + ": selected afterwards");
        then(function () { app.command("undo"); });
        assert(JSON.stringify(styles()) === JSON.stringify(before) && page() === drawn, what + " after undo");
    });

    select([]);
    rows = rows.filter(function (row) { return row.kept !== false; });
    rows.forEach(function (row) { row.set(panel, row.values[2]); });
    assert(page() === drawn, title + " edits what is not selected");
    app.restart();
    panel = ui.panel(title);
    rows.forEach(function (row) { same(row.read(panel), row.shown, title + ", " + row.attribute + " after a restart"); });
}

tryPanel("Dovlabels", labelRows, "Label", "LabelStyle");
tryPanel("Radodedavuruz", dimensionRows, "Horizontal Dimension - by Line", "DimStyle");
ui.panel("Dovunits").show();
ui.panel("Dovunits").control("Dual dimensions").click();
tryPanel("Dovunits", unitRows, "Horizontal Dimension - by Line", "DimStyle");
