/*
 * Draws the mark at the end of a line as one piece of art. The version for a markup style turns
 * that style into a mark and a path style, and passes them to the general one. There shape()
 * builds the outline from the tip, fillFor() adapts the fill to the type, and the result is styled
 * and named.
 */
#include "product/tools/pieces/Terminators.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/styles/LinePathStyle.h"
#include "product/tools/pieces/Pieces.h"

namespace kel::dv::draw {

namespace {

using plugin::Angle;
using plugin::Art;
using plugin::ArtboardPoint;
using Type = TerminatorStyle::Type;

// Overprint is switched off as well, so a setting left in the caller's style does not carry over
// to the new fill.
void fillWith(AIPathStyle& style, const ArtColor& color) {
    fill(style, color);
    style.fill.overprint = false;
}

/// Slashes and open arrows have no inside, and keep the fill of the style.
void fillFor(Type type, AIPathStyle& style) {
    // Solid marks take the stroke colour, so they match their own outline. Types without a case
    // here get no fill and show only their outline.
    switch (type) {
        case Type::slash:
        case Type::backslash:
        case Type::openArrow:
            return;
        case Type::filledArrow:
        case Type::filledDot:
        case Type::halfArrow:
            return fillWith(style, style.stroke.color);
        case Type::whiteDot:
            return fillWith(style, ArtColor::white());
        default:
            return fillWith(style, ArtColor::none());
    }
}

std::unique_ptr<Art> path(std::initializer_list<ArtboardPoint> corners, bool closed, const Art& markup) {
    std::vector<plugin::PathSegPoint> points;
    for (const ArtboardPoint& corner : corners) points.emplace_back(corner, true);
    return plugin::draw::path(points, closed, &markup);
}

std::unique_ptr<Art> shape(const ArtboardPoint& tip, const Terminator& mark, const Angle& direction,
                           const Art& markup) {
    // Turns are counter-clockwise from the mark's direction.
    const auto beside = [&](double length, const Angle& turn) { return tip.move(length, direction + turn); };
    // The tip is the middle of a slash: one of length 10 reaches 5 to either side, as a negative
    // length leads the opposite way.
    const auto slash = [&](const Angle& turn) {
        return plugin::draw::line(beside(mark.length / 2, turn), beside(-mark.length / 2, turn), &markup);
    };
    const Angle slant(45, Angle::degrees);

    switch (mark.type) {
        case Type::filledDot:
        case Type::whiteDot:
            return plugin::draw::ellipse(tip, mark.length, mark.length, true, &markup);
        case Type::slash:
            return slash(slant);
        case Type::backslash:
            return slash(-slant);
        case Type::halfArrow:
            // Only one side of the arrow is drawn. The third corner lies on the axis at 0.7 of the
            // length, so for length 10 the back edge meets the axis 7 from the tip.
            return path({tip, beside(mark.length, mark.angle), beside(0.7 * mark.length, Angle::Zero())}, true, markup);
        default:
            // The tip stands between the two ends, so an open arrow is two sides that meet there,
            // and closing the path adds the base. With length 10 and angle 20° the ends lie 20° to
            // either side of the direction, about 6.8 apart.
            return path({beside(mark.length, mark.angle), tip, beside(mark.length, -mark.angle)},
                        mark.type != Type::openArrow, markup);
    }
}

}  // namespace

std::unique_ptr<Art> terminator(const ArtboardPoint& tip, const Terminator& mark, const Angle& direction,
                                AIPathStyle style, const Art& markup) {
    if (mark.type == Type::noTerminator) return nullptr;
    std::unique_ptr<Art> art = shape(tip, mark, direction, markup);
    // The style is a copy, so the caller's stays as it was. The fill must be settled before the
    // style is set on the art.
    fillFor(mark.type, style);
    art->path()->setStyle(style);
    namePiece(*art, "Radodedavuruz_TerminatorArtStrKey");
    return art;
}

std::unique_ptr<Art> terminator(const ArtboardPoint& tip, const MarkupStyle& style, const Angle& direction,
                                const Art& markup) {
    return terminator(tip, *style.terminator(), direction, style.terminator()->pathStyle(style.color()), markup);
}

}  // namespace kel::dv::draw
