/*
 * Turns SVG presentation attributes and style declarations into a path style with font settings,
 * and writes a path style back as attributes. SvgLook::read sends names and values through apply,
 * which changes only the fields they speak of, so a look copied from the surrounding element keeps
 * whatever the new element leaves unsaid. Attributes are taken first and style declarations after
 * them, so that the declarations win. Paints go through setPaint, which may draw on the current
 * colour that the look carries along. writeLook goes the other way and shares the names of caps
 * and joins with the reading side.
 */
#include "platform/host/file/SvgLook.h"

#include "platform/host/file/Json.h"
#include "platform/host/picture/ScreenColour.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>

namespace platform::host {

namespace {

// The place of a name is its enumeration value, for choose when reading and for writeLook when
// writing, so the order must not change.
constexpr std::string_view caps[] = {"butt", "round", "square"}, joins[] = {"miter", "round", "bevel"};

/// What changes the look and has no place here; anything else may be passed over.
constexpr std::string_view missing[] = {"clip-path",    "fill-opacity", "filter",  "marker-end",    "marker-mid",
                                        "marker-start", "mask",         "opacity", "stroke-opacity"};

std::string_view trimmed(std::string_view text) {
    // Text of nothing but blanks has no start and gives an empty view.
    const std::size_t start = text.find_first_not_of(" \t\r\n");
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(" \t\r\n") - start + 1);
}

// Sets the value to the place of the name in the list. An unlisted name leaves the value as it was
// and still counts as known, so it is not reported.
template <class Enumeration, std::size_t size>
bool choose(const std::string_view (&names)[size], std::string_view name, Enumeration& value) {
    const auto found = std::ranges::find(names, name);
    if (found != std::end(names)) value = static_cast<Enumeration>(found - std::begin(names));
    return true;
}

/// Styles keep their lengths as floats. One that is too large for that is left out.
std::optional<double> styleLength(std::string_view text, const SvgUnits& units) {
    const std::optional<double> length = svgLength(text, units);
    return length && std::abs(*length) <= std::numeric_limits<float>::max() ? length : std::nullopt;
}

// Reads at most six lengths, as many as the dash array holds. The first word that is no length
// ends the list. If nothing was read before it, the length becomes 0 and the loop that divides by
// the count does not run.
void readDashes(std::string_view text, const SvgUnits& units, AIDashStyle& dash) {
    double lengths[6] = {};
    std::size_t count = 0;
    while (!text.empty() && count < 6) {
        const std::size_t start = std::min(text.find_first_not_of(" ,\t\r\n"), text.size());
        const std::size_t end = std::min(text.find_first_of(" ,\t\r\n", start), text.size());
        const std::optional<double> length = styleLength(text.substr(start, end - start), units);
        if (!length) break;
        lengths[count++] = *length;
        text.remove_prefix(end);
    }
    // An odd list is run through twice.
    const std::size_t all = count % 2 && count <= 3 ? 2 * count : count;
    for (std::size_t i = 0; i < all; ++i) dash.array[i] = static_cast<float>(lengths[i % count]);
    dash.length = static_cast<std::int16_t>(all);
}

std::string hex(const RGB& colour) {
    constexpr char digits[] = "0123456789abcdef";
    std::string text = "#";
    for (const double part : colour) {
        // Clamped first, so that the value fits two digits: 0.5 gives 127.5, rounded to 128, which
        // is written as 80.
        const auto value = static_cast<unsigned>(std::lround(std::clamp(part, 0.0, 1.0) * 255));
        text += {digits[value >> 4], digits[value & 15]};
    }
    return text;
}

}  // namespace

SvgLook::SvgLook() {
    // Until a colour is told, the current colour is the same as the first fill.
    current_.kind = kThreeColor;
    style.fillPaint = 1;
    style.fill.color = current_;
}

void SvgLook::read(const pugi::xml_node& element, SvgUnits units, const std::function<void(std::string)>& unknown) {
    // The units keep the inherited font size during the whole call. A relative font size is
    // therefore measured against the same base both times it is read here, rather than growing
    // twice.
    units.fontSize = fontSize;
    const auto take = [&](std::string_view name, std::string_view value) {
        value = trimmed(value);
        // An address is reported even though apply takes it, because only the colour behind it is
        // used. The values "none" and "1" are not reported, since a filter of "none" or an opacity
        // of "1" changes nothing.
        const bool known = apply(name, value, units) && !value.starts_with("url(");
        if (!known && value != "none" && value != "1") unknown(std::string(name));
    };
    // Sizes and strokes may be told in terms of the font size, colours in terms of the current one.
    for (const char* first : {"font-size", "color"})
        if (const pugi::xml_attribute attribute = element.attribute(first)) take(first, attribute.value());
    for (const pugi::xml_attribute& attribute : element.attributes()) take(attribute.name(), attribute.value());
    for (std::string_view rest = element.attribute("style").value(); !rest.empty();) {
        const std::string_view declaration = rest.substr(0, rest.find(';'));
        // The last declaration may lack its semicolon; then there is one character less to remove
        // than the sum says.
        rest.remove_prefix(std::min(declaration.size() + 1, rest.size()));
        const std::size_t colon = declaration.find(':');
        if (colon != declaration.npos) take(trimmed(declaration.substr(0, colon)), declaration.substr(colon + 1));
    }
}

// False only for the names in the list of missing ones. A name that is neither handled nor listed
// is passed over without a report, and "inherit" keeps the value already held.
bool SvgLook::apply(std::string_view name, std::string_view value, const SvgUnits& units) {
    if (value == "inherit") return true;
    AIStrokeStyle& stroke = style.stroke;
    // Converts to the type of the member, float or double. A length that cannot be read leaves the
    // member alone.
    const auto length = [&](auto& member) {
        if (const std::optional<double> read = styleLength(value, units))
            member = static_cast<std::decay_t<decltype(member)>>(*read);
        return true;
    };
    if (name == "fill") return setPaint(value, style.fillPaint, style.fill.color);
    if (name == "stroke") return setPaint(value, style.strokePaint, stroke.color);
    if (name == "color") current_ = svgColour(value).value_or(current_);
    if (name == "stroke-width") return length(stroke.width);
    if (name == "stroke-miterlimit") return length(stroke.miterLimit);
    if (name == "stroke-dashoffset") return length(stroke.dash.offset);
    if (name == "stroke-linecap") return choose(caps, value, stroke.cap);
    if (name == "stroke-linejoin") return choose(joins, value, stroke.join);
    if (name == "stroke-dasharray") readDashes(value, units, stroke.dash);
    if (name == "fill-rule") style.evenodd = value == "evenodd";
    if (name == "font-family") fontFamily = value;
    if (name == "font-size") return length(fontSize);
    // The comparison is one of text, which agrees with the numbers because both sides have three
    // digits: "600" to "900" are bold, "400" is not.
    if (name == "font-weight") bold = value.starts_with("bold") || (value.size() == 3 && value >= "600");
    if (name == "font-style") italic = value != "normal";
    if (name == "text-anchor") justification = value == "end" ? 1 : value == "middle" ? 2 : 0;
    if (name == "display") displayed = value != "none";
    if (name == "visibility") visible = value == "visible";
    return std::ranges::find(missing, name) == std::end(missing);
}

bool SvgLook::setPaint(std::string_view value, AIBoolean& on, AIColor& colour) const {
    std::optional<AIColor> read = value == "currentColor" ? current_ : svgColour(value);
    // Behind an address stands the colour to use without it.
    const bool address = value.starts_with("url(");
    // For "url(#a) red" this reads what follows the bracket. Without a closing bracket the start
    // becomes the size of the text, so that an empty rest is read instead of going past the end.
    if (address) read = svgColour(value.substr(std::min(value.find(')'), value.size() - 1) + 1));
    // A plain colour that cannot be read keeps the earlier paint, while an address without a
    // readable colour behind it switches the paint off below.
    if (!read && !address) return true;
    on = read && read->kind != kNoneColor;
    if (read) colour = *read;
    return true;
}

void writeLook(pugi::xml_node element, const AIPathStyle& style,
               const std::function<std::string(const AIColor&)>& address) {
    // The node is a handle, so the copy held here still adds to the caller's element.
    auto set = [element](const char* name, const std::string& value) mutable {
        element.append_attribute(name) = value.c_str();
    };
    auto paint = [&](const char* name, AIBoolean on, const AIColor& colour) {
        const std::optional<RGB> shown = shownColour(colour);
        set(name, !on ? "none" : shown ? hex(*shown) : address(colour));
    };
    const AIStrokeStyle& stroke = style.stroke;
    paint("fill", style.fillPaint, style.fill.color);
    if (style.evenodd) set("fill-rule", "evenodd");
    paint("stroke", style.strokePaint, stroke.color);
    // Nothing about the stroke is written when it is off, so its width and dashes are lost in the
    // attributes.
    if (!style.strokePaint) return;
    set("stroke-width", numberText(stroke.width));
    // Butt caps, miter joins and a limit of 4 are what SVG assumes, so they are left out. The
    // clamp keeps odd values within the three names.
    if (stroke.cap) set("stroke-linecap", std::string(caps[std::clamp<int>(stroke.cap, 0, 2)]));
    if (stroke.join) set("stroke-linejoin", std::string(joins[std::clamp<int>(stroke.join, 0, 2)]));
    if (stroke.miterLimit != 4) set("stroke-miterlimit", numberText(stroke.miterLimit));
    if (stroke.dash.length <= 0) return;
    std::string dashes;
    for (int i = 0; i < std::min<int>(stroke.dash.length, 6); ++i) dashes += numberText(stroke.dash.array[i]) + ' ';
    // At least one dash was added, since lengths of 0 and less have returned above, so there is a
    // last blank to take away.
    dashes.pop_back();
    set("stroke-dasharray", dashes);
    if (stroke.dash.offset != 0) set("stroke-dashoffset", numberText(stroke.dash.offset));
}

}  // namespace platform::host
