#pragma once

#include "platform/interface/text/Values.h"
#include "product/tools/labels/LabelLeader.h"

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

/// Returns the text of a label in a format, for the markup's next letter or number. The geometry format describes the
/// art that was hit, or the first hit's point when no art was. The click records what is shown.
std::string labelText(LabelStyle::Format, const std::vector<HitData>& labelled, const NewMarkup&, SourceArtData& click);

/// The halves of a custom text with one delimiter, for the labels that show two texts.
std::optional<std::array<std::string, 2>> splitCustomText(const NewMarkup&);

/// Returns the rotation of a text that runs across a direction and is not upside down.
inline Angle uprightAcross(const Angle& direction) {
    return direction + Angle::Pi() / (direction < Angle::Pi() ? -2 : 2);
}

/// Where the middle of the text goes. In a triangle that is the centroid.
ArtboardPoint middleOfBorder(const Art& border, LabelStyle::Border shape);

/// Describes the border to draw for a label.
struct BorderPlan {
    LabelStyle::Border shape;
    bool stretched = false;
    /// The border lies to the left of the head point.
    bool extendLeft = false;
    /// A circle lies on the continuation of the leader instead of beside its end.
    bool continuesLeader = false;
    /// The size of the text inside.
    plugin::Size text = {};
};

struct LabelBorder {
    /// The wrapper is invalid for the shape "none".
    std::unique_ptr<Art> art;
    /// Where the middle of the text goes.
    ArtboardPoint center;

    /// Puts a point of the border's box on another, and the text into the middle.
    void moveTo(const ArtboardPoint&, plugin::BoundsPinPointType, LabelStyle::Border shape);
    /// Moves the border so that the leader, on its way to the head point, ends on it.
    void fitTo(const LabelLeader&, const ArtboardPoint& artPoint, LabelStyle::Border shape);

    struct Meeting {
        /// The point is on the border as it stands before the push.
        ArtboardPoint point;
        ArtboardPoint push;
    };
    /// Where a line would first cross the border if that were pushed on in small steps.
    std::optional<Meeting> meetWhilePushed(const ArtboardPoint& from, const ArtboardPoint& to, const Angle&) const;
};

namespace draw {

/// Draws a text in the markup's style, with its middle on the point.
std::unique_ptr<Art> labelHeadText(const std::string& text, const ArtboardPoint& center, ATE::ParagraphJustification,
                                   const NewMarkup&);
/// Draws such a text at the end of a leader, justified towards it.
std::unique_ptr<Art> labelHeadText(const std::string& text, const LabelLeader&, const NewMarkup&);
/// A text is drawn before the border that it sizes. This puts it in its place, on top.
void placeHeadText(Art& text, const ArtboardPoint& center, const NewMarkup&);
/// Draws the border beside the end of the leader.
LabelBorder labelHeadBorder(const BorderPlan&, const LabelLeader&, const NewMarkup&);

}  // namespace draw

}  // namespace kel::dv
