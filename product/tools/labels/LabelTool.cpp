#include "product/tools/labels/LabelTool.h"

#include "product/markup/BareText.h"
#include "product/tools/labels/LabelGesture.h"
#include "product/tools/labels/LabelHead.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Border = LabelStyle::Border;
using Leader = LabelStyle::Leader;

constexpr ToolTraits labelTraits{.aim = Aim::objects, .styleKeys = {.leader = true, .border = true}};

/// A balloon at the end of a straight line stays where the user puts it. The line ends as far before its middle as it
/// did, on the straight way from the arrow, but never behind that.
std::optional<ArtboardPoint> endBeforeBalloon(const MarkupArt& label, const ArtboardPoint& way) {
    const LabelStyle& style = *label.markupData()->labelStyle();
    const std::unique_ptr<Art> text = label.firstTextChild(), border = text ? text->sibling() : nullptr;
    if (!border || style.leaderType() != Leader::straight) return {};
    // A text that was typed over may stand beside the middle of its border, and that of a stretched triangle stands
    // below it.
    const ArtboardPoint middle = style.borderShape() == Border::none ? text->noStrokeBounds().midCenter()
                                 : style.borderShapeStretched()      ? border->noStrokeBounds().midCenter()
                                                                     : middleOfBorder(*border, style.borderShape());
    const SourceArtData& click = *label.sourceArtData().front();
    const ArtboardPoint arrow = click.clickedPoint();
    const double gap = gestureEnd::recordedEnd(click) | (middle - way);
    // A line without length would have no direction.
    constexpr double shortest = 0.1;
    return arrow.move(std::max((arrow | middle) - gap, shortest), arrow ^ middle);
}

const KindOfMarkup labelKind = [] {
    KindOfMarkup kind = kindWithLeader(MarkupData::Label);
    kind.endOnceMoved = endBeforeBalloon;
    return kind;
}();

}  // namespace

LabelTool::LabelTool(const ToolPlace& place) : Single(place, labelTraits, labelKind) {}

Outcome LabelTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const LabelGesture gesture(request);
    if (hitArtIsMarkupArt(gesture.hit.art())) return refuse("ClickSourceArtOnlyKey");
    const LabelStyle& style = request.labelStyle();
    const bool hasShoulder = style.leaderType() == Leader::shoulder, hasBorder = style.borderShape() != Border::none;
    const auto leader = LabelLeader::between(gesture.art, gesture.head, style.leaderType(), style, request.keys);

    NewMarkup& markup = beginMarkup(request, edit);
    draw::labelLeader(leader, markup);
    SourceArtData& click = gesture.record(markup);
    const auto text = draw::labelHeadText(labelText(style.format(), {gesture.hit}, markup, click), leader, markup);

    // A text without a border stands where a circle would put it.
    const BorderPlan plan = gesture.border(hasBorder ? style.borderShape() : Border::circle,
                                           style.borderShapeStretched(), text->strokeBounds().size, request);
    LabelBorder border = draw::labelHeadBorder(plan, leader, markup);
    if (!hasShoulder) border.fitTo(leader, gesture.art, plan.shape);
    if (!hasBorder) border.art->dispose();
    if (request.keepsPlace && isBareText(markup.record())) {
        // A new bare text stands beyond the cursor, and a redrawn one on it. So the recorded distance is shorter by
        // that much. It is negative for a text that was moved close to its art.
        click.setDistance(click.distance() - (border.center | gesture.head));
        border.center = gesture.head;
    }

    draw::placeHeadText(*text, border.center, markup);
    return drawn();
}

}  // namespace kel::dv
