// A drawing is saved, opened again, and is the same.

app.newDocument({width: 400, height: 300, title: "Plan"});
var wall = document.path([[10, 10], {x: 200, y: 10, "in": [150, 0], out: [220, 15], corner: false}, [200, 100.1234567]],
                         {closed: true, fill: {rgb: [0.2, 0.4, 0.6]}, name: "Wall"});
wall.record("dimension", {value: 12.5, texts: ["a", "ü <&> \"\u0001\""], wall: wall, bytes: {bytes: "raw"}});
var label = document.text(50, 60, "Größe 5 × 3", {size: 9, justify: "right"});
document.make("group", {items: [wall, label], name: "Room"});
app.command("new layer");
document.current.name = "Überbau";
document.path([[0, 0], [1, 1]], {guide: true}).locked = true;
document.record("scale", 0.02);
document.grid = {spacing: 10, snap: true};
var dump = document.dump();

document.save("plan.svg");
expect([document.modified, /plan\.svg$/.test(document.file)], [false, true], "saved");
document.close();
expect(document, null, "no document");

app.open("plan.svg");
assert(document.dump() === dump, "everything is back");
expect([document.record("scale"), document.grid.spacing, document.grid.snap], [0.02, 10, true], "settings too");
var room = document.find("Room");
assert(document.find("Wall").record("dimension").wall === document.find("Wall"), "references name the same art");

// Opening it once more shows the open one; a copy keeps working.
var open = document;
assert(app.open("plan.svg") === open && app.documents.length === 1, "one document for a file");
room.move(5, 5);
assert(document.modified, "modified");
document.save("copy.svg");
document.picture("copy.png", {scale: 2});

assert(refusal(function () { app.open("missing.svg"); }), "a missing file");
assert(refusal(function () { document.save("no/such/folder.svg"); }), "a folder that is not there");
expect(app.documents.length, 1, "documents");
