#include "product/tools/base/Measurements.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/DocumentData.h"
#include "product/markup/SameOutlines.h"

#include <algorithm>
#include <set>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::HitData;

namespace {

constexpr double samePlace = 0.01;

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

}  // namespace

void Measurements::Outlines::add(const Art& path) {
    handles.push_back(path.artHandle());
    paths.push_back(path.path()->beziers());
}

std::size_t Measurements::Outlines::indexOf(AIArtHandle path) const {
    return static_cast<std::size_t>(std::ranges::find(handles, path) - handles.begin());
}

void Measurements::add(const Art& path) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    former_.add(path);
    if (!SourceArt::mightBeSourceArt(&path)) return;
    LinkedArt& linked = data->linkedArt();
    if (!loaded_) loaded_.emplace(linked);
    const SourceArt source(&path);
    SameOutlines sameOutlines;
    for (const long long id : source.markupArtIDs()) {
        const auto found = linked.markupArt()->find(id);
        if (found == linked.markupArt()->end()) continue;
        MarkupArt& markup = *found->second;
        // The user may have changed the path since the markup was last drawn.
        findAgain(markup, sameOutlines, &source);
        ArtboardPoint end;
        const bool hasEnd = markup.sourceArtData().size() == 1 && markup.fakeCursorPoint(end);
        for (const auto& click : markup.sourceArtData()) {
            // What could not be found waits for the live update.
            if (click->sourceArtIDNum() == source.idNum() && !click->pathHasOtherSegments())
                clicks_.push_back({&markup, click.get(), path.artHandle(), click->clickedPoint(),
                                   hasEnd ? std::optional(end) : std::nullopt});
        }
    }
}

void Measurements::segmentsBecome(const Art& path, std::vector<int> newIndices) {
    newIndices_[path.artHandle()] = std::move(newIndices);
}

// Finding

void Measurements::findIn(const std::vector<const Art*>& art) {
    if (clicks_.empty()) return;
    Outlines now;
    for (const Art* one : art)
        if (one->artType() == kPathArt) now.add(*one);
    for (Click& click : clicks_) {
        find(click, now);
        if (click.found) click.newPath = now.handles[click.found->path];
    }
    for (const Click& click : clicks_)
        if (click.found && isCutAway(*click.markup))
            for (Click& each : clicks_)
                if (each.markup == click.markup) each.found.reset();
}

void Measurements::find(Click& click, const Outlines& now) const {
    const SourceArtData& record = *click.record;
    const std::size_t own = now.indexOf(click.path);
    const bool remains = own < now.paths.size();
    if (!record.segWasClicked()) {
        // A click inside a path stays with it, or goes to the one path that it was joined with.
        if (remains || now.paths.size() == 1) click.found = {.path = remains ? own : 0, .point = record.point()};
        return;
    }
    const auto given = newIndices_.find(click.path);
    if (!remains || given == newIndices_.end()) return findSegment(click, now);
    const auto old = static_cast<std::size_t>(record.segNum());
    const int index = old < given->second.size() ? given->second[old] : -1;
    if (index < 0 || index >= static_cast<int>(now.paths[own].size())) return;
    // A click keeps its share of the segment. But a place within one that still runs there stays where it is.
    const Bezier& segment = now.paths[own][static_cast<std::size_t>(index)];
    double t = record.tValue();
    if (!record.onAnchor()) {
        const FormerPlace place(*click.markup, record, former_.paths, former_.indexOf(click.path));
        if (const auto rest = place.findIn({{segment}}, FormerPlace::ChangedBy::tool)) t = rest->t;
    }
    click.found = {.path = own, .segment = static_cast<std::size_t>(index), .t = t, .point = segment.cubic().at(t)};
}

void Measurements::findSegment(Click& click, const Outlines& now) const {
    const std::size_t own = former_.indexOf(click.path);
    const FormerPlace place(*click.markup, *click.record, former_.paths, own);
    click.found = place.findIn(now.paths, FormerPlace::ChangedBy::tool);
    const auto segment = static_cast<std::size_t>(click.record->segNum());
    if (!click.found || !click.end || segment >= former_.paths[own].size()) return;
    const Bezier& before = former_.paths[own][segment];
    const Bezier& after = now.paths[click.found->path][click.found->segment];
    if (runOppositeWays(before, after)) click.reversedBy = after.cubic().at(0.5) - before.cubic().at(0.5);
}

/// The clicks on a piece that is cut off all come to lie at the cut, where a dimension has nothing left to measure.
bool Measurements::isCutAway(const MarkupArt& markup) const {
    const Click& first = *std::ranges::find(clicks_, &markup, &Click::markup);
    std::size_t together = 0;
    bool wereApart = false;
    for (const Click& click : clicks_) {
        if (click.markup != &markup || !click.found || !first.found) continue;
        together += click.found->point.closeTo(first.found->point, samePlace);
        wereApart |= !click.place.closeTo(first.place, samePlace);
    }
    return wereApart && together == markup.sourceArtData().size() && markup.markupData()->isDimensionType();
}

// Storing

void Measurements::relink() {
    std::set<MarkupArt*> changed;
    for (const Click& click : clicks_) {
        const plugin::HostWatch watch;
        relink(click);
        changed.insert(click.markup);
        const ArtboardPoint shift = shiftOf(click);
        // A failed read would move the markup away. The next run of this function reads again.
        if (watch.failed() || shift.closeTo({}, samePlace)) continue;
        DocumentData::instance()->linkedArt().postpone(click.markup->markupData()->idNum(), shift);
    }
    for (MarkupArt* markup : changed) markup->saveSourceArtData();
}

void Measurements::relink(const Click& click) {
    SourceArtData& record = *click.record;
    // The live update removes the markup, as no art has this new identifier.
    if (!click.found) return void(record.setSourceArtIDNum(DocumentData::instance()->takeSourceArtID()));
    const Art path(click.newPath);
    if (record.segWasClicked()) {
        recordPlace(*click.found, path, *click.markup, record);
    } else {
        const HitData hit(true, HitData::FillHit, click.found->point, path.clone(), -1, -1, 0);
        record.setFromHitData(&hit);
    }
    record.setSourceArtIDNum(link(click.newPath, click.markup->markupData()->idNum()));
}

/// The records of a dimension by line hold places from the start of its segment. If that runs the other way now, the
/// dimension has to be moved to stay beside the segment.
ArtboardPoint Measurements::shiftOf(const Click& click) {
    ArtboardPoint end;
    const bool isReversed = click.reversedBy && click.markup->fakeCursorPoint(end);
    return isReversed && !end.closeTo(*click.end, samePlace) ? *click.end + *click.reversedBy - end : ArtboardPoint();
}

}  // namespace kel::dv
