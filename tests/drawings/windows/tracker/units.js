// Other units for panels show the same lengths, also where no label tells which units the old texts were in.

app.newDocument({});
var tracker = trackerPanel(), units = ui.panel("Dovunits"), repeat = ui.panel("Dovrepeat");
units.show();
repeat.show();
var box = rectangle(0, 0, 144, 72);
then(function () { document.select([]); });
then(function () { document.select(box); });

units.control("Units:", 0).choose("mm");
units.control("Precision:", 0).choose("0.0");
units.control("Append", 0).click();
expect(tracker.readout(), "25.4|-12.7|50.8|25.4|||152.4|1,290.3|1:1", "in millimetres");
tracker.dx.type("25.4\t");
repeat.control("Radius:").type("25.4\t");

var decimalInches = 8;
units.control("Units:", 0).choose(decimalInches);
expect([tracker.width.text, tracker.area.text, tracker.dx.text, repeat.control("Radius:").text],
    ["2.0", "2.0", "1.0", "1.0"], "in inches");
tracker.move.click();
expect(box.bounds, [72, 0, 216, 72], "moved by an inch");

// With feet and inches, areas can be shown in decimal feet: 18 by 20 inches are 2.5 square feet.
var feetAndInches = 12;
units.control("Units:", 0).choose(feetAndInches);
then(function () { document.select(rectangle(0, 0, 18 * 72, 20 * 72)); });
then(function () { tracker.window.flyout("Display feet and inches area as decimal feet"); });
expect(parseFloat(tracker.readout().split("|")[7]), 2.5, "square feet");
