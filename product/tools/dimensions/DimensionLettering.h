#pragma once

#include "product/tools/base/NewMarkup.h"

#include <memory>
#include <string>

namespace kel::dv::draw {

/// What the piece of a click shows in the format of the markup's style. The click remembers the text, the letter and
/// the number; a redraw keeps these, and tells by the text whether the user has edited it.
std::string shownText(const std::string& measurement, const NewMarkup&, SourceArtData& click);

/// Draws the text of a length in points on the page, with its middle on the point.
std::unique_ptr<Art> dimensionText(const ArtboardPoint& middle, double length, const NewMarkup&, const Art& parent,
                                   SourceArtData& click);

/// Makes the fractions and tolerances of a measurement small, as the style has it. The art shows the text.
void dimensionTextPostProcess(Art& art, const std::string& text, const DimensionStyle&);

}  // namespace kel::dv::draw
