/*
 * Carries out the host's menu commands by name. `runCommand` finds the function in a table,
 * gathers the selection once and passes it on with the document and the matrix. The functions then
 * work through that list, front first, so the order in which they insert or move art decides the
 * stacking that results. Notifications go through the host's turns, which hold them back until the
 * running turn ends, and a command that can't be done throws a HostFault.
 */
#include "platform/host/shell/commands/Commands.h"

#include "platform/host/shell/Host.h"

#include <algorithm>
#include <map>

namespace platform::host {

namespace {

using Items = std::vector<Art*>;

// What a command works with. The selection is a list made before the command starts, and it
// doesn't follow what the command selects or deselects. Only `transform` and `duplicateByDragging`
// read the matrix.
struct Command {
    Host& host;
    Document& document;
    Items selection;
    AIRealMatrix matrix;

    void notify(const char* type) const { host.turns().notify(std::string("AI Command Notifier: ") + type); }
};

// A fully selected container counts as one item, and its members are then not listed. Any other
// container is searched for selected members, as is the group of a layer, which is never an item
// itself. So a group with one of its two paths selected yields just that path.
void collectSelected(const Art& container, Items& items) {
    for (Art* art = nullptr; (art = container.members().nextSelected(art));) {
        if (!art->isContainer() || (art->fullySelected() && !art->ownLayer()))
            items.push_back(art);
        else
            collectSelected(*art, items);
    }
}

// Clipboard

/// Where pasted art goes on the current layer; it must be possible to draw there.
Place topOfCurrentLayer(Document& document) {
    Art& group = document.currentLayer().group();
    if (group.isLockedOrHidden()) throw HostFault("The current layer is locked or hidden", error::lockedOrHidden);
    return group.top();
}

// Pastes the whole clipboard once for each distance, then selects the copies of all rounds
// together and notifies once. An empty clipboard leaves the selection alone and sends nothing.
void paste(const Command& command, Place place, const std::vector<AIRealPoint>& distances, const char* notification) {
    const Clipboard& clipboard = command.host.clipboard();
    if (clipboard.empty()) return;
    Items pasted;
    for (const AIRealPoint& distance : distances)
        std::ranges::copy(clipboard.paste(command.document, place, distance), std::back_inserter(pasted));
    selectOnly(command.document, pasted);
    command.notify(notification);
}

// The shift by 10 and -10 keeps the copies from lying exactly on art that was copied from the same
// spot.
void pasteOffset(Command& command) { paste(command, topOfCurrentLayer(command.document), {{10, -10}}, "After Paste"); }

void pasteInPlace(Command& command) {
    paste(command, topOfCurrentLayer(command.document), {{0, 0}}, "After Paste in Place");
}

void pasteInFront(Command& command) {
    const Place place =
        command.selection.empty() ? topOfCurrentLayer(command.document) : command.selection.front()->directlyAbove();
    paste(command, place, {{0, 0}}, "After Paste in Front");
}

void pasteInBack(Command& command) {
    // Without a selection the top of the layer is asked for only to have the layer checked and to
    // reach its group, whose bottom is the place.
    const Place place = command.selection.empty() ? topOfCurrentLayer(command.document).parent->bottom()
                                                  : command.selection.back()->directlyBelow();
    paste(command, place, {{0, 0}}, "After Paste in Back");
}

// Measures from the top left corner of the active artboard to that of each artboard. With the
// active one at left 0, top 0 and another at left 300, top -50, the copies move by 0, 0 and by
// 300, -50, so the active artboard gets its copy in place.
void pasteOnAllArtboards(Command& command) {
    const Artboards& artboards = command.document.resources().artboards();
    const AIRealRect& from = artboards.list[artboards.active].position;
    std::vector<AIRealPoint> distances;
    for (const ai::ArtboardProperties& to : artboards.list)
        distances.push_back({to.position.left - from.left, to.position.top - from.top});
    paste(command, topOfCurrentLayer(command.document), distances, "After Paste in All Artboards");
}

void copy(Command& command) { command.host.clipboard().copy(command.selection); }

void removeSelected(Command& command) {
    for (Art* item : command.selection) command.document.remove(*item);
}

void cut(Command& command) {
    // The clipboard must have its copies before the originals are removed.
    copy(command);
    removeSelected(command);
}

// Each copy goes directly above its original and only the copy is moved, so the originals stay
// where they were.
void duplicateByDragging(Command& command) {
    Items copies;
    for (Art* item : command.selection) {
        copies.push_back(&command.document.duplicate(*item, item->directlyAbove()));
        copies.back()->transform(command.matrix);
    }
    if (copies.empty()) return;
    selectOnly(command.document, copies);
    command.notify("After Alt/Option Drag Copy");
}

// Arranging

void transform(Command& command) {
    for (Art* item : command.selection) item->transform(command.matrix);
}

// The group takes the place above the frontmost item. Appending the items at its bottom, front
// first, keeps their order: A, B, C stay A, B, C, even when they come from different parents.
void group(Command& command) {
    if (command.selection.empty()) return;
    Art& group = command.document.make(kGroupArt, command.selection.front()->directlyAbove());
    for (Art* item : command.selection) command.document.move(*item, group.bottom());
}

// Takes the first member each time and puts it directly above the group, so that A, then B, end up
// as A, B, group. The group is removed only once it is empty. Selected items of other types are
// passed over.
void ungroup(Command& command) {
    for (Art* item : command.selection) {
        if (item->type() != kGroupArt) continue;
        while (Art* member = item->firstChild()) command.document.move(*member, item->directlyAbove());
        command.document.remove(*item);
    }
}

// Goes from back to front, so that the frontmost item is moved last and ends on top. With A in
// front of B, B goes to the top first and A then above it. Each item stays within its own parent.
void bringToFront(Command& command) {
    for (auto item = command.selection.rbegin(); item != command.selection.rend(); ++item)
        command.document.move(**item, (*item)->parent()->top());
}

// Here front first is right: A goes to the bottom, then B below it.
void sendToBack(Command& command) {
    for (Art* item : command.selection) command.document.move(*item, item->parent()->bottom());
}

// Selecting, locking, hiding

void selectAll(Command& command) { command.document.root().select(true); }
void deselect(Command& command) { command.document.root().select(false); }

void lock(Command& command) {
    for (Art* item : command.selection) item->setLocked(true);
}

void hide(Command& command) {
    for (Art* item : command.selection) item->setHidden(true);
}

/// Takes a flag from all art but layers, which then is selected.
void release(Document& document, bool ArtFlags::*flag, void (Art::*set)(bool)) {
    Items released;
    Art& root = document.root();
    for (Art* art = root.firstChild(); art; art = art->nextInside(root)) {
        if (art->ownLayer() || !(art->flags().*flag)) continue;
        (art->*set)(false);
        released.push_back(art);
    }
    // If nothing carried the flag, the present selection stays.
    if (!released.empty()) selectOnly(document, released);
}

void unlockAll(Command& command) { release(command.document, &ArtFlags::locked, &Art::setLocked); }
void showAll(Command& command) { release(command.document, &ArtFlags::hidden, &Art::setHidden); }

// View and layers

void isolate(Command& command) {
    // A group reaches this list as one item only when it is fully selected; a partly selected one
    // is represented by its members.
    const bool possible = command.selection.size() == 1 && command.selection.front()->isContainer();
    if (!possible) throw HostFault("Only one group or compound path can be isolated", error::wrongKind);
    command.document.isolate(command.selection.front());
}

void leaveIsolation(Command& command) { command.document.isolate(nullptr); }

void toggleGrid(Command& command) {
    View::State state = command.document.view().state();
    state.gridShown = !state.gridShown;
    command.document.view().set(state);
    command.host.annotations().invalidateAll();
    command.notify("After Show/Hide Grid");
}

void newLayer(Command& command) {
    Document& document = command.document;
    document.setCurrentLayer(document.insertLayer(document.currentLayer().group().directlyAbove()));
}

/// The plug-in looks at the selection anew after each, whatever it changed.
void travel(Command& command, bool (Workspace::*step)(), const char* notification) {
    // A step that returns false changed nothing, so no notification follows.
    if (!(command.host.workspace().*step)()) return;
    command.notify(notification);
    command.host.turns().notify("AI Art Selection Changed Notifier");
}

void undo(Command& command) { travel(command, &Workspace::undo, "After Undo"); }
void redo(Command& command) { travel(command, &Workspace::redo, "After Redo"); }

}  // namespace

std::vector<Art*> selectedItems(const Document& document) {
    Items items;
    collectSelected(document.root(), items);
    return items;
}

void selectOnly(Document& document, const std::vector<Art*>& items) {
    // Deselecting comes first, as it would otherwise undo the selection of the items.
    document.root().select(false);
    for (Art* item : items) item->select(true);
}

void runCommand(Host& host, const std::string& name, const AIRealMatrix& matrix) {
    static const std::map<std::string, void (*)(Command&)> commands = {
        {"undo", undo},
        {"redo", redo},
        {"copy", copy},
        {"cut", cut},
        {"paste", pasteOffset},
        {"paste in front", pasteInFront},
        {"paste in back", pasteInBack},
        {"paste in place", pasteInPlace},
        {"paste in all artboards", pasteOnAllArtboards},
        {"duplicate by dragging", duplicateByDragging},
        {"select all", selectAll},
        {"deselect", deselect},
        {"delete", removeSelected},
        {"transform", transform},
        {"group", group},
        {"ungroup", ungroup},
        {"lock", lock},
        {"unlock all", unlockAll},
        {"hide", hide},
        {"show all", showAll},
        {"bring to front", bringToFront},
        {"send to back", sendToBack},
        {"isolate", isolate},
        {"leave isolation", leaveIsolation},
        {"show/hide grid", toggleGrid},
        {"new layer", newLayer},
    };
    // Handled ahead of the table because it needs no open document.
    if (name == "about") {
        SPMessageData block;
        host.plugins().send(host.plugins().ours(), "SP Interface", "About", block);
        return;
    }
    const auto found = commands.find(name);
    // The name is checked before the document, so an unknown command is reported as such even when
    // no document is open.
    if (found == commands.end()) throw HostFault("There is no command \"" + name + "\"", error::notFound);
    if (!host.document()) throw HostFault("No document is open", error::noDocument);
    Command command{host, *host.document(), selectedItems(*host.document()), matrix};
    found->second(command);
}

}  // namespace platform::host
