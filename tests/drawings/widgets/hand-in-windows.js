// What a hand can do in a window gives the same through both bindings.
var panel = ui.panel("Gallery");
expect(ui.panels, ["Gallery"], "panels");
expect([panel.visible, ui.dialog], [false, null], "nothing shows at first");
panel.show();
expect(panel.size, [300, 470], "the content's size");

var width = panel.control("Width:");
width.type("1x\u007f2 mm");
expect([width.kind, width.text, width.focused], ["field", "12 mm", true], "typing replaces the text, then goes on");
width.type("a", {command: true});
width.type("幅");
expect(width.text, "幅", "Command-A selects the text");
width.type("\r5");
expect(width.text, "5", "so does Return");
width.leave();
expect(width.focused, false, "the focus after leaving");

var disabled = panel.control("Width:", 1);
disabled.type("7");
expect(disabled.text, "Disabled", "a disabled field");

var units = panel.control("Units:");
expect(units.entries, ["Millimetres", "-", "Inches"], "entries");
units.choose("Inches");
units.choose(1);
expect([units.value, units.text], [2, "Inches"], "a separator cannot be chosen");

panel.control("Size:").choose("9 pt");
expect(panel.control("Size:").text, "9 pt", "a combo box shows what was picked");

var gap = panel.control("Gap:");
gap.drag(20, 8, 1000, 8);
expect(gap.value, 1, "a slider stops at its end");

var swatch = panel.control("Gap:", 1);
app.answer({color: {rgb: [0, 0.5, 1]}});
swatch.click();
assert(near(swatch.value.rgb, [0, 0.5, 1]), "the swatch shows the pick");

var mixed = panel.control("Mixed");
mixed.press(8, 8);
mixed.release(-20, 8);
expect(mixed.value, -1, "a release outside is no click");
mixed.click();
expect(mixed.value, 1, "mixed goes on");

var list = panel.control([20, 310]);
list.press(10, 75);
list.release(10, 75);
expect(list.value, -1, "a click below the last row");

var drawn = panel.control([240, 340]), triangle = drawn.lines.pop();
expect([triangle.points, triangle.filled], [[[45, 10], [80, 74], [10, 74]], true], "what a drawn control drew");
drawn.hover(40, 40);
expect(drawn.lines.pop().colour, [1, 0, 0], "its colour under the mouse");
drawn.hover();
expect(drawn.lines.pop().colour, [0.5, 0.5, 0.5], "its colour after the mouse has left");

// While a dialog runs, other windows get nothing.
app.answer(function (dialog) {
    assert(ui.dialog === dialog, "the open dialog");
    mixed.click();
    dialog.control("Width:").type("3\r");
});
app.menu("Gallery Dialog");
expect(mixed.value, 1, "the panel behind the dialog");
var shown = app.shown.pop();
expect([shown.kind, shown.title, shown.answer], ["dialog", "Gallery", "OK"], "Return presses the default button");

app.restart();
assert(ui.panel("Gallery").visible, "the host shows the panel again");
