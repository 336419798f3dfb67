/*
 * Makes point text for scripts and translates its content between script values and the engine's
 * attributes. An attribute's name is resolved first; the engine's empty value for that attribute
 * then tells which type the script value must convert to, and reading goes the other way by
 * visiting the stored value. Content consists of one text and a list of runs whose lengths divide
 * it up in order. Reading slices the text by those lengths, while makeText and setRuns build text
 * and runs first and hand them to the story together.
 */
#include "platform/program/bindings/Texts.h"

#include "platform/host/text/PointText.h"
#include "platform/program/bindings/Items.h"

#include <algorithm>

namespace platform::program {

using host::Art;
using host::Attribute;
using host::AttributeValue;
using host::TextFormat;

namespace {

/// What scripts call by a shorter name than the engine.
constexpr std::pair<std::string_view, Attribute> shortNames[] = {{"font", Attribute::Font},
                                                                 {"size", Attribute::FontSize},
                                                                 {"fill", Attribute::FillColor},
                                                                 {"stroke", Attribute::StrokeColor},
                                                                 {"justify", Attribute::Justification}};
// The position is the engine's number, left 0, right 1, centre 2. Both setAttribute and
// justification count on this order.
constexpr std::string_view sides[] = {"left", "right", "centre"};

/// Otherwise the engine's name with a small first letter.
std::string scriptName(Attribute attribute) {
    // The short names are not considered here, so runValue has to leave out the attributes that
    // have one.
    std::string name(host::nameOf(attribute));
    name[0] = char(std::tolower(static_cast<unsigned char>(name[0])));
    return name;
}

// Short names go first for a reason: `fill` would otherwise be looked up as `Fill`, the switch,
// while scripts mean the colour. Any other name gets a capital first letter, which undoes
// scriptName.
Attribute attributeOf(std::string name) {
    const auto shortName = std::ranges::find(shortNames, name, &std::pair<std::string_view, Attribute>::first);
    if (shortName != std::end(shortNames)) return shortName->second;
    if (!name.empty()) name[0] = char(std::toupper(static_cast<unsigned char>(name[0])));
    const std::optional<Attribute> attribute = host::findAttribute(name);
    if (!attribute) throw ScriptError("a text has no \"" + name + "\"");
    return *attribute;
}

// Declared ahead because the two call each other: a value may itself be a set of attributes, which
// ToScript hands back to this function.
Members toScript(const host::Attributes&);

// Has an overload for each type an attribute value can hold. Paints, fonts and nested attributes
// are pointers, and a null one reads as null.
struct ToScript {
    Value operator()(const std::shared_ptr<const host::TextPaint>& paint) const {
        return paint ? Convert<AIColor>::to(paint->colour) : nullptr;
    }
    Value operator()(const host::Font* font) const { return font ? Value(font->name) : nullptr; }
    Value operator()(const std::vector<float>& numbers) const { return List(numbers.begin(), numbers.end()); }
    Value operator()(const std::vector<host::TabStopValues>& stops) const {
        List list;
        for (const host::TabStopValues& stop : stops)
            list.push_back(Members{{"type", stop.type}, {"position", stop.position}});
        return list;
    }
    Value operator()(const std::shared_ptr<const host::Attributes>& attributes) const {
        return attributes ? Value(toScript(*attributes)) : nullptr;
    }
    Value operator()(float number) const { return double(number); }
    Value operator()(bool flag) const { return flag; }
    Value operator()(std::int32_t number) const { return number; }
};

Value toScript(const AttributeValue& value) { return std::visit(ToScript{}, value); }

Members toScript(const host::Attributes& attributes) {
    Members members;
    for (const auto& [attribute, value] : attributes.entries())
        members.emplace_back(scriptName(attribute), toScript(value));
    return members;
}

/// Reads a value of the type that the attribute has.
struct ToHost {
    // The argument of the overloads serves only to pick one by its type; what gets read is this
    // member. It is a reference, so a ToHost must not outlive the value, and setAttribute uses it
    // within a single visit.
    const Value& value;

    AttributeValue operator()(bool) const { return Convert<bool>::from(value); }
    AttributeValue operator()(std::int32_t) const { return Convert<std::int32_t>::from(value); }
    AttributeValue operator()(float) const { return float(Convert<double>::from(value)); }
    AttributeValue operator()(const std::shared_ptr<const host::TextPaint>&) const {
        return host::textPaint(Convert<AIColor>::from(value));
    }
    AttributeValue operator()(host::Font*) const {
        host::Font* font = host::findFont(Convert<std::string>::from(value));
        // A font must exist under the given name; there is no fallback to another one.
        if (!font) throw ScriptError("there is no font " + value.text(1));
        return font;
    }
    AttributeValue operator()(const std::vector<float>&) const {
        const auto numbers = Convert<std::vector<double>>::from(value);
        return std::vector<float>(numbers.begin(), numbers.end());
    }
    // Takes the types without an overload of their own, tab stops and nested attributes, which
    // scripts can read but not set.
    AttributeValue operator()(const auto&) const { throw ScriptError("scripts can't set this attribute"); }
};

// A colour sets two attributes. `{fill: {gray: 0}}` switches Fill on and stores FillColor; `{fill:
// null}` switches Fill off and stores no colour. Null for another attribute sets nothing, though
// its name is still checked.
void setAttribute(host::Attributes& attributes, const std::string& name, const Value& value) {
    const Attribute attribute = attributeOf(name);
    if (attribute == Attribute::FillColor || attribute == Attribute::StrokeColor)
        attributes.set(attribute == Attribute::FillColor ? Attribute::Fill : Attribute::Stroke, value.isThere());
    if (!value.isThere()) return;
    // Justification may be a word or a number. "centre" is found at position 2 and stored as 2; a
    // number takes the ordinary way through ToHost.
    if (const auto* side = attribute == Attribute::Justification ? value.as<std::string>() : nullptr) {
        const auto known = std::ranges::find(sides, *side);
        if (known == std::end(sides)) refuse("\"left\", \"right\" or \"centre\"", value);
        attributes.set(attribute, std::int32_t(known - sides));
    } else {
        attributes.set(attribute, std::visit(ToHost{value}, host::emptyValue(attribute)));
    }
}

// Fails for art that is no text. The setters rely on that, while textOf and runsOf test beforehand
// and return undefined instead.
host::Story& storyOf(Art& art) {
    host::PointText* text = host::textOf(art);
    check(text ? error::none : error::wrongKind);
    return text->story();
}

// Numbers beyond the three words stay numbers: 2 reads as "centre", 5 as 5.
Value justification(const TextFormat& format) {
    const auto side = std::size_t(format.get<std::int32_t>(Attribute::Justification));
    return side < std::size(sides) ? Value(std::string(sides[side])) : Value(double(side));
}

/// By the short names; that fill and stroke are switched on shows in their colours.
bool isTold(Attribute attribute) {
    // Keeps the attributes that runValue writes itself from appearing twice. A new short name
    // needs a member in runValue too, or it would be missing from the runs.
    return attribute == Attribute::Fill || attribute == Attribute::Stroke ||
           std::ranges::find(shortNames, attribute, &std::pair<std::string_view, Attribute>::second) !=
               std::end(shortNames);
}

Members runValue(const std::u16string& text, const TextFormat& format) {
    // Going through a path style lets a switched off fill or stroke read as null, just as for
    // paths.
    const Value paint = Convert<AIPathStyle>::to(host::paintOf(format));
    Members members{{"text", Convert<std::u16string>::to(text)},
                    {"font", toScript(*format.find(Attribute::Font))},
                    {"size", toScript(*format.find(Attribute::FontSize))},
                    {"fill", paint["fill"]},
                    {"stroke", paint["stroke"]},
                    {"justify", justification(format)}};
    // The members above are present in each run; those added here appear only if they are set in
    // the run's own attributes.
    for (const auto& [attribute, value] : format.local.entries())
        if (!isTold(attribute)) members.emplace_back(scriptName(attribute), toScript(value));
    return members;
}

}  // namespace

Art* makeText(host::Document& document, double x, double y, const std::string& text, std::optional<Members> given) {
    Options options(std::move(given));
    const host::Place place = placeOf(document, options);
    const Value name = options.take("name");
    host::Attributes attributes;
    // What the place and the name have not taken counts as an attribute, so a misspelt option ends
    // in an error. This happens before the art is made, so a bad option leaves no half-finished
    // text in the document.
    for (const auto& [attribute, value] : options.left()) setAttribute(attributes, attribute, value);

    // Scripts count y in the opposite direction to the host: 20 becomes -20.
    Art& art = host::makePointText(document, place, {x, -y});
    // One run covers the whole text. Its length is asked of the converted string, since the size
    // of `text` counts bytes and can be larger for letters beyond ASCII.
    storyOf(art).setContent(ai::UnicodeString(text).units(),
                            {{ai::UnicodeString(text).length(), {attributes, {}, {}}}});
    if (name.isThere()) rename(art, Convert<std::string>::from(name));
    return &art;
}

Value textOf(Art& art) { return host::textOf(art) ? Convert<std::u16string>::to(storyOf(art).text()) : Value(); }

void setText(Art& art, const std::u16string& text) { storyOf(art).setText(text); }

Value runsOf(Art& art) {
    if (!host::textOf(art)) return {};
    const host::Story& story = storyOf(art);
    List runs;
    // Runs store only lengths, so the start is added up: runs of 3 and 4 units read `substr(0, 3)`
    // and `substr(3, 4)`.
    std::size_t start = 0;
    for (const host::TextRun& run : story.runs()) {
        runs.push_back(runValue(story.text().substr(start, run.length), run.format));
        start += run.length;
    }
    return runs;
}

void setRuns(Art& art, const List& given) {
    std::u16string text;
    std::vector<host::TextRun> runs;
    for (const Value& one : given) {
        Options options(Convert<Members>::from(one));
        const std::u16string part = Convert<std::u16string>::from(options.take("text"));
        // A fresh format for each entry, so nothing carries over from the run before.
        TextFormat format;
        for (const auto& [name, value] : options.left()) setAttribute(format.local, name, value);
        text += part;
        // The lengths must add up to the length of the text: "ab" and "cde" give runs of 2 and 3
        // over five units.
        runs.push_back({part.size(), std::move(format)});
    }
    // The story is touched only after the whole list has been read, so a faulty entry throws with
    // the old content still in place.
    storyOf(art).setContent(std::move(text), std::move(runs));
}

// Gives one text for each selected span, in the order of the selection, and an empty list if there
// are none.
std::vector<std::u16string> selectedTexts(host::Document& document) {
    std::vector<std::u16string> texts;
    for (const auto& [story, span] : document.stories().selection())
        texts.push_back(story->text().substr(span.start, span.size()));
    return texts;
}

}  // namespace platform::program
