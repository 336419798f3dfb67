#pragma once

#include "framework/art/Art.h"
#include "framework/art/paint/ArtColor.h"
#include "framework/art/paths/PathSegPoint.h"
#include "platform/interface/text/Values.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

class Font;

/// Makes art: on top inside the parent, or without one on top of the front layer that is neither locked nor hidden.
/// Without a style the art looks as new art does.
///
/// The answer wraps the art; whoever has no use for it drops it, and the art stays. It is never null: when the
/// host refuses, the wrapper is invalid.
namespace draw {

using Drawn = std::unique_ptr<Art>;

/// Draws a path through the points. The path shows no centre point.
Drawn path(const std::vector<PathSegPoint>&, bool closed, const Art* parent, const AIPathStyle* = nullptr);
/// Draws a path with a single anchor.
Drawn point(const ArtboardPoint&, const Art* parent);
Drawn line(const ArtboardPoint& start, const ArtboardPoint& end, const Art* parent, const AIPathStyle* = nullptr);
/// The arc runs about the centre, from the start counter-clockwise to the direction of `towards`. It has an anchor
/// wherever it touches its bounds.
Drawn arc(const ArtboardPoint& center, const ArtboardPoint& start, const ArtboardPoint& towards, const Art* parent,
          const AIPathStyle* = nullptr);
/// The point is the centre, or the corner from which width and height lead: right and down when positive.
Drawn ellipse(const ArtboardPoint&, double width, double height, bool centered, const Art* parent,
              const AIPathStyle* = nullptr);
Drawn star(const ArtboardPoint& center, unsigned short points, double radius1, double radius2, const Art* parent,
           const AIPathStyle* = nullptr);
/// Nothing is drawn for more corners than a path can have.
Drawn polygon(const std::vector<ArtboardPoint>& corners, const Art* parent, const AIPathStyle* = nullptr);
/// The triangle has equal sides, and stands on one of them.
Drawn triangle(const ArtboardPoint& center, double side, const Art* parent, const AIPathStyle* = nullptr);
Drawn rect(const ArtboardRect&, const Art* parent, const AIPathStyle* = nullptr);
Drawn roundedRect(const ArtboardRect&, double radius, const Art* parent, const AIPathStyle* = nullptr);
Drawn chamferedRect(const ArtboardRect&, double chamfer, const Art* parent, const AIPathStyle* = nullptr);

/// Text of one or more lines whose box has its top left corner at the point, however it is justified. Without a font it
/// gets the host's default one. Sizes run from 0.1 to 1296 points.
Drawn text(const std::string& text, const ArtboardPoint&, Font*, double size, ATE::ParagraphJustification,
           const ArtColor&, const Art* parent);
Drawn text(const std::string& text, const ArtboardPoint&, const std::string& fontName, double size,
           ATE::ParagraphJustification, const ArtColor&, const Art* parent);

}  // namespace draw

}  // namespace kel::plugin
