/*
 * Writes a document as one SVG text: its state as JSON in the metadata, then gradients, patterns
 * and symbols in the defs, then the art tree. write drives these steps in turn, and writeMembers
 * and writeArt call each other down the tree, for definitions as well as for the page. Standard
 * attributes carry what viewers draw, while host: attributes carry further details of the art.
 * values_ ties the parts together: its numbers and list positions end up both in the JSON and in
 * the ids that paints and symbols refer to. Document y points up and SVG y down, so coordinates
 * change sign on the way out.
 */
#include "platform/host/file/SvgWriter.h"

#include "platform/host/file/SvgPath.h"
#include "platform/host/picture/ScreenColour.h"

#include <algorithm>
#include <sstream>

namespace platform::host {

namespace {

pugi::xml_node child(pugi::xml_node parent, const char* name) { return parent.append_child(name); }

void set(pugi::xml_node node, const char* name, const std::string& value) {
    node.append_attribute(name) = value.c_str();
}
void set(pugi::xml_node node, const char* name, double value) { set(node, name, numberText(value)); }
void setJson(pugi::xml_node node, const char* name, const Json& value) { set(node, name, value.written()); }

// Flips y and separates all numbers with spaces, so (10, 20) gives "10 -20". The list must hold at
// least one point, because pop_back needs the last space to remove.
std::string points(std::initializer_list<AIRealPoint> list) {
    std::string text;
    for (const AIRealPoint& point : list) text += numberText(point.h) + ' ' + numberText(-point.v) + ' ';
    text.pop_back();
    return text;
}

/// The same mapping with y down.
std::string transformText(const AIRealMatrix& m) {
    // Flipping y before and after the mapping negates b, c and ty and leaves a, d and tx alone: a
    // shift by (5, 7) ends in "5 -7". The closing bracket replaces the last space.
    std::string text = "matrix(";
    for (const double part : {m.a, -m.b, -m.c, m.d, m.tx, -m.ty}) text += numberText(part) + ' ';
    text.back() = ')';
    return text;
}

// Accepts a narrow set of XML names: ASCII letters, underscores and units from 0xC0 up to 0xD7FF
// may start one, and digits, hyphens and dots may follow. "a-2" passes, while "2nd", an empty
// name, a name with a colon and one with surrogates do not.
bool isXMLName(std::u16string_view name) {
    const auto starts = [](char16_t c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_' || c >= 0xC0;
    };
    const auto goesOn = [&](char16_t c) { return starts(c) || (c >= '0' && c <= '9') || c == '-' || c == '.'; };
    return !name.empty() && starts(name[0]) && std::ranges::all_of(name, goesOn) &&
           std::ranges::none_of(name, [](char16_t c) { return c >= 0xD800; });
}

std::string bits(std::size_t count, auto bit) {
    std::string text;
    for (std::size_t i = 0; i < count; ++i) text += bit(i) ? '1' : '0';
    return text;
}

/// Places in the art tree, each counted among its siblings from the top.
Json treePath(const Art* art) {
    // Climbs from the art to the root, counting the siblings above at each level, and turns the
    // list round at the end. The third child of the root's first child gives [0, 2]. The root has
    // no parent and gives an empty array, as does null.
    Json::Array path;
    for (; art && art->parent(); art = art->parent()) {
        std::int32_t place = 0;
        for (const Art* above = art->previous(); above; above = above->previous()) ++place;
        path.emplace_back(place);
    }
    std::ranges::reverse(path);
    return path;
}

// Symbols and patterns are counted separately, each from 0. The pattern names must agree with the
// ones that address_ builds.
std::string definitionName(Definition::Kind kind, std::size_t index) {
    return (kind == Definition::Kind::symbol ? "host-symbol-" : "host-pattern-") + std::to_string(index);
}

}  // namespace

SvgWriter::SvgWriter(Document& document) : document_(document), values_(document) {
    // The function holds this, so a copied writer would go on asking the values_ of the one it was
    // copied from.
    address_ = [this](const AIColor& colour) -> std::string {
        const Json told = values_.json(colour);
        // The id comes from the number that values_ gives the gradient, so writeDefinitions has to
        // number gradients in the same order.
        if (colour.kind == kGradientColor) return "url(#host-gradient-" + numberText(told["gradient"].number()) + ")";
        // A paint points to the pattern element with the suffix "-tile", not to the group that
        // holds the pattern's art.
        if (colour.kind == kPatternColor) return "url(#host-pattern-" + numberText(told["pattern"].number()) + "-tile)";
        return "none";
    };
}

std::string SvgWriter::write() {
    pugi::xml_document file;
    const pugi::xml_node root = child(file, "svg");
    // The first artboard sets the page, so there must be at least one. With left 0, top 792, right
    // 612 and bottom 0, the viewBox becomes "0 -792 612 792": its corner is the upper left one,
    // with y flipped.
    const AIRealRect page = document_.resources().artboards().list[0].position;
    const double width = page.right - page.left, height = page.top - page.bottom;
    set(root, "xmlns", "http://www.w3.org/2000/svg");
    set(root, "xmlns:xlink", "http://www.w3.org/1999/xlink");
    set(root, "xmlns:host", hostNamespace);
    set(root, "version", "1.1");
    set(root, "width", numberText(width) + "pt");
    set(root, "height", numberText(height) + "pt");
    set(root, "viewBox", points({{page.left, page.top}}) + ' ' + numberText(width) + ' ' + numberText(height));
    writeState(child(child(root, "metadata"), "host:state"));
    writeDefinitions(child(root, "defs"));
    writeMembers(root, document_.root());

    std::ostringstream text;
    // pugixml puts the XML declaration in front by itself, as no flag here turns it off.
    file.save(text, " ", pugi::format_indent | pugi::format_save_file_text, pugi::encoding_utf8);
    return text.str();
}

void SvgWriter::writeState(pugi::xml_node node) {
    const Resources& resources = document_.resources();
    Json::Array colours, gradients, styles, patterns, symbols, textStyles;
    for (const auto& colour : resources.colours())
        colours.emplace_back(Json::Object{{"name", colour->name}, {"colour", values_.json(colour->values)}});
    for (const auto& gradient : resources.gradients()) gradients.push_back(values_.json(**gradient));
    for (const auto& style : resources.styles())
        styles.emplace_back(Json::Object{{"name", style->name()}, {"style", values_.json(**style)}});
    // Only the names of patterns and symbols go into the state. Their art follows in the defs,
    // under ids with the same positions as in these lists, so the order must stay the same in
    // both.
    for (const Definition* pattern : values_.patterns) patterns.emplace_back(pattern->name());
    for (const Definition* symbol : values_.symbols) symbols.emplace_back(symbol->name());
    // Character styles come before paragraph styles. A style refers to its parent by name, with
    // JSON null for one that has none.
    for (const TextStyle::Kind kind : {TextStyle::Kind::characters, TextStyle::Kind::paragraphs})
        for (const auto& style : document_.stories().styles(kind))
            textStyles.emplace_back(Json::Object{{"name", style->name()},
                                                 {"paragraphs", kind == TextStyle::Kind::paragraphs},
                                                 {"parent", style->parent() ? Json(style->parent()->name()) : Json()},
                                                 {"look", values_.json(style->attributes())}});
    const Dictionary* dictionary = document_.findDictionary();
    // Art has no number of its own here, so the current layer and the insertion point are stored
    // as places in the tree. Those paths fit only as long as writeMembers writes all siblings in
    // their order.
    const Json state = Json::Object{
        {"canvas", values_.json(document_.canvas())},
        {"units", document_.rulerUnits},
        {"colourModel", document_.colourModel},
        {"artboards", values_.json(resources.artboards())},
        {"grid", values_.json(resources.grid())},
        {"view", values_.json(document_.view().state())},
        {"currentLayer", treePath(&document_.currentLayer().group())},
        {"insertionPoint", treePath(document_.insertionPoint())},
        {"newStyle", values_.json(document_.newStyle())},
        {"nextIdentifier", static_cast<double>(document_.nextIdentifier())},
        {"colours", colours},
        {"gradients", gradients},
        {"styles", styles},
        {"patterns", patterns},
        {"symbols", symbols},
        {"textStyles", textStyles},
        {"dictionary", dictionary ? dictionaryJson(values_, *dictionary) : Json()},
    };
    node.text() = state.written().c_str();
}

void SvgWriter::writeDefinitions(pugi::xml_node defs) {
    // The counter gives the ids "host-gradient-0", "host-gradient-1" and so on, in the order of
    // the resources.
    for (std::size_t i = 0; const auto& gradient : document_.resources().gradients())
        writeGradient(defs, *gradient, i++);
    // The position starts again at 0 for each list, which is what definitionName expects.
    for (const auto* list : {&values_.patterns, &values_.symbols})
        for (std::size_t i = 0; i < list->size(); ++i) {
            const Definition& definition = *(*list)[i];
            const std::string name = definitionName(definition.kind, i);
            const pugi::xml_node group = child(defs, "g");
            set(group, "id", name);
            set(group, "host:definition", definition.kind == Definition::Kind::symbol ? "symbol" : "pattern");
            // The art of a definition goes through the same code as art on the page. Standing in
            // the defs, it is not drawn until something refers to it.
            writeMembers(group, definition.group());
            const Extent tile = definition.group().extent(false);
            // A symbol is used directly through its group. A pattern needs a tile for viewers to
            // repeat, and without an extent there is no size to give it. An extent with left 0,
            // top 20, right 10 and bottom 0 gives x 0, y -20, width 10 and height 20.
            if (definition.kind == Definition::Kind::symbol || !tile) continue;
            // For viewers alone.
            const pugi::xml_node shown = child(defs, "pattern");
            set(shown, "id", name + "-tile");
            set(shown, "patternUnits", "userSpaceOnUse");
            set(shown, "x", tile->left);
            set(shown, "y", -tile->top);
            set(shown, "width", tile->right - tile->left);
            set(shown, "height", tile->top - tile->bottom);
            set(child(shown, "use"), "xlink:href", "#" + name);
        }
}

void SvgWriter::writeGradient(pugi::xml_node defs, const Gradient& gradient, std::size_t index) {
    // No coordinates are set, so viewers run the gradient across the bounding box of the shape it
    // paints, as SVG does by default.
    const pugi::xml_node node = child(defs, (*gradient).type == kRadialGradient ? "radialGradient" : "linearGradient");
    set(node, "id", "host-gradient-" + std::to_string(index));
    // Ramp points run in percent and offsets from 0 to 1, so a stop at 50 gets the offset 0.5.
    for (const AIGradientStop& stop : (*gradient).stops) {
        pugi::xml_node shown = child(node, "stop");
        set(shown, "offset", stop.rampPoint / 100);
        // A stop whose colour shows nothing becomes white, as it does in ArtPainter.
        const RGB colour = shownColour(stop.color).value_or(RGB{1, 1, 1});
        std::string text = "rgb(";
        // Parts are clamped before they are scaled to whole numbers up to 255, so 0.5 becomes 128
        // and 1.2 becomes 255. The bracket then takes the place of the last comma.
        for (const double part : colour) text += std::to_string(std::lround(std::clamp(part, 0.0, 1.0) * 255)) + ',';
        text.back() = ')';
        set(shown, "stop-color", text);
    }
}

void SvgWriter::writeMembers(pugi::xml_node parent, const Art& container) {
    // The first child lies on top, but SVG paints later elements over earlier ones, so the
    // children are written from last to first.
    for (Art* art = container.lastChild(); art; art = art->previous()) writeArt(parent, *art);
}

void SvgWriter::writeArt(pugi::xml_node parent, Art& art) {
    constexpr std::pair<AIArtType, const char*> elements[] = {
        {kPathArt, "path"}, {kSymbolArt, "use"}, {kPlacedArt, "image"}, {kRasterArt, "image"}};
    // Types outside the table become a "g". Placed and raster art share "image" and are told apart
    // by host:type alone.
    const auto element = std::ranges::find(elements, art.type(), &std::pair<AIArtType, const char*>::first);
    const pugi::xml_node node = child(parent, element == std::end(elements) ? "g" : element->second);
    // Paths and plain groups are not in artTypeNames and get no host:type, as the element already
    // says what they are.
    const auto type = std::ranges::find(artTypeNames, art.type(), &std::pair<AIArtType, const char*>::first);
    if (type != std::end(artTypeNames)) set(node, "host:type", type->second);
    if (art.ownLayer()) writeLayer(node, *art.ownLayer());
    writeCommon(node, art);
    switch (art.type()) {
        case kPathArt:
            return writePath(node, art);
        case kCompoundPathArt:
            return writeCompound(node, art);
        case kTextFrameArt:
            return writeText(node, art);
        case kPlacedArt:
        case kRasterArt:
            return writePicture(node, art);
        case kSymbolArt: {
            // The position in values_.symbols is the number in the definition's id. A symbol that
            // is not in the list leaves a "use" without a reference, which draws nothing.
            const auto symbol = std::ranges::find(values_.symbols, art.symbol());
            if (symbol != values_.symbols.end())
                set(node, "xlink:href",
                    "#" + definitionName(Definition::Kind::symbol,
                                         static_cast<std::size_t>(symbol - values_.symbols.begin())));
            return set(node, "transform", transformText(art.matrix()));
        }
        default:
            // Groups, plug-in groups and meshes are written through their children, which closes
            // the recursion.
            return writeMembers(node, art);
    }
}

void SvgWriter::writeLayer(pugi::xml_node node, const Layer& layer) {
    const LayerOptions& options = layer.options();
    set(node, "host:layer", escaped(options.title));
    set(node, "host:colour",
        std::to_string(options.colour.red) + ' ' + std::to_string(options.colour.green) + ' ' +
            std::to_string(options.colour.blue));
    // Lists the names of the flags that are on, with spaces between them, such as "visible
    // printed". A layer with none gets an empty attribute.
    std::string flags;
    for (const auto& [on, name] : {std::pair(layer.visible(), "visible"), std::pair(layer.editable(), "editable"),
                                   std::pair(options.preview, "preview"), std::pair(options.printed, "printed"),
                                   std::pair(options.dimsPlaced, "dims")})
        if (on) flags += flags.empty() ? name : std::string(" ") + name;
    set(node, "host:flags", flags);
}

void SvgWriter::writeCommon(pugi::xml_node node, const Art& art) {
    if (const Identifier* identifier = art.findIdentifier()) {
        set(node, "host:uid", std::to_string(identifier->number()));
        // The number is written for any identifier, the name only for art that was named.
        if (identifier->isNamed()) set(node, "host:name", escaped(identifier->name()));
        // Only a name that XML allows can also serve as the id. Those beginning with "host-" are
        // left out because they could clash with the ids of the definitions.
        if (isXMLName(identifier->name()) && !identifier->name().starts_with(u"host-"))
            set(node, "id", ai::UnicodeString(identifier->name()).as_Platform());
    }
    if (const Dictionary* dictionary = art.findDictionary())
        setJson(node, "host:dictionary", dictionaryJson(values_, *dictionary));
    const ArtFlags& flags = art.flags();
    // The display attribute hides the art in viewers. host:hidden marks this as the art's own
    // flag, since writeCompound also uses display on a group that stands for no hidden art.
    if (flags.hidden) {
        set(node, "display", "none");
        set(node, "host:hidden", "1");
    }
    if (flags.locked) set(node, "host:locked", "1");
    if (flags.centrePoint) set(node, "host:centre", "1");
    // A path has one selection bit per point, other art a single one. A path of three points with
    // the middle one selected gives "010", and art with nothing selected gets no attribute.
    const std::size_t count = art.type() == kPathArt ? art.path().points.size() : 1;
    if (art.selection().any())
        set(node, "host:selected", bits(count, [&art](std::size_t i) { return art.selection().at(i); }));
}

void SvgWriter::writeStyle(pugi::xml_node node, const AIPathStyle& style, bool shown) {
    AIPathStyle visible = style;
    // Turning the paints off in the copy keeps the shape invisible to viewers, while the style
    // itself stays whole for the comparison below.
    if (!shown) visible.fillPaint = visible.strokePaint = 0;
    writeLook(node, visible, address_);
    // Reads back the attributes just written, to learn how much of the style they convey. What
    // they leave out goes into host:style, including the real paint flags of a guide. This must
    // follow writeLook, and the attribute is dropped when nothing is left over.
    SvgLook read;
    read.read(node, {}, [](const std::string&) {});
    const Json rest = values_.json(style, read.style);
    if (!rest.members().empty()) setJson(node, "host:style", rest);
}

void SvgWriter::writePath(pugi::xml_node node, const Art& art) {
    const Path& path = art.path();
    set(node, "d", pathData(path));
    if (!path.points.empty())
        set(node, "host:corners", bits(path.points.size(), [&path](std::size_t i) { return path.points[i].corner; }));
    // The first incoming and the last outgoing handle of an open path shape no curve, so the path
    // data has no place for them. In a closed path they belong to the closing curve.
    if (!path.closed && !path.points.empty())
        set(node, "host:ends", points({path.points.front().in, path.points.back().out}));
    // Without points the path data cannot show that the path is closed.
    if (path.closed && path.points.empty()) set(node, "host:closed", "1");
    if (path.guide) set(node, "host:guide", "1");
    writeStyle(node, *art.style(), !path.guide);
}

void SvgWriter::writeCompound(pugi::xml_node node, const Art& art) {
    // Viewers get one path with the data of all members, because holes only appear when the
    // outlines are filled together. The members follow separately in a hidden group, which keeps
    // each one's own attributes without painting it twice.
    const pugi::xml_node joined = child(node, "path");
    std::string data;
    for (const Art* member = art.firstChild(); member; member = member->nextInside(art))
        if (member->type() == kPathArt) data += pathData(member->path());
    set(joined, "d", data);
    // Only the look is written here. The members write their own styles in full through writePath.
    writeLook(joined, *art.style(), address_);
    const pugi::xml_node members = child(node, "g");
    set(members, "display", "none");
    writeMembers(members, art);
}

void SvgWriter::writePicture(pugi::xml_node node, const Art& art) {
    // The box is in the picture's own coordinates and the transform places it on the page. Its top
    // edge becomes y, and the aspect ratio is given up so that the image fills the box exactly.
    const AIRealRect& box = art.picture().box;
    set(node, "x", box.left);
    set(node, "y", -box.top);
    set(node, "width", box.right - box.left);
    set(node, "height", box.top - box.bottom);
    set(node, "preserveAspectRatio", "none");
    set(node, "xlink:href", art.picture().source);
    set(node, "transform", transformText(art.matrix()));
}

void SvgWriter::writeText(pugi::xml_node node, const Art& art) {
    set(node, "transform", transformText(art.matrix()));
    const PointText* text = textOf(art);
    if (!text) return;
    const Story& story = text->story();
    Json::Array runs;
    // Runs store only their lengths, so start adds them up: runs of 5 and 3 units take the text
    // from 0 and from 5.
    for (std::size_t start = 0; const TextRun& run : story.runs()) {
        Json::Object members{{"text", story.text().substr(start, run.length)},
                             {"look", values_.json(run.format.local)}};
        // Named styles are stored by name, apart from the run's local look, so that the two stay
        // distinct.
        if (run.format.charStyle) members.emplace_back("charStyle", run.format.charStyle->name());
        if (run.format.paraStyle) members.emplace_back("paraStyle", run.format.paraStyle->name());
        runs.emplace_back(std::move(members));
        start += run.length;
    }
    setJson(node, "host:text", Json::Object{{"frame", values_.json(text->frame().area())}, {"runs", runs}});

    // For viewers alone.
    for (const TextLine& line : text->frame().layout().lines) {
        // Lines and runs without content are skipped. For runs this is also needed because the
        // position is taken from the first glyph.
        if (line.runs.empty()) continue;
        const pugi::xml_node shown = child(node, "text");
        set(shown, "xml:space", "preserve");
        // Each run gets its own position from the layout, so a viewer's different font widths can
        // shift glyphs within a run but not the start of the next one.
        for (const GlyphRun& run : line.runs) {
            if (run.glyphs.empty()) continue;
            pugi::xml_node span = child(shown, "tspan");
            set(span, "x", run.glyphs.front().origin.h);
            set(span, "y", -run.glyphs.front().origin.v);
            set(span, "font-family", "DejaVu Sans, " + run.font->name + ", sans-serif");
            set(span, "font-size", run.size);
            // Weight and slant are taken from the font's name, so that they survive when a viewer
            // falls back to another family.
            if (run.font->name.find("Bold") != std::string::npos) set(span, "font-weight", "bold");
            if (run.font->name.find("Italic") != std::string::npos) set(span, "font-style", "italic");
            writeLook(span, paintOf(run.format), address_);
            std::u16string units = story.text().substr(run.span.start, run.span.size());
            // XML allows neither most control characters nor 0xFFFE and 0xFFFF. Line ends and tabs
            // go too, but surrogates stay, as characters beyond 16 bits need them.
            std::erase_if(units, [](char16_t unit) { return unit < ' ' || unit >= 0xFFFE; });
            span.text() = ai::UnicodeString(units).as_Platform().c_str();
        }
    }
}

}  // namespace platform::host
