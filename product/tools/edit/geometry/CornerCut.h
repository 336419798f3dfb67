#pragma once

#include "product/tools/edit/geometry/CornerShape.h"
#include "product/tools/edit/geometry/CornerSides.h"

namespace kel::dv {

/// Why a corner is not cut: the keys of the messages.
namespace cornerRefusal {
inline constexpr char radiusTooSmall[] = "CornerProfileToolFilletRadiusTooSmallKey";
inline constexpr char firstTooSmall[] = "CornerProfileToolFirstDistTooSmallKey";
inline constexpr char secondTooSmall[] = "CornerProfileToolSecondDistTooSmallKey";
inline constexpr char notchTooBig[] = "CornerProfileToolNotchTooBigKey";
inline constexpr char noCorner[] = "CornerProfileToolIntersectingPathsOnlyKey";
inline constexpr char segmentsApart[] = "CornerProfileToolAdjacentSegsOnlyKey";
inline constexpr char insideAndOutsideOfLoop[] = "CornerProfileToolGeneralSegsErrorKey";
inline constexpr char noRightAngle[] = "CornerProfileToolStraight90sOnlyKey";
inline constexpr char firstTooBig[] = "CornerProfileToolFirstDistTooBigKey";
inline constexpr char secondTooBig[] = "CornerProfileToolSecondDistTooBigKey";
inline constexpr char pathsApart[] = "PathsDontIntersectKey";
inline constexpr char radiusFitsNowhere[] = "CornerProfileToolGeneralFilletRadiusErrorKey";
}  // namespace cornerRefusal

/// What is wrong with the sizes as the user gave them; null when nothing is.
const char* refusalOfSizes(const CornerShape&);

/// The path with its new corner, or why there is none.
struct CornerCut {
    const char* refusal = nullptr;
    Outline path = {};
};

/// Puts a shape in place of the corner between two clicked segments. What lies on the clicked sides of the corner is
/// kept: two paths become one that runs from the first to the second, and a path that crosses itself loses its loop or
/// all but its loop. Clicks on one path name the same outline.
CornerCut cutCorner(const SideClick& first, const SideClick& second, const CornerShape&);

}  // namespace kel::dv
