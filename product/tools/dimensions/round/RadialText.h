#pragma once

#include "product/tools/base/NewMarkup.h"

#include <string>

namespace kel::dv {

enum class RadialMeasure { radius, diameter };

/// What a dimension shows of a radius or a diameter in points on the page. A measurement has its symbol on every line,
/// if the style wants one.
std::string radialText(RadialMeasure, double length, const NewMarkup&, SourceArtData& click);

/// The level end of a leader, with its text beyond it.
struct Shoulder {
    ArtboardPoint bend;
    bool leadsLeft;

    /// A leader that ends straight above or below the centre leads right. Control turns it the other way.
    static bool isLeft(const ArtboardPoint& leader, const ArtboardPoint& center, const Keys& keys) {
        return (leader.x < center.x - 0.001) != keys.control;
    }

    void drawLeaderFrom(const ArtboardPoint& start, const NewMarkup&) const;
    void drawText(const std::string& text, const NewMarkup&) const;

private:
    ArtboardPoint beyond(double distance) const { return bend.offset(leadsLeft ? -distance : distance, 0); }
};

/// Returns the end of a leader about a centre: the cursor, which Shift keeps at multiples of 45°.
ArtboardPoint leaderPoint(const ArtboardPoint& center, const ArtboardPoint& cursor, const Keys&);

/// Control puts the text on the other side.
inline RecordedKey flipHeadKey() {
    return {&Keys::control, &MarkupData::diamRadDimsFlipHeadSide, &MarkupData::setDiamRadDimsFlipHeadSide};
}

}  // namespace kel::dv
