#pragma once

#include "platform/host/document/Values.h"
#include "platform/host/text/Font.h"
#include "platform/interface/text/EngineSuites.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace platform::host {

/// Everything that characters and paragraphs can be told to look like.
enum class Attribute : std::uint8_t {
#define TEXT_ATTRIBUTE(Type, Name) Name,
    ATE_CHAR_ATTRIBUTES(TEXT_ATTRIBUTE) ATE_PARA_ATTRIBUTES(TEXT_ATTRIBUTE)
#undef TEXT_ATTRIBUTE
    /// Manual kerning behind a character, in thousandths of the size.
    Kern
};
inline constexpr std::size_t attributeCount = static_cast<std::size_t>(Attribute::Kern) + 1;
inline bool isOfParagraphs(Attribute a) { return a >= Attribute::Justification && a < Attribute::Kern; }
std::string_view nameOf(Attribute);
std::optional<Attribute> findAttribute(std::string_view name);

class Attributes;

/// The values of one tab stop.
struct TabStopValues {
    std::int32_t type = 0;
    double position = 0;
    std::u16string leader;
    char16_t decimalCharacter = 0;
    /// The engine object that stands for the stop, shared by all copies of these values. It is no part of them.
    std::shared_ptr<Ref<Lent>> object = std::make_shared<Ref<Lent>>();

    bool operator==(const TabStopValues& other) const {
        return type == other.type && position == other.position && leader == other.leader &&
               decimalCharacter == other.decimalCharacter;
    }
};

/// A colour as text keeps it.
struct TextPaint {
    AIColor colour;
    bool operator==(const TextPaint& other) const { return same(colour, other.colour); }
};

/// Enumerations are integers here.
using AttributeValue = std::variant<bool, std::int32_t, float, std::shared_ptr<const TextPaint>, Font*,
                                    std::vector<float>, std::vector<TabStopValues>, std::shared_ptr<const Attributes>>;
bool same(const AttributeValue&, const AttributeValue&);
/// The colour in single precision.
std::shared_ptr<const TextPaint> textPaint(const AIColor&);
std::shared_ptr<const Attributes> shared(Attributes);

/// How text keeps a type of the interface.
template <class T>
struct KeptAs {
    using Type = std::int32_t;
};
template <class T>
using Kept = typename KeptAs<T>::Type;
template <>
struct KeptAs<bool> {
    using Type = bool;
};
template <>
struct KeptAs<double> {
    using Type = float;
};
template <>
struct KeptAs<ATE::IApplicationPaint> {
    using Type = std::shared_ptr<const TextPaint>;
};
template <>
struct KeptAs<ATE::IFont> {
    using Type = Font*;
};
template <>
struct KeptAs<ATE::IArrayReal> {
    using Type = std::vector<float>;
};
template <>
struct KeptAs<ATE::ITabStops> {
    using Type = std::vector<TabStopValues>;
};
template <>
struct KeptAs<ATE::ICharFeatures> {
    using Type = std::shared_ptr<const Attributes>;
};
/// Returns 0, false or an empty value, in the type that the attribute has.
const AttributeValue& emptyValue(Attribute);

/// A set of attributes, each assigned or not.
class Attributes {
public:
    using Entry = std::pair<Attribute, AttributeValue>;

    /// Returns null while it is not assigned.
    const AttributeValue* find(Attribute) const;
    void set(Attribute, AttributeValue);
    void clear(Attribute);
    /// Clears all paragraph attributes, or all character attributes.
    void clear(bool ofParagraphs);
    Attributes only(bool ofParagraphs) const;
    bool empty() const { return entries_.empty(); }
    /// The entries are in the order of the attributes.
    const std::vector<Entry>& entries() const { return entries_; }

    /// Adds the attributes that the other assigns, replacing any of the same kind.
    void add(const Attributes& other);
    /// Keeps only the attributes that the other has with the same value.
    void intersect(const Attributes& other);

    bool operator==(const Attributes&) const;

private:
    std::vector<Entry> entries_;
};

/// What text looks like when nothing is said: default font, 12 points, black, left.
const Attributes& defaultAttributes();

}  // namespace platform::host
