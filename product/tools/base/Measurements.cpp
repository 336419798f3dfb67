#include "product/tools/base/Measurements.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/DocumentData.h"
#include "product/markup/KindOfMarkup.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::HitData;

namespace {

constexpr double samePlace = 0.01;

/// Whether a stretch of one segment lies on the other.
bool overlap(const Bezier& a, const Bezier& b) {
    const auto runsOn = [](const Bezier& part, const Bezier& whole) {
        int inside = 0;
        for (const double t : {0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9})
            inside += whole.cubic().distanceTo(part.cubic().at(t)) < samePlace;
        return inside >= 2;
    };
    return (a.startPoint() != a.endPoint() && runsOn(a, b)) || (b.startPoint() != b.endPoint() && runsOn(b, a));
}

/// Whether a neighbour of a piece of the old segment is a piece of it too.
bool isDivided(const Bezier& old, const std::vector<Bezier>& segments, std::size_t piece) {
    return (piece > 0 && overlap(old, segments[piece - 1])) ||
           (piece + 1 < segments.size() && overlap(old, segments[piece + 1]));
}

/// Whether the path ends at that end of a segment.
bool endsThere(const AIArtHandle& path, const std::vector<Bezier>& segments, std::size_t segment, double t) {
    return segment == (t < 0.5 ? 0 : segments.size() - 1) && !Art(path).path()->closed();
}

/// Links the path to the markup as measured art, and returns its identifier.
long long link(const AIArtHandle& path, long long markupID) {
    DocumentData& data = *DocumentData::instance();
    LinkedArt& linked = data.linkedArt();
    std::unique_ptr<SourceArt> source = linked.take(path);
    // A piece that was cut off as a copy still has the record of its original.
    const bool isCopy = linked.sourceArt()->contains(source->idNum());
    if (isCopy)
        for (const long long id : source->markupArtIDs()) source->removeMarkupArtID(id);
    if (isCopy || source->idNum() == -1) source->setIDNum(data.takeSourceArtID());
    source->addMarkupArtID(markupID);
    const long long id = source->idNum();
    linked.add(std::move(source));
    return id;
}

/// A dimension by line goes on measuring the whole of an edge that has got more anchors.
void spanSegments(MarkupArt& markup) {
    markup.markupData()->setByLineDimSpansSegments(true);
    markup.saveMarkupData(false);
}

}  // namespace

void Measurements::add(const Art& path) {
    DocumentData* data = DocumentData::instance();
    if (!data || !SourceArt::mightBeSourceArt(&path)) return;
    LinkedArt& linked = data->linkedArt();
    if (!loaded_) loaded_.emplace(linked);
    const SourceArt source(&path);
    for (const long long id : source.markupArtIDs()) {
        const auto markup = linked.markupArt()->find(id);
        if (markup == linked.markupArt()->end()) continue;
        if (ArtboardPoint end; !ends_.contains(id) && markup->second->fakeCursorPoint(end)) ends_[id] = end;
        for (const auto& click : markup->second->sourceArtData()) {
            if (click->sourceArtIDNum() != source.idNum()) continue;
            const auto segment = click->segWasClicked() ? path.path()->bezier(click->segNum()) : std::nullopt;
            clicks_.push_back({id, click.get(), path.artHandle(), click->clickedPoint(), segment, {}});
        }
    }
}

void Measurements::segmentsBecome(const Art& path, std::vector<int> newIndices) {
    newIndices_[path.artHandle()] = std::move(newIndices);
}

// Finding

void Measurements::findIn(const std::vector<const Art*>& art) {
    if (clicks_.empty()) return;
    Outlines outlines;
    for (const Art* one : art)
        if (one->artType() == kPathArt) outlines[one->artHandle()] = one->path()->beziers();
    for (Click& click : clicks_) {
        click.found = find(click, outlines);
        if (const auto place = findHeld(click, outlines)) click.found = place;
    }
    for (Click& click : clicks_)
        if (click.found && isCutAway(click.markupID))
            for (Click& each : clicks_)
                if (each.markupID == click.markupID) each.found.reset();
}

/// The clicks on a piece that is cut off all come to lie at the cut, where a dimension has nothing left to measure.
bool Measurements::isCutAway(long long markupID) const {
    const MarkupArt& markup = *DocumentData::instance()->linkedArt().markupArt()->at(markupID);
    const Click& first = *std::ranges::find(clicks_, markupID, &Click::markupID);
    std::size_t together = 0;
    bool wereApart = false;
    for (const Click& click : clicks_) {
        if (click.markupID != markupID || !click.found || !first.found) continue;
        together += click.found->point.closeTo(first.found->point, samePlace);
        wereApart |= !click.point.closeTo(first.point, samePlace);
    }
    return wereApart && together == markup.sourceArtData().size() && markup.markupData()->isDimensionType();
}

std::optional<Measurements::Place> Measurements::find(const Click& click, const Outlines& outlines) const {
    const auto own = outlines.find(click.path);
    if (!click.segment) {
        // A click inside a path stays with it, or goes to the one path that it was joined with.
        const auto path = own != outlines.end() || outlines.size() != 1 ? own : outlines.begin();
        return path == outlines.end() ? std::nullopt : std::optional(Place{path->first, -1, 0, click.point, false});
    }
    if (const auto given = newIndices_.find(click.path); given != newIndices_.end() && own != outlines.end()) {
        const auto old = static_cast<std::size_t>(click.record->segNum());
        const auto index = static_cast<std::size_t>(old < given->second.size() ? given->second[old] : -1);
        if (index >= own->second.size()) return {};
        return placeOn(click, click.path, index, own->second[index]);
    }
    // Of several pieces of the old segment, the one that is nearest to the click wins.
    const bool isPoint = click.segment->length() < samePlace;
    std::optional<Place> best;
    double least = 0;
    for (const auto& [path, segments] : outlines) {
        for (std::size_t i = 0; i < segments.size(); ++i) {
            const double away = segments[i].cubic().distanceTo(click.point);
            // A segment without length, as between two round corners that meet, overlaps nothing.
            if (isPoint && away < samePlace)
                return Place{path, static_cast<short>(i), segments[i].cubic().nearestT(click.point), click.point, true};
            if ((best && away >= least) || !overlap(*click.segment, segments[i])) continue;
            best = placeOn(click, path, i, segments[i]);
            least = away;
        }
    }
    if (best)
        best->divided = isDivided(*click.segment, outlines.at(best->path), static_cast<std::size_t>(best->segment));
    return best;
}

/// The path on which the corner beside a click was cut off. Returns null when the path was trimmed.
AIArtHandle Measurements::pathOfCutCorner(const Click& click, const Outlines& outlines) {
    if (const auto& place = click.found) {
        const auto segment = static_cast<std::size_t>(place->segment);
        return endsThere(place->path, outlines.at(place->path), segment, place->t) ? nullptr : place->path;
    }
    // Two round corners may have left only a point of the side between them.
    const auto own = outlines.find(click.path);
    if (own == outlines.end()) return nullptr;
    for (std::size_t i = 0; i < own->second.size(); ++i) {
        const bool isLeft = click.segment->cubic().distanceTo(own->second[i].startPoint()) < samePlace;
        if (isLeft && !endsThere(own->first, own->second, i, 0)) return own->first;
    }
    return nullptr;
}

/// Where a click goes for a level or upright dimension to keep its number and its line: it stays where it was, or goes
/// from a corner that was cut off to another anchor as far out. Returns nothing when the dimension follows the cut.
std::optional<Measurements::Place> Measurements::findHeld(const Click& click, const Outlines& outlines) const {
    const KindOfMarkup* kind = KindOfMarkup::of(*DocumentData::instance()->linkedArt().markupArt()->at(click.markupID));
    if (!kind || !kind->measured || !click.segment || newIndices_.contains(click.path)) return {};
    const auto isAsFar = [&](const ArtboardPoint& point) {
        return std::abs(point.*kind->measured - click.point.*kind->measured) < samePlace;
    };
    const auto held = [](const Place& place) { return Place{place.path, place.segment, place.t, place.point, true}; };
    if (click.found && click.found->point.closeTo(click.point, samePlace)) return held(*click.found);

    const AIArtHandle path = pathOfCutCorner(click, outlines);
    if (!path) return {};
    if (click.found && isAsFar(click.found->point)) return held(*click.found);
    if (!click.record->onAnchor()) return {};
    // The click goes on the side beyond the new piece, since that piece goes when the corner is cut anew. If the
    // clicked side starts at the cut, the one beyond ends at its anchor.
    const double t = (click.found ? click.found->t : click.record->tValue()) < 0.5 ? 1 : 0;
    const std::vector<Bezier>& segments = outlines.at(path);
    std::optional<Place> nearest;
    for (std::size_t i = 0; i < segments.size(); ++i) {
        const ArtboardPoint anchor = t == 0 ? segments[i].startPoint() : segments[i].endPoint();
        if (isAsFar(anchor) && (!nearest || (anchor | click.point) < (nearest->point | click.point)))
            nearest = Place{path, static_cast<short>(i), t, anchor, true};
    }
    return nearest;
}

Measurements::Place Measurements::placeOn(const Click& click, AIArtHandle path, std::size_t index,
                                          const Bezier& segment) {
    const Bezier& old = *click.segment;
    const bool reversed = (old.endPoint() - old.startPoint()).dotProduct(segment.endPoint() - segment.startPoint()) < 0;
    const double same = reversed ? 1 - click.record->tValue() : click.record->tValue();
    // A click on an anchor stays on that end of the segment, and one on a segment that has moved goes along.
    const bool keepsT = click.record->onAnchor() || !overlap(old, segment);
    const double t = keepsT ? same : segment.cubic().nearestT(click.point);
    const ArtboardPoint shift = segment.cubic().at(0.5) - old.cubic().at(0.5);
    return {path, static_cast<short>(index), t, segment.cubic().at(t), reversed || segment.sameAs(&old), shift};
}

// Storing

void Measurements::relink() {
    if (clicks_.empty()) return;
    LinkedArt& linked = DocumentData::instance()->linkedArt();
    std::map<long long, bool> held;
    std::map<long long, ArtboardPoint> shifts;
    for (const Click& click : clicks_) {
        relink(click);
        held.try_emplace(click.markupID, true).first->second &= click.found && click.found->holdsMarkup;
        if (!click.found) continue;
        shifts[click.markupID] = click.found->shift;
        if (click.found->divided) spanSegments(*linked.markupArt()->at(click.markupID));
    }
    for (const auto& [id, isHeld] : held) {
        MarkupArt& markup = *linked.markupArt()->at(id);
        markup.saveSourceArtData();
        // The records hold places from the start of a segment, and some segments now run the other way.
        const plugin::HostWatch watch;
        ArtboardPoint end;
        const bool holds = isHeld && ends_.contains(id) && markup.fakeCursorPoint(end);
        const ArtboardPoint shift = holds ? ends_[id] + shifts[id] - end : ArtboardPoint();
        // A failed read would move the markup away. The next run of this function reads again.
        if (watch.failed()) continue;
        // Markup that stays in place is due only if its path has really changed, which the live update finds out.
        if (!holds || !shift.closeTo({}, samePlace)) linked.postpone(id, shift);
    }
}

void Measurements::relink(const Click& click) {
    // The live update removes the markup, as no art has this new identifier.
    if (!click.found) return void(click.record->setSourceArtIDNum(DocumentData::instance()->takeSourceArtID()));
    const Place& place = *click.found;
    const HitData hit(true, click.segment ? HitData::SegmentHit : HitData::FillHit, place.point,
                      std::make_unique<Art>(place.path), -1, place.segment, place.t);
    click.record->setFromHitData(&hit);
    click.record->setSourceArtIDNum(link(place.path, click.markupID));
}

}  // namespace kel::dv
