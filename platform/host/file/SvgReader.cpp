/*
 * Builds a document from SVG text, either from any drawing or from one that carries the host's own
 * stored state. Both ways first check the nesting and note elements by their id, then walk the
 * elements, handing down an Around with the matrix to the document, the inherited look and the
 * depth. Elements become art through make or the text and layer calls, and readCommon adds what
 * all art shares. For the host's own files the state is read before the elements, since they refer
 * to its resources, while dictionaries and selections are collected on the way and applied in
 * finish. FileRefused ends the reading at once.
 */
#include "platform/host/file/SvgReader.h"

#include "platform/host/file/SvgShapes.h"
#include "platform/host/text/PointText.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace platform::host {

namespace {

constexpr int deepest = 500;
/// Elements may be used many times over, and those again: what a few lines can grow to.
constexpr std::size_t mostUsed = 50'000;
// SVG counts downwards and the document upwards, so the vertical direction is turned over once on
// the way in.
constexpr AIRealMatrix turnedOver{1, 0, 0, -1, 0, 0};

std::string_view nameOf(const pugi::xml_node& node) {
    const std::string_view name = node.name();
    return name.starts_with("svg:") ? name.substr(4) : name;
}

std::string_view attribute(const pugi::xml_node& node, const char* name) { return node.attribute(name).value(); }
bool isSet(const pugi::xml_node& node, const char* name) { return attribute(node, name) == "1"; }

// The plain href comes before the older one with a prefix. Only addresses within the same file
// count; others give an empty name.
std::string_view target(const pugi::xml_node& node) {
    const std::string_view address = attribute(node, node.attribute("href") ? "href" : "xlink:href");
    return address.starts_with('#') ? address.substr(1) : std::string_view();
}

// Text without leading digits, or with a number too large for 32 bits, gives 0. Anything after the
// digits is ignored.
std::uint32_t integer(std::string_view text) {
    std::uint32_t value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

/// Numbers that were finite in the file may be so no longer once they are scaled.
template <class Number>
Number finiteOrRefused(Number value) {
    if (!std::isfinite(value)) throw FileRefused();
    return value;
}

AIRealMatrix finiteOrRefused(const AIRealMatrix& m) {
    for (const double part : {m.a, m.b, m.c, m.d, m.tx, m.ty}) finiteOrRefused(part);
    return m;
}

// Follows child positions down from the root: [1, 0] is the first child of the root's second
// child. A place that does not exist gives null, and so does an empty path, which would otherwise
// mean the root itself.
Art* artAt(Document& document, const Json& path) {
    Art* art = &document.root();
    for (const Json& place : path.elements()) {
        art = art->firstChild();
        for (double i = 0; art && i < place.number(); ++i) art = art->next();
        if (!art) return nullptr;
    }
    return path.elements().empty() ? nullptr : art;
}

}  // namespace

std::unique_ptr<Document> SvgReader::read(std::string_view text) {
    pugi::xml_document file;
    // Text of nothing but blanks is kept, because a blank between two spans separates words.
    if (!file.load_buffer(text.data(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata)) throw FileRefused();
    const pugi::xml_node root = file.document_element();
    if (nameOf(root) != "svg") throw FileRefused();
    // Comes before everything that calls itself for children, and fills the names that readUse
    // looks up.
    checkDepth(root);

    const pugi::xml_node stored = root.child("metadata").child("host:state");
    // The prefix alone is not enough: another program could use it too, so the namespace it stands
    // for must match.
    if (stored && attribute(root, "xmlns:host") == hostNamespace) {
        const Json state = Json::read(stored.child_value());
        if (!state.is<Json::Object>()) throw FileRefused();
        openOwn(root, state);
    } else {
        const Around around = openForeign(root);
        readMembers(root, document_->layers()[0]->group(), around);
    }
    // Filling the document may have marked it as changed, although it has just been opened.
    document_->setModified(false);
    return std::move(document_);
}

/// Also notes the elements by their names.
void SvgReader::checkDepth(const pugi::xml_node& root) {
    // Walks by links to parents and siblings instead of calling itself, so that deep nesting is
    // counted without using up the stack.
    int depth = 0;
    for (pugi::xml_node node = root; node;) {
        // Of several elements with the same id the first one stays.
        if (const std::string_view id = attribute(node, "id"); !id.empty()) byName_.emplace(id, node);
        if (node.first_child()) {
            if (++depth > deepest) throw FileRefused();
            node = node.first_child();
            continue;
        }
        // Climbs until there is a next sibling, and stops at the root so that nothing beside it is
        // visited.
        while (node != root && !node.next_sibling()) {
            node = node.parent();
            --depth;
        }
        node = node == root ? pugi::xml_node() : node.next_sibling();
    }
}

// Drawings made elsewhere

SvgReader::Around SvgReader::openForeign(const pugi::xml_node& root) {
    bool wideIsPhysical = false, highIsPhysical = false;
    const std::optional<double> width = svgPageLength(attribute(root, "width"), wideIsPhysical);
    const std::optional<double> height = svgPageLength(attribute(root, "height"), highIsPhysical);
    SvgScanner scanner(attribute(root, "viewBox"));
    double box[4] = {};
    bool boxed = true;
    // All four numbers are needed, and a width and height above 0. Otherwise the box is treated as
    // absent.
    for (double& part : box) {
        const std::optional<double> number = scanner.number();
        boxed = boxed && number;
        part = number.value_or(0);
    }
    boxed = boxed && box[2] > 0 && box[3] > 0;
    // A missing size follows from the other one and the proportions of the box: a height of 100
    // with a box of 200 by 50 gives a width of 400. With a box alone its own size is used, and
    // with nothing at all 612 by 792 points.
    const double pageWidth = width.value_or(boxed ? height ? *height * box[2] / box[3] : box[2] : 612);
    const double pageHeight = height.value_or(boxed ? pageWidth * box[3] / box[2] : 792);
    // Asked in the positive and then negated, so that a value that is not a number is refused too.
    if (!(pageWidth > 0 && pageHeight > 0 && pageWidth < 1e6 && pageHeight < 1e6)) throw FileRefused();
    document_ = std::make_unique<Document>(pageWidth, pageHeight);
    values_ = std::make_unique<FileValues>(*document_);

    // On a page that is measured in the world, a pixel is a 96th of an inch.
    units_.perPoint = wideIsPhysical || highIsPhysical ? 96.0 / 72 : 1;
    // Without a box, 96 pixels of a page in physical units become 72 points.
    AIRealMatrix toPage{1 / units_.perPoint, 0, 0, 1 / units_.perPoint, 0, 0};
    pageWidth_ = pageWidth * units_.perPoint;
    pageHeight_ = pageHeight * units_.perPoint;
    if (boxed) {
        double x = pageWidth / box[2], y = pageHeight / box[3];
        // Unless stretching is asked for, the smaller scale serves both directions and the rest is
        // shared out evenly. A box of 100 by 100 on a page of 200 by 100 has the scale 1 and is
        // moved 50 to the right.
        if (attribute(root, "preserveAspectRatio") != "none") x = y = std::min(x, y);
        toPage = {x, 0, 0, y, (pageWidth - x * box[2]) / 2 - x * box[0], (pageHeight - y * box[3]) / 2 - y * box[1]};
        // Percentages refer to the size in the drawing's own units, which is the size of the box
        // if there is one.
        pageWidth_ = box[2];
        pageHeight_ = box[3];
    }
    Around around{combined(toPage, turnedOver), {}, 0};
    around.look.read(root, units_, [this](std::string what) { skip(std::move(what)); });
    return around;
}

// Keeps one entry for each thing passed over, however often it occurs.
void SvgReader::skip(std::string what) {
    if (std::ranges::find(document_->skipped, what) == document_->skipped.end())
        document_->skipped.push_back(std::move(what));
}

// Counts only within a use, so a long drawing without any is not limited. The count runs over the
// whole file, because uses of uses multiply.
void SvgReader::countUsed() {
    if (inUse_ && ++used_ > mostUsed) throw FileRefused();
}

// Adds at the top of the container, so elements read later lie above earlier ones, as SVG paints
// them.
Art& SvgReader::make(AIArtType type, Art& container) {
    countUsed();
    return document_->make(type, container.top());
}

void SvgReader::readMembers(const pugi::xml_node& parent, Art& container, const Around& around) {
    for (const pugi::xml_node& node : parent.children())
        if (node.type() == pugi::node_element) readElement(node, container, around);
}

void SvgReader::readElement(const pugi::xml_node& node, Art& container, const Around& outer) {
    constexpr std::string_view notDrawn[] = {"defs", "desc", "metadata", "symbol", "title"};
    const std::string_view name = nameOf(node);
    if (std::ranges::find(notDrawn, name) != std::end(notDrawn)) return;
    // The check of the file's own nesting does not see a use that leads back to itself; this depth
    // grows with every round and stops it.
    if (outer.depth > deepest) throw FileRefused();

    Around around = outer;
    ++around.depth;
    // The element's own transform applies first, then that of everything around it.
    around.toDocument = finiteOrRefused(combined(svgTransform(attribute(node, "transform")), outer.toDocument));
    // With a style told in full by the host, the attributes are only an approximation for others,
    // so what is not understood in them is no loss.
    const bool told = node.attribute("host:style");
    around.look.read(node, units_, [&](std::string what) {
        if (!told) skip(std::move(what));
    });
    // What the host hid is there; what others do not show is not.
    if (!around.look.displayed && !isSet(node, "host:hidden")) return;
    // Members take over this look. Left at false, it would make them vanish from a group that the
    // host has merely hidden.
    around.look.displayed = true;

    const std::string_view type = attribute(node, "host:type");
    const auto known = std::ranges::find(artTypeNames, type, &std::pair<AIArtType, const char*>::second);
    if (known != std::end(artTypeNames)) {
        // These types are read in their own way whatever element carries them. The others go on to
        // the choice by element name, where a group still looks up its type.
        switch (known->first) {
            case kCompoundPathArt:
                return readCompound(node, container, around);
            case kTextFrameArt:
                return readOwnText(node, container, around);
            case kPlacedArt:
            case kRasterArt:
                return readPicture(node, container, known->first, around);
            case kSymbolArt:
                return readUse(node, container, around);
            default:
                break;
        }
    }
    const SvgLengths lengths = [&](const char* attribute, double whole) {
        return length(node, attribute, around, whole);
    };
    // Asked before the element names, so that a layer is not read as an ordinary group.
    if (node.attribute("host:layer")) {
        readLayer(node, container, around);
    } else if (name == "g" || name == "a" || name == "svg" || name == "switch") {
        readGroup(node, container, around);
    } else if (name == "use") {
        readUse(node, container, around);
    } else if (name == "text") {
        readText(node, container, around);
    } else if (name == "path") {
        readShape(readPathData(attribute(node, "d")), node, container, around);
    } else if (std::optional<Path> shape =
                   svgShape(name, attribute(node, "points"), lengths, {pageWidth_, pageHeight_})) {
        readShape({std::move(*shape)}, node, container, around);
    } else {
        skip(std::string(name));
    }
}

// A missing or unreadable length is 0. The last parameter is what a percentage is taken of.
double SvgReader::length(const pugi::xml_node& node, const char* name, const Around& around, double whole) const {
    SvgUnits units = units_;
    units.fontSize = around.look.fontSize;
    units.whole = whole;
    return svgLength(attribute(node, name), units).value_or(0);
}

void SvgReader::readGroup(const pugi::xml_node& node, Art& container, const Around& outer) {
    const std::string_view type = attribute(node, "host:type");
    const auto known = std::ranges::find(artTypeNames, type, &std::pair<AIArtType, const char*>::second);
    Around around = outer;
    // An inner svg element moves its contents by its x and y before the outer matrix applies.
    if (nameOf(node) == "svg")
        around.toDocument =
            combined({1, 0, 0, 1, length(node, "x", outer, pageWidth_), length(node, "y", outer, pageHeight_)},
                     outer.toDocument);
    Art& group = make(known == std::end(artTypeNames) ? kGroupArt : known->first, container);
    // Plug-in art is not filled directly: its members belong to the result group it already has.
    // Making another group for them would leave that one empty.
    if (group.type() != kPluginArt) {
        readMembers(node, group, around);
    } else if (const pugi::xml_node result = node.child("g")) {
        // The result group came with the art.
        readMembers(result, *group.result(), around);
        readCommon(result, *group.result());
    }
    readCommon(node, group);
}

AIPathStyle SvgReader::styleOf(const pugi::xml_node& node, const Around& around) const {
    AIPathStyle style = around.look.style;
    const AIRealMatrix& m = around.toDocument;
    // The root of the area's growth, as a stroke has one width for all directions: a scaling of 4
    // across and 1 upwards widens it by 2.
    const double scale = std::sqrt(std::abs(m.a * m.d - m.b * m.c));
    if (scale != 1) {
        style.stroke.width = finiteOrRefused(style.stroke.width * scale);
        style.stroke.dash.offset = finiteOrRefused(static_cast<float>(style.stroke.dash.offset * scale));
        for (float& length : style.stroke.dash.array) length = finiteOrRefused(static_cast<float>(length * scale));
    }
    // Comes last because the values told by the host replace the scaled ones and must not be
    // scaled themselves.
    if (const pugi::xml_attribute told = node.attribute("host:style")) values_->read(Json::read(told.value()), style);
    return style;
}

void SvgReader::readShape(std::vector<Path> paths, const pugi::xml_node& node, Art& container, const Around& around) {
    // A last move without a line draws nothing.
    if (paths.size() > 1)
        std::erase_if(paths, [](const Path& path) { return path.points.size() == 1 && !path.closed; });
    // Only the host's own files keep a path without anchors; there it is art that must not get
    // lost.
    if (paths.empty() && !own_) return;
    // Asked here and not for groups, because a member may be visible inside an invisible group.
    if (!around.look.visible) return;
    if (paths.empty()) paths.emplace_back().closed = isSet(node, "host:closed");

    Art& art = make(paths.size() > 1 ? kCompoundPathArt : kPathArt, container);
    // Goes backwards because each member is put on top of the ones before it, which leaves the
    // first subpath uppermost.
    for (auto path = paths.rbegin(); path != paths.rend(); ++path) {
        // One character for each anchor, "1" for a corner. It replaces the guess made from the
        // handles, but only if the number of anchors agrees.
        if (const std::string_view corners = attribute(node, "host:corners"); corners.size() == path->points.size())
            for (std::size_t i = 0; i < corners.size(); ++i) path->points[i].corner = corners[i] == '1';
        // An open path's data has no room for the handle before its first anchor and the one after
        // its last. They are told separately, and are set before the transform so that they move
        // along with the rest.
        if (SvgScanner ends(attribute(node, "host:ends")); !ends.atEnd() && !path->closed && !path->points.empty()) {
            double parts[4] = {};
            for (double& part : parts) part = ends.number().value_or(0);
            path->points.front().in = {parts[0], parts[1]};
            path->points.back().out = {parts[2], parts[3]};
        }
        path->guide = isSet(node, "host:guide");
        path->transform(around.toDocument);
        // Asked after the transform, which can make finite coordinates overflow.
        if (!std::ranges::all_of(path->points, [](const AIPathSegment& p) { return isFinite(p); })) throw FileRefused();
        Art& member = paths.size() > 1 ? make(kPathArt, art) : art;
        member.editPath() = std::move(*path);
    }
    // The style goes to the outer art; members of a compound path get none of their own here.
    art.setStyle(styleOf(node, around));
    readCommon(node, art);
}

void SvgReader::readUse(const pugi::xml_node& node, Art& container, const Around& outer) {
    const std::string_view name = target(node);
    constexpr std::string_view symbolName = "host-symbol-";
    if (attribute(node, "host:type") == "symbol") {
        Art& art = make(kSymbolArt, container);
        // The number behind the prefix is the place in the list of symbols. Any other name gives
        // the largest number, which is outside the list, and the art stays without a symbol.
        const std::uint32_t index = name.starts_with(symbolName) ? integer(name.substr(symbolName.size())) : ~0u;
        if (index < values_->symbols.size()) art.setSymbol(*values_->symbols[index]);
        // The symbol's own artwork counts upwards, so it is turned over before the element's
        // matrix, which turns it back.
        art.setMatrix(combined(turnedOver, outer.toDocument));
        return readCommon(node, art);
    }
    const auto found = byName_.find(name);
    if (found == byName_.end()) return skip("use " + std::string(name));
    Around around = outer;
    around.toDocument = combined(
        {1, 0, 0, 1, length(node, "x", outer, pageWidth_), length(node, "y", outer, pageHeight_)}, outer.toDocument);
    ++inUse_;
    // The use itself counts as well, so that uses leading only to further uses run into the limit
    // even if they draw nothing.
    countUsed();
    // Elements of a library are drawn only where they are used.
    if (nameOf(found->second) == "symbol") {
        // Read as a group, since readElement passes over symbols.
        readGroup(found->second, container, around);
    } else {
        readElement(found->second, container, around);
    }
    --inUse_;
}

// Text

/// Where the text of a `text` element goes on.
struct TextPen {
    // Null while no text has been begun; the first content that is more than a lone blank makes
    // one.
    PointText* text = nullptr;
    /// In the element's coordinates.
    AIRealPoint position;
    // Begins as true, so that blanks at the start of the text are dropped.
    bool afterBlank = true;

    void end() {
        if (!text) return;
        Story& story = text->story();
        // Blanks shrink to one as they are read, so at most one is left over at the end.
        if (afterBlank && story.size() > 1) story.erase({story.size() - 1, story.size()});
        const AIRealRect box = text->frame().layout().box;
        // What follows without a place of its own continues at the right edge of this text.
        position.h += box.right;
        text = nullptr;
    }
};

void SvgReader::readText(const pugi::xml_node& node, Art& container, const Around& around) {
    // One pen serves all the spans inside, so they continue each other's line and share blanks at
    // their borders.
    TextPen pen;
    addSpans(node, container, around, pen);
    pen.end();
}

void SvgReader::addSpans(const pugi::xml_node& node, Art& container, const Around& around, TextPen& pen) {
    const bool preserved = attribute(node, "xml:space") == "preserve";
    // A place of its own begins a text of its own.
    if (node.attribute("x") || node.attribute("y") || node.attribute("dy")) {
        // Must come first, as ending a text moves the pen by its width; a given x then replaces
        // the result, and dx and dy are added.
        pen.end();
        if (node.attribute("x")) pen.position.h = length(node, "x", around, pageWidth_);
        if (node.attribute("y")) pen.position.v = length(node, "y", around, pageHeight_);
        pen.position.h += length(node, "dx", around, pageWidth_);
        pen.position.v += length(node, "dy", around, pageHeight_);
    }
    for (const pugi::xml_node& child : node.children()) {
        if (child.type() == pugi::node_element) {
            const std::string_view name = nameOf(child);
            if (name != "tspan" && name != "a") {
                skip(std::string(name));
                continue;
            }
            Around inner = around;
            if (++inner.depth > deepest) throw FileRefused();
            inner.look.read(child, units_, [this](std::string what) { skip(std::move(what)); });
            if (inner.look.displayed) addSpans(child, container, inner, pen);
            continue;
        }
        const ai::UnicodeString content(child.value());
        std::u16string text;
        for (const char16_t unit : content.units()) {
            const bool blank = unit == u' ' || unit == u'\t' || unit == u'\r' || unit == u'\n';
            // Tabs and line ends count as blanks, and of several in a row only the first is kept:
            // "a", a blank, a line end and "b" give "a b". With preserved space each one is kept
            // as a blank.
            if (preserved || !blank || !pen.afterBlank) text += blank ? u' ' : unit;
            pen.afterBlank = blank && !preserved;
        }
        if (text.empty() || (!pen.text && text == u" ")) continue;
        if (!pen.text) {
            countUsed();
            Art& art = makePointText(*document_, container.top(), {});
            // The text's own origin is put at the pen and turned over, since its coordinates count
            // upwards.
            art.setMatrix(finiteOrRefused(combined({1, 0, 0, -1, pen.position.h, pen.position.v}, around.toDocument)));
            readCommon(node, art);
            pen.text = textOf(art);
        }
        // Spans add to the same story, each with its own format, until a new place ends it.
        pen.text->story().insert(pen.text->story().size(), text, textFormat(around.look));
    }
}

// Null if the name is not text, as for a run without a style.
TextStyle* SvgReader::textStyle(TextStyle::Kind kind, const Json& name) const {
    return name.is<std::u16string>() ? document_->stories().findStyle(kind, name.text()) : nullptr;
}

void SvgReader::readOwnText(const pugi::xml_node& node, Art& container, const Around& around) {
    Art& art = makePointText(*document_, container.top(), {});
    art.setMatrix(combined(turnedOver, around.toDocument));
    const Json told = Json::read(attribute(node, "host:text"));
    Frame& frame = textOf(art)->frame();
    values_->read(told["frame"], frame.editArea());
    std::u16string text;
    std::vector<TextRun> runs;
    for (const Json& run : told["runs"].elements()) {
        TextFormat format;
        values_->read(run["look"], format.local);
        format.charStyle = textStyle(TextStyle::Kind::characters, run["charStyle"]);
        format.paraStyle = textStyle(TextStyle::Kind::paragraphs, run["paraStyle"]);
        // The run's length is that of the very text added here, so that the lengths of all runs
        // sum up to the whole.
        text += run["text"].text();
        runs.push_back({run["text"].text().size(), std::move(format)});
    }
    // Without runs the story stays as it was made.
    if (!runs.empty()) frame.story().setContent(std::move(text), std::move(runs));
    readCommon(node, art);
}

void SvgReader::readPicture(const pugi::xml_node& node, Art& container, AIArtType type, const Around& around) {
    Art& art = make(type, container);
    // The picture's bounds count upwards: y 10 and height 30 give a top of -10 and a bottom of
    // -40, which the matrix below turns back.
    const double left = length(node, "x", around), top = -length(node, "y", around);
    art.setPicture({{left, top, left + length(node, "width", around), top - length(node, "height", around)},
                    std::string(attribute(node, "xlink:href"))});
    art.setMatrix(combined(turnedOver, around.toDocument));
    readCommon(node, art);
}

// What the host wrote

void SvgReader::openOwn(const pugi::xml_node& root, const Json& state) {
    // The order matters. The state supplies the lists and styles that definitions and members
    // refer to, and finish needs all the art to be there.
    own_ = true;
    document_ = std::make_unique<Document>();
    readState(state);
    readDefinitions(root);
    Layer& first = *document_->layers()[0];
    readMembers(root, document_->root(), {turnedOver, {}, 0});
    // The layer that every document begins with gives way to those of the file.
    if (document_->layers().size() > 1 && !first.hasArt()) document_->removeLayer(first);
    finish(state);
}

void SvgReader::readState(const Json& state) {
    Document& document = *document_;
    Resources& resources = document.resources();
    values_ = std::make_unique<FileValues>(document);
    // An edge at 0 is left out of the file.
    AIRealRect canvas{};
    values_->read(state["canvas"], canvas);
    // A file without a canvas keeps the one of the new document.
    if (state["canvas"].isThere()) document.setCanvas(canvas);
    values_->read(state["units"], document.rulerUnits);
    values_->read(state["colourModel"], document.colourModel);
    for (const Json& colour : state["colours"].elements()) {
        AICustomColor values;
        values_->read(colour["colour"], values);
        values.kind = std::clamp(values.kind, 0, 2);
        resources.addColour(values, colour["name"].text());
    }
    for (const Json& gradient : state["gradients"].elements()) {
        GradientValues values;
        values_->read(gradient, values);
        // A gradient needs at least two stops, so a file with fewer is refused.
        if (values.stops.size() < 2) throw FileRefused();
        resources.addGradient(std::move(values));
    }
    // Only the names are defined here, with no contents yet, so that the lists are complete before
    // anything is read that may refer to them. readDefinitions fills them later.
    for (const auto& [list, kind] :
         {std::pair("patterns", Definition::Kind::pattern), {"symbols", Definition::Kind::symbol}})
        for (const Json& name : state[list].elements()) document.define(kind, nullptr, name.text());
    // Has to follow the defining, since readUse and readDefinitions find symbols and patterns by
    // their place in these lists.
    values_->listDefinitions();
    for (const Json& style : state["styles"].elements()) {
        AIPathStyle values;
        values_->read(style["style"], values);
        resources.addStyle(values, style["name"].text());
    }
    AIPathStyle newStyle;
    values_->read(state["newStyle"], newStyle);
    document.setNewStyle(newStyle);

    Stories& stories = document.stories();
    const auto kindOf = [](const Json& style) {
        return style["paragraphs"].boolean() ? TextStyle::Kind::paragraphs : TextStyle::Kind::characters;
    };
    for (const Json& told : state["textStyles"].elements()) {
        // A new document may already have a style of that name, which then takes the attributes
        // from the file instead of getting a double.
        TextStyle* style = stories.findStyle(kindOf(told), told["name"].text());
        if (!style) style = &stories.addStyle(kindOf(told), told["name"].text());
        Attributes look;
        values_->read(told["look"], look);
        style->setAttributes(std::move(look));
    }
    // A second round, because a parent may stand behind its child in the list. By now each style
    // exists, so the search finds it.
    for (const Json& told : state["textStyles"].elements())
        stories.findStyle(kindOf(told), told["name"].text())->setParent(textStyle(kindOf(told), told["parent"]));
}

void SvgReader::readDefinitions(const pugi::xml_node& root) {
    // The definitions are matched by order and not by name: the second symbol group fills the
    // second symbol of the list. The two kinds are counted apart, and groups beyond the end of a
    // list are passed over.
    std::size_t patterns = 0, symbols = 0;
    for (const pugi::xml_node& node : root.child("defs").children("g")) {
        const std::string_view kind = attribute(node, "host:definition");
        const auto& list = kind == "symbol" ? values_->symbols : values_->patterns;
        std::size_t& next = kind == "symbol" ? symbols : patterns;
        if (!kind.empty() && next < list.size()) readMembers(node, list[next++]->group(), {turnedOver, {}, 0});
    }
}

void SvgReader::readLayer(const pugi::xml_node& node, Art& container, const Around& around) {
    // Layers stand only at the root or in other layers. One found inside other art is put at the
    // root.
    Art& parent = container.ownLayer() || &container == &document_->root() ? container : document_->root();
    Layer& layer = document_->insertLayer(parent.top(), unescaped(attribute(node, "host:layer")));
    LayerOptions options = layer.options();
    SvgScanner colour(attribute(node, "host:colour"));
    // Parts are clamped to 16 bits before the conversion; missing ones are 0.
    for (std::uint16_t* part : {&options.colour.red, &options.colour.green, &options.colour.blue})
        *part = static_cast<std::uint16_t>(std::clamp(colour.number().value_or(0), 0.0, 65535.0));
    // Blanks at both ends allow each flag to be sought as a whole word, even the first and the
    // last.
    const std::string flags = " " + std::string(attribute(node, "host:flags")) + " ";
    const auto has = [&flags](const char* flag) { return flags.find(flag) != flags.npos; };
    options.preview = has(" preview ");
    options.printed = has(" printed ");
    options.dimsPlaced = has(" dims ");
    layer.setOptions(options);
    readMembers(node, layer.group(), around);
    readCommon(node, layer.group());
}

void SvgReader::readCompound(const pugi::xml_node& node, Art& container, const Around& around) {
    Art& art = make(kCompoundPathArt, container);
    // The members stand in a group of their own within the element.
    readMembers(node.child("g"), art, around);
    readCommon(node, art);
}

void SvgReader::readCommon(const pugi::xml_node& node, Art& art) {
    // Elements that were copied elsewhere have the same number as their originals.
    const std::uint32_t number = integer(attribute(node, "host:uid"));
    // The number 0 means none. A number is given only once, and art that already has one keeps it.
    if (number && number < std::numeric_limits<std::uint32_t>::max() && !document_->artOf(number) &&
        !art.findIdentifier())
        art.setIdentifier(number);
    std::u16string name = unescaped(attribute(node, "host:name"));
    // The id serves as a name only for elements the host did not number; for numbered ones an
    // empty name means that the art has none.
    if (name.empty() && !node.attribute("host:uid")) name = ai::UnicodeString(attribute(node, "id")).units();
    if (!name.empty()) art.setName(document_->names().freeFor(name));
    // Put off until finish, because a dictionary may refer to art that comes later in the file.
    if (const pugi::xml_attribute told = node.attribute("host:dictionary"))
        dictionaries_.emplace_back(&art, Json::read(told.value()));
    if (const std::string_view selected = attribute(node, "host:selected"); !selected.empty())
        selections_.emplace_back(&art, selected);
    art.setFlags({isSet(node, "host:locked"), isSet(node, "host:hidden"), isSet(node, "host:centre")});
}

Ref<Reference> SvgReader::reference(std::uint32_t identifier) {
    // One reference for each number, so that several dictionaries naming the same art share it.
    Ref<Reference>& reference = references_[identifier];
    if (reference) return reference;
    if (Art* art = document_->artOf(identifier)) return reference = art->identifier().reference();
    // Its art was deleted before the file was saved.
    Art& gone = document_->make(kGroupArt, document_->layers()[0]->group().top());
    reference = gone.setIdentifier(identifier).reference();
    document_->remove(gone);
    return reference;
}

void SvgReader::finish(const Json& state) {
    Document& document = *document_;
    const ReferenceSource references = [this](std::uint32_t identifier) { return reference(identifier); };
    for (const auto& [art, json] : dictionaries_) readDictionary(*values_, json, references, art->dictionary());
    if (!state["dictionary"].members().empty())
        readDictionary(*values_, state["dictionary"], references, document.dictionary());
    for (const auto& [art, bits] : selections_) {
        // A path has one character for each anchor, other art a single one. If the count does not
        // fit, or the art is locked or hidden, it stays unselected.
        const std::size_t count = art->type() == kPathArt ? art->path().points.size() : 1;
        if (bits.size() != count || art->isLockedOrHidden()) continue;
        std::vector<bool> points(count);
        for (std::size_t i = 0; i < count; ++i) points[i] = bits[i] == '1';
        art->setSelection(Selection(std::move(points)));
    }

    Artboards artboards;
    values_->read(state["artboards"], artboards);
    if (artboards.list.empty()) throw FileRefused();
    // The active artboard must be one of the list, which is known to have at least one here.
    artboards.active = std::clamp(artboards.active, 0, static_cast<std::int32_t>(artboards.list.size()) - 1);
    document.resources().setArtboards(std::move(artboards));
    AIGridSettings grid;
    values_->read(state["grid"], grid);
    // Settings that make no sense are dropped and the document keeps its own, as with the view
    // below.
    if (grid.spacing > 0 && grid.subdivisions > 0) document.resources().setGrid(grid);
    View::State view;
    values_->read(state["view"], view);
    if (view.zoom > 0 && view.width > 0 && view.height > 0) document.view().set(view);
    if (Art* layer = artAt(document, state["currentLayer"]); layer && layer->ownLayer())
        document.setCurrentLayer(*layer->ownLayer());
    document.setInsertionPoint(artAt(document, state["insertionPoint"]));
    // Clamped before the conversion, because 4e9 still fits into 32 bits and larger values would
    // not.
    const double next = std::clamp(state["nextIdentifier"].number(), 1.0, 4e9);
    // Never goes below what the document has reached while reading, so that new art gets no number
    // already in use.
    document.setNextIdentifier(std::max(document.nextIdentifier(), static_cast<std::uint32_t>(next)));
}

}  // namespace platform::host
