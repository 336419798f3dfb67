// Leaves preferences, a key map and a preset in the preferences folder, and a document with walls and a scale.

app.newDocument({});
applyScale("1:2");
draw("Add Wall", [100, 100], [300, 100]);
draw("Add Wall", [200, 100], [200, 300]);
document.save("walls.svg");

fillIn({"Name:": "Own"});
listPanel("Zorirorevora").add.click();
