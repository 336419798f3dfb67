/*
 * Keeps the index pairs that mark end caps and faces in step with an outline whose anchors come
 * and go. The methods that add pairs store the lower index first, and lookups compare in that
 * order, so a segment may be named from either end. Shifting renumbers stored pairs around an
 * insertion or deletion, and the group lookups lead from one face to the anchors of its whole run.
 * The last method checks the pairs against an outline of a given size.
 */
#include "product/tools/walls/geometry/WallSegments.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Pair = WallSegments::SegNumPair;

void shiftFrom(int lowest, int shift, Pair& pair) {
    if (pair.first >= lowest) pair.first += shift;
    if (pair.second >= lowest) pair.second += shift;
}

auto find(auto& list, const Pair& wanted) { return std::ranges::find(list, wanted.sorted(), &Pair::sorted); }

}  // namespace

void WallSegments::addPairs(int a, int b, Pairs& list) { list.push_back(Pair{a, b}.sorted()); }

void WallSegments::insertPair(int a, int b, Pairs& list, int shift) {
    // The shift comes first, because the new pair already has its final indices and must not be
    // moved.
    incrementWallPairs(a, b, shift);
    addPairs(a, b, list);
}

void WallSegments::incrementWallPairs(int a, int b, int shift) {
    // With the pair 3, 4 and a shift of 2, the segment 2, 3 becomes 2, 5 and 4, 5 becomes 6, 7,
    // while 0, 1 stays.
    for (Pair& cap : endCaps_) shiftFrom(std::min(a, b), shift, cap);
    for (Pairs& group : groups_)
        for (Pair& face : group) shiftFrom(std::min(a, b), shift, face);
}

bool WallSegments::deletePair(int a, int b, Pairs& list, int shift) {
    // The match is found before the shift: with a shift of -1, deleting 3, 4 turns an earlier 4, 5
    // into 3, 4, which would then pass for the wanted pair.
    const auto match = find(list, {a, b});
    std::for_each(list.begin(), match, [&](Pair& pair) { shiftFrom(std::min(a, b) + 1, shift, pair); });
    if (match == list.end()) return false;
    list.erase(match);
    return true;
}

void WallSegments::deleteWallPair(int a, int b, int shift) {
    if (deletePair(a, b, endCaps_, shift)) return;
    for (Pairs& group : groups_)
        if (deletePair(a, b, group, shift)) return;
}

void WallSegments::addWallFaceArray(const Pairs& faces) {
    Pairs& group = groups_.emplace_back();
    for (const Pair& face : faces) group.push_back(face.sorted());
}

void WallSegments::insertWallFaceArray(const SegNumPair& pair, const Pairs& faces, bool removeMatch) {
    for (Pairs& group : groups_) {
        const auto match = find(group, pair);
        if (match == group.end()) continue;
        if (removeMatch) group.erase(match);
        for (const Pair& face : faces) group.push_back(face.sorted());
    }
}

void WallSegments::deleteWallGroup(unsigned groupIndex) {
    if (groupIndex < groups_.size()) groups_.erase(groups_.begin() + groupIndex);
}

bool WallSegments::targetWallGroupNum(int a, int b, unsigned& index) const {
    for (index = 0; index < groups_.size(); ++index)
        if (find(groups_[index], {a, b}) != groups_[index].end()) return true;
    return false;
}

void WallSegments::getWallFaceArrayPtsFromIndex(unsigned groupIndex, std::vector<int>& anchors) const {
    if (groupIndex >= groups_.size()) return;
    for (const Pair& face : groups_[groupIndex]) anchors.insert(anchors.end(), {face.first, face.second});
    std::ranges::sort(anchors);
    anchors.erase(std::unique(anchors.begin(), anchors.end()), anchors.end());
}

void WallSegments::getWallFaceArrayPts(int a, int b, std::vector<int>& anchors) const {
    if (unsigned index = 0; targetWallGroupNum(a, b, index)) getWallFaceArrayPtsFromIndex(index, anchors);
}

bool WallSegments::describes(int anchorCount) const {
    if (anchorCount < 4 || groups_.empty()) return false;
    std::vector<int> mentions(static_cast<std::size_t>(anchorCount));
    const auto mention = [&](const Pair& pair) {
        const Pair ends = pair.sorted();
        if (ends.first < 0 || ends.second >= anchorCount) return false;
        const bool closes = ends == Pair{0, anchorCount - 1};
        if (!closes && ends.second != ends.first + 1) return false;
        // A segment counts in the slot of its lower anchor, and the closing one in the last slot:
        // with four anchors, 0, 1 goes to slot 0 and 0, 3 to slot 3.
        ++mentions[static_cast<std::size_t>(closes ? ends.second : ends.first)];
        return true;
    };
    const auto mentionRun = [&](const Pairs& faces) {
        return faces.size() >= 2 && std::ranges::all_of(faces, mention);
    };
    // The count comes last, since the checks before it fill the slots. A missing segment leaves 0
    // and a repeated one at least 2, so neither is counted.
    return std::ranges::all_of(endCaps_, mention) && std::ranges::all_of(groups_, mentionRun) &&
           std::ranges::count(mentions, 1) == anchorCount;
}

}  // namespace kel::dv
