#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv::draw {

/// The direction, in radians, of a run that starts on a face and heads for `end`, which is adjusted. It stays at least
/// a point to the left of the face; `constrain` keeps to multiples of 45° from the face.
double constrainWallAngle(const plugin::ArtboardPoint& start, double angle, const plugin::ArtboardPoint& faceStart,
                          const plugin::ArtboardPoint& faceEnd, bool constrain, plugin::ArtboardPoint& end);

/// Rounds a length on the page so that its real-world length is a whole number of input units.
double wallConstrainLength(double length, double scale);

/// Returns 1 for a point below the line through `base`, or to the right of an upright one; otherwise -1.
int whichSideOfBezier(const plugin::ArtboardPoint& direction, const plugin::ArtboardPoint& base,
                      const plugin::ArtboardPoint& test);
/// Like `whichSideOfBezier`, this tells the side, but it returns 0 within the tolerance above or below a line that is
/// not upright.
int whichSideOfBezierWithinTol(const plugin::ArtboardPoint& direction, const plugin::ArtboardPoint& base,
                               const plugin::ArtboardPoint& test, double tolerance);

}  // namespace kel::dv::draw
