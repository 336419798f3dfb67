// The walls panel: what is typed is shown in the units for panels, and is still there after a restart.

var datum, thickness;
function open() {
    var panel = ui.panel("Dovwalls");
    panel.show();
    datum = panel.control("Draw walls from:");
    thickness = panel.control("Thickness:");
}

open();
expect(datum.entries, ["Inside", "Middle", "Outside"], "datums");
expect([datum.text, thickness.text], ["Middle", '0.250"'], "at first");

[["2", '2.000"'], ["-1/2", '-0.500"'], ["thick", '0.000"'], ["36 pt", '0.500"'], ["1e999", '0.000"'],
 ["10 cm", '3.937"']].forEach(function (edit) {
    thickness.type(edit[0]);
    thickness.leave();
    expect(thickness.text, edit[1], "after typing " + edit[0]);
});
// Tab has no other field to go to, and ends the edit all the same.
thickness.type("3\t");
expect(thickness.text, '3.000"', "after Tab");
thickness.type("10 cm\t");
expect(thickness.text, '3.937"', "after another Tab");
datum.choose("Outside");

app.restart();
open();
expect([datum.text, thickness.text], ["Outside", '3.937"'], "after a restart");
