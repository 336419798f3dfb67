#pragma once

#include "framework/art/paths/Bezier.h"

#include <optional>
#include <vector>

namespace kel::dv {

class MarkupArt;

/// A centre line as its records have it. Each of its dashes is a path of its own, and a line of another length has
/// others. So a place on it is told as a share of the way from its middle to its start; shares beyond the middle are
/// negative.
class LineOfDashes {
public:
    /// Returns nothing for other markup.
    static std::optional<LineOfDashes> of(const MarkupArt&);

    struct Place {
        AIArtHandle dash;
        double t;
    };
    double shareAt(const Place&) const;
    /// The place on a dash that is nearest to that share.
    Place nearestTo(double share) const;

private:
    struct Dash {
        AIArtHandle art;
        plugin::Bezier segment;
    };

    plugin::ArtboardPoint middle_, toStart_;
    /// There is at least one.
    std::vector<Dash> dashes_;
};

}  // namespace kel::dv
