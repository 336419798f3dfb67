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

}  // namespace kel::dv
