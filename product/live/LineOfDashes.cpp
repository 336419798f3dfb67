#include "product/live/LineOfDashes.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;

std::optional<LineOfDashes> LineOfDashes::of(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    const MarkupData& record = *markup.markupData();
    if (!kind || kind->marksMiddle || !record.canBeMarkedUp() || markup.sourceArtData().empty()) return {};
    LineOfDashes line;
    // The last child was drawn first, from the middle towards the start.
    for (std::unique_ptr<plugin::Art> piece = markup.lastChild(); piece; piece = piece->priorSibling())
        if (const auto segment = piece->artType() == kPathArt ? piece->path()->bezier(0) : std::nullopt)
            line.dashes_.push_back({piece->artHandle(), *segment});
    if (line.dashes_.empty()) return {};

    // The last dash may end before the line does, so the record tells how long that is. It may have been scaled since.
    const auto diagonal = [](const ArtboardRect& box) { return box.topLeft() | box.bottomRight(); };
    const plugin::Bezier& first = line.dashes_.front().segment;
    const double dash = first.startPoint() | first.endPoint(), recorded = diagonal(record.originalBounds()),
                 half = markup.sourceArtData().front()->distance() / 2;
    if (dash == 0 || recorded == 0 || half == 0) return {};
    line.middle_ = first.startPoint();
    line.toStart_ = (first.endPoint() - line.middle_) * (half / dash * diagonal(markup.noStrokeBounds()) / recorded);
    return line;
}

double LineOfDashes::shareAt(const ArtboardPoint& point) const {
    return (point - middle_).dotProduct(toStart_) / toStart_.dotProduct(toStart_);
}

LineOfDashes::Place LineOfDashes::nearestTo(double share) const {
    const ArtboardPoint place = middle_ + toStart_ * share;
    const Dash& nearest = *std::ranges::min_element(
        dashes_, {}, [&](const Dash& dash) { return dash.segment.cubic().distanceTo(place); });
    return {nearest.art, nearest.segment.cubic().nearestT(place)};
}

}  // namespace kel::dv
