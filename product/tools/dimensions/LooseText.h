#pragma once

#include "platform/interface/text/Values.h"
#include "product/tools/base/NewMarkup.h"

#include <memory>
#include <string>

namespace kel::dv {

// The texts of dimensions that stand on no dimension line.

/// The justification, and the corner of its box, with which a text grows in a direction.
ATE::ParagraphJustification justifiedTowards(const Angle& outwards);
plugin::BoundsPinPointType cornerBehind(const Angle& outwards);

namespace draw {

/// Draws a text in the markup's dimension style, with the top left corner of its box at the point.
std::unique_ptr<Art> looseText(const std::string& text, const ArtboardPoint&, ATE::ParagraphJustification,
                               const NewMarkup&);
/// Draws a text that starts at the point and grows in a direction.
void textTowards(const std::string& text, const ArtboardPoint&, const Angle& outwards, const NewMarkup&);
/// Makes fractions and tolerances small if the text is a measurement.
void finishLength(Art& art, const std::string& text, const NewMarkup&);

}  // namespace draw

/// Lets the second click of a dimension remember what the first one shows.
void shareText(const NewMarkup&);

}  // namespace kel::dv
