// Whichever call of the host fails, the selection is projected or flattened wholly or not at all.

app.newDocument({});
var plates = [rectangle(100, 100, 200, 150), rectangle(220, 100, 300, 150)];
function select() { then(function () { document.select(plates); }); }

select();
projectOnto("left");
sweep(function () { projectOnto("top"); }, select);
select();
projectOnto("top");
sweep(flatten, select);
