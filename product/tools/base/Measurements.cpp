#include "product/tools/base/Measurements.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/DocumentData.h"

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

/// A dimension by line goes on measuring the whole of an edge that has got more anchors.
void spanSegments(MarkupArt& markup) {
    markup.markupData()->setByLineDimSpansSegments(true);
    markup.saveMarkupData(false);
}

}  // namespace

std::size_t Measurements::Outlines::indexOf(AIArtHandle path) const {
    return static_cast<std::size_t>(std::ranges::find(handles, path) - handles.begin());
}

void Measurements::add(const Art& path) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    former_.handles.push_back(path.artHandle());
    former_.paths.push_back(path.path()->beziers());
    if (!SourceArt::mightBeSourceArt(&path)) return;
    LinkedArt& linked = data->linkedArt();
    if (!loaded_) loaded_.emplace(linked);
    const SourceArt source(&path);
    for (const long long id : source.markupArtIDs()) {
        const auto markup = linked.markupArt()->find(id);
        if (markup == linked.markupArt()->end()) continue;
        if (ArtboardPoint end; !ends_.contains(id) && markup->second->fakeCursorPoint(end)) ends_[id] = end;
        for (const auto& click : markup->second->sourceArtData()) {
            // Records that are behind an edit of the user are left to the live update, which takes all edits at once.
            if (click->sourceArtIDNum() == source.idNum() && !click->pathHasOtherSegments())
                clicks_.push_back({id, click.get(), path.artHandle()});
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
    for (const Art* one : art) {
        if (one->artType() != kPathArt) continue;
        now.handles.push_back(one->artHandle());
        now.paths.push_back(one->path()->beziers());
    }
    for (Click& click : clicks_) {
        find(click, now);
        if (click.found) click.newPath = now.handles[click.found->path];
    }
    for (Click& click : clicks_)
        if (click.found && isCutAway(click.markupID))
            for (Click& each : clicks_)
                if (each.markupID == click.markupID) each.found.reset();
}

void Measurements::find(Click& click, const Outlines& now) const {
    const std::size_t own = now.indexOf(click.path);
    const bool remains = own < now.paths.size();
    if (!click.record->segWasClicked()) {
        // A click inside a path stays with it, or goes to the one path that it was joined with.
        if (remains || now.paths.size() == 1)
            click.found = FormerPlace::Found{.path = remains ? own : 0, .point = click.record->point()};
    } else if (remains && newIndices_.contains(click.path)) {
        click.found = findNumbered(click, now.paths[own]);
        if (click.found) click.found->path = own;
    } else {
        FormerPlace::Paths former = former_.paths;
        std::swap(former.front(), former[former_.indexOf(click.path)]);
        const MarkupArt& markup = *DocumentData::instance()->linkedArt().markupArt()->at(click.markupID);
        click.found = FormerPlace(markup, *click.record, former).findIn(now.paths, FormerPlace::ChangedBy::tool);
        if (!click.found || markup.sourceArtData().size() > 1) return;
        const Bezier& then = former.front()[static_cast<std::size_t>(click.record->segNum())];
        const Bezier& segment = now.paths[click.found->path][click.found->segment];
        if ((then.endPoint() - then.startPoint()).dotProduct(segment.endPoint() - segment.startPoint()) < 0)
            click.reversedBy = segment.cubic().at(0.5) - then.cubic().at(0.5);
    }
}

/// Where the tool has numbered the segments anew, a click keeps its share of the segment.
std::optional<FormerPlace::Found> Measurements::findNumbered(const Click& click,
                                                             const FormerPlace::Segments& now) const {
    const std::vector<int>& newIndices = newIndices_.at(click.path);
    const auto old = static_cast<std::size_t>(click.record->segNum());
    const auto index = static_cast<std::size_t>(old < newIndices.size() ? newIndices[old] : -1);
    if (index >= now.size()) return {};
    const double t = click.record->tValue();
    return FormerPlace::Found{.segment = index, .t = t, .point = now[index].cubic().at(t)};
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
        wereApart |= !click.record->point().closeTo(first.record->point(), samePlace);
    }
    return wereApart && together == markup.sourceArtData().size() && markup.markupData()->isDimensionType();
}

// Storing

void Measurements::relink() {
    if (clicks_.empty()) return;
    LinkedArt& linked = DocumentData::instance()->linkedArt();
    std::set<MarkupArt*> changed;
    for (const Click& click : clicks_) {
        MarkupArt& markup = *linked.markupArt()->at(click.markupID);
        relink(click);
        changed.insert(&markup);
        if (!click.found) continue;
        if (click.found->divided) spanSegments(markup);
        const plugin::HostWatch watch;
        const ArtboardPoint shift = shiftOf(click);
        // A failed read would move the markup away. The next run of this function reads again. Markup that stays in
        // place is due only if its path has really changed, which the live update finds out.
        if (!watch.failed() && !shift.closeTo({}, samePlace)) linked.postpone(click.markupID, shift);
    }
    for (MarkupArt* markup : changed) markup->saveSourceArtData();
}

/// How far the markup has to be moved from where its records put it.
ArtboardPoint Measurements::shiftOf(const Click& click) const {
    const MarkupArt& markup = *DocumentData::instance()->linkedArt().markupArt()->at(click.markupID);
    const auto before = ends_.find(click.markupID);
    ArtboardPoint end;
    if (!click.reversedBy || before == ends_.end() || !markup.fakeCursorPoint(end)) return {};
    // The records of a dimension by line hold places from the start of its segment, which is at the other end now.
    return end.closeTo(before->second, samePlace) ? ArtboardPoint() : before->second + *click.reversedBy - end;
}

void Measurements::relink(const Click& click) {
    // The live update removes the markup, as no art has this new identifier.
    if (!click.found) return void(click.record->setSourceArtIDNum(DocumentData::instance()->takeSourceArtID()));
    Art path(click.newPath);
    if (click.record->segWasClicked()) {
        click.found->recordIn(*click.record, *path.path());
    } else {
        const HitData hit(true, HitData::FillHit, click.found->point, path.clone(), -1, -1, 0);
        click.record->setFromHitData(&hit);
    }
    click.record->setSourceArtIDNum(link(click.newPath, click.markupID));
}

}  // namespace kel::dv
