#include "product/markup/StraightRun.h"

namespace kel::dv {

using plugin::Angle;
using plugin::Bezier;

StraightRun StraightRun::around(const plugin::PathArt& path, short segment, bool acrossSegments) {
    const std::optional<Bezier> clicked = path.bezier(segment);
    if (!clicked) return {};
    StraightRun run{clicked->startPoint(), clicked->endPoint()};
    if (!acrossSegments || clicked->curved()) return run;

    const Angle direction = run.start ^ run.end;
    const int count = path.segCount();
    const auto inLine = [&](int index) -> std::optional<Bezier> {
        if (path.closed()) index = (index + count) % count;
        const auto next = index >= 0 && index < count ? path.bezier(static_cast<short>(index)) : std::nullopt;
        const bool goesOn =
            next && !next->curved() &&
            (next->startPoint() ^ next->endPoint()).equalWithinTol(direction, Angle(0.001, Angle::degrees));
        return goesOn ? next : std::nullopt;
    };
    int first = segment, last = segment;
    const auto goesRound = [&] { return last - first + 1 >= count; };
    for (; !goesRound(); --first) {
        const std::optional<Bezier> before = inLine(first - 1);
        if (!before) break;
        run = {before->startPoint(), run.end, true};
    }
    for (; !goesRound(); ++last) {
        const std::optional<Bezier> after = inLine(last + 1);
        if (!after) break;
        run = {run.start, after->endPoint(), true};
    }
    return run;
}

}  // namespace kel::dv
