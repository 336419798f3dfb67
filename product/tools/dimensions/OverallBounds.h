#pragma once

#include "framework/art/HitData.h"

#include <optional>
#include <set>
#include <vector>

namespace kel::dv {

/// The box around several paths, and the places where they touch it.
class OverallBounds {
public:
    struct Extremes {
        plugin::HitData left, top, right, bottom;
    };

    void add(const plugin::Art& path);
    /// Each edge is searched with the hit test of a click. Returns nothing when other art covers the paths along a
    /// whole edge.
    std::optional<Extremes> extremes() const;

private:
    struct Edge;

    std::vector<int> stepsNearPaths(const Edge&) const;
    std::optional<plugin::HitData> nearestHit(const Edge&) const;

    std::set<AIArtHandle> paths_;
    std::vector<plugin::ArtboardRect> boxes_;
};

}  // namespace kel::dv
