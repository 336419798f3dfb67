#pragma once

#include "product/tools/edit/geometry/Outline.h"

namespace kel::dv {

// Places along a path may be given as one number: 2.5 is the middle of the third segment.

plugin::PathPlace placeAt(double position);

/// Tells whether a path crosses or touches itself. The ends of an open path may meet.
bool meetsItself(const Outline&);

/// Leads each of two stretches that cross on along the other one. Then nothing crosses any more: every loop is a closed
/// path of its own, and the first path is what remains from start to end. Where three stretches meet in one place, two
/// of them may still cross after the first pass.
std::vector<Outline> untangled(const Outline&, int passes = 3);

}  // namespace kel::dv
