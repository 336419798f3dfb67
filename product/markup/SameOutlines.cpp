#include "product/markup/SameOutlines.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "product/markup/SourceArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::Bezier;
using Found = FormerPlace::Found;

namespace {

constexpr double precision = SourceArtData::precision, sameAnchor = 0.01;

/// Whether two paths are the same but for the segment that comes first.
bool areSame(const FormerPlace::Segments& one, const FormerPlace::Segments& other) {
    const auto alike = [](const Bezier& a, const Bezier& b) {
        return a.startPoint().closeTo(b.startPoint(), sameAnchor) &&
               a.startOutPoint().closeTo(b.startOutPoint(), sameAnchor) &&
               a.endInPoint().closeTo(b.endInPoint(), sameAnchor) && a.endPoint().closeTo(b.endPoint(), sameAnchor);
    };
    if (one.size() != other.size()) return false;
    for (auto start = other.begin(); start != other.end(); ++start)
        if (std::equal(start, other.end(), one.begin(), alike) &&
            std::equal(other.begin(), start, one.begin() + (other.end() - start), alike))
            return true;
    return false;
}

bool hasOldBox(const SourceArt& art) { return art.noStrokeBounds().equalWithinTol(art.originalBounds(), precision); }

/// Whether the clicked segment leads elsewhere now. The click itself may still lie in its place, as the middle of an
/// edge does in a mirror.
bool isOnOtherSegment(const SourceArtData& click) {
    SourceArt* art = click.segWasClicked() && !click.pathHasOtherSegments() ? click.sourceArt() : nullptr;
    return art && (click.hasMoved() || !art->keepsSegment(click.segNum()));
}

/// Where the click lay on an outline whose segments have changed places. Those that run the likelier way are asked
/// first.
std::optional<Found> recordedPlace(const SourceArtData& click, const SameOutlines::Outline& outline) {
    for (const bool reversed : {outline.runsBackwards, !outline.runsBackwards}) {
        const double t = reversed ? 1 - click.tValue() : click.tValue();
        for (std::size_t i = 0; i < outline.segments.size(); ++i)
            if (outline.segments[i].cubic().at(t).closeTo(click.point(), precision))
                return Found{.segment = i, .t = t, .reversed = reversed};
    }
    return {};
}

}  // namespace

const SameOutlines::Outline* SameOutlines::of(SourceArt& art) {
    auto known = known_.find(art.idNum());
    if (known == known_.end()) {
        const plugin::HostWatch watch;
        const FormerPlace::Segments before = art.formerSegments(), now = art.path()->beziers();
        // An outline that could not be read is asked for again.
        if (watch.failed()) return nullptr;
        const bool runsOn = areSame(before, now);
        known = known_.emplace(art.idNum(), std::nullopt).first;
        if (runsOn || areSame(before, reversed(now))) known->second = {now, !runsOn};
    }
    return known->second ? &*known->second : nullptr;
}

std::vector<std::pair<SourceArtData*, Found>> unmovedClicks(const MarkupArt& markup, SameOutlines& sameOutlines) {
    const MarkupArt::Clicks& clicks = markup.sourceArtData();
    if (std::ranges::none_of(clicks, [](const auto& click) { return isOnOtherSegment(*click); })) return {};
    const auto looksDifferent = [&](const auto& click) {
        SourceArt* art = click->sourceArt();
        return art && (!hasOldBox(*art) || (art->artType() == kPathArt && !sameOutlines.of(*art)) ||
                       MarkupArt(art).isMarkupArtChild());
    };
    if (!markup.anchorsHaveStayed() || std::ranges::any_of(clicks, looksDifferent)) return {};

    std::vector<std::pair<SourceArtData*, Found>> unmoved;
    for (const auto& click : clicks) {
        if (!isOnOtherSegment(*click)) continue;
        const auto place = recordedPlace(*click, *sameOutlines.of(*click->sourceArt()));
        if (!place) return {};
        unmoved.emplace_back(click.get(), *place);
    }
    return unmoved;
}

}  // namespace kel::dv
