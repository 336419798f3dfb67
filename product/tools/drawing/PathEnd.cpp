/*
 * Finds the end of an open path that was hit and edits the path from there. Points are put into
 * the order that starts at the chosen end, and turned back before they are written, so the path
 * keeps its direction. Changes go through DocumentEdit, and join() ends in append().
 */
#include "product/tools/drawing/PathEnd.h"

#include "framework/art/paths/PathArt.h"
#include "product/tools/base/DocumentEdit.h"

namespace kel::dv {

using plugin::HitData;
using plugin::PathArt;
using plugin::PathSegPoint;

using Points = std::vector<PathSegPoint>;

std::optional<PathEnd> PathEnd::at(const HitData& hit) {
    if (!hit.hit() || hit.hitType() != HitData::AnchorHit || hit.art()->artType() != kPathArt) return {};
    const PathArt& path = *hit.art()->path();
    const short index = hit.segPointIndex(), last = path.segCount();
    if (path.closed() || (index != 0 && index != last)) return {};
    return PathEnd(hit.art()->clone(), index == last);
}

Points PathEnd::points() const {
    const Points points = path_->path()->segPoints();
    return last_ ? reversed(points) : points;
}

plugin::Art& PathEnd::append(Points added, DocumentEdit& edit) const {
    // The reversal puts this end last, so that the new points can follow it. Both handles at the
    // joint are drawn in to their anchors, which makes the joining segment straight.
    Points all = reversed(points());
    if (!all.empty()) all.back().out = all.back().anchor;
    if (!added.empty()) added.front().in = added.front().anchor;
    all.insert(all.end(), added.begin(), added.end());
    return edit.reshape(*path_, last_ ? all : reversed(all), false);
}

plugin::Art& PathEnd::join(const PathEnd& other, DocumentEdit& edit) const {
    // A line that was drawn alone has a group of its own, which must not stay behind empty.
    const std::unique_ptr<plugin::Art> group = other.path_->parent();
    const bool alone = group && !group->isLayerGroup() && group->childCount() == 1;
    // The points are read before the other path is removed.
    const Points added = other.points();
    edit.remove(*other.path_);
    if (alone) edit.remove(*group);
    return append(added, edit);
}

plugin::Art& PathEnd::close(DocumentEdit& edit) const {
    Points all = path_->path()->segPoints();
    if (!all.empty()) {
        all.front().in = all.front().anchor;
        all.back().out = all.back().anchor;
    }
    return edit.reshape(*path_, all, true);
}

}  // namespace kel::dv
