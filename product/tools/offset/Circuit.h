#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/tools/offset/StretchIndex.h"

#include <cstddef>
#include <optional>
#include <vector>

namespace kel::dv {

/// The segments of a path in the order in which an offset passes them, each with the offset on its left.
///
/// Along an open path they lead there and back again, since a copy may come near to the other side as well.
class Circuit {
public:
    enum class Sides {
        one,
        /// A closed path is then followed by itself in the other direction. Where it crosses itself, a copy changes
        /// from one side to the other.
        both
    };

    /// At a negative distance the offset lies on the right of the path, so the order is turned round. All segments must
    /// have a length.
    Circuit(std::vector<plugin::Bezier> path, bool closed, double distance, Sides);

    double distance() const { return distance_; }
    bool closed() const { return closed_; }
    const std::vector<plugin::Bezier>& segments() const { return segments_; }
    /// The place in this order of a segment of the path, on the wanted side.
    std::size_t indexOf(std::size_t segment) const { return runsAgainst_ ? pathSize_ - 1 - segment : segment; }
    std::size_t after(std::size_t segment) const;
    std::size_t before(std::size_t segment) const;

    /// Whether the offset lies on the other side of the path there.
    bool isWayBack(std::size_t segment) const { return segment >= pathSize_; }
    /// Whether a segment starts at an end of an open path, where the one before it has come from the other side.
    bool turnsBackAt(std::size_t segment) const { return !closed_ && (segment == 0 || segment == pathSize_); }

    /// Whether a straight line leads through the path. It may start there.
    bool isCrossedBy(const plugin::Bezier& line) const;
    /// Whether the path crosses itself, or touches itself anywhere but at its joints.
    bool crossesItself() const;

    // The place on the parallel beside a place of a segment, and how fast it moves as t grows.
    plugin::ArtboardPoint beside(std::size_t segment, double t) const;
    plugin::ArtboardPoint speedBeside(std::size_t segment, double t) const;

private:
    const StretchIndex& index() const;
    bool meet(std::size_t one, std::size_t other) const;

    std::vector<plugin::Bezier> segments_;
    /// The number of segments of the path.
    const std::size_t pathSize_;
    const double distance_;
    const bool closed_, runsAgainst_;
    // These are found out when they are first asked for.
    mutable std::optional<StretchIndex> index_;
    mutable std::optional<bool> crossesItself_;
};

plugin::ArtboardPoint leftOf(const plugin::ArtboardPoint& way);
/// The direction of travel as a vector of length 1.
plugin::ArtboardPoint directionAt(const plugin::Bezier&, double t);

}  // namespace kel::dv
