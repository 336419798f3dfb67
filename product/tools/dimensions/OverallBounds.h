#pragma once

#include "framework/art/HitData.h"

#include <optional>

namespace kel::dv {

/// The places where several paths together reach furthest. Of equally far ones the upper or the right one counts.
class OverallBounds {
public:
    struct Extremes {
        plugin::HitData left, top, right, bottom;
    };

    void add(const plugin::Art& path);
    /// Returns nothing when there are no paths.
    const std::optional<Extremes>& extremes() const { return extremes_; }

private:
    void add(const plugin::HitData&);

    std::optional<Extremes> extremes_;
};

}  // namespace kel::dv
