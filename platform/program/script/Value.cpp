/*
 * Turns values into text for messages and output, looks up members by name and compares values
 * with a tolerance. Text is built recursively: each container has its parts written one level
 * deeper and then joins them on one line or several. The depth decides the indentation as well as
 * how strings and host objects appear.
 */
#include "platform/program/script/Value.h"

#include "platform/program/script/ObjectType.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace platform::program {

namespace {

std::string numberText(double number) {
    // Spelled as in JavaScript; the sign test comes after the one for NaN.
    if (!std::isfinite(number)) return std::isnan(number) ? "NaN" : number < 0 ? "-Infinity" : "Infinity";
    char digits[32];
    // Gives the shortest digits that read back as the same number, such as `3` for 3.0 and `0.1`
    // for 0.1. They need at most 24 characters.
    return std::string(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

constexpr std::size_t widestLine = 90;

/// On one line where that is short enough, else a line for each.
std::string joined(const std::vector<std::string>& parts, char open, char close, int depth) {
    std::string line;
    for (const std::string& part : parts) line += (line.empty() ? "" : ", ") + part;
    // The width counts the parts and their commas, not brackets or indentation. A part that
    // already spans lines forces the long form however short it is.
    if (line.size() <= widestLine && line.find('\n') == std::string::npos) return open + line + close;

    // At depth 1 the closing bracket is indented by 4 spaces and the parts by 8.
    const std::string indent(std::size_t(depth) * 4, ' ');
    std::string lines;
    for (const std::string& part : parts) lines += "\n    " + indent + part;
    return open + lines + "\n" + indent + close;
}

std::string membersText(const Members& members, int depth) {
    std::vector<std::string> parts;
    for (const auto& [name, value] : members) parts.push_back(name + ": " + value.text(depth + 1));
    return joined(parts, '{', '}', depth);
}

std::string listText(const List& list, int depth) {
    std::vector<std::string> parts;
    for (const Value& value : list) parts.push_back(value.text(depth + 1));
    return joined(parts, '[', ']', depth);
}

/// The outermost object tells its properties, those inside only their kind.
std::string nativeText(const Native& native, int depth) {
    // Properties can lead back to the object they were read from, and following them would not
    // end.
    if (depth > 0) return "<" + native.type->name() + ">";
    return native.type->name() + " " + membersText(native.type->read(native), depth);
}

}  // namespace

// A missing name, or a value without members, gives a shared empty value, so lookups can be
// chained without checks. If a name occurs twice, the first one counts.
const Value& Value::operator[](std::string_view name) const {
    static const Value missing;
    const Members* members = as<Members>();
    if (!members) return missing;
    const auto found = std::ranges::find(*members, name, &Members::value_type::first);
    return found == members->end() ? missing : found->second;
}

std::string Value::text(int depth) const {
    // A string by itself is printed bare; inside a container it gets quotes, so the text `3`
    // differs from the number 3.
    if (const auto* string = as<std::string>()) return depth == 0 ? *string : "\"" + *string + "\"";
    if (const auto* number = as<double>()) return numberText(*number);
    if (const auto* boolean = as<bool>()) return *boolean ? "true" : "false";
    if (const auto* list = as<List>()) return listText(*list, depth);
    if (const auto* members = as<Members>()) return membersText(*members, depth);
    // A member that was called without its object has got one without a type.
    if (const auto* native = as<Native>(); native && native->type) return nativeText(*native, depth);
    if (as<Function>()) return "function";
    return isNull() ? "null" : "undefined";
}

// The tolerance is inclusive and reaches numbers at any level: with 0.1, `[1, 2]` is near `[1.05,
// 2]`. Lists must agree in length, and members also in names and order.
bool near(const Value& a, const Value& b, double tolerance) {
    // False unless both values hold a `T`, so the chain below moves on to the next type and values
    // of different types do not match.
    const auto both = [&]<class T>(auto equal) {
        const T *first = a.as<T>(), *second = b.as<T>();
        return first && second && equal(*first, *second);
    };
    const auto nearValues = [tolerance](const Value& one, const Value& other) { return near(one, other, tolerance); };
    const auto nearMembers = [tolerance](const auto& one, const auto& other) {
        return one.first == other.first && near(one.second, other.second, tolerance);
    };
    return both.operator()<double>([&](double x, double y) { return std::abs(x - y) <= tolerance; }) ||
           both.operator()<List>([&](auto& x, auto& y) { return std::ranges::equal(x, y, nearValues); }) ||
           both.operator()<Members>([&](auto& x, auto& y) { return std::ranges::equal(x, y, nearMembers); }) ||
           both.operator()<std::string>(std::equal_to()) || both.operator()<bool>(std::equal_to()) ||
           both.operator()<Native>(std::equal_to()) || (!a.isThere() && !b.isThere());
}

}  // namespace platform::program
