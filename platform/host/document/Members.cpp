/*
 * Keeps the members of a container in a binary tree whose left-to-right order is their order from
 * the top down, with the higher random rank nearer the root. Inserting and removing work by
 * rotations in `lift`, which renews the sums of the two nodes it turns. Counts are kept exact all
 * the way up to the root, while extents are only marked as outdated and computed again when asked
 * for. The searches share `firstIn` and `nextOf` and differ in the test they pass.
 */
#include "platform/host/document/Members.h"

#include "platform/host/document/Art.h"

#include <random>

namespace platform::host {

namespace {

const Extent& extentOf(const Art& top, bool strokes) {
    KeptExtent& kept = top.branch().extents[strokes];
    // A current branch ends the recursion, so after one change only the outdated nodes on the way
    // to it are measured again.
    if (kept.current) return kept.extent;
    Extent extent = top.extent(strokes);
    for (const Art* side : {top.branch().left, top.branch().right})
        if (side) include(extent, extentOf(*side, strokes));
    kept = {true, extent};
    return kept.extent;
}

/// Of the member alone.
Members::Counts countsOf(const Art& art) { return {art.selectedCount(), art.ownLayer() ? 1 : 0}; }

void add(Members::Counts& counts, const Members::Counts& more) {
    counts.selected += more.selected;
    counts.layers += more.layers;
}

/// After other members came below it.
void renew(const Art& top) {
    Members::Branch& branch = top.branch();
    for (KeptExtent& kept : branch.extents) kept.current = false;
    branch.counts = countsOf(top);
    for (const Art* side : {branch.left, branch.right})
        if (side) add(branch.counts, side->branch().counts);
}

struct HasSelected {
    bool branch(const Art& top) const { return top.branch().counts.selected > 0; }
    bool member(const Art& art) const { return art.selected(); }
};

struct HasLayer {
    bool branch(const Art& top) const { return top.branch().counts.layers > 0; }
    bool member(const Art& art) const { return art.ownLayer(); }
};

struct Meets {
    bool branch(const Art& top) const { return meets(extentOf(top, false)); }
    bool member(const Art& art) const { return meets(art.extent(false)); }
    bool meets(const Extent& box) const {
        // Boxes that merely touch count as meeting, and a member without an extent never does. The
        // vertical axis grows upwards here, so bottom is the smaller value.
        return box && box->left <= area.right && area.left <= box->right && box->bottom <= area.top &&
               area.bottom <= box->top;
    }
    const AIRealRect& area;
};

template <class Test>
Art* firstIn(Art* top, const Test& test) {
    // The branch test lets whole branches be skipped. For areas it can pass though no member
    // meets, because the joint box also covers the gaps between members; the search then returns
    // null and goes on elsewhere.
    if (!top || !test.branch(*top)) return nullptr;
    if (Art* found = firstIn(top->branch().left, test)) return found;
    return test.member(*top) ? top : firstIn(top->branch().right, test);
}

/// Without one above: the first of all.
template <class Test>
Art* nextOf(Art* root, const Art* above, const Test& test) {
    if (!above) return firstIn(root, test);
    if (Art* found = firstIn(above->branch().right, test)) return found;
    const Art* art = above;
    for (Art* up = art->branch().up; up; art = up, up = up->branch().up) {
        // Coming up from the right means that the parent and its left branch lie before the given
        // member, so they are passed over. Coming up from the left, the parent is next in order,
        // followed by its right branch.
        if (up->branch().left != art) continue;
        if (test.member(*up)) return up;
        if (Art* found = firstIn(up->branch().right, test)) return found;
    }
    return nullptr;
}

}  // namespace

/// The pointer that holds it in the tree.
Art*& Members::slotOf(Art& art) {
    Art* const up = art.branch().up;
    if (!up) return root_;
    return up->branch().left == &art ? up->branch().left : up->branch().right;
}

/// Changes places with the one above it; the order stays.
void Members::lift(Art& art) {
    Art& up = *art.branch().up;
    // The inner branch lies between the two in order. It moves from `art` to `up`, which is what
    // keeps the order unchanged.
    Art*& inner = up.branch().left == &art ? art.branch().right : art.branch().left;
    slotOf(up) = &art;
    art.branch().up = up.branch().up;
    (up.branch().left == &art ? up.branch().left : up.branch().right) = inner;
    if (inner) inner->branch().up = &up;
    inner = &up;
    up.branch().up = &art;
    // `up` is now the lower of the two and must be renewed first, since the counts of `art` are
    // summed from it.
    for (Art* changed : {&up, &art}) renew(*changed);
}

void Members::insert(Art& art) {
    // Ranks by chance keep the tree balanced.
    static std::minstd_rand chance;
    art.branch() = {};
    art.branch().rank = static_cast<std::uint32_t>(chance());
    // If `below` has a left branch, `above` is the last member in it and so has no right branch.
    // With no `below`, `above` is the last of all, and its right is free too.
    Art *const above = art.previous(), *const below = art.next();
    // One of the two neighbours is free on this side.
    if (below && !below->branch().left) {
        below->branch().left = &art;
        art.branch().up = below;
    } else if (above) {
        above->branch().right = &art;
        art.branch().up = above;
    } else {
        root_ = &art;
    }
    // The ancestors must have the new counts before the member is lifted, because `lift` renews no
    // node above the two it turns.
    count(art, countsOf(art));
    outdateExtents(art);
    while (art.branch().up && art.branch().up->branch().rank < art.branch().rank) lift(art);
}

void Members::remove(Art& art) {
    outdateExtents(art);
    Branch& branch = art.branch();
    // The member sinks until it is a leaf. Lifting the child of higher rank each time keeps the
    // ranks in order among those that stay.
    while (branch.left || branch.right) {
        const bool left = !branch.right || (branch.left && branch.left->branch().rank > branch.right->branch().rank);
        lift(left ? *branch.left : *branch.right);
    }
    const Counts gone = countsOf(art);
    count(art, {-gone.selected, -gone.layers});
    // The slot is found through the `up` pointer, so it has to be cleared before the branch is
    // reset.
    slotOf(art) = nullptr;
    branch = {};
}

Extent Members::extent(bool strokes) const { return root_ ? extentOf(*root_, strokes) : Extent(); }

Art* Members::nextSelected(const Art* above) const { return nextOf(root_, above, HasSelected()); }

Art* Members::nextLayer(const Art* above) const { return nextOf(root_, above, HasLayer()); }

Art* Members::nextIn(const AIRealRect& area, const Art* above) const { return nextOf(root_, above, Meets{area}); }

void Members::count(Art& art, Counts more) {
    if (!more.selected && !more.layers) return;
    for (Art* top = &art; top; top = top->branch().up) add(top->branch().counts, more);
}

void Members::outdateExtents(Art& art) {
    // What is above an outdated branch is outdated too.
    const auto isCurrent = [](const Art& top) {
        return top.branch().extents[0].current || top.branch().extents[1].current;
    };
    // The walk may stop at the first outdated ancestor, but not at the member itself: a newly
    // inserted one is outdated while the nodes above it are still current.
    for (Art* top = &art; top && (top == &art || isCurrent(*top)); top = top->branch().up)
        for (KeptExtent& kept : top->branch().extents) kept.current = false;
}

}  // namespace platform::host
