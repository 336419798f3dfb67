/*
 * Letters radius and diameter dimensions and draws the leader that carries the text. radialText()
 * formats the length and adds the symbol. A Shoulder then draws the line through the bend and sets
 * the text beyond its level end, both on the side that `leadsLeft` names.
 */
#include "product/tools/dimensions/round/RadialText.h"

#include "foundation/text/Strings.h"
#include "framework/art/Draw.h"
#include "product/settings/Languages.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/pieces/Line.h"
#include "product/units/DimensionText.h"

namespace kel::dv {

std::string radialText(RadialMeasure measure, double length, const NewMarkup& markup, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    std::string text = formatDimension(length, markup.scale(), style);
    if (style.appendDiameterLabel()) {
        const std::string symbol =
            productText(measure == RadialMeasure::diameter ? "DiameterUnitStrKey" : "RadiusUnitStrKey");
        // The replacement reaches the lines after the first, and the outer symbol serves the first
        // or last line. With a symbol "R", "1\n25" becomes "R 1\nR 25" or "1 R\n25 R".
        if (style.diameterLabelPosition() == DimensionStyle::DiameterLabelPosition::before)
            text = symbol + " " + utils::stringReplaceAll(text, "\n", "\n" + symbol + " ");
        else
            text = utils::stringReplaceAll(text, "\n", " " + symbol + "\n") + " " + symbol;
    }
    return draw::shownText(text, markup, click);
}

void Shoulder::drawLeaderFrom(const ArtboardPoint& start, const NewMarkup& markup) const {
    const DimensionStyle& style = markup.dimensionStyle();
    const AIPathStyle look = style.pathStyle();
    plugin::draw::path({{start, true}, {bend, true}, {beyond(style.diameterLeaderLength()), true}}, false,
                       &markup.art(), &look);
}

void Shoulder::drawText(const std::string& text, const NewMarkup& markup) const {
    using Pin = plugin::BoundsPinPointType;
    const auto art = draw::looseText(text, bend, leadsLeft ? ATE::rightJustified : ATE::leftJustified, markup);
    // The gap after the shoulder is half the text's height, which is known only once the text
    // exists. So the text is made at the bend and then moved: a shoulder of 12 and a height of 10
    // put its near side 17 away.
    const double distance = markup.dimensionStyle().diameterLeaderLength() + art->height() / 2;
    art->move(beyond(distance), leadsLeft ? Pin::midRight : Pin::midLeft, false);
    draw::finishLength(*art, text, markup);
}

ArtboardPoint leaderPoint(const ArtboardPoint& center, const ArtboardPoint& cursor, const Keys& keys) {
    return keys.shift ? atNearest45(center, cursor) : cursor;
}

}  // namespace kel::dv
