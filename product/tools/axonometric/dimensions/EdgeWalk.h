#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"

#include <cstddef>
#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace kel::dv {

/// Finds ways along the edges of all art on faces.
class EdgeWalk {
public:
    /// Where one can turn from one edge into another. An edge that ends in the middle of another one may stand on it,
    /// as a post does on a beam. Or a nearer part covers the rest of it.
    enum class Turns { atCorners, anywhere };

    /// Whether one can walk from the one place to the other along edges that run on the face.
    bool joins(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, const FacePlane& face, Turns);

private:
    struct Edge {
        AIArtHandle path;
        std::size_t index;
        plugin::Bezier line;
        FacePlane plane;
    };
    class Walker;

    const std::vector<Edge>& edgesAt(const plugin::ArtboardPoint&);
    const std::optional<FacePlane>& planeOf(AIArtHandle path);

    // Reading records takes long, and a walk on another face needs the same ones.
    std::map<std::pair<long, long>, std::vector<Edge>> corners_;
    std::map<AIArtHandle, std::optional<FacePlane>> planes_;
};

}  // namespace kel::dv
