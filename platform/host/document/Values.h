#pragma once

#include "platform/interface/suites/Art.h"

#include <optional>
#include <vector>

namespace platform::host {

// Equality of the interface's plain values, where what the host compares is more than their bytes.

template <class T>
bool same(const T& a, const T& b) {
    return a == b;
}
bool same(const AIRealPoint&, const AIRealPoint&);
bool same(const AIRealRect&, const AIRealRect&);
bool same(const AIRealMatrix&, const AIRealMatrix&);
bool same(const AIRGBColor&, const AIRGBColor&);
bool same(const AIPathSegment&, const AIPathSegment&);
/// Only the member that the kind names counts.
bool same(const AIColor&, const AIColor&);
bool same(const AIDashStyle&, const AIDashStyle&);
bool same(const AIPathStyle&, const AIPathStyle&);
bool same(const AIGradientStop&, const AIGradientStop&);
bool same(const AIGridSettings&, const AIGridSettings&);
bool same(const ai::ArtboardProperties&, const ai::ArtboardProperties&);
template <class T>
bool same(const std::vector<T>& a, const std::vector<T>& b) {
    if (a.size() != b.size()) return false;
    for (std::size_t i = 0; i < a.size(); ++i)
        if (!same(a[i], b[i])) return false;
    return true;
}

// Points, rectangles (top >= bottom) and matrices of the document.

AIRealPoint operator+(const AIRealPoint&, const AIRealPoint&);
AIRealPoint operator-(const AIRealPoint&, const AIRealPoint&);
AIRealPoint operator*(const AIRealPoint&, double);
double dot(const AIRealPoint&, const AIRealPoint&);
/// The cross product is positive when the second vector points to the left of the first.
double cross(const AIRealPoint&, const AIRealPoint&);
double length(const AIRealPoint&);

AIRealPoint apply(const AIRealMatrix&, const AIRealPoint&);
/// The matrix that does `first` and then `second`.
AIRealMatrix combined(const AIRealMatrix& first, const AIRealMatrix& second);
/// Returns the box around the four mapped corners.
AIRealRect apply(const AIRealMatrix&, const AIRealRect&);

/// What something covers; nothing for what has no place, such as a path without points.
using Extent = std::optional<AIRealRect>;
void include(Extent&, const AIRealPoint&);
void include(Extent&, const Extent&);
/// The centre of an empty extent is the origin.
AIRealPoint centre(const Extent&);
AIRealRect outset(const AIRealRect&, double distance);

bool isFinite(const AIRealPoint&);
bool isFinite(const AIRealRect&);
bool isFinite(const AIRealMatrix&);
bool isFinite(const AIPathSegment&);

}  // namespace platform::host
