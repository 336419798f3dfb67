#pragma once

#include "framework/art/paths/Bezier.h"

#include <vector>

namespace kel::plugin {

struct CurveCrossing {
    ArtboardPoint point;
    /// These are the parameters on the first and on the second segment.
    double t = 0, otherT = 0;
    /// The segments touch when they only run along each other and one of them ends here.
    bool touches = false;
};

/// Adds the places where two segments cross, by plain arithmetic. Ends that touch count. Segments that run along each
/// other do not cross there.
void findCrossings(const Bezier& first, const Bezier& second, std::vector<CurveCrossing>& out);

}  // namespace kel::plugin
