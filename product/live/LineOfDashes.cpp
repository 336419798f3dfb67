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

    const auto diagonal = [](const ArtboardRect& box) { return box.topLeft() | box.bottomRight(); };
    const double recorded = diagonal(record.originalBounds());
    double growth = recorded == 0 ? 0 : diagonal(markup.noStrokeBounds()) / recorded;
    // A single dash may have been moved by hand since.
    const std::vector<ArtboardPoint>& anchors = markup.recordedAnchors();
    if (anchors.size() == 2 * line.dashes_.size()) {
        auto end = anchors.rbegin();
        for (Dash& dash : line.dashes_) {
            const ArtboardPoint &to = *end++, &from = *end++;
            dash.segment = {from, from, to, to};
        }
        growth = 1;
    }

    // The last dash may end before the line does, so the record tells how long that is.
    const plugin::Bezier& first = line.dashes_.front().segment;
    const double dash = first.startPoint() | first.endPoint(),
                 half = markup.sourceArtData().front()->distance() / 2 * growth;
    if (dash == 0 || half == 0) return {};
    line.middle_ = first.startPoint();
    line.toStart_ = (first.endPoint() - line.middle_) * (half / dash);
    return line;
}

double LineOfDashes::shareAt(const Place& place) const {
    const auto dash = std::ranges::find(dashes_, place.dash, &Dash::art);
    if (dash == dashes_.end()) return 0;
    return (dash->segment.cubic().at(place.t) - middle_).dotProduct(toStart_) / toStart_.dotProduct(toStart_);
}

LineOfDashes::Place LineOfDashes::nearestTo(double share) const {
    const ArtboardPoint place = middle_ + toStart_ * share;
    const Dash& nearest = *std::ranges::min_element(
        dashes_, {}, [&](const Dash& dash) { return dash.segment.cubic().distanceTo(place); });
    return {nearest.art, nearest.segment.cubic().nearestT(place)};
}

}  // namespace kel::dv
