/*
 * Places texts that stand beside a point, so that they extend away from it. The quadrant of the
 * outward direction decides both the justification and the corner that is pinned, and the two must
 * agree on the side.
 */
#include "product/tools/dimensions/LooseText.h"

#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/pieces/Pieces.h"

namespace kel::dv {

ATE::ParagraphJustification justifiedTowards(const Angle& outwards) {
    return outwards.secondQuadrant() || outwards.thirdQuadrant() ? ATE::rightJustified : ATE::leftJustified;
}

// The pinned corner lies opposite to the direction: a text that leads up and to the right keeps
// its bottom left corner at the point.
plugin::BoundsPinPointType cornerBehind(const Angle& outwards) {
    using Pin = plugin::BoundsPinPointType;
    return outwards.firstQuadrant()    ? Pin::bottomLeft
           : outwards.secondQuadrant() ? Pin::bottomRight
           : outwards.thirdQuadrant()  ? Pin::topRight
                                       : Pin::topLeft;
}

std::unique_ptr<Art> draw::looseText(const std::string& text, const ArtboardPoint& at,
                                     ATE::ParagraphJustification justification, const NewMarkup& markup) {
    return styledText(text, at, justification, markup.dimensionStyle(), markup.art());
}

void draw::textTowards(const std::string& text, const ArtboardPoint& at, const Angle& outwards,
                       const NewMarkup& markup) {
    // The text is drawn first and moved afterwards, as its box is known only once it exists.
    looseText(text, at, justifiedTowards(outwards), markup)->move(at, cornerBehind(outwards), false);
}

void draw::finishLength(Art& art, const std::string& text, const NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    if (style.format() == DimensionStyle::Format::measurement) dimensionTextPostProcess(art, text, style);
}

// The markup must have two clicks, and the text must already be drawn, since that is what fills
// the first record.
void shareText(const NewMarkup& markup) {
    const SourceArtData& first = markup.click(0);
    SourceArtData& second = markup.click(1);
    second.setOriginalText(first.originalText());
    second.setOriginalAlphaValue(first.originalAlphaValue());
    second.setOriginalNumericValue(first.originalNumericValue());
}

}  // namespace kel::dv
