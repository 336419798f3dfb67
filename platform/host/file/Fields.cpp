/*
 * Turns colours, dashes and text attributes into JSON and back. The writing and reading overloads
 * mirror each other, so a change to the shape on one side needs the same change on the other.
 * Colours point at spot colours, patterns and gradients by index, so both directions rely on the
 * order of the document's lists.
 */
#include "platform/host/file/Fields.h"

#include <algorithm>

namespace platform::host {

namespace {

// Negating the range test also rejects NaN. A fraction is cut, so 1.9 picks object 1; when the
// index is refused, the handle keeps its value.
template <class Objects, class Handle>
bool find(const Objects& objects, const Json& place, Handle& handle) {
    if (!place.is<double>() || !(place.number() >= 0 && place.number() < static_cast<double>(objects.size())))
        return false;
    handle = objects[static_cast<std::size_t>(place.number())]->handle();
    return true;
}

Json numbers(std::initializer_list<double> values) { return Json::Array(values.begin(), values.end()); }

// Puts the index first and the record's members after it in the same object, for example
// {"pattern":2,"scaleX":0.5}, so the reader can pass that one object on for the record.
Json named(const char* kind, Json place, Json record) {
    Json::Object members{{kind, std::move(place)}};
    members.insert(members.end(), record.members().begin(), record.members().end());
    return members;
}

}  // namespace

// Has to run again when definitions are added, removed or reordered; until then indices are
// counted in the old lists.
void FileValues::listDefinitions() {
    patterns = document.definitions(Definition::Kind::pattern);
    symbols = document.definitions(Definition::Kind::symbol);
}

Json FileValues::json(const AIColor& colour) const {
    const auto& c = colour.c;
    const Resources& resources = document.resources();
    switch (colour.kind) {
        case kGrayColor:
            return Json::Object{{"gray", c.g.g}};
        case kFourColor:
            return Json::Object{{"cmyk", numbers({c.f.c, c.f.m, c.f.y, c.f.k})}};
        case kThreeColor:
            return Json::Object{{"rgb", numbers({c.rgb.r, c.rgb.g, c.rgb.b})}};
        case kCustomColor:
            return Json::Object{{"spot", placeOf(resources.colours(), c.c.color)}, {"tint", c.c.tint}};
        case kPatternColor:
            return named("pattern", placeOf(patterns, c.p.pattern), json(c.p));
        case kGradientColor:
            return named("gradient", placeOf(resources.gradients(), c.b.gradient), json(c.b));
        case kNoneColor:
            break;
    }
    // A text has no members, so the reader finds none of its keys and leaves the colour as the
    // reset made it.
    return "none";
}

// A missing value keeps the old colour; any other value resets it first. The first key that fits
// decides the kind. An index outside its list, such as the -1 that placeOf gives for an unlisted
// handle, falls through to the reset colour.
void FileValues::read(const Json& json, AIColor& colour) const {
    if (!json.isThere()) return;
    colour = {};
    auto& c = colour.c;
    const Resources& resources = document.resources();
    if (json["gray"].isThere()) {
        colour.kind = kGrayColor;
        read(json["gray"], c.g.g);
    } else if (const Json& cmyk = json["cmyk"]; cmyk.isThere()) {
        colour.kind = kFourColor;
        c.f = {cmyk[0].number(), cmyk[1].number(), cmyk[2].number(), cmyk[3].number()};
    } else if (const Json& rgb = json["rgb"]; rgb.isThere()) {
        colour.kind = kThreeColor;
        c.rgb = {rgb[0].number(), rgb[1].number(), rgb[2].number()};
    } else if (find(resources.colours(), json["spot"], c.c.color)) {
        colour.kind = kCustomColor;
        read(json["tint"], c.c.tint);
    } else if (find(patterns, json["pattern"], c.p.pattern)) {
        colour.kind = kPatternColor;
        read(json, c.p);
    } else if (find(resources.gradients(), json["gradient"], c.b.gradient)) {
        colour.kind = kGradientColor;
        read(json, c.b);
    }
}

// The offset comes first and the lengths follow: offset 2 with dashes 4 and 1 is [2,4,1]. The
// clamp keeps the loop within six entries whatever count the record holds.
Json FileValues::json(const AIDashStyle& dash) const {
    Json::Array lengths{dash.offset};
    const int count = std::clamp<int>(dash.length, 0, 6);
    for (int i = 0; i < count; ++i) lengths.emplace_back(dash.array[i]);
    return lengths;
}

// The number of elements less the offset gives the count, so [2,4,1] has length 2; lengths after
// the sixth are dropped.
void FileValues::read(const Json& json, AIDashStyle& dash) const {
    if (json.elements().empty()) return;
    dash = {};
    read(json[0], dash.offset);
    dash.length = static_cast<std::int16_t>(std::min<std::size_t>(json.elements().size() - 1, 6));
    for (std::size_t i = 0; i < static_cast<std::size_t>(dash.length); ++i) read(json[i + 1], dash.array[i]);
}

Json FileValues::json(const AttributeValue& value) const {
    return std::visit(
        [this](const auto& kept) -> Json {
            using Kept = std::decay_t<decltype(kept)>;
            if constexpr (std::is_same_v<Kept, Font*>) {
                return ai::UnicodeString(kept->name).units();
            } else if constexpr (std::is_same_v<Kept, std::shared_ptr<const TextPaint>>) {
                return kept ? json(kept->colour) : Json();
            } else if constexpr (std::is_same_v<Kept, std::shared_ptr<const Attributes>>) {
                return kept ? json(*kept) : Json();
            } else {
                return json(kept);
            }
        },
        value);
}

Json FileValues::json(const Attributes& attributes) const {
    Json::Object members;
    for (const auto& [attribute, value] : attributes.entries()) members.emplace_back(nameOf(attribute), json(value));
    return members;
}

// The alternative held by emptyValue selects how a member is read. Names that findAttribute does
// not know are skipped, and attributes not mentioned keep what they had.
void FileValues::read(const Json& json, Attributes& attributes) const {
    const auto value = [this](const Json& member, auto kept) -> AttributeValue {
        using Kept = decltype(kept);
        if constexpr (std::is_same_v<Kept, Font*>) {
            Font* font = findFont(ai::UnicodeString(member.text()).as_Platform());
            return font ? font : &defaultFont();
        } else if constexpr (std::is_same_v<Kept, std::shared_ptr<const TextPaint>>) {
            if (!member.isThere()) return kept;
            AIColor colour;
            read(member, colour);
            return textPaint(colour);
        } else if constexpr (std::is_same_v<Kept, std::shared_ptr<const Attributes>>) {
            Attributes inner;
            read(member, inner);
            return shared(std::move(inner));
        } else {
            read(member, kept);
            return kept;
        }
    };
    for (const auto& member : json.members())
        if (const std::optional<Attribute> attribute = findAttribute(member.first))
            attributes.set(*attribute,
                           std::visit([&](auto kept) { return value(member.second, kept); }, emptyValue(*attribute)));
}

}  // namespace platform::host
