/*
 * Leaves the lengthening to the path art and turns its result code into an outcome: drawn, a
 * refusal with its message, or nothing.
 */
#include "product/tools/edit/ExtendTool.h"

#include "framework/art/paths/PathArt.h"
#include "product/tools/drawing/PathEnd.h"

namespace kel::dv {

using plugin::PathArt;

Outcome ExtendTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const auto isEnd = [](const HitData& hit) { return PathEnd::at(hit).has_value(); };
    // The first click needs a hit that PathEnd recognizes; the second takes whatever art it hits.
    const HitData end = request.hitThatSuits(0, isEnd), boundary = request.hit(1);
    if (!end.hit() || !boundary.hit()) return refuseWithoutArtwork();
    // This comes before the change is requested, so art of another type is never passed on as a
    // path.
    if (end.art()->artType() != kPathArt) return nothingDrawn();

    constexpr bool includeGuides = true;
    switch (edit.change(*end.art()).path()->extend(&end, &boundary, includeGuides)) {
        case PathArt::Edited:
            return drawn();
        case PathArt::ExtendMeetsNothing:
            return refuse("PathsDontIntersectKey");
        case PathArt::ExtendNotAtEnd:
        case PathArt::ExtendNoSegment:
            return refuse("ExtendToolAtLeast2PointsInPathKey");
        case PathArt::ExtendClosedPath:
            return refuse("ExtendToolNoClosedPathsKey");
        default:
            return nothingDrawn();
    }
}

}  // namespace kel::dv
