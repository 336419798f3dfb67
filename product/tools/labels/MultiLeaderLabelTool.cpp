/*
 * Draws one label whose leaders come from several clicks and meet at a common border. The order in
 * `draw` matters: the clicks are recorded first, then the text is drawn because it sizes the
 * border, and the border must stand before the leaders, whose ends are measured against it. That
 * also makes the border the piece below the leaders, which `leaderStarts` expects.
 */
#include "product/tools/labels/MultiLeaderLabelTool.h"

#include "product/events/Events.h"
#include "product/tools/labels/LabelGesture.h"

namespace kel::dv {

namespace {

using Border = LabelStyle::Border;
using Leader = LabelStyle::Leader;

constexpr ToolTraits multiLeaderTraits{
    .clicks = ToolTraits::anyNumber, .aim = Aim::objects, .styleKeys = {.leader = true, .border = true}};
const KindOfMarkup multiLeaderKind = kindWithLeader(MarkupData::MultiLeaderLabel);

/// The border is pushed aside a little, so that a leader does not slip through one of its corners.
ArtboardPoint endOfLeader(const ArtboardPoint& art, const ArtboardPoint& head, const LabelBorder& border) {
    // The push goes a quarter turn from the leader's direction. Adding it to the meeting point
    // gives the place on the pushed border. If the line never meets the border, the leader runs to
    // the head itself.
    const auto meeting = border.meetWhilePushed(art, head, (art ^ head) + Angle::Pi() / 2);
    return meeting ? meeting->point + meeting->push : head;
}

}  // namespace

MultiLeaderLabelTool::MultiLeaderLabelTool(const ToolPlace& place)
    : Single(place, multiLeaderTraits, multiLeaderKind) {}

void MultiLeaderLabelTool::selected() {
    MarkupTool::selected();
    events::shoulderLeaderAllowed.announce(false);
}

void MultiLeaderLabelTool::deselected() {
    MarkupTool::deselected();
    events::shoulderLeaderAllowed.announce(true);
}

Outcome MultiLeaderLabelTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");
    const std::vector<HitData> hits = request.hits();
    const ArtboardPoint head = request.cursorHit(HitData::allButGuides).point();
    const LabelStyle& style = request.labelStyle();
    // The style may still hold a shoulder from another tool, so it is replaced here as well as
    // being barred in the panel.
    const Leader leaderType = style.leaderType() == Leader::shoulder ? Leader::straight : style.leaderType();
    // Without a border the leaders stop where a circle would be.
    const bool hasBorder = style.borderShape() != Border::none;
    const Border shape = hasBorder ? style.borderShape() : Border::circle;

    NewMarkup& markup = beginMarkup(request, edit);
    for (const HitData& hit : hits) recordLeader(hit, head, markup);
    const std::string shown = labelText(style.format(), hits, markup, markup.click(0));
    // `labelText` has recorded the text in click 0, so the loop starts at 1 to give the other
    // clicks the same text.
    for (std::size_t i = 1; i < hits.size(); ++i) markup.click(i).setOriginalText(shown);

    const auto text = draw::labelHeadText(shown, head, ATE::centreJustified, markup);
    // The leader passed here has no points and is not drawn. It merely gives the border a first
    // position, which `moveTo` then replaces by centring the border on the head.
    LabelBorder border = draw::labelHeadBorder(
        {.shape = shape, .stretched = style.borderShapeStretched(), .text = text->strokeBounds().size},
        {{}, hits.front().point() ^ head, head}, markup);
    border.moveTo(head, plugin::BoundsPinPointType::midCenter, shape);
    for (const HitData& hit : hits) {
        const ArtboardPoint end = endOfLeader(hit.point(), head, border);
        draw::labelLeader(LabelLeader::between(hit.point(), end, leaderType, style, request.keys), markup);
    }
    if (!hasBorder) border.art->dispose();
    draw::placeHeadText(*text, border.center, markup);
    return drawn();
}

}  // namespace kel::dv
