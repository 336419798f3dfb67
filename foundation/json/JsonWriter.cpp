/*
 * Turns a tree of nodes into the text that is stored. `serialize` sets up a `Writer`, whose
 * `write` picks the form by node type and goes down through `children`, with `level` counting the
 * depth. Everything is appended to one buffer, which is copied out at the end. Writing can change
 * how a node is held: a shared text that cannot go in as it stands becomes nodes again when
 * `members()` is called.
 */
#include "foundation/json/JsonWriter.h"

#include "foundation/json/BackslashEnding.h"
#include "foundation/numbers/Numbers.h"

#include <array>
#include <charconv>
#include <cmath>
#include <iterator>
#include <memory_resource>

namespace kel::json {

namespace {

class Writer {
public:
    explicit Writer(bool pretty) : pretty_(pretty) { text_.reserve(usualLength); }
    Writer(const Writer&) = delete;
    Writer& operator=(const Writer&) = delete;

    void write(const Node& node, unsigned level);
    std::string text() const { return std::string(text_); }

private:
    void number(double value);
    void quoted(std::string_view text);
    void children(const Node& node, unsigned level);
    void newLine(unsigned level);

    /// The records of markup, which are written most, are not longer.
    static constexpr std::size_t usualLength = 8192;

    const bool pretty_;
    // A text grows on the stack, and only longer ones elsewhere. What is kept has no spare room.
    std::array<std::byte, usualLength + 1> room_;
    // The order of these fields matters: the string takes memory from the resource and the
    // resource from the array, so each must outlive the one below it.
    std::pmr::monotonic_buffer_resource memory_{room_.data(), room_.size()};
    std::pmr::string text_{&memory_};
};

void Writer::write(const Node& node, unsigned level) {
    // A shared text was written without pretty layout and for level 1. Further down, nesting that
    // just fits there could pass `deepestLevel`, so the object is written member by member
    // instead.
    if (const SharedText* shared = node.sharedText(); shared && !pretty_ && level <= sharedLevel) {
        text_ += shared->text();
        return;
    }
    switch (node.nodeType()) {
        case Node::Type::null:
            text_ += "null";
            break;
        case Node::Type::boolean:
            text_ += node.boolValue() ? "true" : "false";
            break;
        case Node::Type::number:
            number(node.doubleValue());
            break;
        case Node::Type::string:
            quoted(node.stringValue());
            break;
        case Node::Type::array:
        case Node::Type::object:
            if (level < deepestLevel) return children(node, level);
            text_ += "null";
    }
}

void Writer::number(double value) {
    // The longest result is that of the lowest double: a sign, 309 digits, a point and 15 decimals
    // make 326 characters.
    char digits[384];
    // Most numbers are small and whole, and these are written much faster as integers.
    if (!std::signbit(value) && value < 1e9 && value == static_cast<int>(value)) {
        text_.append(digits, std::to_chars(digits, std::end(digits), static_cast<int>(value)).ptr);
        text_ += ".000000000000000";
        return;
    }
    // Negative zero comes here as well, since an integer would lose its sign.
    const auto end = std::to_chars(digits, std::end(digits), utils::toFinite(value), std::chars_format::fixed, 15).ptr;
    text_.append(digits, end);
}

void Writer::quoted(std::string_view text) {
    text_ += '"';
    for (auto quote = text.find('"'); quote != text.npos; quote = text.find('"')) {
        text_.append(text.substr(0, quote)).append("\\\"");
        text.remove_prefix(quote + 1);
    }
    text_ += text;
    // A backslash directly before the closing quote would read as an escaped quote, so the guard
    // goes between them.
    if (endsInBackslash(text)) text_ += backslashGuard;
    text_ += '"';
}

void Writer::children(const Node& node, unsigned level) {
    if (level > 0) newLine(level);
    // The length just after the opening bracket. A longer text means that a child has been written
    // and a comma is due; the same length after the loop means that the container is empty.
    const std::size_t before = text_.size() + 1;
    if (const Members* members = node.members()) {
        text_ += '{';
        for (const auto& [key, member] : *members) {
            if (text_.size() > before) text_ += ',';
            newLine(level + 1);
            quoted(member->name());
            text_ += ':';
            write(*member, level + 1);
        }
    } else {
        text_ += '[';
        for (const Node* element : *node.elements()) {
            if (text_.size() > before) text_ += ',';
            newLine(level + 1);
            write(*element, level + 1);
        }
    }
    if (text_.size() == before) newLine(0);
    newLine(level);
    text_ += node.members() ? '}' : ']';
}

void Writer::newLine(unsigned level) {
    if (pretty_) text_.append(1, '\n').append(level, '\t');
}

}  // namespace

std::string serialize(const Node* node, bool pretty, unsigned level) {
    Writer writer(pretty);
    if (node) writer.write(*node, level);
    return writer.text();
}

}  // namespace kel::json
