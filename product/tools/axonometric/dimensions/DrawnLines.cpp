/*
 * Searches for a way between two places along drawn lines on one face. The walk takes the reached
 * segment with an end nearest to the goal, looks up the paths around it, and adds the segments
 * that meet it. Segments are read from the art once per path and kept for later walks, while each
 * walk uses up its own copies.
 */
#include "product/tools/axonometric/dimensions/DrawnLines.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/axonometric/dimensions/MeasurableArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::Bezier;

namespace {

// An end of one must lie on the other. Two lines that merely cross, both in their middle, do not
// meet.
bool meet(const Bezier& one, const Bezier& other) {
    return passes(one, other.startPoint()) || passes(one, other.endPoint()) || passes(other, one.startPoint()) ||
           passes(other, one.endPoint());
}

AIRealRect areaOf(const Bezier& line) {
    return ArtboardRect(line.startPoint(), plugin::Size())
        .unionRects(ArtboardRect(line.endPoint(), plugin::Size()))
        .inset(-MeasurableArt::exactly, -MeasurableArt::exactly)
        .toAIRealRect();
}

}  // namespace

bool DrawnLines::join(const ArtboardPoint& from, const ArtboardPoint& to, const FacePlane& face) {
    const auto distance = [&](const Bezier& line) { return std::min(line.startPoint() | to, line.endPoint() | to); };
    // The start is a segment without length, so the walk can also set out from the middle of a
    // line.
    std::vector<Bezier> reached{Bezier(from, from, from, from)};
    std::map<AIArtHandle, std::vector<Bezier>> ahead;
    // A drag asks at each step. Whoever has walked so far without coming to an end counts as arrived.
    constexpr int longestWalk = 300;
    for (int i = 0; i < longestWalk; ++i) {
        if (reached.empty()) return false;
        std::iter_swap(std::ranges::min_element(reached, {}, distance), reached.end() - 1);
        const Bezier line = reached.back();
        reached.pop_back();
        if (passes(line, to)) return true;
        plugin::walkArt(*plugin::currentDocument(), areaOf(line), [&](AIArtHandle path, AIArtType type) {
            if (type != kPathArt) return false;
            const auto [found, isNew] = ahead.try_emplace(path);
            std::vector<Bezier>& segments = found->second;
            if (isNew) segments = segmentsOn(face, path);
            // Segments that meet the line move from the path's list to the reached ones. None is
            // walked twice, so closed loops cannot keep the walk going.
            const auto met = std::partition(segments.begin(), segments.end(),
                                            [&](const Bezier& other) { return !meet(line, other); });
            reached.insert(reached.end(), met, segments.end());
            segments.erase(met, segments.end());
            return false;
        });
    }
    return true;
}

std::vector<Bezier> DrawnLines::segmentsOn(const FacePlane& face, AIArtHandle path) {
    // An empty entry is remembered as well, so a path that is no drawn line is examined only once.
    const auto [known, isNew] = known_.try_emplace(path);
    std::optional<Line>& line = known->second;
    if (isNew) {
        const plugin::Art art(path);
        const std::optional<FacePlane> plane = FacePlane::of(&art);
        if (plane && isDrawnLine(*plane) && !MarkupArt(&art).isMarkupArtChild())
            line = Line{*plane, art.path()->beziers()};
    }
    // A copy, because join() takes segments out of its list, and other faces need the full one.
    std::vector<Bezier> segments = line ? line->segments : std::vector<Bezier>();
    std::erase_if(segments, [&](const Bezier& segment) { return !runsOn(segment, line->plane, face); });
    return segments;
}

}  // namespace kel::dv
