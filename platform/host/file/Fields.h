/*
 * Describes plain records once, as a list of names beside a tuple of references to their members,
 * and builds both directions of the file format on that. FileValues writes a record by comparing
 * it with a known one and keeping what differs, and reads by looking up each name and leaving
 * absent members as they are. So a record to be read into must start with the same values that
 * writing compared against. Nested records, vectors and colours go through the same set of
 * overloads.
 */
#pragma once

// Plain records as JSON: one list of members for writing and reading. What has its default value is left out.

#include "platform/host/document/Document.h"
#include "platform/host/file/Json.h"
#include "platform/host/text/PointText.h"

#include <algorithm>
#include <tuple>

namespace platform::host {

/// Names of a record's members, and the members themselves as a tuple of references.
template <class Record>
struct Fields;

// The names and the tie are matched by position, so both must have the same order and count.
// Taking auto& lets one list serve const records for writing and mutable ones for reading. The
// names are keys in saved files: after a rename, the member in an older file is no longer found
// and keeps its default.
template <>
struct Fields<AIRealPoint> {
    static constexpr std::string_view names[] = {"x", "y"};
    static auto of(auto& r) { return std::tie(r.h, r.v); }
};
template <>
struct Fields<AIRealRect> {
    static constexpr std::string_view names[] = {"left", "top", "right", "bottom"};
    static auto of(auto& r) { return std::tie(r.left, r.top, r.right, r.bottom); }
};
template <>
struct Fields<AIRealMatrix> {
    static constexpr std::string_view names[] = {"a", "b", "c", "d", "tx", "ty"};
    static auto of(auto& r) { return std::tie(r.a, r.b, r.c, r.d, r.tx, r.ty); }
};
template <>
struct Fields<AIRGBColor> {
    static constexpr std::string_view names[] = {"red", "green", "blue"};
    static auto of(auto& r) { return std::tie(r.red, r.green, r.blue); }
};
// The pattern's handle is not listed here: FileValues writes it as an index under "pattern" in the
// same object, so no member may take that name.
template <>
struct Fields<AIPatternStyle> {
    static constexpr std::string_view names[] = {"shift",   "shiftAngle",   "scaleX",     "scaleY",    "rotate",
                                                 "reflect", "reflectAngle", "shearAngle", "shearAxis", "matrix"};
    static auto of(auto& r) {
        return std::tie(r.shiftDist, r.shiftAngle, r.scaleX, r.scaleY, r.rotate, r.reflect, r.reflectAngle,
                        r.shearAngle, r.shearAxis, r.transform);
    }
};
// As with patterns, the handle is kept apart, under "gradient" in the same object as these
// members.
template <>
struct Fields<AIGradientStyle> {
    static constexpr std::string_view names[] = {"origin", "angle", "length", "matrix", "highlightAngle", "highlight"};
    static auto of(auto& r) {
        return std::tie(r.gradientOrigin, r.gradientAngle, r.gradientLength, r.matrix, r.hiliteAngle, r.hiliteLength);
    }
};
// Fill, stroke and dash members are flattened into one object, but the colours and the dash still
// go through their own overloads, since Fields does not describe them.
template <>
struct Fields<AIPathStyle> {
    static constexpr std::string_view names[] = {
        "filled", "stroked", "fill",  "fillOverprint", "stroke",   "strokeOverprint", "width",     "dash",
        "cap",    "join",    "miter", "clip",          "lockClip", "evenOdd",         "resolution"};
    static auto of(auto& r) {
        return std::tie(r.fillPaint, r.strokePaint, r.fill.color, r.fill.overprint, r.stroke.color, r.stroke.overprint,
                        r.stroke.width, r.stroke.dash, r.stroke.cap, r.stroke.join, r.stroke.miterLimit, r.clip,
                        r.lockClip, r.evenodd, r.resolution);
    }
};
template <>
struct Fields<AIGridSettings> {
    static constexpr std::string_view names[] = {"behind", "style", "spacing", "subdivisions", "dark", "light"};
    static auto of(auto& r) {
        return std::tie(r.behindArt, r.style, r.spacing, r.subdivisions, r.darkColour, r.lightColour);
    }
};
// The four values are stored as they are, whatever the kind, so reading does not depend on it.
template <>
struct Fields<AICustomColor> {
    static constexpr std::string_view names[] = {"kind", "a", "b", "c", "d", "flags"};
    static auto of(auto& r) { return std::tie(r.kind, r.values[0], r.values[1], r.values[2], r.values[3], r.flags); }
};
template <>
struct Fields<AIGradientStop> {
    static constexpr std::string_view names[] = {"middle", "position", "colour", "opacity"};
    static auto of(auto& r) { return std::tie(r.midPoint, r.rampPoint, r.color, r.opacity); }
};
template <>
struct Fields<GradientValues> {
    static constexpr std::string_view names[] = {"name", "type", "stops"};
    static auto of(auto& r) { return std::tie(r.name, r.type, r.stops); }
};
template <>
struct Fields<ai::ArtboardProperties> {
    static constexpr std::string_view names[] = {"position", "origin", "name"};
    static auto of(auto& r) { return std::tie(r.position, r.rulerOrigin, r.name); }
};
template <>
struct Fields<Artboards> {
    static constexpr std::string_view names[] = {"list", "active"};
    static auto of(auto& r) { return std::tie(r.list, r.active); }
};
template <>
struct Fields<View::State> {
    static constexpr std::string_view names[] = {"origin", "zoom", "width", "height", "mode", "grid", "snap"};
    static auto of(auto& r) {
        return std::tie(r.origin, r.zoom, r.width, r.height, r.screenMode, r.gridShown, r.gridSnaps);
    }
};
template <>
struct Fields<Frame::Area> {
    static constexpr std::string_view names[] = {"rows",      "columns",      "rowMajor", "optical",
                                                 "rowGutter", "columnGutter", "spacing",  "orientation"};
    static auto of(auto& r) {
        return std::tie(r.rowCount, r.columnCount, r.rowMajorOrder, r.opticalAlignment, r.rowGutter, r.columnGutter,
                        r.spacing, r.lineOrientation);
    }
};
template <>
struct Fields<TabStopValues> {
    static constexpr std::string_view names[] = {"type", "position", "leader", "decimal"};
    static auto of(auto& r) { return std::tie(r.type, r.position, r.leader, r.decimalCharacter); }
};

/// Returns the index of the object with that handle in a list, or -1 when it is not there.
template <class Objects, class Handle>
std::int32_t placeOf(const Objects& objects, Handle handle) {
    // An unlisted handle is still written, as -1, which the range checks on reading refuse.
    const auto found = std::ranges::find_if(objects, [=](const auto& object) { return object->handle() == handle; });
    return found == objects.end() ? -1 : static_cast<std::int32_t>(found - objects.begin());
}

/// Converts values to and from the file. A colour or record that refers to a resource is written as its index in the
/// document's lists.
class FileValues {
public:
    // Keeps a reference, so the document must outlive this object. The definitions are listed once
    // here; call listDefinitions again after they change.
    explicit FileValues(Document& document) : document(document) { listDefinitions(); }
    void listDefinitions();

    // Writing
    template <class Number>
    requires std::is_arithmetic_v<Number> || std::is_enum_v<Number> Json json(Number value)
    const { return static_cast<double>(value); }
    // Preferred over the template for an exact bool, so a flag becomes true or false and not 1 or
    // 0.
    Json json(bool value) const { return value; }
    Json json(const std::u16string& text) const { return text; }
    Json json(const ai::UnicodeString& text) const { return text.units(); }
    Json json(const AIColor&) const;
    Json json(const AIDashStyle&) const;
    // An element equal to its default is written too, a record as {}, so that positions in the
    // list stay the same.
    template <class Element>
    Json json(const std::vector<Element>& elements) const {
        Json::Array list;
        for (const Element& element : elements) list.push_back(json(element));
        return list;
    }
    /// The members that differ from those of `known`.
    template <class Record>
    requires requires { Fields<Record>::names; }
    // For example, a point with h 3 and v 0 against a zero point gives {"x":3}. When `known` is
    // not the default, reading gives the record back only if it starts from the same `known`.
    Json json(const Record& record, const Record& known = {}) const {
        Json::Object members;
        eachField(record, known, [&](std::string_view name, const auto& value, const auto& other) {
            if (!same(value, other)) members.emplace_back(name, json(value));
        });
        return members;
    }
    Json json(const Attributes&) const;
    Json json(const AttributeValue&) const;

    // Reading. A value that is missing or of the wrong kind leaves the target alone.
    template <class Number>
    requires std::is_arithmetic_v<Number> || std::is_enum_v<Number>
    void read(const Json& json, Number& value) const {
        // Booleans are bytes in the host's records.
        if (json.is<bool>()) value = static_cast<Number>(json.boolean());
        if (json.is<double>()) value = numberFrom<Number>(json.number());
    }
    // Stricter than the template above: a number does not set a bool.
    void read(const Json& json, bool& value) const {
        if (json.is<bool>()) value = json.boolean();
    }
    void read(const Json& json, std::u16string& text) const {
        if (json.is<std::u16string>()) text = json.text();
    }
    void read(const Json& json, ai::UnicodeString& text) const {
        if (json.is<std::u16string>()) text = ai::UnicodeString(json.text());
    }
    void read(const Json&, AIColor&) const;
    void read(const Json&, AIDashStyle&) const;
    // An array replaces the whole vector. Each element starts from its defaults, which matches
    // writing, where record elements are compared with a default one.
    template <class Element>
    void read(const Json& json, std::vector<Element>& elements) const {
        if (!json.is<Json::Array>()) return;
        elements.clear();
        for (const Json& element : json.elements()) read(element, elements.emplace_back());
    }
    template <class Record>
    requires requires { Fields<Record>::names; }
    // A missing name yields an empty Json, which the overloads for the members ignore. The record
    // is passed twice because eachField walks two; the second goes unused.
    void read(const Json& json, Record& record) const {
        eachField(record, record, [&](std::string_view name, auto& value, auto&) { read(json[name], value); });
    }
    void read(const Json&, Attributes&) const;

    Document& document;
    std::vector<Definition*> patterns, symbols;

private:
    // Clamps before the cast, since converting a double outside an integer's range is undefined.
    // For a 16-bit target 40000 becomes 32767, and -2.7 is cut to -2. Enums go through their
    // underlying type, so a number without an enumerator is still stored.
    template <class Number>
    static Number numberFrom(double value) {
        if constexpr (std::is_enum_v<Number>) {
            return static_cast<Number>(numberFrom<std::underlying_type_t<Number>>(value));
        } else {
            constexpr auto lowest = static_cast<double>(std::numeric_limits<Number>::lowest());
            constexpr auto highest = static_cast<double>(std::numeric_limits<Number>::max());
            return static_cast<Number>(std::clamp(value, lowest, highest));
        }
    }

    // Calls visit once for each name, in the order of the names, with the matching members of both
    // records. The ties hold references, so a write through the first changes the record itself.
    template <class A, class B>
    static void eachField(A& a, B& b, auto visit) {
        using Record = std::remove_const_t<A>;
        const auto first = Fields<Record>::of(a);
        const auto second = Fields<Record>::of(b);
        [&]<std::size_t... I>(std::index_sequence<I...>) {
            (visit(Fields<Record>::names[I], std::get<I>(first), std::get<I>(second)), ...);
        }
        (std::make_index_sequence<std::size(Fields<Record>::names)>{});
    }
};

}  // namespace platform::host
