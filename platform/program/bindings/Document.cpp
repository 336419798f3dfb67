// What scripts can do with a document.

#include "platform/host/picture/PageImage.h"
#include "platform/host/shell/commands/Commands.h"
#include "platform/host/text/Stories.h"
#include "platform/program/bindings/Items.h"
#include "platform/program/bindings/Records.h"
#include "platform/program/bindings/Texts.h"

namespace platform::program {

using host::Art;
using host::Document;
using host::Host;
using host::Layer;

namespace {

// Making

Art* makePath(Document& document, const List& points, std::optional<Members> given) {
    Options options(std::move(given));
    // The points are converted before the item is made, so a malformed list throws without leaving
    // an empty path in the document.
    const auto segments = segmentsOf(points);
    // Both are taken out before newItem gets the same options, so that it meets only what is left.
    const bool closed = options.take<bool>("closed").value_or(false),
               guide = options.take<bool>("guide").value_or(false);
    Art& art = newItem(document, kPathArt, options);
    setPoints(art, segments);
    art.editPath().closed = closed;
    art.editPath().guide = guide;
    return &art;
}

// Finding

/// All art of the layers, front first, containers before their members. The groups of the layers themselves are none
/// of the drawing's items.
std::vector<Art*> items(Document& document) {
    std::vector<Art*> all;
    for (Art* art = document.root().nextInside(document.root()); art; art = art->nextInside(document.root()))
        if (!art->ownLayer()) all.push_back(art);
    return all;
}

std::vector<Art*> all(Document& document, std::optional<Members> condition) {
    std::vector<Art*> found = items(document);
    // Each condition narrows the list further, so an item must meet all of them; without
    // conditions every item stays. A name that items lack, or that cannot be read, throws even if
    // the list is already empty.
    for (const auto& [name, wanted] : condition.value_or(Members{})) {
        const Member* member = itemType().find(name);
        if (!member || !member->read) throw ScriptError("items have no \"" + name + "\"");
        // The property is read through the same table that scripts use, so wanted values are
        // written as a script would see them. The tolerance is 0, unlike the 0.01 that near has
        // for scripts.
        std::erase_if(found, [&member = *member, &value = wanted](Art* art) {
            return !near(member.read(*Convert<Art*>::to(art).as<Native>()), value, 0);
        });
    }
    return found;
}

Art* find(Document& document, const std::string& name) {
    const auto found = all(document, Members{{"name", name}});
    // The list runs front first, so among items of the same name the frontmost wins. Null means
    // there is none.
    return found.empty() ? nullptr : found.front();
}

// Selection

void select(Document& document, const Value& items) {
    std::vector<Art*> chosen;
    // A list, a single item or nothing is accepted. With nothing the list stays empty, which
    // clears the selection.
    if (items.as<List>()) {
        chosen = Convert<std::vector<Art*>>::from(items);
    } else if (items.isThere()) {
        chosen = {&Convert<Art&>::from(items)};
    }
    // All items are checked before the selection is touched, so one locked or hidden item makes
    // the call throw and leaves the old selection in place.
    for (const Art* art : chosen) check(art->isLockedOrHidden() ? error::lockedOrHidden : error::none);
    host::selectOnly(document, chosen);
}

// Settings

void setView(Document& document, const Members& given) {
    Options changes(given);
    // This is a copy: fields not given keep their present values, and the view changes only at
    // set, after all options were read.
    host::View::State view = document.view().state();
    view.origin.h = changes.take<double>("left").value_or(view.origin.h);
    // Scripts count downwards and the document upwards. A top of 100 is stored as -100, and the
    // default is negated twice so that a missing top keeps the stored value.
    view.origin.v = -changes.take<double>("top").value_or(-view.origin.v);
    view.width = changes.take<std::int32_t>("width").value_or(view.width);
    view.height = changes.take<std::int32_t>("height").value_or(view.height);
    changes.finish("a view");
    document.view().set(view);
}

Value viewValue(Document& document) {
    // The top is written as 0 minus the value because plain negation would turn 0 into -0.
    const host::View::State& state = document.view().state();
    return Members{
        {"width", state.width}, {"height", state.height}, {"left", state.origin.h}, {"top", 0 - state.origin.v}};
}

// Showing and snapping belong to the view, the rest to the document's resources, so one script
// object is put together from two places. setGrid splits it again.
Value gridValue(Document& document) {
    const AIGridSettings& grid = document.resources().grid();
    const host::View::State& view = document.view().state();
    return Members{{"shown", view.gridShown},           {"snap", view.gridSnaps}, {"spacing", double(grid.spacing)},
                   {"subdivisions", grid.subdivisions}, {"style", grid.style},    {"behind", grid.behindArt != 0}};
}

void setGrid(Document& document, const Members& given) {
    Options changes(given);
    host::View::State view = document.view().state();
    view.gridShown = changes.take<bool>("shown").value_or(view.gridShown);
    view.gridSnaps = changes.take<bool>("snap").value_or(view.gridSnaps);
    AIGridSettings grid = document.resources().grid();
    grid.spacing = float(changes.take<double>("spacing").value_or(grid.spacing));
    grid.subdivisions = changes.take<std::int32_t>("subdivisions").value_or(grid.subdivisions);
    grid.style = changes.take<std::int32_t>("style").value_or(grid.style);
    grid.behindArt = changes.take<bool>("behind").value_or(grid.behindArt);
    changes.finish("a grid");
    // Both copies are stored only after this check, so a spacing or subdivision count of 0 or less
    // throws and changes neither the view nor the grid.
    check(grid.spacing > 0 && grid.subdivisions > 0 ? error::none : error::badArgument);
    document.view().set(view);
    document.resources().setGrid(grid);
}

List artboards(Document& document) {
    List list;
    const host::Artboards& boards = document.resources().artboards();
    // Boards keep their order, and the active one is known by its index alone. The bounds have
    // their vertical sign turned for scripts, while the origin passes unchanged here and in
    // setArtboards.
    for (std::size_t i = 0; i < boards.list.size(); ++i) {
        const ai::ArtboardProperties& board = boards.list[i];
        list.push_back(Members{{"name", board.name.as_Platform()},
                               {"bounds", Convert<AIRealRect>::to(board.position)},
                               {"origin", List{board.rulerOrigin.h, board.rulerOrigin.v}},
                               {"active", std::int32_t(i) == boards.active}});
    }
    return list;
}

void setArtboards(Document& document, const List& given) {
    // The given list replaces all artboards, so an empty one is refused: it would leave none.
    check(given.empty() ? error::badArgument : error::none);
    host::Artboards boards;
    for (const Value& board : given) {
        const auto origin =
            Convert<std::optional<std::vector<double>>>::from(board["origin"]).value_or(std::vector<double>{0, 0});
        if (origin.size() != 2) refuse("a point [x, y]", board["origin"]);
        // The board is not yet in the list, so the present size is the index it will get. If
        // several are marked active, the last wins; if none is, the default of Artboards stands.
        if (Convert<std::optional<bool>>::from(board["active"]).value_or(false))
            boards.active = std::int32_t(boards.list.size());
        boards.list.push_back(
            {Convert<AIRealRect>::from(board["bounds"]),
             {origin[0], origin[1]},
             ai::UnicodeString(Convert<std::optional<std::string>>::from(board["name"]).value_or(""))});
    }
    document.resources().setArtboards(std::move(boards));
}

void setNewStyle(Document& document, const Members& changes) {
    // The changes are laid over a copy of the present style, so what the script leaves out stays
    // as it was.
    AIPathStyle style = document.newStyle();
    changeStyle(style, changes);
    document.setNewStyle(style);
}

// Records

/// An item with everything in it.
Members dump(Art& art) {
    Members members;
    const Value item = Convert<Art*>::to(&art);
    // This order is the order in the output. Every name must exist in itemType() and be readable,
    // because the result of find is used unchecked.
    for (const char* name :
         {"type", "name", "id", "locked", "hidden", "selected", "closed", "points", "text", "style"}) {
        Value value = itemType().find(name)->read(*item.as<Native>());
        // Missing values and false flags are left out to keep the dump short: an open, visible
        // path shows neither closed nor hidden.
        if (value.isThere() && !near(value, false, 0)) members.emplace_back(name, std::move(value));
    }
    if (const host::Dictionary* dictionary = art.findDictionary())
        members.emplace_back("record", readRecord(dictionary, {}));
    List children;
    // Members are dumped by recursion in their stacking order, each with its own children.
    for (Art* child = art.firstChild(); child; child = child->next()) children.push_back(dump(*child));
    if (!children.empty()) members.emplace_back("children", std::move(children));
    return members;
}

std::string dumpDocument(Document& document) {
    List layers;
    for (const Layer* layer : document.layers()) {
        Members members = dump(layer->group());
        // The layer is dumped through its group, and the title goes in front so that each entry
        // starts with the layer's name.
        members.emplace(members.begin(), "layer", Convert<std::u16string>::to(layer->options().title));
        layers.push_back(std::move(members));
    }
    return Value(Members{{"layers", std::move(layers)}, {"record", readRecord(document.findDictionary(), {})}}).text();
}

void drawPicture(Document& document, const std::string& file, std::optional<Members> given) {
    Options options(std::move(given));
    host::PictureOptions picture;
    picture.scale = options.take<double>("scale").value_or(picture.scale);
    // This stays empty if no area is given, which leaves the choice to the drawing code.
    picture.area = options.take<AIRealRect>("area");
    // The overlay belongs to the running host and not to the document, so it is drawn only when
    // asked for. The picture merely points to it.
    if (options.take<bool>("overlay").value_or(false)) picture.overlay = &Host::running().overlay;
    options.finish("a picture");
    check(host::drawPicture(document, file, picture));
}

void close(Document& document) {
    needFreeHand();
    Host::running().close(document);
}

const std::vector<Member> members = {
    edits("path", makePath),
    edits("text", makeText),
    edits("make", makeItem),

    reading("layers", [](Document& document) { return document.layers(); }),
    method("layer", [](Document& document, const std::u16string& name) { return document.findLayer(name); }),
    edits(
        "current", [](Document& document) { return &document.currentLayer(); },
        [](Document& document, Layer& layer) { document.setCurrentLayer(layer); }),

    edits("select", select),
    reading("selected", host::selectedItems),
    reading("art", [](Document& document) { return children(document.root()); }),
    method("find", find),
    method("all", all),

    edits(
        "zoom", [](Document& document) { return document.view().state().zoom; },
        [](Document& document, double zoom) { document.view().setZoom(zoom); }),
    settings(edits("view", viewValue, setView)),
    method("fromView",
           [](Document& document, std::int32_t x, std::int32_t y) {
               return document.view().toDocument({x, y});
           }),
    method("toView",
           [](Document& document, double x, double y) {
               // Scripts give y downwards, so it is negated on the way in: (10, 20) is looked up
               // as 10, -20 in the document.
               return document.view().toView({x, -y});
           }),
    settings(edits("grid", gridValue, setGrid)),
    edits("artboards", artboards, setArtboards),
    settings(edits(
        "style", [](Document& document) { return document.newStyle(); }, setNewStyle)),

    method("record", record<Document>),
    reading("modified", [](Document& document) { return document.modified(); }),
    reading("title", [](Document& document) { return document.title; }),
    reading("file", [](Document& document) { return document.file; }),
    reading("isolated", [](Document& document) { return document.isolated(); }),
    reading("focus", [](Document& document) { return document.textFocus(); }),
    reading("textSelection", selectedTexts),
    reading("stories", [](Document& document) { return document.stories().all().size(); }),
    reading("skipped", [](Document& document) { return document.skipped; }),

    method("save", [](Document& document,
                      std::optional<std::string> file) { Host::running().save(document, file.value_or("")); }),
    method("close", close),
    method("picture", drawPicture),
    method("dump", dumpDocument),
};

}  // namespace

const ObjectType& documentType() {
    static const ObjectType type("document", members);
    return type;
}

}  // namespace platform::program
