#include "product/tools/walls/geometry/WallRemoval.h"

#include <algorithm>

namespace kel::dv {

using Pair = WallSegments::SegNumPair;

namespace {

/// The outline without the anchors. The segment that led to the first of them now leads to the next anchor that is
/// left.
WallChange without(WallOutline wall, unsigned run, const std::vector<int>& anchors) {
    std::vector<int> newIndices;
    for (int old = 0; old < wall.size(); ++old) {
        const auto below = std::ranges::count_if(anchors, [old](int anchor) { return anchor < old; });
        newIndices.push_back(std::ranges::count(anchors, old) ? -1 : old - static_cast<int>(below));
    }
    for (const Pair& face : wall.record.wallGroupArray()[run])
        newIndices[static_cast<std::size_t>(wall.segmentOf(face))] = -1;
    wall.record.deleteWallGroup(run);
    wall.eraseAnchors(anchors);
    return {std::move(wall), std::move(newIndices)};
}

void replace(WallSegments::Pairs& list, const Pair& old, const Pair& now) {
    for (Pair& pair : list)
        if (pair.sorted() == old) pair = now.sorted();
}

/// The branch is left standing, and an end cap closes it where it met the run.
WallEdit removeCarrier(WallOutline wall, unsigned run, const std::vector<int>& anchors,
                       const std::vector<int>& endCaps) {
    std::vector<int> ends, base;
    for (const int endCap : endCaps) {
        ends.insert(ends.end(), {endCap, wall.wrapped(endCap + 1)});
        wall.record.deleteWallPair(endCap, wall.wrapped(endCap + 1));
    }
    for (const int anchor : anchors)
        if (!std::ranges::count(ends, anchor)) base.push_back(anchor);
    if (base.size() != 2) return {};
    WallSegments::addPairs(base[0], base[1], wall.record.endCapArray());
    return without(wall, run, ends);
}

/// The two pieces of the face that carried the branch become one again.
WallEdit removeBranch(const WallOutline& wall, unsigned run, const std::vector<int>& anchors, int endCap) {
    const int before = wall.wrapped(endCap - 2), behind = wall.wrapped(endCap + 2);
    WallOutline joined = wall;
    joined.record.deleteWallPair(endCap, wall.wrapped(endCap + 1));
    joined.record.deleteWallPair(before, wall.wrapped(before + 1));
    for (WallSegments::Pairs& faces : joined.record.wallGroupArray())
        replace(faces, wall.pair(behind), {before, wall.wrapped(behind + 1)});
    WallChange change = without(joined, run, anchors);
    change.newIndices[static_cast<std::size_t>(behind)] = change.newIndices[static_cast<std::size_t>(before)];
    return change;
}

/// Whether the record names the first face after the second.
bool comesLater(const WallOutline& wall, int face, int other) {
    WallSegments::Pairs all;
    for (const WallSegments::Pairs& faces : wall.record.wallGroupArray())
        all.insert(all.end(), faces.begin(), faces.end());
    return std::ranges::find(all, wall.pair(face), &Pair::sorted) >
           std::ranges::find(all, wall.pair(other), &Pair::sorted);
}

/// Closes the run before the bend with an end cap along a face of the removed run. One corner of the cap stays, and the
/// other slides along its own face to the line of the cut. If there is no room for that, the run keeps its mitred end.
WallEdit removeBend(WallOutline wall, unsigned run, int endCap) {
    const int before = endCap - 2, behind = endCap + 2;
    const bool behindSlides = comesLater(wall, behind, before);
    const int sliding = behindSlides ? behind : before, corner = behindSlides ? behind : before + 1;
    const int cut = behindSlides ? endCap - 1 : endCap + 1;
    if (const auto place =
            crossing(wall.anchor(corner), wall.direction(sliding), wall.anchor(cut), wall.direction(cut))) {
        WallOutline cutOff = wall;
        cutOff.setCorner(corner, *place);
        if (keepsDirection(wall.way(sliding), cutOff.way(sliding))) wall = std::move(cutOff);
    }
    replace(wall.record.endCapArray(), wall.pair(endCap), {wall.wrapped(endCap - 1), wall.wrapped(endCap + 2)});
    return without(wall, run, {endCap, wall.wrapped(endCap + 1)});
}

WallEdit removeFreeRun(const WallOutline& wall, unsigned run, const std::vector<int>& anchors, int endCap) {
    // A removed branch leaves two pieces of one face, which lead the same way. A removed bend leaves the two faces of a
    // run, which lead opposite ways.
    const bool onFace = wall.way(endCap - 2).dotProduct(wall.way(endCap + 2)) > 0;
    return onFace ? removeBranch(wall, run, anchors, endCap) : removeBend(wall, run, endCap);
}

}  // namespace

WallEdit removeRun(const WallOutline& wall, int segment) {
    if (wall.record.wallGroupArray().size() == 1) return WallChange{};
    const Pair face = wall.pair(wall.isEndCap(segment) ? segment - 1 : segment);
    unsigned run = 0;
    if (!wall.record.targetWallGroupNum(face.first, face.second, run)) return {};
    std::vector<int> anchors, endCaps;
    wall.record.getWallFaceArrayPtsFromIndex(run, anchors);
    for (const Pair& cap : wall.record.endCapArray())
        if (std::ranges::any_of(anchors, [&cap](int anchor) { return cap.has(anchor); }))
            endCaps.push_back(wall.segmentOf(cap));

    WallEdit edit;
    if (anchors.size() == 4 && endCaps.size() == 1) edit = removeFreeRun(wall, run, anchors, endCaps.front());
    if (anchors.size() == 6 && endCaps.size() == 2) edit = removeCarrier(wall, run, anchors, endCaps);
    // A record from elsewhere may name every segment once, and still not describe the runs of a wall.
    if (edit && (!edit->outline.record.describes(edit->outline.size()) || edit->outline.isTangled())) return {};
    return edit;
}

}  // namespace kel::dv
