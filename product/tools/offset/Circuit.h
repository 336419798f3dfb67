#pragma once

#include "framework/art/paths/Bezier.h"

#include <cstddef>
#include <vector>

namespace kel::dv {

/// A way along a path that keeps the wanted side on its left. It also leads back on the other side of an open path,
/// round its ends, and of one that crosses itself.
class Circuit {
public:
    enum class Sides { one, both };

    /// A negative distance leads to the right of the path, so the way then runs against it. The segments have lengths.
    Circuit(std::vector<plugin::Bezier> path, bool closed, double distance, Sides);

    double distance() const { return distance_; }
    bool closed() const { return closed_; }
    const std::vector<plugin::Bezier>& segments() const { return segments_; }
    /// Where the way there passes a segment of the path.
    std::size_t indexOf(std::size_t segment) const { return runsAgainst_ ? there_ - 1 - segment : segment; }
    std::size_t after(std::size_t segment) const;
    std::size_t before(std::size_t segment) const;

    bool isWayBack(std::size_t segment) const { return segment >= there_; }
    /// Whether the way turns back at the start of a segment, round an end of an open path.
    bool turnsBackAt(std::size_t segment) const { return !closed_ && (segment == 0 || segment == there_); }

    // The place on the parallel beside a place of a segment, and how fast it moves as t grows.
    plugin::ArtboardPoint beside(std::size_t segment, double t) const;
    plugin::ArtboardPoint speedBeside(std::size_t segment, double t) const;

private:
    std::vector<plugin::Bezier> segments_;
    /// The number of segments of the path.
    const std::size_t there_;
    const double distance_;
    const bool closed_, runsAgainst_;
};

plugin::ArtboardPoint leftOf(const plugin::ArtboardPoint& way);
/// The direction of travel as a vector of length 1.
plugin::ArtboardPoint directionAt(const plugin::Bezier&, double t);

}  // namespace kel::dv
