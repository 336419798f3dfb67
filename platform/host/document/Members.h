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

/// The members of a container, as a balanced tree in their order. Each node knows the extent of its branch, and how
/// many members in it are layers or have anything selected. A search therefore costs only what it finds, however many
/// members there are.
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

    /// The art's neighbours must be members already.
    void insert(Art&);
    void remove(Art&);

    /// Returns the extent of all members.
    Extent extent(bool strokes) const;
    /// The first member below the given one, or of all, that has anything selected.
    Art* nextSelected(const Art* above) const;
    /// Finds the next member that is the group of a layer.
    Art* nextLayer(const Art* above) const;
    /// Finds the next member whose extent without strokes meets the area.
    Art* nextIn(const AIRealRect& area, const Art* above) const;

    // A member reports its changes through these.
    static void count(Art&, Counts more);
    static void outdateExtents(Art&);

private:
    Art*& slotOf(Art&);
    void lift(Art&);

    Art* root_ = nullptr;
};

}  // namespace platform::host
