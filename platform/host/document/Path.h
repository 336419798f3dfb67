#pragma once

#include "platform/host/document/Curve.h"

#include <vector>

namespace platform::host {

struct Path {
    /// The suites count points with 16 bits.
    static constexpr std::size_t maximum = 32767;

    std::vector<AIPathSegment> points;
    bool closed = false, guide = false;

    bool operator==(const Path&) const;

    /// The count includes the closing curve.
    std::size_t curveCount() const { return points.empty() ? 0 : points.size() - (closed ? 0 : 1); }
    AIRealBezier curve(std::size_t index) const;
    double length() const;
    /// Positive when the path runs counter-clockwise on the page; an open path is closed by a line.
    double area() const;
    /// The extent is exact for the curves and leaves out the stroke. A matrix, if given, is applied first.
    Extent extent(const AIRealMatrix* = nullptr) const;
    void reverse();
    void transform(const AIRealMatrix&);
};

}  // namespace platform::host
