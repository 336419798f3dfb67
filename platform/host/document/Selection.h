#pragma once

#include <cstddef>
#include <vector>

namespace platform::host {

/// Which points of a path are selected. Other single art counts as one point.
class Selection {
public:
    static Selection all(std::size_t points) { return Selection(std::vector<bool>(points, true)); }
    Selection() = default;
    explicit Selection(std::vector<bool> points);

    bool any() const { return !points_.empty(); }
    bool whole() const;
    bool at(std::size_t point) const { return point < points_.size() && points_[point]; }

    Selection with(std::size_t point, std::size_t total, bool selected) const;
    // These follow the points of the path as they are inserted, erased or reversed.
    Selection inserted(std::size_t first, std::size_t count) const;
    Selection erased(std::size_t first, std::size_t count) const;
    Selection reversed() const { return Selection({points_.rbegin(), points_.rend()}); }

    bool operator==(const Selection&) const = default;

private:
    /// The list is empty when no point is selected.
    std::vector<bool> points_;
};

}  // namespace platform::host
