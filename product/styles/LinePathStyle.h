#pragma once

#include "framework/art/paint/ArtColor.h"

namespace kel::dv {

/// How the host paints an unfilled line of a dimension or label.
inline AIPathStyle linePathStyle(const plugin::ArtColor& color, double width) {
    AIPathStyle style;
    style.fill.overprint = true;
    style.strokePaint = true;
    style.stroke.color = color.toAIColor();
    style.stroke.width = width;
    style.stroke.join = kAIRoundJoin;
    style.stroke.miterLimit = 1;
    style.evenodd = true;
    style.resolution = 1;
    return style;
}

inline void fill(AIPathStyle& style, const plugin::ArtColor& color) {
    style.fillPaint = true;
    style.fill.color = color.toAIColor();
}

}  // namespace kel::dv
