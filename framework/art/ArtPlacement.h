#pragma once

#include "platform/interface/suites/Art.h"

namespace kel::plugin {

class Art;

/// Where the host is asked to put art that is made, copied or moved.
struct ArtPlacement {
    AIPaintOrder order = kPlaceNone;
    AIArtHandle prep = nullptr;

    /// If the reference cannot hold art, the art goes beside it. Without a reference the art goes into the front or
    /// back layer that is neither locked nor hidden, and into a new one when there is none.
    ArtPlacement(AIPaintOrder wanted, const Art* reference);

private:
    void intoUsableLayer();
};

}  // namespace kel::plugin
