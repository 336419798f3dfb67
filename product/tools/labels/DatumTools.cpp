/*
 * Draws three datum symbols, each from one drag that leads from the art to the head. Every draw
 * method first refuses art that is itself markup, then works out the leader, and after that begins
 * the markup. Text comes before its border, because the border is sized from the text's bounds.
 * The border in turn yields the centre on which the text is finally placed.
 */
#include "product/tools/labels/DatumTools.h"

#include "product/tools/labels/LabelGesture.h"
#include "product/tools/labels/LabelHead.h"
#include "product/tools/pieces/Terminators.h"

#include <numbers>

namespace kel::dv {

namespace {

using Border = LabelStyle::Border;
using Leader = LabelStyle::Leader;
using Pin = plugin::BoundsPinPointType;

constexpr Angle quarterTurn = Angle::Pi() / 2;

/// Option has no meaning for a leader that is always straight.
KindOfMarkup kindWithStraightLeader(MarkupData::Type type) {
    KindOfMarkup kind = kindWithLeader(type);
    std::erase_if(kind.keys, [](const RecordedKey& recorded) { return recorded.key == &Keys::option; });
    return kind;
}

const KindOfMarkup featureKind = kindWithStraightLeader(MarkupData::DatumFeature);
const KindOfMarkup flagKind = kindWithStraightLeader(MarkupData::DatumFlag);
// The target's leader takes its type from the style, so Option keeps its meaning here.
const KindOfMarkup targetKind = kindWithLeader(MarkupData::DatumTarget, MarkupTexts::lowestTwo);

/// Draws the triangle with its base through the art point and its tip on the leader.
void drawDatumTriangle(const ArtboardPoint& art, const Angle& leader, const NewMarkup& markup) {
    // An equilateral triangle is side * sqrt(3) / 2 high, so the tip lies that far up the leader:
    // 8.66 for a side of 10. The 30° are half of the angle at the tip, and the added half turn
    // points the tip away from the art.
    const LabelStyle& style = markup.labelStyle();
    const double side = style.terminator()->length();
    draw::terminator(art.move(side * std::numbers::sqrt3 / 2, leader),
                     {TerminatorStyle::Type::filledArrow, side, Angle(30, Angle::degrees)}, leader + Angle::Pi(),
                     style.terminator()->pathStyle(style.color()), markup.art());
}

// Returns the side of the box that touches the leader's end. The eighth of a turn centres the four
// sectors on the axes: a leader going up at 90° becomes 135°, in the second quadrant, and meets
// the bottom of the box. One going right at 0° becomes 45° and meets the left side.
Pin sideFacing(const Angle& leader) {
    const Angle turned = leader + quarterTurn / 2;
    if (turned.secondQuadrant()) return Pin::bottomCenter;
    if (turned.thirdQuadrant()) return Pin::midRight;
    return turned.fourthQuadrant() ? Pin::topCenter : Pin::midLeft;
}

}  // namespace

DatumFeatureTool::DatumFeatureTool(const ToolPlace& place)
    : Single(place, ToolTraits{.aim = Aim::objects}, featureKind) {}

Outcome DatumFeatureTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const LabelGesture gesture(request);
    if (hitArtIsMarkupArt(gesture.hit.art())) return refuse("ClickSourceArtOnlyKey");
    const LabelStyle& style = request.labelStyle();
    const auto leader = LabelLeader::between(gesture.art, gesture.head, Leader::straight, style, request.keys);

    NewMarkup& markup = beginMarkup(request, edit);
    draw::bareLeader(leader, markup);
    drawDatumTriangle(gesture.art, leader.terminatorAngle, markup);
    // Recording the click returns the record in which symbolText() stores the text, so both happen
    // in one step.
    const auto text = draw::labelHeadText(gesture.symbolText(markup, gesture.record(markup)), leader, markup);
    LabelBorder box = draw::labelHeadBorder(
        {.shape = Border::rectangle, .stretched = style.borderShapeStretched(), .text = text->strokeBounds().size},
        leader, markup);
    // The border was drawn beside the head point, so it has to be moved before its centre is used
    // for the text.
    box.moveTo(leader.head, sideFacing(leader.terminatorAngle), Border::rectangle);
    draw::placeHeadText(*text, box.center, markup);
    return drawn();
}

DatumTargetTool::DatumTargetTool(const ToolPlace& place)
    : Single(place, ToolTraits{.aim = Aim::objects, .styleKeys = {.leader = true}}, targetKind) {}

Outcome DatumTargetTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const LabelGesture gesture(request);
    if (hitArtIsMarkupArt(gesture.hit.art())) return refuse("ClickSourceArtOnlyKey");
    const LabelStyle& style = request.labelStyle();
    const auto leader = LabelLeader::between(gesture.art, gesture.head, style.leaderType(), style, request.keys);

    NewMarkup& markup = beginMarkup(request, edit);
    draw::bareLeader(leader, markup);
    draw::terminator(gesture.art, style, leader.terminatorAngle, markup.art());

    // Without a custom text of exactly two parts the symbol shows 1 above A.
    const auto [above, below] = splitCustomText(markup).value_or(std::array<std::string, 2>{"1", "A"});
    // The parts are joined with the delimiter at which splitCustomText() cuts. This tool does not
    // go through labelText(), so it stores the text itself.
    gesture.record(markup).setOriginalText(above + markupOriginalTextDelimiter + below);
    const auto upper = draw::labelHeadText(above, leader, markup), lower = draw::labelHeadText(below, leader, markup);
    // One border has to hold both texts, so the one with more characters sets its size. On a tie
    // that is the lower one.
    const Art& longer = above.size() > below.size() ? *upper : *lower;
    const LabelBorder circle = draw::labelHeadBorder(
        gesture.border(Border::datumTarget, false, longer.strokeBounds().size, request), leader, markup);

    const double height = circle.art->height();
    // In a circle 90 high the upper text is centred 20 above the bar. The lower one is placed
    // about 42.9 below that, and so about 22.9 under the bar.
    const ArtboardPoint upperCenter = circle.center.offset(0, -height / 4.5);
    draw::placeHeadText(*upper, upperCenter, markup);
    draw::placeHeadText(*lower, upperCenter.offset(0, height / 2.1), markup);
    return drawn();
}

DatumFlagTool::DatumFlagTool(const ToolPlace& place) : Single(place, ToolTraits{.aim = Aim::objects}, flagKind) {}

Outcome DatumFlagTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const LabelGesture gesture(request);
    if (hitArtIsMarkupArt(gesture.hit.art())) return refuse("ClickSourceArtOnlyKey");
    const LabelStyle& style = request.labelStyle();
    const auto leader = LabelLeader::between(gesture.art, gesture.head, Leader::straight, style, request.keys);

    NewMarkup& markup = beginMarkup(request, edit);
    draw::bareLeader(leader, markup);
    const auto text = draw::labelHeadText(gesture.symbolText(markup, gesture.record(markup)), leader, markup);
    // Control swaps the side to which the flag flies.
    const LabelBorder flag = draw::labelHeadBorder({.shape = Border::flag,
                                                    .extendLeft = gesture.headIsLeft() != request.keys.control,
                                                    .text = text->strokeBounds().size},
                                                   leader, markup);
    draw::placeHeadText(*text, flag.center, markup);
    // The text is turned last, since the flag is sized from the bounds of level text.
    text->rotate(uprightAcross(leader.terminatorAngle), false);
    return drawn();
}

}  // namespace kel::dv
