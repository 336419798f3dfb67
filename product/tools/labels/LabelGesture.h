#pragma once

#include "product/markup/GestureEnd.h"
#include "product/tools/labels/LabelLeader.h"

namespace kel::dv {

/// The gesture of a label with one leader: a press on the art, dragged to the head.
struct LabelGesture {
    /// The art point snaps to what was hit and the head point to an anchor. Shift keeps the head at multiples of 45°.
    explicit LabelGesture(const DrawRequest& request) : hit(request.hit(0)), art(hit.point()), head(request.cursor) {
        request.cursorHit(HitData::AnchorHitRequest).snapForHit(head);
        if (request.keys.shift) head = art.move(art | head, (art ^ head).nearest45());
    }

    /// A head straight above or below the art counts as lying to its left.
    bool headIsLeft() const { return art.x > head.x - 0.001; }

    SourceArtData& record(NewMarkup& markup) const {
        SourceArtData& click = markup.addClick(hit);
        click.setDistance(art | head);
        click.setAngle(art ^ head);
        return click;
    }

    HitData hit;
    ArtboardPoint art, head;
};

/// The kind of a label with leaders, which Control flips and Option inverts.
inline KindOfMarkup kindWithLeader(MarkupData::Type type) {
    return {
        .type = type,
        .clicks = RedrawClicks::anywhere,
        .neededLinks = NeededLinks::none,
        .keys = {{&Keys::control, &MarkupData::labelsFlipHeadSide, &MarkupData::setLabelsFlipHeadSide},
                 {&Keys::option, &MarkupData::labelsInvertLeader, &MarkupData::setLabelsInvertLeader}},
        .texts = MarkupTexts::lowest,
        .gestureEnd = gestureEnd::fromClick,
        .clicksInPieces = leaderStarts,
    };
}

}  // namespace kel::dv
