/*
 * Builds paths from the basic SVG shapes, and a text format from the look that applies to a text.
 * svgShape asks the caller's length function for the measures, passing along what a percentage
 * refers to, and hands them to the builders above it. These store a point as anchor, incoming
 * handle, outgoing handle and corner flag, in the element's own coordinates. textFormat works
 * independently of the shapes.
 */
#include "platform/host/file/SvgShapes.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// Reads pairs until a coordinate is missing, so a lone x at the end is dropped and an empty text
// gives a path without points.
Path polygon(std::string_view text, bool closed) {
    Path path;
    path.closed = closed;
    for (SvgScanner scanner(text);;) {
        const std::optional<double> x = scanner.number(), y = x ? scanner.number() : std::nullopt;
        if (!y) return path;
        // The limit is checked only once another full pair has been read, so a path of exactly the
        // maximum passes.
        if (path.points.size() == Path::maximum) throw FileRefused();
        const AIRealPoint point{*x, *y};
        path.points.push_back({point, point, point, 1});
    }
}

// The handles mirror each other around the anchor, which keeps the curve smooth there.
AIPathSegment smooth(const AIRealPoint& anchor, const AIRealPoint& out) {
    return {anchor, anchor - out, anchor + out, 0};
}

// Four anchors, a quarter apart, start at the right and go towards larger y first. Each handle
// runs along the tangent, with the radius in that direction scaled by quarterHandle.
Path ellipse(double x, double y, double rx, double ry) {
    return {{smooth({x + rx, y}, {0, ry * quarterHandle}), smooth({x, y + ry}, {-rx * quarterHandle, 0}),
             smooth({x - rx, y}, {0, -ry * quarterHandle}), smooth({x, y - ry}, {rx * quarterHandle, 0})},
            true};
}

Path rectangle(double x, double y, double width, double height, double rx, double ry) {
    // A single given radius serves both directions, and neither exceeds half its side, so that
    // corners cannot overlap. In a rectangle of 100 by 20 with only rx = 30, rx stays 30 and ry
    // becomes 10.
    rx = std::min(rx > 0 ? rx : ry, width / 2);
    ry = std::min(ry > 0 ? ry : rx, height / 2);
    const auto corner = [](const AIRealPoint& p) { return AIPathSegment{p, p, p, 1}; };
    if (!(rx > 0 && ry > 0))
        return {{corner({x, y}), corner({x + width, y}), corner({x + width, y + height}), corner({x, y + height})},
                true};
    // Two anchors at each corner, each with a handle into its curve.
    Path path;
    path.closed = true;
    // Adds one corner curve. The outer handles lie on their anchors, so the side leading to the
    // next corner is straight.
    const auto add = [&path](const AIRealPoint& start, const AIRealPoint& out, const AIRealPoint& in,
                             const AIRealPoint& end) {
        path.points.push_back({start, start, start + out * quarterHandle, 1});
        path.points.push_back({end, end + in * quarterHandle, end, 1});
    };
    const double right = x + width, bottom = y + height;
    // The corners follow from the top right by way of the bottom to the top left; closing the path
    // draws the top side.
    add({right - rx, y}, {rx, 0}, {0, -ry}, {right, y + ry});
    add({right, bottom - ry}, {0, ry}, {rx, 0}, {right - rx, bottom});
    add({x + rx, bottom}, {-rx, 0}, {0, ry}, {x, bottom - ry});
    add({x, y + ry}, {0, -ry}, {-rx, 0}, {x + rx, y});
    return path;
}

}  // namespace

// Nothing is returned for an element that is not a shape, whereas a shape without extent gives an
// empty path. Callers can thus tell the two apart.
std::optional<Path> svgShape(std::string_view element, std::string_view points, const SvgLengths& length,
                             const AISize& page) {
    const auto across = [&](const char* name) { return length(name, page.width); };
    const auto down = [&](const char* name) { return length(name, page.height); };
    if (element == "polyline" || element == "polygon") return polygon(points, element == "polygon");
    if (element == "line") {
        const AIRealPoint from{across("x1"), down("y1")}, to{across("x2"), down("y2")};
        return Path{{{from, from, from, 1}, {to, to, to, 1}}};
    }
    if (element == "circle") {
        // A percentage of the radius refers to the page's diagonal divided by the root of two: for
        // 300 by 400 that is 500 / 1.414, or about 353.6.
        const double radius = length("r", std::hypot(page.width, page.height) / std::sqrt(2));
        return radius > 0 ? ellipse(across("cx"), down("cy"), radius, radius) : Path();
    }
    if (element == "ellipse") {
        const double rx = across("rx"), ry = down("ry");
        return rx > 0 && ry > 0 ? ellipse(across("cx"), down("cy"), rx, ry) : Path();
    }
    if (element == "rect") {
        const double width = across("width"), height = down("height");
        return width > 0 && height > 0 ? rectangle(across("x"), down("y"), width, height, across("rx"), down("ry"))
                                       : Path();
    }
    return std::nullopt;
}

TextFormat textFormat(const SvgLook& look) {
    TextFormat format;
    const auto set = [&format](Attribute attribute, AttributeValue value) {
        format.local.set(attribute, std::move(value));
    };
    // Only the first family of the list is tried. Without a comma the search returns the largest
    // index, and the whole text is taken.
    std::string family = look.fontFamily.substr(0, look.fontFamily.find(','));
    std::erase_if(family, [](char c) { return c == '\'' || c == '"'; });
    // Among the host's fonts only one family has every face.
    if (!findFont(family)) family = look.italic ? "Verdana" : "Helvetica";
    const std::string face = family + (look.bold ? " Bold" : "") + (look.italic ? " Italic" : "");
    // A missing face falls back to the family's plain one.
    Font* font = findFont(face);
    set(Attribute::Font, font ? font : findFont(family));
    set(Attribute::FontSize, static_cast<float>(look.fontSize));
    set(Attribute::Justification, look.justification);
    const AIPathStyle& style = look.style;
    set(Attribute::Fill, style.fillPaint != 0);
    set(Attribute::FillColor, textPaint(style.fill.color));
    // Without a stroke these attributes stay unset in the format.
    if (style.strokePaint) {
        set(Attribute::Stroke, true);
        set(Attribute::StrokeColor, textPaint(style.stroke.color));
        set(Attribute::LineWidth, static_cast<float>(style.stroke.width));
    }
    return format;
}

}  // namespace platform::host
