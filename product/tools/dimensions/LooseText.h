#pragma once

#include "platform/interface/text/Values.h"
#include "product/tools/base/NewMarkup.h"

#include <memory>
#include <string>

namespace kel::dv {

// Some dimensions have texts that stand beside a point, and not on a dimension line. Such a text grows away from its
// point, in the direction that leads outwards.

/// Returns the justification of a text that grows outwards.
ATE::ParagraphJustification justifiedTowards(const Angle& outwards);
/// Returns the corner of the text's box that stays at the point.
plugin::BoundsPinPointType cornerBehind(const Angle& outwards);

namespace draw {

/// Draws a text in the markup's dimension style, with the top left corner of its box at the point.
std::unique_ptr<Art> looseText(const std::string& text, const ArtboardPoint&, ATE::ParagraphJustification,
                               const NewMarkup&);
/// Draws a text that grows outwards from the point.
void textTowards(const std::string& text, const ArtboardPoint&, const Angle& outwards, const NewMarkup&);
/// Makes fractions and tolerances small if the text is a measurement.
void finishLength(Art& art, const std::string& text, const NewMarkup&);

}  // namespace draw

/// A dimension between two clicks has one text. This copies what it was drawn with from the record of the first click
/// to that of the second.
void shareText(const NewMarkup&);

}  // namespace kel::dv
