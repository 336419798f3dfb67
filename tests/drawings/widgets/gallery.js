// Every kind of widget in a panel and in a dialog, light and dark: nothing is cut off, and nothing overlaps.
var panel = ui.panel("Gallery");
panel.show();
panel.control("Width:").type("30 mm");

["light", "dark"].forEach(function (theme) {
    app.set({theme: theme});
    app.wait(0.1);
    panel.picture("panel-" + theme + ".png", {scale: 2});
    panel.checkLayout();

    app.answer(function (dialog) {
        dialog.picture("dialog-" + theme + ".png", {scale: 2});
        dialog.checkLayout();
        dialog.control("Below").click();
        assert(dialog.control("Above").value === 0, "the other button of the group goes off");
        dialog.close();
    });
    app.menu("Gallery Dialog");
});
