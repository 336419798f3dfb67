#pragma once

#include "product/tools/offset/ParallelRing.h"

namespace kel::dv {

/// The part of a stretch that a way leads along. The shares of the stretch run from 0 to 1.
struct Leg {
    std::size_t stretch = 0;
    double from = 0, to = 1;
};

/// A way along the parallels of a path. Where two parallels cross, it changes to the one that runs on further from the
/// path. So it keeps its distance, and never enters a loop.
struct ParallelWay {
    std::vector<Leg> legs;
    /// Whether the way comes back to its start. Beside an open path it may also end where the path does.
    bool returns = false;
};

/// The way that leads through the cursor, or passes it within a tenth of the distance. There may be none.
ParallelWay wayThrough(const plugin::ArtboardPoint& cursor, const Circuit&, const ParallelRing&);

/// The way that leads past the cursor. If none does, it may lead anywhere beside the pressed segment, or else within
/// one and a half distances of that segment's parallel. There may be none.
ParallelWay wayPast(const plugin::ArtboardPoint& cursor, std::size_t pressed, const Circuit&, const ParallelRing&);

}  // namespace kel::dv
