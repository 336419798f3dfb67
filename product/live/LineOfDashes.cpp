#include "product/live/LineOfDashes.h"

#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::ArtboardPoint;

std::optional<LineOfDashes> LineOfDashes::of(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    if (!kind || kind->marksMiddle || !markup.markupData()->canBeMarkedUp() || markup.sourceArtData().empty())
        return {};
    LineOfDashes line;
    // The last child was drawn first, from the middle towards the start, and its anchors are the last ones.
    const std::vector<ArtboardPoint>& anchors = markup.recordedAnchors();
    auto end = anchors.rbegin();
    for (std::unique_ptr<plugin::Art> dash = markup.lastChild(); dash; dash = dash->priorSibling()) {
        if (anchors.rend() - end < 2) return {};
        const ArtboardPoint &to = *end++, &from = *end++;
        line.dashes_.push_back({dash->artHandle(), {from, from, to, to}});
    }
    if (line.dashes_.empty() || end != anchors.rend()) return {};

    // The last dash may end before the line does, so the record tells how long that is.
    const plugin::Bezier& first = line.dashes_.front().segment;
    const double dash = first.startPoint() | first.endPoint(), half = markup.sourceArtData().front()->distance() / 2;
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
