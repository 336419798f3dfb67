#pragma once

namespace kel::dv {

/// A face of the cube that a view shows. From below, the top face is the bottom one.
enum class AxoFace : int { none, top, left, right };

/// The edges of the cube run along three axes: A is the level one of the right face, B that of the left face, and C the
/// upright one. The codes are stored. Records of earlier versions tell no axis. A path that goes on in another
/// direction has an axis for each segment.
enum class AxoAxis : int { unknown, none, a, b, c, ofSegment };

/// Records name the face of a line after its axis: an upright line has the top face, though it lies on the others.
constexpr AxoFace faceNamedAfter(AxoAxis axis) {
    return axis == AxoAxis::a   ? AxoFace::right
           : axis == AxoAxis::b ? AxoFace::left
           : axis == AxoAxis::c ? AxoFace::top
                                : AxoFace::none;
}
constexpr AxoAxis axisNaming(AxoFace face) {
    return face == AxoFace::right  ? AxoAxis::a
           : face == AxoFace::left ? AxoAxis::b
           : face == AxoFace::top  ? AxoAxis::c
                                   : AxoAxis::none;
}

}  // namespace kel::dv
