#pragma once

#include "framework/art/Art.h"
#include "product/styles/MarkupStyle.h"

#include <memory>

namespace kel::dv {

/// The mark at the end of a line.
struct Terminator {
    TerminatorStyle::Type type;
    /// This is the length of an arrow's sides or of a slash, or the diameter of a dot.
    double length;
    /// This is half the opening angle of an arrow.
    plugin::Angle angle;

    Terminator(TerminatorStyle::Type type, double length, const plugin::Angle& angle)
        : type(type), length(length), angle(angle) {}
    Terminator(const TerminatorStyle& style) : Terminator(style.termType(), style.length(), style.angle()) {}
};

namespace draw {

/// Draws the mark in `direction` from its tip, so an arrow points the other way. Its type decides the fill, the style
/// the rest. Returns null for the type that draws nothing.
std::unique_ptr<plugin::Art> terminator(const plugin::ArtboardPoint& tip, const Terminator&,
                                        const plugin::Angle& direction, AIPathStyle, const plugin::Art& markup);
/// The terminator of a dimension or label style.
std::unique_ptr<plugin::Art> terminator(const plugin::ArtboardPoint& tip, const MarkupStyle&,
                                        const plugin::Angle& direction, const plugin::Art& markup);

}  // namespace draw

}  // namespace kel::dv
