// A module runs in the host that it was made for, and says why it does not run in the others.

var otherHost = "This version of Draftovo was designed for a different version of Illustrator. " +
                "Please reinstall using your original Draftovo installer.";

function alertsIn(version) {
    var before = app.shown.length;
    app.set({version: version});
    app.restart();
    expect(app.leaks, [], "held after the shut-down");
    return app.shown.slice(before).map(function (alert) { return alert.texts[0]; });
}

expect(app.shown, [], "alerts in its own host");

var alerts = ["15.0.0", "16.0.0", "17.0.0", "18.0.0"].map(alertsIn);
var silent = alerts.filter(function (texts) { return texts.length === 0; });
var refused = alerts.filter(function (texts) { return texts.length === 1 && texts[0] === otherHost; });
expect([silent.length, refused.length], [1, 3], "hosts where it runs, hosts that it refuses");

["14.0.0", "19.0.0"].map(alertsIn).forEach(function (texts) {
    assert(texts.length === 1 && /CS5, CS6, CC 2013 and CC 2014 only/.test(texts[0]), "names the hosts that it knows");
});
