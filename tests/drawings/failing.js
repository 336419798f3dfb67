// Meant to fail: the program answers 1 and names the lines.

function measure(path) {
    assert(path.length > 20, "too short");
}

app.newDocument({});
measure(document.path([[0, 0], [10, 0]]));
