#include "product/markup/FormerPlace.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/Measures.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

/// How exactly the places of clicks are recorded.
constexpr double samePlace = 0.1;
constexpr double onLine = 0.01;

/// Whether a stretch of the one runs on the other.
bool runsOn(const Bezier& part, const Bezier& whole) {
    int inside = 0;
    for (int i = 1; i < 10 && inside < 2; ++i) inside += whole.tNear(part.cubic().at(i / 10.0), onLine).has_value();
    return inside >= 2;
}

bool overlap(const Bezier& a, const Bezier& b) {
    return (a.startPoint() != a.endPoint() && runsOn(a, b)) || (b.startPoint() != b.endPoint() && runsOn(b, a));
}

bool runBackwards(const Bezier& a, const Bezier& b) {
    return (a.endPoint() - a.startPoint()).dotProduct(b.endPoint() - b.startPoint()) < 0;
}

/// Keeps the nearest of what it is offered; of equally near ones, the first.
class Nearest {
public:
    void offer(const FormerPlace::Found& found, double distance) {
        if (best_ && distance >= least_ - 1e-6) return;
        best_ = found;
        least_ = distance;
    }
    const std::optional<FormerPlace::Found>& best() const { return best_; }

private:
    std::optional<FormerPlace::Found> best_;
    double least_ = 0;
};

plugin::Size sizeOf(const FormerPlace::Paths& paths) {
    Extent x, y;
    for (const FormerPlace::Segments& path : paths) {
        for (const Bezier& segment : path) {
            const auto [from, to] = std::pair(segment.startPoint(), segment.endPoint());
            x.enclose(std::min(from.x, to.x), std::max(from.x, to.x));
            y.enclose(std::min(from.y, to.y), std::max(from.y, to.y));
        }
    }
    return {x.size(), y.size()};
}

bool sameSize(const plugin::Size& a, const plugin::Size& b) {
    return std::abs(a.width - b.width) < samePlace && std::abs(a.height - b.height) < samePlace;
}

template <class Function>
void forEachSegment(const std::vector<FormerPlace::Segments>& paths, const Function& function) {
    for (std::size_t path = 0; path < paths.size(); ++path)
        for (std::size_t i = 0; i < paths[path].size(); ++i) function(paths[path][i], path, i);
}

}  // namespace

FormerPlace::FormerPlace(const MarkupArt& markup, const SourceArtData& click, const Paths& former)
    : click_(click),
      kind_(KindOfMarkup::of(markup)),
      isFirst_(markup.sourceArtData().front().get() == &click),
      point_(click.point()),
      size_(sizeOf(former)) {
    for (const auto& other : markup.sourceArtData())
        if (other.get() != &click) otherClicks_.push_back(other->point());
    const Segments& own = former.front();
    const auto segment = static_cast<std::size_t>(click.segNum());
    if (static_cast<int>(own.size()) == click.segCount() && segment < own.size()) {
        sides_.push_back({own[segment], click.tValue() >= 0.5});
        point_ = own[segment].cubic().at(click.tValue());
    }
    if (!sides_.empty() && !click.onAnchor()) return;
    for (const Bezier& side : own) addSide(side, false);
    for (std::size_t i = 1; i < former.size(); ++i) {
        if (former[i].empty() || former[i].front().startPoint() == former[i].back().endPoint()) continue;
        addSide(former[i].front(), true);
        addSide(former[i].back(), true);
    }
}

void FormerPlace::addSide(const Bezier& segment, bool isSeparate) {
    const std::optional<double> t = segment.tNear(point_, samePlace);
    const bool isKnown =
        std::ranges::any_of(sides_, [&](const Side& side) { return side.segment.sameAs(&segment); });
    if (t && !isKnown) sides_.push_back({segment, *t >= 0.5, isSeparate});
}

void FormerPlace::Found::recordIn(SourceArtData& click, const plugin::PathArt& path) const {
    click.setSegNum(static_cast<short>(segment));
    click.setTValue(t);
    click.setSegCount(path.segCount());
    click.setPathClosed(path.closed());
    click.setWayBack(wayBack);
    click.setDistance(distance);
}

std::optional<FormerPlace::Found> FormerPlace::findIn(const Paths& paths, ChangedBy by) const {
    if (by == ChangedBy::user)
        if (const std::optional<Found> corner = lostCorner(paths)) return corner;
    std::optional<Found> found = find(paths, by);
    if (!found) return {};
    if (const auto way = click_.wayBack()) found->wayBack = point_ + *way - found->point;
    // A row keeps its line if it starts as far out as before, unless the art has another size.
    found->distance = click_.distance();
    if (isFirst_ && isAsFarOut(found->point, point_) && sameSize(sizeOf(paths), size_))
        found->distance += (point_ - found->point).dotProduct(ArtboardPoint::LengthAngle(1, click_.angle()));
    return found;
}

std::optional<FormerPlace::Found> FormerPlace::find(const Paths& paths, ChangedBy by) const {
    if (const auto anchor = sameAnchor(paths)) return anchor;
    if (const auto place = onStraightenedEdge(paths)) return place;
    std::vector<Side> sides = sides_;
    std::ranges::stable_partition(sides, [this](const Side& side) { return isPreferred(side); });
    for (const Side& side : sides)
        if (const auto end = restOf(side, paths)) return end;
    if (const auto corner = nearestCorner(paths)) return corner;
    if (by == ChangedBy::tool) return {};
    const Segments& segments = paths.front();
    if (!otherClicks_.empty()) return byOrder(segments);
    const std::optional<Found> side = withSameEnd(segments);
    // A path with fewer segments may have lost the clicked one.
    return side || static_cast<int>(segments.size()) < click_.segCount() ? side : byOrder(segments);
}

bool FormerPlace::isAsFarOut(const ArtboardPoint& a, const ArtboardPoint& b) const {
    return kind_ && kind_->measured && std::abs(a.*kind_->measured - b.*kind_->measured) < onLine;
}

/// A row keeps its number on a side that ran as far out as the corner lay. Other markup stays on the side that it
/// measures.
bool FormerPlace::isPreferred(const Side& side) const {
    if (kind_ && kind_->measured)
        return isAsFarOut(side.segment.startPoint(), point_) && isAsFarOut(side.segment.endPoint(), point_);
    return std::ranges::any_of(otherClicks_, [&](const ArtboardPoint& other) {
        return side.segment.tNear(other, samePlace).has_value();
    });
}

bool FormerPlace::isMeasured(const ArtboardPoint& corner) const {
    return std::ranges::any_of(otherClicks_, [&](const ArtboardPoint& other) {
        return corner.closeTo(other, samePlace) || isAsFarOut(corner, other);
    });
}

std::optional<FormerPlace::Found> FormerPlace::lostCorner(const Paths& paths) const {
    const std::optional<ArtboardPoint> way = click_.wayBack();
    if (!way) return {};
    Nearest nearest;
    forEachSegment(paths, [&](const Bezier& segment, std::size_t path, std::size_t i) {
        const ArtboardPoint corner = point_ + *way;
        if (const std::optional<double> t = segment.tNear(corner, samePlace))
            nearest.offer({path, i, *t, segment.cubic().at(*t)}, segment.cubic().at(*t) | corner);
    });
    return nearest.best();
}

std::optional<FormerPlace::Found> FormerPlace::sameAnchor(const Paths& paths) const {
    if (!click_.onAnchor()) return {};
    Nearest nearest;
    forEachSegment(paths, [&](const Bezier& segment, std::size_t path, std::size_t i) {
        for (const bool atEnd : {false, true}) {
            const ArtboardPoint anchor = atEnd ? segment.endPoint() : segment.startPoint();
            if (!anchor.closeTo(point_, samePlace)) continue;
            const bool onSide = !sides_.empty() && overlap(sides_.front().segment, segment);
            const bool sameEnd = atEnd == (click_.tValue() >= 0.5);
            nearest.offer({path, i, atEnd ? 1.0 : 0.0, anchor}, onSide ? 0 : sameEnd ? 1 : 2);
        }
    });
    return nearest.best();
}

/// An anchor on a straight edge was deleted: one segment runs along all its sides.
std::optional<FormerPlace::Found> FormerPlace::onStraightenedEdge(const Paths& paths) const {
    std::optional<Found> found;
    if (sides_.size() < 2) return found;
    forEachSegment(paths, [&](const Bezier& segment, std::size_t path, std::size_t i) {
        const std::optional<double> t = found ? std::nullopt : segment.tNear(point_, onLine);
        if (t && std::ranges::all_of(sides_, [&](const Side& side) { return overlap(side.segment, segment); }))
            found = Found{path, i, *t, segment.cubic().at(*t)};
    });
    return found;
}

/// A corner goes to the end of what is left of the side. Of several pieces, the nearest one counts.
std::optional<FormerPlace::Found> FormerPlace::restOf(const Side& side, const Paths& paths) const {
    Nearest nearest;
    std::size_t pieces = 0;
    forEachSegment(paths, [&](const Bezier& segment, std::size_t path, std::size_t i) {
        if (!overlap(side.segment, segment)) return;
        ++pieces;
        const bool toEnd = side.endsHere != runBackwards(side.segment, segment);
        const double t = click_.onAnchor() ? (toEnd ? 1 : 0) : segment.cubic().nearestT(point_);
        const ArtboardPoint place = segment.cubic().at(t);
        nearest.offer({path, i, t, place}, place | point_);
    });
    std::optional<Found> found = nearest.best();
    if (found) found->divided = pieces > 1;
    return found;
}

std::optional<FormerPlace::Found> FormerPlace::nearestCorner(const Paths& paths) const {
    if (!click_.onAnchor()) return {};
    Nearest nearest;
    for (const Side& side : sides_) {
        if (side.isSeparate) continue;
        forEachSegment(paths, [&](const Bezier& segment, std::size_t path, std::size_t i) {
            for (const double t : {0.0, 1.0}) {
                const ArtboardPoint corner = t == 0 ? segment.startPoint() : segment.endPoint();
                if (side.segment.tNear(corner, onLine) && !isMeasured(corner))
                    nearest.offer({path, i, t, corner}, corner | point_);
            }
        });
    }
    std::optional<Found> found = nearest.best();
    if (found) found->wayBack = point_ - found->point;
    return found;
}

/// A side between other corners: it has kept one of its ends.
std::optional<FormerPlace::Found> FormerPlace::withSameEnd(const Segments& segments) const {
    Nearest nearest;
    for (std::size_t i = 0; !sides_.empty() && i < segments.size(); ++i) {
        const Bezier &segment = segments[i], &side = sides_.front().segment;
        if (segment.startPoint().closeTo(side.startPoint(), samePlace) ||
            segment.endPoint().closeTo(side.endPoint(), samePlace))
            nearest.offer(onSegment(segments, i), segment.cubic().distanceTo(point_));
    }
    return nearest.best();
}

/// After several edits at once only the order of the segments is left: new ones lie before or after the clicked one.
std::optional<FormerPlace::Found> FormerPlace::byOrder(const Segments& segments) const {
    const int old = click_.segNum(), count = static_cast<int>(segments.size()), more = count - click_.segCount();
    Nearest nearest;
    for (const int index : {old, old + more}) {
        if (index < 0 || index >= count) continue;
        const Found found = onSegment(segments, static_cast<std::size_t>(index));
        nearest.offer(found, found.point | point_);
    }
    return nearest.best();
}

FormerPlace::Found FormerPlace::onSegment(const Segments& segments, std::size_t index) const {
    return {.segment = index, .t = click_.tValue(), .point = segments[index].cubic().at(click_.tValue())};
}

}  // namespace kel::dv
