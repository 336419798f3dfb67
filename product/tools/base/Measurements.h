#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/markup/LinkedArt.h"

#include <map>
#include <optional>
#include <vector>

namespace kel::dv {

/// What markup measures of paths that are about to become one, or whose points are about to be numbered anew. The
/// markup goes on measuring the same segments, and stays where it is.
class Measurements {
public:
    /// Before the change.
    void add(plugin::Art& path);
    /// After it: the segments of all paths that were added are now in this one.
    void moveTo(plugin::Art& path);

private:
    struct Click {
        SourceArtData* record;
        plugin::ArtboardPoint point;
        /// Nothing when the click hit no segment.
        std::optional<plugin::Bezier> segment;
        double t;
    };
    static plugin::HitData find(const Click& click, plugin::Art& path);
    void relink(plugin::Art& path);

    std::optional<LinkedArtScope> loaded_;
    std::vector<Click> clicks_;
    /// By the identifiers of the markup: where their gestures ended.
    std::map<long long, plugin::ArtboardPoint> ends_;
};

}  // namespace kel::dv
