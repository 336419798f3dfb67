/*
 * Rewrites the recorded places of clicks that hit no art, either by a shift read from the boxes of
 * markup and art, or by a given matrix. Both ways go through one helper, which saves the clicks
 * only if there was a free one.
 */
#include "product/live/FreePoints.h"

#include "framework/host/values/Transformations.h"
#include "product/live/Displacement.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/SourceArt.h"

#include <algorithm>

namespace kel::dv {

namespace {

using plugin::ArtboardPoint;

/// `place(point)` returns where a free point goes.
template <class Place>
void placeFreePoints(MarkupArt& markup, const Place& place) {
    bool any = false;
    for (const auto& click : markup.sourceArtData()) {
        if (click->artWasClicked()) continue;
        click->setPoint(place(click->point()));
        any = true;
    }
    if (any) markup.saveSourceArtData();
}

}  // namespace

void moveFreePointsAlong(MarkupArt& markup) {
    constexpr double tolerance = 0.01;
    const MarkupArt::Clicks& clicks = markup.sourceArtData();
    const ArtboardPoint way = movedBy(markup.markupData()->originalBounds(), markup.noStrokeBounds());
    // Art that was resized counts as staying, since its way is zero. A click without art holds
    // nothing back.
    const auto stays = [&](const auto& click) {
        const SourceArt* art = click->sourceArt();
        return art && !movedBy(art->originalBounds(), art->noStrokeBounds()).closeTo(way, tolerance);
    };
    if (markup.isOutInSpace() || way.closeTo({}, tolerance) || std::ranges::any_of(clicks, stays)) return;
    placeFreePoints(markup, [&](const ArtboardPoint& point) { return point + way; });
    // If its tool refuses to draw it, the next edit must not move the points by the same distance again.
    markup.markupData()->setOriginalBounds(markup.noStrokeBounds());
    markup.saveMarkupData(false);
}

// Checks nothing and leaves the recorded bounds alone, so a second call with the same matrix would
// take the points further.
void transformFreePoints(MarkupArt& markup, const plugin::TransformMatrix& matrix) {
    placeFreePoints(markup, [&](const ArtboardPoint& point) { return plugin::transformedOnPage(point, matrix); });
}

}  // namespace kel::dv
