#pragma once

#include "framework/art/Art.h"
#include "product/styles/MarkupStyle.h"

#include <memory>

namespace kel::dv {

/// The mark at the end of a line.
struct Terminator {
    TerminatorStyle::Type type;
    /// Of an arrow's sides, a slash, or across a dot.
    double length;
    /// Half the opening of an arrow.
    plugin::Angle angle;

    Terminator(TerminatorStyle::Type type, double length, const plugin::Angle& angle)
        : type(type), length(length), angle(angle) {}
    Terminator(const TerminatorStyle& style) : Terminator(style.termType(), style.length(), style.angle()) {}
};

namespace draw {

/// The mark lies in the direction from its tip: an arrow points the other way. Its type decides about the fill, the
/// style about the rest. Null for the type that draws nothing.
std::unique_ptr<plugin::Art> terminator(const plugin::ArtboardPoint& tip, const Terminator&,
                                        const plugin::Angle& direction, AIPathStyle, const plugin::Art& markup);
/// The terminator of a dimension or label style.
std::unique_ptr<plugin::Art> terminator(const plugin::ArtboardPoint& tip, const MarkupStyle&,
                                        const plugin::Angle& direction, const plugin::Art& markup);

}  // namespace draw

}  // namespace kel::dv
