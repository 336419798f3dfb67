#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

/// A straight line that runs from its start to its end.
struct Line {
    plugin::ArtboardPoint start, end;

    plugin::Angle direction() const { return start ^ end; }
    double length() const { return start | end; }
    plugin::ArtboardPoint middle() const { return (start + end) / 2; }
};

/// Returns the end of the line after it is turned about its start to the nearest multiple of 45°, as Shift does.
inline plugin::ArtboardPoint atNearest45(const plugin::ArtboardPoint& start, const plugin::ArtboardPoint& end) {
    return start.move(start | end, (start ^ end).nearest45());
}

}  // namespace kel::dv
