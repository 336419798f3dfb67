#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"

#include <map>
#include <optional>
#include <vector>

namespace kel::dv {

/// The lines that were drawn along the edges of bodies. They may meet anywhere, as a shelf meets the sides of its
/// cupboard.
class DrawnLines {
public:
    /// Whether one can walk from the one place to the other along lines that lie on the face.
    bool join(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, const FacePlane& face);

private:
    struct Line {
        FacePlane plane;
        std::vector<plugin::Bezier> segments;
    };

    /// The segments of a path that run on the face; none if the path is no such line.
    std::vector<plugin::Bezier> segmentsOn(const FacePlane& face, AIArtHandle path);

    /// Reading a record takes long, and each face asks for it.
    std::map<AIArtHandle, std::optional<Line>> known_;
};

}  // namespace kel::dv
