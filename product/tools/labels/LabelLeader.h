#pragma once

#include "product/tools/base/NewMarkup.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The line from the art to the head of a label.
struct LabelLeader {
    /// The points start at the art. A style without a leader has none.
    std::vector<PathSegPoint> points;
    /// The direction in which the leader leaves the art.
    Angle terminatorAngle;
    /// Where the head goes. It is the end of the leader.
    ArtboardPoint head;
    /// Whether the shoulder leads to the left, if there is one. A steep leader may start to the other side.
    std::optional<bool> shoulderLeadsLeft = {};

    /// Control flips the leader; Option starts the shoulder at the head point instead of ending it there.
    static LabelLeader between(const ArtboardPoint& art, const ArtboardPoint& head, LabelStyle::Leader,
                               const LabelStyle&, const Keys&);

    bool leadsLeft() const {
        return shoulderLeadsLeft.value_or(terminatorAngle.secondQuadrant() || terminatorAngle.thirdQuadrant());
    }
};

namespace draw {

/// Draws the line of the leader, if there is one.
void bareLeader(const LabelLeader&, const NewMarkup&);
/// Draws the leader with the terminator of the style.
void labelLeader(const LabelLeader&, const NewMarkup&);

}  // namespace draw

/// Where the leaders of a label start now, the lowest first; see `KindOfMarkup::clicksInPieces`.
std::vector<ArtboardPoint> leaderStarts(const MarkupArt&);

}  // namespace kel::dv
