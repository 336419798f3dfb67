/*
 * Turns the options of a script into new art or new definitions. makeItem picks a maker by the
 * kind; the maker takes the options that only it knows and then calls newItem, which takes place
 * and name, treats the rest as style or refuses it, and only then makes the art. That order
 * matters, because what is still in the options at that moment counts as style or as a mistake.
 * segmentsOf and setPoints do the same work for the points of paths: the first reads and checks,
 * the second changes the art.
 */
#include "platform/program/bindings/Items.h"

#include <algorithm>
#include <limits>

namespace platform::program {

using host::Art;
using host::Definition;
using host::Document;

// {x: 10, y: 20} becomes the host's point (10, -20). The whole list is read before anything is
// returned, so one bad point means that no segments come out.
std::vector<AIPathSegment> segmentsOf(const List& points) {
    std::vector<AIPathSegment> segments;
    for (const Value& point : points) {
        AIPathSegment segment;
        if (point.as<List>()) {
            segment.p = Convert<AIRealPoint>::from(point);
        } else {
            segment.p = {Convert<double>::from(point["x"]), -Convert<double>::from(point["y"])};
        }
        // A handle that isn't given lies on the anchor, which makes that side of the point
        // straight.
        segment.in = Convert<std::optional<AIRealPoint>>::from(point["in"]).value_or(segment.p);
        segment.out = Convert<std::optional<AIRealPoint>>::from(point["out"]).value_or(segment.p);
        segment.corner = Convert<std::optional<bool>>::from(point["corner"]).value_or(true);
        check(host::isFinite(segment) ? error::none : error::badArgument);
        segments.push_back(segment);
    }
    return segments;
}

void setPoints(Art& art, std::vector<AIPathSegment> points) {
    if (points.size() > std::numeric_limits<std::int16_t>::max()) throw ScriptError("a path has 32767 points at most");
    // The old selection is cleared before the points are exchanged, as it may name points that the
    // new path lacks. Only whether the art was selected is remembered, not which of its points
    // were.
    const bool selected = art.selected();
    art.setSelection({});
    art.editPath().points = std::move(points);
    if (selected) art.select(true);
}

namespace {

// Accepts the name of a layer as well as a layer object.
host::Layer& layerOf(Document& document, const Value& layer) {
    if (!layer.as<std::string>()) return Convert<host::Layer&>::from(layer);
    host::Layer* found = document.findLayer(Convert<std::u16string>::from(layer));
    if (!found) throw ScriptError("there is no layer " + layer.text(1));
    return *found;
}

}  // namespace

// `parent` wins over `layer`, but both are taken in either case, so that the loser isn't later
// mistaken for a style member.
host::Place placeOf(Document& document, Options& options) {
    const Value layer = options.take("layer"), parent = options.take("parent");
    Art& container = parent.isThere()  ? Convert<Art&>::from(parent)
                     : layer.isThere() ? layerOf(document, layer).group()
                                       : document.currentLayer().group();
    check(container.isContainer() ? error::none : error::wrongKind);
    check(container.isLockedOrHidden() ? error::lockedOrHidden : error::none);
    return container.top();
}

Art& newItem(Document& document, AIArtType type, Options& options) {
    const host::Place place = placeOf(document, options);
    const auto name = options.take<std::string>("name");
    // A trial run on a style of its own: a wrong member throws here, before the document has
    // changed.
    AIPathStyle style = document.newStyle();
    if (type == kPathArt || type == kCompoundPathArt) {
        changeStyle(style, options.left());
    } else {
        options.finish("such an item");
    }
    Art& art = document.make(type, place);
    // A compound path doesn't get its style here but in makeContainer, once its items are inside.
    if (type == kPathArt) art.setStyle(style);
    if (name) rename(art, *name);
    return art;
}

namespace {

/// Moves the items into the new container and keeps their order.
Art& makeContainer(Document& document, AIArtType type, Options& options) {
    // Must be taken before newItem, which would otherwise find `items` left over and refuse it.
    const auto items = options.take<std::vector<Art*>>("items");
    Art& container = newItem(document, type, options);
    // Art that has a result keeps its items in there, not directly below itself.
    Art& inside = container.result() ? *container.result() : container;
    // Each item goes below the one before it, so the first of the list ends up topmost, the order
    // in which children lists them.
    for (Art* item : items.value_or(std::vector<Art*>{})) document.move(*item, inside.bottom());
    // Only a compound path can still have options here; for the other containers newItem has
    // thrown if one was left.
    if (!options.left().empty()) restyle(container, options.left());
    return container;
}

Art& makePicture(Document& document, AIArtType type, Options& options) {
    const auto box = Convert<AIRealRect>::from(options.take("bounds"));
    Art& art = newItem(document, type, options);
    art.setPicture({box, {}});
    return art;
}

Art& makeInstance(Document& document, Options& options) {
    const auto name = Convert<std::u16string>::from(options.take("symbol"));
    const auto symbols = document.definitions(Definition::Kind::symbol);
    // Looked up before newItem, so that an unknown name makes no art.
    const auto symbol = std::ranges::find(symbols, name, [](const Definition* one) { return one->name(); });
    if (symbol == symbols.end()) throw ScriptError("there is no such symbol");
    const double x = options.take<double>("x").value_or(0), y = options.take<double>("y").value_or(0);

    Art& art = newItem(document, kSymbolArt, options);
    art.setSymbol(**symbol);
    // x and y say where the middle of the instance goes. With the middle at (30, -20), x = 100 and
    // y = 50 give the shift (70, -30), which brings it to the host's (100, -50).
    const AIRealPoint middle = host::centre(art.extent(AIRealMatrix{}, false));
    art.setMatrix({1, 0, 0, 1, x - middle.h, -y - middle.v});
    return art;
}

void define(Document& document, Definition::Kind kind, Options& options) {
    const auto name = options.take<std::u16string>("name").value_or(std::u16string());
    document.define(kind, Convert<Art*>::from(options.take("item")), name);
}

void defineSymbol(Document& document, Options& options) { define(document, Definition::Kind::symbol, options); }
void definePattern(Document& document, Options& options) { define(document, Definition::Kind::pattern, options); }

void defineGradient(Document& document, Options& options) {
    host::GradientValues gradient{options.take<std::u16string>("name").value_or(std::u16string()), kLinearGradient, {}};
    const List stops = Convert<List>::from(options.take("stops"));
    // The minimum also keeps the divisor below from being zero.
    if (stops.size() < 2) throw ScriptError("a gradient has two stops at least");
    for (std::size_t i = 0; i < stops.size(); ++i) {
        const auto number = [&stop = stops[i]](const char* name, double otherwise) {
            return Convert<std::optional<double>>::from(stop[name]).value_or(otherwise);
        };
        // Stops without a position are spread evenly from 0 to 100: three of them lie at 0, 50 and
        // 100.
        gradient.stops.push_back({number("middle", 50),
                                  number("position", 100.0 * double(i) / double(stops.size() - 1)),
                                  Convert<AIColor>::from(stops[i]["colour"]), number("opacity", 1)});
    }
    document.resources().addGradient(std::move(gradient));
}

}  // namespace

// Definitions aren't art, so they are tried before the item types and give undefined instead of an
// item.
Value makeItem(Document& document, const std::string& kind, std::optional<Members> given) {
    static constexpr std::pair<std::string_view, void (*)(Document&, Options&)> definitions[] = {
        {"symbol definition", defineSymbol}, {"pattern", definePattern}, {"gradient", defineGradient}};
    Options options(std::move(given));
    for (const auto& [name, define] : definitions) {
        if (name != kind) continue;
        define(document, options);
        return {};
    }
    // An unknown name arrives as kAnyArt and ends in the default case, as do "path" and "text",
    // which are known names but aren't made here.
    switch (const AIArtType type = typeNamed(kind)) {
        case kGroupArt:
        case kCompoundPathArt:
        case kPluginArt:
        case kMeshArt:
            return Convert<Art*>::to(&makeContainer(document, type, options));
        case kPlacedArt:
        case kRasterArt:
            return Convert<Art*>::to(&makePicture(document, type, options));
        case kSymbolArt:
            return Convert<Art*>::to(&makeInstance(document, options));
        default:
            throw ScriptError("\"" + kind + "\" can't be made");
    }
}

}  // namespace platform::program
