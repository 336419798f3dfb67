/*
 * Converts colours and path styles between script values and the host's AIColor and AIPathStyle. A
 * script colour is an object whose key tells its kind; spots, patterns and gradients are named in
 * scripts but stored as handles, so reading one of those from a script needs a document. Styles go
 * through one table that pairs a script name with a getter and a setter: reading a style walks the
 * whole table, while changing one looks up just the given names and leaves the other fields alone.
 * The fill and stroke entries of that table lead back into the colour conversion.
 */
#include "platform/program/bindings/HostValues.h"

#include <algorithm>

namespace platform::program {

namespace {

// Only spots, patterns and gradients come here, so gray, rgb and cmyk colours can be read without
// a document. The check has to stay ahead of the dereference.
host::Document& currentDocument() {
    host::Document* document = host::Host::running().document();
    check(document ? error::none : error::noDocument);
    return *document;
}

// Callers index the result without asking its size, so the count is settled here: `{rgb: [1, 0]}`
// has two parts where three are wanted and is refused.
std::vector<double> components(const Value& value, std::size_t count) {
    auto parts = Convert<std::vector<double>>::from(value);
    if (parts.size() != count) refuse("a colour", value);
    return parts;
}

/// The object of that name, from a list of the document.
template <class Objects>
auto& named(const Objects& objects, const Value& name, auto nameOf) {
    // Names are compared exactly, capitals included, and the first match wins if two objects share
    // a name.
    const auto wanted = Convert<std::u16string>::from(name);
    const auto found = std::ranges::find(objects, wanted, nameOf);
    if (found == objects.end()) throw ScriptError("the document has no " + name.text(1));
    return **found;
}

// `find` reports failure with a nonzero result. A handle that leads to no object therefore reads
// as an empty name, and the rest of the colour or style can still be read.
template <class T, class Handle>
std::u16string nameOf(Handle handle, auto name) {
    T* object = nullptr;
    return T::find(handle, object) ? std::u16string() : name(*object);
}

constexpr auto nameOfColour = [](const auto& colour) { return colour->name; };
constexpr auto nameOfGradient = [](const auto& gradient) { return (**gradient).name; };
constexpr auto nameOfDefinition = [](const host::Definition* definition) { return definition->name(); };

}  // namespace

// The first key found decides, in the order of the branches: `{gray: 0.5, rgb: [1, 0, 0]}` becomes
// gray 0.5 and its rgb is never looked at. A null or absent value gives a default AIColor, and an
// object with none of the six keys is refused.
AIColor Convert<AIColor>::from(const Value& value) {
    AIColor colour;
    if (!value.isThere()) return colour;
    if (const Value& gray = value["gray"]; gray.isThere()) {
        colour.kind = kGrayColor;
        colour.c.g.g = Convert<double>::from(gray);
    } else if (const Value& rgb = value["rgb"]; rgb.isThere()) {
        const auto parts = components(rgb, 3);
        colour.kind = kThreeColor;
        colour.c.rgb = {parts[0], parts[1], parts[2]};
    } else if (const Value& cmyk = value["cmyk"]; cmyk.isThere()) {
        const auto parts = components(cmyk, 4);
        colour.kind = kFourColor;
        colour.c.f = {parts[0], parts[1], parts[2], parts[3]};
    } else if (const Value& spot = value["spot"]; spot.isThere()) {
        colour.kind = kCustomColor;
        // A spot without a tint gets the full tint, 1.
        colour.c.c = {named(currentDocument().resources().colours(), spot, nameOfColour).handle(),
                      Convert<std::optional<double>>::from(value["tint"]).value_or(1)};
    } else if (const Value& pattern = value["pattern"]; pattern.isThere()) {
        const auto patterns = currentDocument().definitions(host::Definition::Kind::pattern);
        colour.kind = kPatternColor;
        colour.c.p.pattern = named(patterns, pattern, nameOfDefinition).handle();
    } else if (const Value& gradient = value["gradient"]; gradient.isThere()) {
        colour.kind = kGradientColor;
        colour.c.b.gradient = named(currentDocument().resources().gradients(), gradient, nameOfGradient).handle();
    } else {
        refuse("a colour", value);
    }
    return colour;
}

// Writes the same keys that `from` reads, so a new kind needs a branch in both.
Value Convert<AIColor>::to(const AIColor& colour) {
    const auto text = Convert<std::u16string>::to;
    switch (colour.kind) {
        case kGrayColor:
            return Members{{"gray", colour.c.g.g}};
        case kThreeColor:
            return Members{{"rgb", List{colour.c.rgb.r, colour.c.rgb.g, colour.c.rgb.b}}};
        case kFourColor:
            return Members{{"cmyk", List{colour.c.f.c, colour.c.f.m, colour.c.f.y, colour.c.f.k}}};
        case kCustomColor:
            return Members{{"spot", text(nameOf<host::CustomColour>(colour.c.c.color, [](auto& c) { return c.name; }))},
                           {"tint", colour.c.c.tint}};
        case kPatternColor:
            return Members{
                {"pattern", text(nameOf<host::Definition>(colour.c.p.pattern, [](auto& p) { return p.name(); }))}};
        case kGradientColor:
            return Members{
                {"gradient", text(nameOf<host::Gradient>(colour.c.b.gradient, [](auto& g) { return g->name; }))}};
        // No colour reads as null, as does a kind without a case above.
        case kNoneColor:
            break;
    }
    return nullptr;
}

namespace {

/// Null switches the paint off and keeps its colour.
void setPaint(AIBoolean& paint, AIColor& colour, const Value& value) {
    paint = value.isThere();
    if (paint) colour = Convert<AIColor>::from(value);
}

// A paint that is off reads as null even though its colour field still holds a colour.
Value paintValue(AIBoolean paint, const AIColor& colour) { return paint ? Convert<AIColor>::to(colour) : nullptr; }

// Only the first `length` entries count; what lies behind them in the array may be left over from
// a longer pattern.
Value dashValue(const AIDashStyle& dash) {
    List lengths;
    for (int i = 0; i < dash.length; ++i) lengths.push_back(double(dash.array[i]));
    return lengths;
}

void setDash(AIDashStyle& dash, const Value& value) {
    const auto lengths = Convert<std::vector<double>>::from(value);
    // The host's array has a fixed size, so the count must be tested before the copy. `[12, 3]`
    // sets length 2 and fills two entries; an empty list sets length 0 and leaves the array as it
    // was.
    if (lengths.size() > std::size(dash.array)) throw ScriptError("a dash pattern has six lengths at most");
    dash.length = std::int16_t(lengths.size());
    std::ranges::copy(lengths, dash.array);
}

/// Reads and writes one member of a style.
struct StyleMember {
    std::string_view name;
    // Plain function pointers suffice because static functions and lambdas without captures
    // convert to them, which lets the whole table be constexpr.
    Value (*get)(const AIPathStyle&);
    void (*set)(AIPathStyle&, const Value&);
};

// Follows a chain of member pointers from the style down to one field: `stroke`,
// `&AIStrokeStyle::dash`, `&AIDashStyle::offset` ends at `style.stroke.dash.offset`.
template <auto... Fields>
struct Field {
    static auto& of(auto& style) { return (style.*....*Fields); }
    static Value get(const AIPathStyle& style) { return double(of(style)); }
    static void set(AIPathStyle& style, const Value& value) {
        auto& field = of(style);
        // The cast goes to the field's own type, so one setter serves real numbers as well as the
        // cap and join, which scripts see as numbers.
        field = static_cast<std::decay_t<decltype(field)>>(Convert<double>::from(value));
    }
    // The comparison yields a real bool, so scripts get true or false and not a number.
    static Value getFlag(const AIPathStyle& style) { return of(style) != 0; }
    static void setFlag(AIPathStyle& style, const Value& value) { of(style) = Convert<bool>::from(value); }
};

template <auto... Fields>
constexpr StyleMember number(std::string_view name) {
    return {name, Field<Fields...>::get, Field<Fields...>::set};
}
template <auto... Fields>
constexpr StyleMember flag(std::string_view name) {
    return {name, Field<Fields...>::getFlag, Field<Fields...>::setFlag};
}

constexpr auto fill = &AIPathStyle::fill;
constexpr auto stroke = &AIPathStyle::stroke;

// An entry here is all it takes to make a member readable and changeable. The order is also that
// of the members in a style read by a script.
constexpr StyleMember styleMembers[] = {
    {"fill", [](const AIPathStyle& style) { return paintValue(style.fillPaint, style.fill.color); },
     [](AIPathStyle& style, const Value& value) { setPaint(style.fillPaint, style.fill.color, value); }},
    {"stroke", [](const AIPathStyle& style) { return paintValue(style.strokePaint, style.stroke.color); },
     [](AIPathStyle& style, const Value& value) { setPaint(style.strokePaint, style.stroke.color, value); }},
    number<stroke, &AIStrokeStyle::width>("width"),
    {"dash", [](const AIPathStyle& style) { return dashValue(style.stroke.dash); },
     [](AIPathStyle& style, const Value& value) { setDash(style.stroke.dash, value); }},
    number<stroke, &AIStrokeStyle::dash, &AIDashStyle::offset>("dashOffset"),
    number<stroke, &AIStrokeStyle::cap>("cap"),
    number<stroke, &AIStrokeStyle::join>("join"),
    number<stroke, &AIStrokeStyle::miterLimit>("miter"),
    flag<&AIPathStyle::evenodd>("evenOdd"),
    flag<&AIPathStyle::clip>("clip"),
    flag<fill, &AIFillStyle::overprint>("fillOverprint"),
    flag<stroke, &AIStrokeStyle::overprint>("strokeOverprint"),
};

}  // namespace

Value Convert<AIPathStyle>::to(const AIPathStyle& style) {
    Members members;
    for (const StyleMember& member : styleMembers) members.emplace_back(member.name, member.get(style));
    return members;
}

// Changes are applied in the order given. An unknown name throws when its turn comes, with the
// earlier changes already in `style`.
void changeStyle(AIPathStyle& style, const Members& changes) {
    for (const auto& [name, value] : changes) {
        const auto member = std::ranges::find(styleMembers, name, &StyleMember::name);
        if (member == std::end(styleMembers)) throw ScriptError("a style has no \"" + name + "\"");
        member->set(style, value);
    }
}

}  // namespace platform::program
