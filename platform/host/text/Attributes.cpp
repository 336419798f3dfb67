/*
 * Keeps text attributes as a vector sorted by attribute, with at most one entry for each. Lookup,
 * insertion and comparison all depend on that order, which set maintains through place. The tables
 * of names and empty values are generated from the same lists as the enumeration, so an
 * attribute's number is its index in both. Values are compared by content through same, and the
 * default set is built once from the empty values.
 */
#include "platform/host/text/Attributes.h"

#include <algorithm>
#include <limits>

namespace platform::host {

namespace {

// Kern is added by hand at the end, since it is last in the enumeration and in neither list.
constexpr std::string_view names[] = {
#define TEXT_ATTRIBUTE(Type, Name) #Name,
    ATE_CHAR_ATTRIBUTES(TEXT_ATTRIBUTE) ATE_PARA_ATTRIBUTES(TEXT_ATTRIBUTE)
#undef TEXT_ATTRIBUTE
        "Kern"};
// Catches a missing or surplus name, but not two names in the wrong order.
static_assert(std::size(names) == attributeCount);

// Gives the first entry that is not before the attribute. That may be the end or another
// attribute, so callers must check before they use it, and it is also where a new entry belongs.
auto place(auto& entries, Attribute attribute) {
    return std::lower_bound(entries.begin(), entries.end(), attribute,
                            [](const Attributes::Entry& entry, Attribute wanted) { return entry.first < wanted; });
}

template <class T>
bool pointsToSame(const std::shared_ptr<T>& a, const std::shared_ptr<T>& b) {
    // Equal pointers, including two nulls, settle it without looking inside. A null never equals a
    // value.
    return a == b || (a && b && *a == *b);
}

}  // namespace

std::string_view nameOf(Attribute attribute) { return names[static_cast<std::size_t>(attribute)]; }

std::optional<Attribute> findAttribute(std::string_view name) {
    const auto found = std::find(std::begin(names), std::end(names), name);
    if (found == std::end(names)) return std::nullopt;
    // The position in the table is the number of the attribute.
    return static_cast<Attribute>(found - std::begin(names));
}

const AttributeValue& emptyValue(Attribute attribute) {
    using namespace ATE;
    // The order must follow the enumeration, with the integer for Kern last. The table is static,
    // so the returned reference stays valid.
    static const AttributeValue values[] = {
#define TEXT_ATTRIBUTE(Type, Name) AttributeValue(Kept<Type>{}),
        ATE_CHAR_ATTRIBUTES(TEXT_ATTRIBUTE) ATE_PARA_ATTRIBUTES(TEXT_ATTRIBUTE)
#undef TEXT_ATTRIBUTE
            AttributeValue(std::int32_t{})};
    return values[static_cast<std::size_t>(attribute)];
}

bool same(const AttributeValue& a, const AttributeValue& b) {
    // Must come first: std::get below would throw on another alternative. It also means that true
    // and the integer 1 differ.
    if (a.index() != b.index()) return false;
    return std::visit(
        [&b](const auto& value) {
            const auto& other = std::get<std::decay_t<decltype(value)>>(b);
            // Holds only for the shared pointers, which are compared by what they point to. Fonts
            // are compared by address and lists element by element.
            if constexpr (requires { pointsToSame(value, other); }) {
                return pointsToSame(value, other);
            } else {
                return value == other;
            }
        },
        a);
}

const AttributeValue* Attributes::find(Attribute attribute) const {
    const auto found = place(entries_, attribute);
    return found != entries_.end() && found->first == attribute ? &found->second : nullptr;
}

void Attributes::set(Attribute attribute, AttributeValue value) {
    const auto found = place(entries_, attribute);
    if (found != entries_.end() && found->first == attribute) {
        found->second = std::move(value);
    } else {
        // Inserting at the found place keeps the order. It can move other entries, so pointers
        // obtained from find before must not be used afterwards.
        entries_.insert(found, {attribute, std::move(value)});
    }
}

void Attributes::clear(Attribute attribute) {
    std::erase_if(entries_, [attribute](const Entry& entry) { return entry.first == attribute; });
}

void Attributes::clear(bool ofParagraphs) {
    // Kern lies outside the paragraph range, so it is cleared with the character attributes.
    std::erase_if(entries_, [ofParagraphs](const Entry& entry) { return isOfParagraphs(entry.first) == ofParagraphs; });
}

void Attributes::add(const Attributes& other) {
    for (const auto& [attribute, value] : other.entries_) set(attribute, value);
}

void Attributes::intersect(const Attributes& other) {
    // An attribute assigned on one side only goes as well. Size 12 with fill on, intersected with
    // size 12 and fill off, leaves just the size.
    std::erase_if(entries_, [&other](const Entry& entry) {
        const AttributeValue* value = other.find(entry.first);
        return !value || !same(*value, entry.second);
    });
}

Attributes Attributes::only(bool ofParagraphs) const {
    Attributes part = *this;
    // The flag is inverted because clear names what goes: only(true) removes the character
    // attributes.
    part.clear(!ofParagraphs);
    return part;
}

bool Attributes::operator==(const Attributes& other) const {
    // Comparing in step is enough, since both sides are sorted and hold no duplicates.
    return std::equal(
        entries_.begin(), entries_.end(), other.entries_.begin(), other.entries_.end(),
        [](const Entry& a, const Entry& b) { return a.first == b.first && host::same(a.second, b.second); });
}

std::shared_ptr<const TextPaint> textPaint(const AIColor& colour) {
    auto paint = std::make_shared<TextPaint>();
    paint->colour = colour;
    // The components remain doubles but end up with values a float can hold. Clamping comes before
    // the cast because converting a double beyond the float range is undefined; 1e300 becomes the
    // largest float.
    auto narrow = [](auto&... components) {
        constexpr double largest = std::numeric_limits<float>::max();
        ((components = static_cast<float>(std::clamp(components, -largest, largest))), ...);
    };
    auto& c = paint->colour.c;
    narrow(c.g.g, c.f.c, c.f.m, c.f.y, c.f.k, c.rgb.r, c.rgb.g, c.rgb.b, c.c.tint);
    return paint;
}

std::shared_ptr<const Attributes> shared(Attributes attributes) {
    return std::make_shared<const Attributes>(std::move(attributes));
}

const Attributes& defaultAttributes() {
    // Built on the first call and shared from then on, so the default font must be available by
    // that time.
    static const Attributes defaults = [] {
        Attributes all;
        // Every attribute first gets its empty value, so those not named below still count as
        // assigned, with false, zero or an empty value.
        for (std::size_t i = 0; i < attributeCount; ++i)
            all.set(static_cast<Attribute>(i), emptyValue(static_cast<Attribute>(i)));
        // These stay unassigned, so find returns null for them and not an empty value.
        for (const Attribute nothing : {Attribute::LineDashArray, Attribute::StrokeColor,
                                        Attribute::FillBackgroundColor, Attribute::DefaultCharFeatures})
            all.clear(nothing);
        AIColor black;
        black.kind = kGrayColor;
        black.c.g.g = 1;
        all.set(Attribute::FillColor, textPaint(black));
        all.set(Attribute::Font, &defaultFont());
        for (const Attribute on :
             {Attribute::Fill, Attribute::FillVisible, Attribute::FillFirst, Attribute::StrokeVisible,
              Attribute::AutoLeading, Attribute::Ligature, Attribute::AutoHyphenate, Attribute::HyphenateCapitalized})
            all.set(on, true);
        // The float type selects the right alternative of the value. The leading agrees with the
        // automatic one: 12 times 1.2 is 14.4.
        const std::pair<Attribute, float> reals[] = {
            {Attribute::FontSize, 12.f},
            {Attribute::Leading, 14.4f},
            {Attribute::HorizontalScale, 1.f},
            {Attribute::VerticalScale, 1.f},
            {Attribute::LineWidth, 1.f},
            {Attribute::MiterLimit, 4.f},
            {Attribute::AutoLeadingPercentage, 1.2f},
            {Attribute::DefaultTabWidth, 36.f},
            {Attribute::DesiredWordSpacing, 1.f},
            {Attribute::MaxWordSpacing, 1.33f},
            {Attribute::MinWordSpacing, 0.8f},
            {Attribute::DesiredGlyphScaling, 1.f},
            {Attribute::MaxGlyphScaling, 1.f},
            {Attribute::MinGlyphScaling, 1.f},
        };
        for (const auto& [attribute, value] : reals) all.set(attribute, value);
        return all;
    }();
    return defaults;
}

}  // namespace platform::host
