#pragma once

#include "product/markup/GestureEnd.h"
#include "product/tools/labels/LabelHead.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv {

/// Records a click together with the distance and angle from there to the head.
inline SourceArtData& recordLeader(const HitData& hit, const ArtboardPoint& head, NewMarkup& markup) {
    SourceArtData& click = markup.addClick(hit);
    recordWay(click, hit.point(), head);
    return click;
}

/// The gesture of a label with one leader: a press on the art, dragged to the head.
struct LabelGesture {
    /// The art point snaps to what was hit and the head point to an anchor. Shift keeps the head at multiples of 45°.
    explicit LabelGesture(const DrawRequest& request, HitData::HitRequest wanted = HitData::allButGuides)
        : hit(request.hit(0, wanted)), art(hit.point()), head(request.cursor) {
        request.cursorHit(HitData::AnchorHitRequest).snapForHit(head);
        if (request.keys.shift) head = atNearest45(art, head);
    }

    /// A head straight above or below the art counts as lying to its left.
    bool headIsLeft() const { return art.x > head.x - 0.001; }

    /// The border at the end of the style's own leader.
    BorderPlan border(LabelStyle::Border shape, bool stretched, const plugin::Size& text,
                      const DrawRequest& request) const {
        const LabelStyle::Leader leader = request.labelStyle().leaderType();
        return {.shape = shape,
                .stretched = stretched,
                .extendLeft = headIsLeft() != (leader == LabelStyle::Leader::shoulder && request.keys.control),
                .continuesLeader = request.keys.option && leader == LabelStyle::Leader::straight,
                .text = text};
    }

    /// Returns the text of a datum symbol or a section line. Unlike a label, it shows no geometry for a point on the
    /// empty page.
    std::string symbolText(const NewMarkup& markup, SourceArtData& click) const {
        const std::vector<HitData> labelled = hit.hit() ? std::vector{hit} : std::vector<HitData>();
        return labelText(markup.labelStyle().format(), labelled, markup, click);
    }

    SourceArtData& record(NewMarkup& markup) const { return recordLeader(hit, head, markup); }

    HitData hit;
    ArtboardPoint art, head;
};

/// The kind of a label with leaders, which Control flips and Option inverts.
inline KindOfMarkup kindWithLeader(MarkupData::Type type, MarkupTexts texts = MarkupTexts::lowest) {
    return {
        .type = type,
        .clicks = RedrawClicks::anywhere,
        .neededLinks = NeededLinks::none,
        .keys = {{&Keys::control, &MarkupData::labelsFlipHeadSide, &MarkupData::setLabelsFlipHeadSide},
                 {&Keys::option, &MarkupData::labelsInvertLeader, &MarkupData::setLabelsInvertLeader}},
        .texts = texts,
        .numbered = type != MarkupData::DatumTarget,
        .gestureEnd = gestureEnd::atHead,
        .endsInTheOpen = true,
        .clicksInPieces = leaderStarts,
    };
}

}  // namespace kel::dv
