// The module finds the key host in its bundle, sends nothing more without a key, and quits while a transfer runs.
app.wait(40);
assert(app.requests.length === 1, "one request");
var host = /^https:\/\/([a-z0-9.-]+)\/draftovo\?time=1400000000\.\d+$/.exec(app.requests[0])[1];

app.web(host, {body: "<html>Please log in to this network.</html>"});
app.restart();
app.wait(40);
assert(app.requests.length === 2, "no statistics after a reply that holds no key");

app.web(host, "drop");
app.restart();
app.wait(5);
app.restart();
assert(app.leaks.length === 0, "no thread or transfer is left: " + app.leaks);
assert(app.shown.length === 0, "the user hears of none of it");
