#pragma once

#include "platform/interface/text/Values.h"
#include "product/tools/labels/LabelLeader.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

/// The text of a label in a format, for the markup's next letter or number. The geometry format tells of the art that
/// the hits name, and of the first hit's point when none names any. The click remembers what is shown.
std::string labelText(LabelStyle::Format, const std::vector<HitData>& labelled, const NewMarkup&, SourceArtData& click);

/// The border of a label, as it is wanted.
struct BorderPlan {
    LabelStyle::Border shape;
    bool stretched;
    /// The border lies to the left of the head point.
    bool extendLeft;
    /// A circle lies on the continuation of the leader instead of beside its end.
    bool continuesLeader;
    /// The size of the text inside.
    plugin::Size text;
};

struct LabelBorder {
    /// The wrapper is invalid for the shape "none".
    std::unique_ptr<Art> art;
    /// Where the middle of the text goes.
    ArtboardPoint center;

    /// Moves the border so that the leader, on its way to the head point, ends on it.
    void fitTo(const LabelLeader&, const ArtboardPoint& artPoint, LabelStyle::Border shape);
};

namespace draw {

/// Draws a text in the markup's style, with its middle on the point.
std::unique_ptr<Art> labelHeadText(const std::string& text, const ArtboardPoint& center, ATE::ParagraphJustification,
                                   const NewMarkup&);
/// Draws the border beside the end of the leader.
LabelBorder labelHeadBorder(const BorderPlan&, const LabelLeader&, const NewMarkup&);

}  // namespace draw

}  // namespace kel::dv
