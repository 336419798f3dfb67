#pragma once

#include "platform/host/document/Values.h"

#include <cstdint>

namespace platform::host {

class Art;

/// An extent that is renewed when asked for.
struct KeptExtent {
    bool current = false;
    Extent extent;
};

/// The members of a container as a balanced tree in their order. Each knows what the branch below it covers, and how
/// many in it are layers or have anything selected: so a question costs what is found, however many members there are.
class Members {
public:
    struct Counts {
        std::int32_t selected = 0, layers = 0;
    };
    /// A member's place in the tree.
    struct Branch {
        Art *up = nullptr, *left = nullptr, *right = nullptr;
        std::uint32_t rank = 0;
        Counts counts;
        KeptExtent extents[2];
    };

    /// Its neighbours are members already.
    void insert(Art&);
    void remove(Art&);

    /// Of all members.
    Extent extent(bool strokes) const;
    /// The first member below the given one, or of all, that has anything selected.
    Art* nextSelected(const Art* above) const;
    /// The same for the groups of layers.
    Art* nextLayer(const Art* above) const;
    /// The same for members whose extent without strokes meets the area.
    Art* nextIn(const AIRealRect& area, const Art* above) const;

    // What a member tells about itself
    static void count(Art&, Counts more);
    static void outdateExtents(Art&);

private:
    Art*& slotOf(Art&);
    void lift(Art&);

    Art* root_ = nullptr;
};

}  // namespace platform::host
