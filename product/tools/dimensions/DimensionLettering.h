#pragma once

#include "framework/art/Art.h"
#include "product/markup/SourceArtData.h"

#include <memory>
#include <string>

namespace kel::dv {

class DocumentData;

namespace draw {

/// What a dimension shows in the format of the current style. The click remembers the text and the document's counters,
/// by which a redraw tells whether the user has edited it since.
std::string shownText(const std::string& measurement, const DocumentData&, SourceArtData& click);

/// The text of a length in points on the page, with its middle on the point. Null without a document, and when the host
/// refuses.
std::unique_ptr<plugin::Art> dimensionText(const plugin::ArtboardPoint& middle, double length, double scale,
                                           const plugin::Art& markup, SourceArtData& click);

/// Makes the fractions and tolerances of a measurement small, as the current style has it. The art shows the text.
void dimensionTextPostProcess(plugin::Art& art, const std::string& text);

}  // namespace draw

}  // namespace kel::dv
