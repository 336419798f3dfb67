/*
 * Records where a click fell on art and finds that place again after the art has changed.
 * setFromHitData notes the point, the segment with its parameter, and the share of the box. Art is
 * linked by identifier alone, and sourceArt looks it up in the map of the known document on each
 * call. ptOnSegAtTValue follows a click on a segment and ptAtTXTY one elsewhere on the art, and
 * both fall back on the recorded point. While matrix_ is set, placeNow and directionNow carry
 * recorded values through it.
 */
#include "product/markup/SourceArtData.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/Transformations.h"
#include "product/markup/DocumentData.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::HitData;

namespace {

/// Copies a record of default values, since it takes too long to make each new click member by member.
Ref<json::Node> newClick() {
    // This must use the constructor that takes a node, since the one with a version calls newClick
    // itself. Each click gets a clone, so that setting a value leaves the defaults alone.
    static const Ref<json::Node> defaults = SourceArtData(Ref<json::Node>()).dataNode();
    return defaults->clone();
}

}  // namespace

SourceArtData::SourceArtData(Ref<json::Node> node) : Record(std::move(node), true) {}

SourceArtData::SourceArtData(const std::string& version) : SourceArtData(newClick()) { setVersionString(version); }

SourceArtData::SourceArtData(const std::string& version, const HitData* hit) : SourceArtData(version) {
    setFromHitData(hit);
}

// The map owns the art, so the pointer lasts no longer than its entry there.
SourceArt* SourceArtData::sourceArt() const {
    DocumentData* data = DocumentData::known();
    const SourceArtMap* all = data ? data->allSourceArt() : nullptr;
    if (!all) return nullptr;
    const auto found = all->find(sourceArtIDNum());
    return found == all->end() ? nullptr : found->second.get();
}

void SourceArtData::setSourceArt(const SourceArt* art) { setSourceArtIDNum(art ? art->idNum() : -1); }

void SourceArtData::setFromHitData(const HitData* hit) {
    if (!hit) return;
    // A click that hits nothing still keeps its point.
    setPoint(hit->point());
    if (!hit->hit()) return;

    plugin::PathArt& path = *hit->art()->path();
    const bool onPath = hit->hitType() == HitData::SegmentHit || hit->hitType() == HitData::AnchorHit;
    setArtWasClicked(true);
    // Count and closedness are kept so that pathHasOtherSegments can tell later whether the
    // segment number still means the same.
    setSegCount(path.segCount());
    setPathClosed(path.closed());
    setSegWasClicked(onPath);
    if (onPath) {
        setSegNum(hit->segIndex());
        setTValue(hit->tValue());
    }
    const ArtboardRect box = hit->art()->noStrokeBounds();
    // Flat art has no width or no height, and its share is 0 instead of a division by zero. For a
    // box from 100 with width 200, a click at 150 gives 0.25. If the box later starts at 300 with
    // width 400, ptAtTXTY returns 400.
    const auto share = [](double distance, double length) { return length == 0 ? 0 : distance / length; };
    setTX(share(hit->point().x - box.left(), box.size.width));
    setTY(share(hit->point().y - box.top(), box.size.height));
}

// The point stays, so ptAtTXTY and ptOnSegAtTValue still have a place to return.
void SourceArtData::delink() {
    setSourceArtIDNum(-1);
    setArtWasClicked(false);
    setSegWasClicked(false);
    setSegNum(-2);
    setSegCount(-1);
    setPathClosed(false);
    setTValue(0);
    setTX(0);
    setTY(0);
}

ArtboardPoint SourceArtData::placeNow(const ArtboardPoint& recorded) const {
    return matrix_ ? plugin::transformedOnPage(recorded, *matrix_) : recorded;
}

geo::Angle SourceArtData::directionNow(const geo::Angle& recorded) const {
    // Carries two points through the matrix and takes the direction between them. A shift moves
    // both alike and so has no effect.
    return matrix_ ? placeNow({}) ^ placeNow(ArtboardPoint().move(1, recorded)) : recorded;
}

bool SourceArtData::quarterTurned() const {
    constexpr double tolerance = 0.01;
    const geo::Angle level = directionNow(geo::Angle()), upright = directionNow(geo::Angle::Pi() / 2);
    // Both axes must have changed roles, since a skew may turn only one. A turn by 90 degrees
    // brings level to 90 and upright to 180, which passes; a half turn leaves level with a cosine
    // of -1.
    return std::abs(level.cos()) < tolerance && std::abs(upright.sin()) < tolerance;
}

ArtboardPoint SourceArtData::ptAtTXTY() const {
    // A matrix tells the place inside turned art better than its box does.
    SourceArt* art = segWasClicked() || matrix_ ? nullptr : sourceArt();
    if (!art || !art->valid()) return placeNow(point());
    const ArtboardRect box = art->noStrokeBounds();
    return {box.left() + tx() * box.size.width, box.top() + ty() * box.size.height};
}

ArtboardPoint SourceArtData::ptOnSegAtTValue() const {
    SourceArt* art = segWasClicked() ? sourceArt() : nullptr;
    const auto segment = art ? art->path()->bezier(segNum()) : std::nullopt;
    if (!segment) return point();
    // A click on an end of an open path is recorded just inside the path. On a curve, that would change the measured
    // length.
    constexpr double atEnd = 0.0001;
    const double t = tValue();
    // A value of 0.00005 thus gives the start point itself.
    return t <= atEnd ? segment->startPoint() : t >= 1 - atEnd ? segment->endPoint() : segment->evaluate(t);
}

// Either end counts: 0.9995 lies 0.0005 from the end, within the tolerance.
bool SourceArtData::onAnchor() const {
    constexpr double tolerance = 0.001;
    return segWasClicked() && std::min(tValue(), 1 - tValue()) < tolerance;
}

bool SourceArtData::hasMoved() const {
    // Without art or segment the recorded point is compared with itself, so nothing has moved. A
    // path with other segments is left out, because the number may lead to a different one.
    return segWasClicked() && !ptOnSegAtTValue().closeTo(point(), precision) && !pathHasOtherSegments();
}

// Segments that change places while count and closedness stay go unnoticed here;
// SourceArt::keepsSegment compares their ends.
bool SourceArtData::pathHasOtherSegments() const {
    SourceArt* art = segWasClicked() ? sourceArt() : nullptr;
    return art && (art->path()->segCount() != segCount() || art->path()->closed() != pathClosed());
}

// When it returns false, both points are left as they were.
bool SourceArtData::clickedSeg(plugin::PathSegPoint& first, plugin::PathSegPoint& second) const {
    SourceArt* art = segWasClicked() ? sourceArt() : nullptr;
    if (!art) return false;
    const plugin::PathArt& path = *art->path();
    const short segment = segNum();
    // The path may have lost segments since.
    if (segment < 0 || segment >= path.segCount()) return false;
    // The last segment of a closed path ends at its first point: with 4 points, segment 3 leads
    // back to 0.
    const short next = segment + 1 < path.segPointCount() ? static_cast<short>(segment + 1) : short{0};
    path.segPoints(segment, 1, &first);
    path.segPoints(next, 1, &second);
    return true;
}

}  // namespace kel::dv
