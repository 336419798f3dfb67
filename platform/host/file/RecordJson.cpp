/*
 * Turns a Dictionary, with the values nested in it, into JSON and back. Writer visits a Value and
 * Reader does the reverse, both working on pairs of a kind's name and its content; they recurse
 * through dictionaryJson and readDictionary for inner dictionaries. Patterns are stored by index
 * in the lists of FileValues, and references by number, which the caller's ReferenceSource turns
 * back into values.
 */
#include "platform/host/file/RecordJson.h"

#include <algorithm>

namespace platform::host {

namespace {

/// By the alternatives of Value.
constexpr const char* kinds[] = {"nothing", "integer",    "boolean", "real",      "bytes",
                                 "text",    "dictionary", "array",   "reference", "pattern"};
// Checks only the number of names. Their order must follow Value too, since Writer looks a name up
// by index and the cases in Reader are positions in this list.
static_assert(std::size(kinds) == std::variant_size_v<Value>);

/// Each byte as one unit: C strings may hold anything.
std::u16string widened(const std::string& bytes) {
    std::u16string units;
    // Without the cast to unsigned char, a byte such as 0xE9 would be sign-extended to 0xFFE9
    // where char is signed.
    for (const char byte : bytes) units += static_cast<unsigned char>(byte);
    return units;
}
// Undoes widened; a unit above 0xFF would lose its high byte.
std::string narrowed(const std::u16string& units) {
    std::string bytes;
    for (const char16_t unit : units) bytes += static_cast<char>(unit);
    return bytes;
}

struct Writer {
    const FileValues& values;

    Json operator()(std::monostate) const { return {}; }
    Json operator()(std::int32_t value) const { return value; }
    Json operator()(bool value) const { return value; }
    Json operator()(double value) const { return value; }
    Json operator()(const std::string& bytes) const { return widened(bytes); }
    Json operator()(const StoredText& stored) const { return stored.text().units(); }
    Json operator()(const Ref<Dictionary>& dictionary) const { return dictionaryJson(values, *dictionary); }
    Json operator()(const Ref<Array>& array) const {
        Json::Array elements;
        for (const Value& element : array->values()) elements.push_back(tagged(element));
        return elements;
    }
    Json operator()(const Ref<Reference>& reference) const {
        return static_cast<double>(reference->identifier().number());
    }
    Json operator()(const PatternValue& value) const {
        const auto& list = value.type == kSymbolEntry ? values.symbols : values.patterns;
        return Json::Array{static_cast<double>(value.type), placeOf(list, value.pattern)};
    }

    // The kind keeps apart values that look alike in JSON: integer 5 is ["integer",5] and real 5
    // is ["real",5].
    Json tagged(const Value& value) const { return Json::Array{kinds[value.index()], std::visit(*this, value)}; }
};

struct Reader {
    const FileValues& values;
    const ReferenceSource& references;

    // An unknown kind is not found, gives position 10 and ends, like "nothing", in the default
    // case as an empty value.
    Value value(const Json& tagged) const {
        const std::string kind = ai::UnicodeString(tagged[0].text()).as_Platform();
        const Json& json = tagged[1];
        switch (std::ranges::find(kinds, kind) - std::begin(kinds)) {
            case 1: {
                std::int32_t integer = 0;
                values.read(json, integer);
                return integer;
            }
            case 2:
                return json.boolean();
            case 3:
                return json.number();
            case 4:
                return narrowed(json.text());
            case 5:
                return ai::UnicodeString(json.text());
            case 6: {
                const Ref<Dictionary> dictionary(new Dictionary);
                readDictionary(values, json, references, *dictionary);
                return dictionary;
            }
            case 7: {
                const Ref<Array> array(new Array);
                // An element of an unknown kind is appended as an empty value and not skipped, so
                // the ones after it keep their places.
                for (const Json& element : json.elements()) array->append(value(element));
                return array;
            }
            case 8: {
                std::uint32_t number = 0;
                values.read(json, number);
                return references(number);
            }
            case 9:
                return pattern(json);
            default:
                return {};
        }
    }

    Value pattern(const Json& json) const {
        PatternValue value;
        // The type has to be read first, because it decides which list the index counts in.
        values.read(json[0], value.type);
        const auto& list = value.type == kSymbolEntry ? values.symbols : values.patterns;
        std::uint32_t place = 0;
        values.read(json[1], place);
        // The sign is tested on the raw number: reading -1 into the unsigned place clamps it to 0,
        // which would pick the first entry.
        if (json[1].number() < 0 || place >= list.size()) return {};
        value.pattern = list[place]->handle();
        return value;
    }
};

}  // namespace

Json dictionaryJson(const FileValues& values, const Dictionary& dictionary) {
    Json::Object members;
    for (const Dictionary::Item& item : dictionary.items())
        members.emplace_back(item.key->text(), Writer{values}.tagged(item.value));
    return members;
}

void readDictionary(const FileValues& values, const Json& json, const ReferenceSource& references,
                    Dictionary& dictionary) {
    for (const auto& [key, tagged] : json.members()) {
        const Value value = Reader{values, references}.value(tagged);
        // Index 0 is the empty value. It is not set, so an entry of an unknown kind leaves the
        // dictionary as it was.
        if (value.index()) dictionary.set(key, value);
    }
}

}  // namespace platform::host
