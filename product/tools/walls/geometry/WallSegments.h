#pragma once

#include <vector>

namespace kel::dv {

/// What the outline of a wall cannot tell: which of its segments are end caps, and which are the faces of one run.
/// A segment is named by the indices of its two anchors.
class WallSegments {
public:
    /// Lists hold the lower index first; arguments may come in either order.
    struct SegNumPair {
        int first = 0, second = 0;

        SegNumPair sorted() const { return first <= second ? *this : SegNumPair{second, first}; }
        bool has(int anchor) const { return first == anchor || second == anchor; }
        bool operator==(const SegNumPair&) const = default;
    };
    using Pairs = std::vector<SegNumPair>;

    Pairs& endCapArray() { return endCaps_; }
    const Pairs& endCapArray() const { return endCaps_; }
    /// The faces of each run.
    std::vector<Pairs>& wallGroupArray() { return groups_; }
    const std::vector<Pairs>& wallGroupArray() const { return groups_; }

    static void addPairs(int a, int b, Pairs& list);
    /// Makes room with `incrementWallPairs` first.
    void insertPair(int a, int b, Pairs& list, int shift);
    /// Shifts every index from the lower of the two on.
    void incrementWallPairs(int a, int b, int shift);
    /// The shift applies to the pairs before the match, and there to indices above the lower of the two.
    static bool deletePair(int a, int b, Pairs& list, int shift = 0);
    /// Deletes the pair from the end caps, or else from the first group that has it.
    void deleteWallPair(int a, int b, int shift = 0);

    void addWallFaceArray(const Pairs& faces);
    /// Appends faces to every group that has the pair.
    void insertWallFaceArray(const SegNumPair& pair, const Pairs& faces, bool removeMatch);
    void deleteWallGroup(unsigned groupIndex);

    /// The first group that has the pair. Without one the index is the number of groups.
    bool targetWallGroupNum(int a, int b, unsigned& index) const;
    /// Adds the anchors of a group to the list, which then holds each once, in ascending order.
    void getWallFaceArrayPtsFromIndex(unsigned groupIndex, std::vector<int>& anchors) const;
    void getWallFaceArrayPts(int a, int b, std::vector<int>& anchors) const;

    /// Tells whether each segment of a closed path of so many anchors is named exactly once, and nothing else is.
    bool describes(int anchorCount) const;

    bool operator==(const WallSegments&) const = default;

private:
    Pairs endCaps_;
    std::vector<Pairs> groups_;
};

}  // namespace kel::dv
