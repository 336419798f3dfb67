/*
 * Turns the text of SVG attributes into numbers, lengths, matrices and colours. A scanner holds a
 * view of the text still to be read and moves its front forward; next() skips separators and shows
 * a character without taking it, and the number, flag and word readers start from there. The free
 * functions at the end run a scanner over one attribute and convert what it yields. Malformed text
 * gives an empty result or ends the reading early, while a number out of range throws FileRefused.
 * The views own nothing, so the text must outlive them.
 */
#include "platform/host/file/SvgScanner.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <iterator>
#include <numbers>

namespace platform::host {

namespace {

// A unit of fixed physical size, with its length in points.
struct Unit {
    std::string_view name;
    double points;
};
// An inch has 72 points and 25.4 mm, so 10 mm come to about 28.35 points. Units that are missing
// here, such as px, count as plain numbers in the callers.
constexpr Unit physicalUnits[] = {{"mm", 72 / 25.4}, {"cm", 72 / 2.54}, {"in", 72}, {"pt", 1}, {"pc", 12}};

// The comparison is exact, so upper case does not match. The result points into the constant table
// and is null for an empty or unlisted name.
const Unit* physicalUnit(std::string_view name) {
    const auto found = std::ranges::find(physicalUnits, name, &Unit::name);
    return found == std::end(physicalUnits) ? nullptr : found;
}

struct NamedColour {
    std::string_view name;
    std::uint32_t rgb;
};
// In alphabetical order.
// clang-format off
constexpr NamedColour namedColours[] = {
    {"aliceblue", 0xF0F8FF}, {"antiquewhite", 0xFAEBD7}, {"aqua", 0x00FFFF}, {"aquamarine", 0x7FFFD4},
    {"azure", 0xF0FFFF}, {"beige", 0xF5F5DC}, {"bisque", 0xFFE4C4}, {"black", 0x000000},
    {"blanchedalmond", 0xFFEBCD}, {"blue", 0x0000FF}, {"blueviolet", 0x8A2BE2}, {"brown", 0xA52A2A},
    {"burlywood", 0xDEB887}, {"cadetblue", 0x5F9EA0}, {"chartreuse", 0x7FFF00}, {"chocolate", 0xD2691E},
    {"coral", 0xFF7F50}, {"cornflowerblue", 0x6495ED}, {"cornsilk", 0xFFF8DC}, {"crimson", 0xDC143C},
    {"cyan", 0x00FFFF}, {"darkblue", 0x00008B}, {"darkcyan", 0x008B8B}, {"darkgoldenrod", 0xB8860B},
    {"darkgray", 0xA9A9A9}, {"darkgreen", 0x006400}, {"darkgrey", 0xA9A9A9}, {"darkkhaki", 0xBDB76B},
    {"darkmagenta", 0x8B008B}, {"darkolivegreen", 0x556B2F}, {"darkorange", 0xFF8C00}, {"darkorchid", 0x9932CC},
    {"darkred", 0x8B0000}, {"darksalmon", 0xE9967A}, {"darkseagreen", 0x8FBC8F}, {"darkslateblue", 0x483D8B},
    {"darkslategray", 0x2F4F4F}, {"darkslategrey", 0x2F4F4F}, {"darkturquoise", 0x00CED1}, {"darkviolet", 0x9400D3},
    {"deeppink", 0xFF1493}, {"deepskyblue", 0x00BFFF}, {"dimgray", 0x696969}, {"dimgrey", 0x696969},
    {"dodgerblue", 0x1E90FF}, {"firebrick", 0xB22222}, {"floralwhite", 0xFFFAF0}, {"forestgreen", 0x228B22},
    {"fuchsia", 0xFF00FF}, {"gainsboro", 0xDCDCDC}, {"ghostwhite", 0xF8F8FF}, {"gold", 0xFFD700},
    {"goldenrod", 0xDAA520}, {"gray", 0x808080}, {"green", 0x008000}, {"greenyellow", 0xADFF2F},
    {"grey", 0x808080}, {"honeydew", 0xF0FFF0}, {"hotpink", 0xFF69B4}, {"indianred", 0xCD5C5C},
    {"indigo", 0x4B0082}, {"ivory", 0xFFFFF0}, {"khaki", 0xF0E68C}, {"lavender", 0xE6E6FA},
    {"lavenderblush", 0xFFF0F5}, {"lawngreen", 0x7CFC00}, {"lemonchiffon", 0xFFFACD}, {"lightblue", 0xADD8E6},
    {"lightcoral", 0xF08080}, {"lightcyan", 0xE0FFFF}, {"lightgoldenrodyellow", 0xFAFAD2}, {"lightgray", 0xD3D3D3},
    {"lightgreen", 0x90EE90}, {"lightgrey", 0xD3D3D3}, {"lightpink", 0xFFB6C1}, {"lightsalmon", 0xFFA07A},
    {"lightseagreen", 0x20B2AA}, {"lightskyblue", 0x87CEFA}, {"lightslategray", 0x778899},
    {"lightslategrey", 0x778899}, {"lightsteelblue", 0xB0C4DE}, {"lightyellow", 0xFFFFE0}, {"lime", 0x00FF00},
    {"limegreen", 0x32CD32}, {"linen", 0xFAF0E6}, {"magenta", 0xFF00FF}, {"maroon", 0x800000},
    {"mediumaquamarine", 0x66CDAA}, {"mediumblue", 0x0000CD}, {"mediumorchid", 0xBA55D3},
    {"mediumpurple", 0x9370DB}, {"mediumseagreen", 0x3CB371}, {"mediumslateblue", 0x7B68EE},
    {"mediumspringgreen", 0x00FA9A}, {"mediumturquoise", 0x48D1CC}, {"mediumvioletred", 0xC71585},
    {"midnightblue", 0x191970}, {"mintcream", 0xF5FFFA}, {"mistyrose", 0xFFE4E1}, {"moccasin", 0xFFE4B5},
    {"navajowhite", 0xFFDEAD}, {"navy", 0x000080}, {"oldlace", 0xFDF5E6}, {"olive", 0x808000},
    {"olivedrab", 0x6B8E23}, {"orange", 0xFFA500}, {"orangered", 0xFF4500}, {"orchid", 0xDA70D6},
    {"palegoldenrod", 0xEEE8AA}, {"palegreen", 0x98FB98}, {"paleturquoise", 0xAFEEEE}, {"palevioletred", 0xDB7093},
    {"papayawhip", 0xFFEFD5}, {"peachpuff", 0xFFDAB9}, {"peru", 0xCD853F}, {"pink", 0xFFC0CB},
    {"plum", 0xDDA0DD}, {"powderblue", 0xB0E0E6}, {"purple", 0x800080}, {"red", 0xFF0000},
    {"rosybrown", 0xBC8F8F}, {"royalblue", 0x4169E1}, {"saddlebrown", 0x8B4513}, {"salmon", 0xFA8072},
    {"sandybrown", 0xF4A460}, {"seagreen", 0x2E8B57}, {"seashell", 0xFFF5EE}, {"sienna", 0xA0522D},
    {"silver", 0xC0C0C0}, {"skyblue", 0x87CEEB}, {"slateblue", 0x6A5ACD}, {"slategray", 0x708090},
    {"slategrey", 0x708090}, {"snow", 0xFFFAFA}, {"springgreen", 0x00FF7F}, {"steelblue", 0x4682B4},
    {"tan", 0xD2B48C}, {"teal", 0x008080}, {"thistle", 0xD8BFD8}, {"tomato", 0xFF6347},
    {"turquoise", 0x40E0D0}, {"violet", 0xEE82EE}, {"wheat", 0xF5DEB3}, {"white", 0xFFFFFF},
    {"whitesmoke", 0xF5F5F5}, {"yellow", 0xFFFF00}, {"yellowgreen", 0x9ACD32},
};
// clang-format on
static_assert(std::ranges::is_sorted(namedColours, {}, &NamedColour::name));

// Splits 0xRRGGBB into components from 0 to 1: 0xFF8000 gives 1, about 0.502, and 0.
AIColor rgbColour(std::uint32_t rgb) {
    AIColor colour;
    colour.kind = kThreeColor;
    colour.c.rgb = {(rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0};
    return colour;
}

// Takes the digits without their '#'. Only three or six digits make a colour.
std::optional<AIColor> hexColour(std::string_view digits) {
    std::uint32_t value = 0;
    // The parser stops at the first character that is not a hexadecimal digit, so stopping before
    // the end means a bad text. An empty text passes here and is turned down by the length checks
    // below.
    if (std::from_chars(digits.data(), digits.data() + digits.size(), value, 16).ptr != digits.data() + digits.size())
        return std::nullopt;
    if (digits.size() == 6) return rgbColour(value);
    // Each digit is doubled by its factor: "f80" becomes 0xFF0000 + 0x8800 + 0x00, which is
    // 0xFF8800.
    if (digits.size() == 3)
        return rgbColour((value >> 8 & 15) * 0x110000 + (value >> 4 & 15) * 0x1100 + (value & 15) * 0x11);
    return std::nullopt;
}

// Reads the three components after "rgb(". The scanner is a copy, so the caller's position does
// not move; whatever follows the third component is not looked at.
std::optional<AIColor> componentColour(SvgScanner scanner) {
    double parts[3];
    for (double& part : parts) {
        const std::optional<double> number = scanner.number();
        if (!number) return std::nullopt;
        const bool percent = scanner.next() == '%';
        if (percent) scanner.skip();
        // A percentage is a share of 100 and a plain number a share of 255, decided for each
        // component by itself. Values outside the range are clamped, so 300 gives 1 and -5 gives
        // 0.
        part = std::clamp(*number / (percent ? 100 : 255), 0.0, 1.0);
    }
    AIColor colour;
    colour.kind = kThreeColor;
    colour.c.rgb = {parts[0], parts[1], parts[2]};
    return colour;
}

// With 90 degrees the point (1, 0) goes to (0, 1), which is a clockwise turn where y points down.
AIRealMatrix turned(double degrees) {
    const double angle = degrees * std::numbers::pi / 180, c = std::cos(angle), s = std::sin(angle);
    return {c, s, -s, c, 0, 0};
}

/// One of the transform functions; missing arguments have the defaults of the format.
AIRealMatrix transformFunction(std::string_view name, const std::vector<double>& given) {
    // Gives the argument at an index or its default, so the lines below need not check how many
    // were given.
    const auto a = [&given](std::size_t i, double otherwise = 0) { return i < given.size() ? given[i] : otherwise; };
    if (name == "matrix" && given.size() == 6) return {a(0), a(1), a(2), a(3), a(4), a(5)};
    if (name == "translate") return {1, 0, 0, 1, a(0), a(1)};
    // A single factor serves both axes: scale(2) is the same as scale(2, 2).
    if (name == "scale") return {a(0, 1), 0, 0, a(1, a(0, 1)), 0, 0};
    if (name == "skewX") return {1, 0, std::tan(a(0) * std::numbers::pi / 180), 1, 0, 0};
    if (name == "skewY") return {1, std::tan(a(0) * std::numbers::pi / 180), 0, 1, 0, 0};
    // An unknown function, or a matrix without exactly six arguments, has no effect: this is the
    // same default matrix that svgTransform starts from.
    if (name != "rotate") return {};
    // Moves the centre to the origin, turns, then moves back. For rotate(90 10 0) the point (20,
    // 0) goes through (10, 0) and (0, 10) to (10, 10). Without a centre both moves are zero.
    const AIRealMatrix about = combined({1, 0, 0, 1, -a(1), -a(2)}, turned(a(0)));
    return combined(about, {1, 0, 0, 1, a(1), a(2)});
}

}  // namespace

// Trailing blanks and commas do not count as content, because next() drops them first.
bool SvgScanner::atEnd() { return next() == 0; }

char SvgScanner::next() {
    // When only separators remain the search finds nothing and returns the largest index; the
    // minimum turns that into the remaining size, so that the view becomes empty.
    rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\r\n,"), rest_.size()));
    return rest_.empty() ? '\0' : rest_.front();
}

// Without a number at the front the result is empty and the scanner stays there, which lets
// callers use this as the condition of a loop.
std::optional<double> SvgScanner::number() {
    // from_chars accepts neither leading blanks nor a plus sign, so both have to go first.
    if (next() == '+') skip();
    double value = 0;
    const auto [end, error] = std::from_chars(rest_.data(), rest_.data() + rest_.size(), value);
    // from_chars also understands "inf" and "nan", hence the second test. A value too close to
    // zero to be represented is out of range too and refuses the file.
    if (error == std::errc::result_out_of_range || !std::isfinite(value)) throw FileRefused();
    if (error != std::errc()) return std::nullopt;
    // Only the number itself is consumed, so "10-5" yields 10 and then -5, and "1em" leaves "em"
    // for word().
    rest_.remove_prefix(static_cast<std::size_t>(end - rest_.data()));
    return value;
}

// Takes a single character, so in "0110" two calls read 0 and 1 and number() then reads 10.
std::optional<bool> SvgScanner::flag() {
    const char digit = next();
    if (digit != '0' && digit != '1') return std::nullopt;
    skip();
    return digit == '1';
}

// The word is empty, and nothing but separators is consumed, when the next character is not a
// letter or hyphen. Callers must check for this to avoid looping in place.
std::string_view SvgScanner::word() {
    next();
    const auto end = std::ranges::find_if_not(
        rest_, [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '-'; });
    const std::string_view word = rest_.substr(0, static_cast<std::size_t>(end - rest_.begin()));
    rest_.remove_prefix(word.size());
    return word;
}

// Converts to user units. Blanks between number and unit are allowed, and text after the unit is
// ignored.
std::optional<double> svgLength(std::string_view text, const SvgUnits& units) {
    SvgScanner scanner(text);
    const std::optional<double> number = scanner.number();
    if (!number) return std::nullopt;
    if (scanner.next() == '%') return *number / 100 * units.whole;
    const std::string_view unit = scanner.word();
    // The table gives points, which perPoint then converts: with 2 user units in a point, "1in" is
    // 144.
    if (const Unit* physical = physicalUnit(unit)) return *number * physical->points * units.perPoint;
    if (unit == "em") return *number * units.fontSize;
    if (unit == "ex") return *number * units.fontSize / 2;
    // A number without a unit, in px or in an unknown unit is already in user units.
    return number;
}

// "210mm" gives about 595.28 and sets the flag; "800" and "800px" give 800 and clear it. The flag
// keeps its old value when nothing is returned.
std::optional<double> svgPageLength(std::string_view text, bool& physical) {
    SvgScanner scanner(text);
    const std::optional<double> number = scanner.number();
    if (!number || scanner.next() == '%') return std::nullopt;
    const Unit* unit = physicalUnit(scanner.word());
    physical = unit;
    return *number * (unit ? unit->points : 1);
}

// Combines a list of functions into one matrix: "translate(10) scale(2)" takes (1, 0) to (2, 0)
// and then to (12, 0). An empty text leaves the starting matrix.
AIRealMatrix svgTransform(std::string_view text) {
    AIRealMatrix all;
    for (SvgScanner scanner(text); !scanner.atEnd();) {
        const std::string_view name = scanner.word();
        // Reading stops at the first malformed function, and those before it stay in effect.
        if (name.empty() || scanner.next() != '(') break;
        scanner.skip();
        std::vector<double> arguments;
        while (const std::optional<double> number = scanner.number()) arguments.push_back(*number);
        if (scanner.next() != ')') break;
        scanner.skip();
        // The last function is the first to be applied.
        all = combined(transformFunction(name, arguments), all);
    }
    // Finite arguments can still overflow when the matrices are multiplied.
    if (!isFinite(all)) throw FileRefused();
    return all;
}

// Accepts hexadecimal digits, rgb() and names; names match in any case.
std::optional<AIColor> svgColour(std::string_view text) {
    SvgScanner scanner(text);
    if (scanner.next() == '#') {
        const std::string_view digits = scanner.rest().substr(1);
        // The digits end at the first space, so that anything after the colour is ignored.
        return hexColour(digits.substr(0, std::min(digits.find(' '), digits.size())));
    }
    std::string name(scanner.word());
    std::ranges::transform(name, name.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    if (name == "none" || name == "transparent") return AIColor();
    if (name == "rgb" && scanner.next() == '(') {
        scanner.skip();
        return componentColour(scanner);
    }
    // The binary search relies on the sorted table. It returns the first name that is not smaller,
    // which may be a different one, so equality is checked afterwards.
    const auto found = std::ranges::lower_bound(namedColours, name, {}, &NamedColour::name);
    if (found == std::end(namedColours) || found->name != name) return std::nullopt;
    return rgbColour(found->rgb);
}

}  // namespace platform::host
