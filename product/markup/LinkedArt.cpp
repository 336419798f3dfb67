#include "product/markup/LinkedArt.h"

#include "framework/host/HostWatch.h"
#include "product/markup/DocumentData.h"
#include "product/markup/links/Arrivals.h"

#include <algorithm>

namespace kel::dv {

using plugin::Art;
using plugin::HostWatch;

namespace {

/// Null when the map has none.
template <class Map>
auto* lookUp(const Map& all, long long id) {
    const auto found = all.find(id);
    return found == all.end() ? nullptr : found->second.get();
}

/// Takes a wrapper out of its map, and its identifier out of its snapshot.
template <class Map>
typename Map::mapped_type extract(Map& all, std::optional<long long>& id) {
    return id ? std::move(all.extract(*std::exchange(id, std::nullopt)).mapped()) : nullptr;
}

/// Adds the art of invalid wrappers. Their art was gone when they last looked, and they do not notice when an undo
/// brings it back.
template <class Map>
void addInvalid(const Map& all, std::set<AIArtHandle>& art) {
    for (const auto& [id, wrapper] : all)
        if (!wrapper->valid()) art.insert(wrapper->artHandle());
}

}  // namespace

void LinkedArt::load(News news) {
    loaded_ = true;
    sinceLoad_ = {};
    std::erase_if(discarded_, [this](const AIArtHandle& art) {
        history_.note(art);
        return !Art(art).valid() || Art(art).dispose();
    });
    if (drawn_ && news == News::perhaps) news = News::none;
    SelectionSnapshot selection = SelectionSnapshot::take();
    if (!searched_ || !update(selection, news)) search();
    selection_ = std::move(selection);
    dateHistory();
    drawn_ = false;
    certain_ = !sinceLoad_.failed();
    if (!certain_) forget();
}

void LinkedArt::follow(RecordHistory::Step step) {
    const HostWatch watch;
    const RecordHistory::Time now = data_.nextMarkupArtID();
    if (watch.failed()) history_ = {};
    const std::optional<ArtHandles> concerned = watch.failed() ? std::nullopt : history_.follow(step, now);
    if (concerned) written_.insert(concerned->begin(), concerned->end());
    addInvalid(sourceArt_, written_);
    addInvalid(markupArt_, written_);
    // The step may have brought back art that was waiting to be deleted.
    if (!concerned || !discarded_.empty()) forget();
    discarded_.clear();
    const bool wasLoaded = loaded_;
    load(News::undoOrRedo);
    loaded_ = wasLoaded;
    // The markup was drawn for the shapes that the step has brought back, or else its record says that it is outdated.
    for (const long long id : touched_.sourceArt)
        if (SourceArt* source = lookUp(sourceArt_, id)) source->rememberShape();
    undone_ = fingerprintOfDrawing(snapshots_);
    // The host will also report a changed selection, which this step explains.
    drawn_ = true;
}

bool LinkedArt::isAsUndone() {
    const HostWatch watch;
    const auto isEdited = [&] {
        return *undone_ != fingerprintOfDrawing(snapshots_) ||
               std::ranges::any_of(selection_.art(), [this](const auto& art) { return holdsForeignArt(art); });
    };
    if (undone_ && isEdited() && !watch.failed()) undone_.reset();
    return undone_.has_value();
}

/// Whether the art is live markup with art among its pieces that the user has put there.
bool LinkedArt::holdsForeignArt(const AIArtHandle& art) {
    const MarkupArt* known = markup(art);
    return known && known->markupData()->live() && !known->foreignArt(deletedPieces_).empty();
}

// Finding what has changed

/// Returns false when it finds no change that explains the host's notification.
bool LinkedArt::update(const SelectionSnapshot& selection, News news) {
    if (news == News::undoOrRedo) compareAll();
    const Finding ofBoxes = news == News::perhaps ? compareBoxes() : Finding::same;
    const std::set<AIArtHandle> written = std::exchange(written_, {});
    read({written.begin(), written.end()});
    const Finding found = std::max({ofBoxes, compareSelected(selection_), compareSelected(selection)});

    const bool copied = std::ranges::any_of(selection.art(), [this](const auto& art) { return isStranger(art); });
    const bool reachesFar = copied || found == Finding::gone || (news == News::perhaps && selection_.groupChanged());
    if (reachesFar) compareAll();
    if (copied) readStrangers(selection.withAllMembers());
    return news != News::perhaps || reachesFar || found == Finding::changed || !selection.sameAs(selection_);
}

Finding LinkedArt::compareBoxes() {
    Standings standings;
    Finding found = Finding::same;
    for (Snapshot& snapshot : snapshots_.linked())
        if (!snapshot.hasSameBox()) found = std::max(found, compare(snapshot, standings));
    return found;
}

Finding LinkedArt::compareSelected(const SelectionSnapshot& selection) {
    Standings standings;
    Finding found = Finding::same;
    for (const AIArtHandle& art : selection.art()) {
        Snapshot* snapshot = snapshots_.find(art);
        if (!snapshot) continue;
        // The user may have changed it in ways that no snapshot shows.
        touch(*snapshot);
        found = std::max(found, compare(*snapshot, standings));
    }
    return found;
}

void LinkedArt::compareAll() {
    Standings standings;
    for (Snapshot& snapshot : snapshots_.linked()) compare(snapshot, standings);
}

Finding LinkedArt::retake(Snapshot& snapshot, Standings& standings) {
    const Finding found = snapshot.retake(standings);
    if (found != Finding::same) undone_.reset();
    return found;
}

/// Touches art that has changed, and drops art that is gone.
Finding LinkedArt::compare(Snapshot& snapshot, Standings& standings) {
    const std::uint64_t compound = snapshot.compound;
    const Finding found = retake(snapshot, standings);
    if (found == Finding::changed) touch(snapshot);
    if (snapshot.sourceID && snapshot.compound != compound) touched_.inChangedCompounds.insert(*snapshot.sourceID);
    if (found == Finding::gone) {
        history_.note(snapshot.art);
        takeOut(snapshot);
    }
    return found;
}

/// Whether the art is linked according to its records, but is missing in the maps.
bool LinkedArt::isStranger(const AIArtHandle& art) {
    if (!hasRecords(art) || snapshots_.find(art)) return false;
    Wrappers wrappers;
    wrappers.read(art);
    return wrappers.source || wrappers.markup;
}

void LinkedArt::search() {
    std::optional<ArtHandles> art = allArt();
    // If the host refuses to list the art, keep the maps as they are.
    if (!art) return;
    compareAll();
    if (std::exchange(searched_, true)) {
        readStrangers(std::move(*art));
    } else {
        // An undo may have left linked art without any records.
        std::erase_if(*art, [this](const AIArtHandle& each) { return !hasRecords(each) && !snapshots_.find(each); });
        written_.clear();
        read(*art);
    }
    for (const Snapshot& snapshot : snapshots_.linked()) touch(snapshot);
}

void LinkedArt::touch(const Snapshot& snapshot) {
    if (snapshot.sourceID) touched_.sourceArt.insert(*snapshot.sourceID);
    if (snapshot.markupID) touched_.markupArt.insert(*snapshot.markupID);
}

/// Touches what the measured art and the markup are linked with. Either may be null.
void LinkedArt::touchPartners(const SourceArt* source, const MarkupArt* markup) {
    if (source)
        for (const long long id : source->markupArtIDs()) touched_.markupArt.insert(id);
    if (markup)
        for (const auto& click : markup->sourceArtData())
            if (click->sourceArtIDNum() != -1) touched_.sourceArt.insert(click->sourceArtIDNum());
}

// Reading records

/// Brings both wrappers up to date, or makes them. Each is null afterwards if the art is not of its kind.
void LinkedArt::Wrappers::read(const AIArtHandle& handle) {
    const Art art(handle);
    if (source && source->valid())
        source->refresh();
    else
        source = SourceArt::mightBeSourceArt(&art) ? std::make_unique<SourceArt>(&art) : nullptr;
    if (source && (source->idNum() == -1 || source->markupArtIDs().empty())) source.reset();

    if (markup && markup->valid())
        markup->refresh();
    else
        markup = MarkupArt::mightBeMarkupArt(&art) ? std::make_unique<MarkupArt>(&art) : nullptr;
    if (markup && !markup->actuallyMarkupArt()) markup.reset();
}

/// Puts the art into the maps as its records are now, whether it was there before or not.
void LinkedArt::read(const ArtHandles& art) {
    if (art.empty()) return;
    Arrivals arrivals(data_, sourceArt_, markupArt_);
    for (const AIArtHandle& each : art) {
        Snapshot* known = snapshots_.find(each);
        Wrappers wrappers = known ? takeOut(*known) : Wrappers();
        if (std::ranges::count(discarded_, each)) continue;
        wrappers.read(each);
        // Art that has taken the place of other art is no copy of it.
        if (wrappers.source) dropIfGone(lookUp(sourceArt_, wrappers.source->idNum()));
        if (wrappers.markup) dropIfGone(lookUp(markupArt_, wrappers.markup->markupData()->idNum()));
        if (known && !wrappers.source && !wrappers.markup) history_.note(each);
        if (wrappers.source) arrivals.add(std::move(wrappers.source));
        if (wrappers.markup) arrivals.add(std::move(wrappers.markup));
    }
    arrivals.enterOriginals();
    // If some records could not be read, an original might pass for a copy.
    if (!sinceLoad_.failed()) arrivals.settleCopies();
    takeSnapshots(arrivals);
}

void LinkedArt::readStrangers(ArtHandles art) {
    std::erase_if(art, [this](const AIArtHandle& each) { return !hasRecords(each) || snapshots_.find(each); });
    read(art);
}

void LinkedArt::dropIfGone(const Art* art) {
    Standings standings;
    if (Snapshot* snapshot = art ? snapshots_.find(art->artHandle()) : nullptr) compare(*snapshot, standings);
}

/// Notes how the art is now, so that later edits can be noticed.
void LinkedArt::takeSnapshots(const Arrivals& arrivals) {
    const auto& [sourceIDs, markupIDs] = arrivals.entered();
    Standings standings;
    const auto enter = [&](const Art& art, std::optional<long long> Snapshot::*which, long long id) {
        Snapshot& snapshot = snapshots_[art.artHandle()];
        snapshot.*which = id;
        retake(snapshot, standings);
        touch(snapshot);
    };
    for (const long long id : sourceIDs) {
        SourceArt& source = *sourceArt_.at(id);
        enter(source, &Snapshot::sourceID, id);
        touchPartners(&source, nullptr);
        if (!source.knowsShape()) source.rememberShape();
    }
    for (const long long id : markupIDs) enter(*markupArt_.at(id), &Snapshot::markupID, id);
    for (const long long id : markupIDs) {
        MarkupArt& markup = *markupArt_.at(id);
        touchPartners(nullptr, &markup);
        markup.rememberPieces([this](const AIArtHandle& art) { return isForeignToMarkup(art); });
    }
}

/// The art leaves the maps, and what it was linked with is touched.
LinkedArt::Wrappers LinkedArt::takeOut(Snapshot& snapshot) {
    Wrappers wrappers{extract(sourceArt_, snapshot.sourceID), extract(markupArt_, snapshot.markupID)};
    touchPartners(wrappers.source.get(), wrappers.markup.get());
    return wrappers;
}

// The product's own changes

void LinkedArt::written(const AIArtHandle& art) {
    DocumentData* data = DocumentData::known();
    if (!data) return;
    data->linkedArt().written_.insert(art);
    data->linkedArt().history_.note(art);
}

void LinkedArt::drawn(const AIArtHandle& art) {
    written(art);
    if (DocumentData* data = DocumentData::known()) data->linkedArt().drawn_ = true;
}

MarkupArt* LinkedArt::markup(const AIArtHandle& art) {
    const Snapshot* snapshot = snapshots_.find(art);
    MarkupArt* known = snapshot && snapshot->markupID ? lookUp(markupArt_, *snapshot->markupID) : nullptr;
    if (known && !searched_) known->refresh();
    return known;
}

const SourceArt* LinkedArt::measuredArt(long long id) const { return lookUp(sourceArt_, id); }

std::unique_ptr<SourceArt> LinkedArt::take(const AIArtHandle& art) {
    Snapshot* snapshot = snapshots_.find(art);
    if (std::unique_ptr<SourceArt> known = snapshot ? extract(sourceArt_, snapshot->sourceID) : nullptr) {
        if (!searched_) known->refresh();
        return known;
    }
    auto source = std::make_unique<SourceArt>(art);
    // Art that was measured once has an identifier still, and so have its copies.
    if (!source->actuallySourceArt() && source->idNum() != -1) source->setIDNum(-1);
    return source;
}

void LinkedArt::add(std::unique_ptr<SourceArt> source) {
    // If the record could not be read, this wrapper stores nothing, and the art would never learn of markup that is
    // linked through it.
    if (!source->knowsRecord()) return forget();
    const AIArtHandle art = source->artHandle();
    const long long id = source->idNum();
    const bool saved = source->save();
    // A copy that still has the identifier of its original is left to the search.
    if (!sourceArt_.try_emplace(id, std::move(source)).second) return forget();
    Snapshot& snapshot = snapshots_[art];
    snapshot.sourceID = id;
    markUpToDate(snapshot);
    if (!saved) written(art);
}

void LinkedArt::add(std::unique_ptr<MarkupArt> markup) {
    const AIArtHandle art = markup->artHandle();
    const long long id = markup->markupData()->idNum();
    if (!markupArt_.try_emplace(id, std::move(markup)).second) return forget();
    Snapshot& snapshot = snapshots_[art];
    snapshot.markupID = id;
    markUpToDate(snapshot);
    // The clock of the history has just moved on.
    dateHistory();
}

/// For art whose own wrapper has written its records, which therefore need not be read again.
void LinkedArt::markUpToDate(Snapshot& snapshot) {
    Standings standings;
    retake(snapshot, standings);
    touch(snapshot);
    written_.erase(snapshot.art);
    drawn_ = true;
}

void LinkedArt::dateHistory() {
    const HostWatch watch;
    const RecordHistory::Time now = data_.nextMarkupArtID();
    if (!watch.failed()) history_.date(now);
}

void LinkedArt::dropSourceArt(long long id) {
    const SourceArt* source = lookUp(sourceArt_, id);
    if (!source) return;
    history_.note(source->artHandle());
    extract(sourceArt_, snapshots_[source->artHandle()].sourceID);
}

void LinkedArt::dropMarkupArt(long long id) {
    const MarkupArt* markup = lookUp(markupArt_, id);
    if (!markup) return;
    history_.note(markup->artHandle());
    extract(markupArt_, snapshots_[markup->artHandle()].markupID);
}

bool LinkedArt::isForeignToMarkup(const AIArtHandle& art) {
    const Snapshot* snapshot = snapshots_.find(art);
    return (snapshot && snapshot->markupID) || lifted_.contains(art);
}

bool LinkedArt::liftForeignArt(MarkupArt& markup) {
    const HostWatch watch;
    const ArtHandles foreign = markup.foreignArt(deletedPieces_);
    if (foreign.empty() || watch.failed()) return false;
    for (const AIArtHandle& art : foreign) Art(art).reorder(kPlaceAbove, &markup);
    lifted_.insert(foreign.begin(), foreign.end());
    // Without that art the markup may have another box.
    written_.insert(markup.artHandle());
    return true;
}

void LinkedArt::discard(const AIArtHandle& art) {
    DocumentData* data = DocumentData::known();
    if (Art(art).valid() && !Art(art).dispose() && data) data->linkedArt().discarded_.push_back(art);
}

void dropStaleLinks(SourceArt& source, const MarkupArtMap& markupArt) {
    for (const long long id : source.markupArtIDs()) {
        const auto markup = markupArt.find(id);
        if (markup == markupArt.end() || !markup->second->measures(source.idNum())) source.removeMarkupArtID(id);
    }
}

}  // namespace kel::dv
