/*
 * Walks from the clicked segment in both directions while the neighbours are straight and in line
 * with it. Without such a segment the result is a default run.
 */
#include "product/markup/StraightRun.h"

namespace kel::dv {

using plugin::Angle;
using plugin::Bezier;

StraightRun StraightRun::around(const plugin::PathArt& path, short segment, bool acrossSegments) {
    const std::optional<Bezier> clicked = path.bezier(segment);
    if (!clicked) return {};
    StraightRun run{clicked->startPoint(), clicked->endPoint()};
    if (!acrossSegments || clicked->curved()) return run;

    // Each neighbour is held against this one direction, not against the one before it, so that
    // slight bends cannot add up.
    const Angle direction = run.start ^ run.end;
    const int count = path.segCount();
    int taken = 1;
    const auto inLine = [&](int index) -> std::optional<Bezier> {
        // If the host fails, there are no segments to count.
        if (taken >= count) return {};
        // With 4 segments, -1 becomes 3 and 4 becomes 0.
        if (path.closed()) index = (index + count) % count;
        const auto next = index >= 0 && index < count ? path.bezier(static_cast<short>(index)) : std::nullopt;
        const bool goesOn =
            next && !next->curved() &&
            (next->startPoint() ^ next->endPoint()).equalWithinTol(direction, Angle(0.001, Angle::degrees));
        return goesOn ? next : std::nullopt;
    };
    // Both walks share `taken`, so that together they take no segment of a closed path twice.
    for (int i = segment - 1; const auto before = inLine(i); --i, ++taken) run = {before->startPoint(), run.end, true};
    for (int i = segment + 1; const auto after = inLine(i); ++i, ++taken) run = {run.start, after->endPoint(), true};
    return run;
}

}  // namespace kel::dv
