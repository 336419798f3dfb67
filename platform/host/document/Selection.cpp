/*
 * Derives new selections from old ones and never changes one in place. The constructor clears a
 * list without any selected point, so "nothing selected" has one form, which `any` and the
 * comparison rely on.
 */
#include "platform/host/document/Selection.h"

#include <algorithm>

namespace platform::host {

Selection::Selection(std::vector<bool> points) : points_(std::move(points)) {
    if (std::ranges::find(points_, true) == points_.end()) points_.clear();
}

bool Selection::whole() const { return any() && std::ranges::find(points_, false) == points_.end(); }

Selection Selection::with(std::size_t point, std::size_t total, bool selected) const {
    std::vector<bool> points = points_;
    // An empty list grows to `total` unselected points here; `point` must be below `total`.
    points.resize(total);
    points[point] = selected;
    return Selection(std::move(points));
}

Selection Selection::inserted(std::size_t first, std::size_t count) const {
    if (!any()) return {};
    std::vector<bool> points = points_;
    // Inserted points start unselected.
    points.insert(points.begin() + static_cast<std::ptrdiff_t>(std::min(first, points.size())), count, false);
    return Selection(std::move(points));
}

Selection Selection::erased(std::size_t first, std::size_t count) const {
    if (!any()) return {};
    // Indexes are capped at the end: erasing 4 points from index 3 of 5 keeps the first three and
    // nothing after them.
    const auto at = [this](std::size_t index) {
        return points_.begin() + static_cast<std::ptrdiff_t>(std::min(index, points_.size()));
    };
    std::vector<bool> points(points_.begin(), at(first));
    points.insert(points.end(), at(first + count), points_.end());
    return Selection(std::move(points));
}

}  // namespace platform::host
