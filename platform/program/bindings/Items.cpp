#include "platform/program/bindings/Items.h"

#include <algorithm>
#include <limits>

namespace platform::program {

using host::Art;
using host::Definition;
using host::Document;

Value Options::take(std::string_view name) {
    const auto found = std::ranges::find(left_, name, &Members::value_type::first);
    if (found == left_.end()) return {};
    Value value = std::move(found->second);
    left_.erase(found);
    return value;
}

void Options::finish(const char* what) const {
    if (!left_.empty()) throw ScriptError(std::string(what) + " has no \"" + left_.front().first + "\"");
}

std::vector<AIPathSegment> segmentsOf(const List& points) {
    std::vector<AIPathSegment> segments;
    for (const Value& point : points) {
        AIPathSegment segment;
        if (point.as<List>()) {
            segment.p = Convert<AIRealPoint>::from(point);
        } else {
            segment.p = {Convert<double>::from(point["x"]), -Convert<double>::from(point["y"])};
        }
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
    const bool selected = art.selected();
    art.setSelection({});
    art.editPath().points = std::move(points);
    if (selected) art.select(true);
}

namespace {

host::Layer& layerOf(Document& document, const Value& layer) {
    if (!layer.as<std::string>()) return Convert<host::Layer&>::from(layer);
    host::Layer* found = document.findLayer(Convert<std::u16string>::from(layer));
    if (!found) throw ScriptError("there is no layer " + layer.text(1));
    return *found;
}

}  // namespace

host::Place placeOf(Document& document, Options& options) {
    const Value layer = options.take("layer"), parent = options.take("parent");
    Art& container = parent.isThere()  ? Convert<Art&>::from(parent)
                     : layer.isThere() ? layerOf(document, layer).group()
                                       : document.currentLayer().group();
    check(container.isContainer() ? error::none : error::wrongKind);
    check(container.isLockedOrHidden() ? error::lockedOrHidden : error::none);
    return container.top();
}

void finishItem(Art& art, Options& options) {
    const Value name = options.take("name");
    if (art.hasStyle()) {
        AIPathStyle style = *art.style();
        changeStyle(style, options.left());
        art.setStyle(style);
    } else {
        options.finish("such an item");
    }
    if (name.isThere()) rename(art, Convert<std::string>::from(name));
}

namespace {

constexpr std::pair<std::string_view, AIArtType> containers[] = {
    {"group", kGroupArt}, {"compound path", kCompoundPathArt}, {"plug-in group", kPluginArt}, {"mesh", kMeshArt}};
constexpr std::pair<std::string_view, AIArtType> pictures[] = {{"placed", kPlacedArt}, {"raster", kRasterArt}};

template <class Table>
const AIArtType* typeOf(const Table& table, std::string_view kind) {
    const auto found = std::ranges::find(table, kind, &std::pair<std::string_view, AIArtType>::first);
    return found == std::end(table) ? nullptr : &found->second;
}

/// Moves the items into the new container and keeps their order.
Art& makeContainer(Document& document, AIArtType type, Options& options) {
    const auto items = options.take<std::vector<Art*>>("items");
    Art& container = document.make(type, placeOf(document, options));
    Art& inside = container.result() ? *container.result() : container;
    for (Art* item : items.value_or(std::vector<Art*>{})) document.move(*item, inside.bottom());
    return container;
}

Art& makePicture(Document& document, AIArtType type, Options& options) {
    const auto box = Convert<AIRealRect>::from(options.take("bounds"));
    Art& art = document.make(type, placeOf(document, options));
    art.setPicture({box, {}});
    return art;
}

Art& makeInstance(Document& document, Options& options) {
    const auto name = Convert<std::u16string>::from(options.take("symbol"));
    const auto symbols = document.definitions(Definition::Kind::symbol);
    const auto symbol = std::ranges::find(symbols, name, [](const Definition* one) { return one->name(); });
    if (symbol == symbols.end()) throw ScriptError("there is no such symbol");
    const double x = options.take<double>("x").value_or(0), y = options.take<double>("y").value_or(0);

    Art& art = document.make(kSymbolArt, placeOf(document, options));
    art.setSymbol(**symbol);
    const AIRealRect box = art.extent(AIRealMatrix{}, false).value_or(AIRealRect{});
    art.setMatrix({1, 0, 0, 1, x - (box.left + box.right) / 2, -y - (box.top + box.bottom) / 2});
    return art;
}

void define(Document& document, Definition::Kind kind, Options& options) {
    const auto name = options.take<std::u16string>("name").value_or(std::u16string());
    document.define(kind, Convert<Art*>::from(options.take("item")), name);
}

void defineGradient(Document& document, Options& options) {
    host::GradientValues gradient{options.take<std::u16string>("name").value_or(std::u16string()), kLinearGradient, {}};
    const List stops = Convert<List>::from(options.take("stops"));
    if (stops.size() < 2) throw ScriptError("a gradient has two stops at least");
    for (std::size_t i = 0; i < stops.size(); ++i) {
        const auto number = [&stop = stops[i]](const char* name, double otherwise) {
            return Convert<std::optional<double>>::from(stop[name]).value_or(otherwise);
        };
        gradient.stops.push_back({number("middle", 50),
                                  number("position", 100.0 * double(i) / double(stops.size() - 1)),
                                  Convert<AIColor>::from(stops[i]["colour"]), number("opacity", 1)});
    }
    document.resources().addGradient(std::move(gradient));
}

}  // namespace

Value makeItem(Document& document, const std::string& kind, std::optional<Members> given) {
    Options options(std::move(given));
    Art* art = nullptr;
    if (const AIArtType* container = typeOf(containers, kind)) {
        art = &makeContainer(document, *container, options);
    } else if (const AIArtType* picture = typeOf(pictures, kind)) {
        art = &makePicture(document, *picture, options);
    } else if (kind == "symbol") {
        art = &makeInstance(document, options);
    } else if (kind == "symbol definition") {
        define(document, Definition::Kind::symbol, options);
    } else if (kind == "pattern") {
        define(document, Definition::Kind::pattern, options);
    } else if (kind == "gradient") {
        defineGradient(document, options);
    } else {
        throw ScriptError("\"" + kind + "\" can't be made");
    }
    if (art) finishItem(*art, options);
    return Convert<Art*>::to(art);
}

}  // namespace platform::program
