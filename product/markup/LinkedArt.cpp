#include "product/markup/LinkedArt.h"

#include "framework/host/HostWatch.h"
#include "framework/host/suites/HostSuites.h"
#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

#include <algorithm>
#include <functional>
#include <unordered_map>

namespace kel::dv {

using plugin::Art;

namespace {

using ArtHandles = std::vector<AIArtHandle>;

/// Takes the answer of an operation that lists art. Handles, since the wrappers of a whole document cost too much.
template <class Query>
bool listArt(ArtHandles& art, const Query& query) {
    AIArtHandle* list = nullptr;
    std::int32_t found = 0;
    if (query(&list, &found) != error::none) return false;
    art.assign(list, list + found);
    if (list) plugin::host::mdMemory()->free(list);
    return true;
}

/// False when the art is gone.
bool boxOf(const AIArtHandle& art, AIRealRect& box) {
    return plugin::host::art()->bounds(art, nullptr, 64 | kNoStrokeBounds, &box) == error::none;
}

bool sameBox(const AIRealRect& a, const AIRealRect& b) {
    return a.left == b.left && a.top == b.top && a.right == b.right && a.bottom == b.bottom;
}

bool isGroup(const AIArtHandle& art) {
    AIArtType type = kAnyArt;
    return plugin::host::art()->type(art, &type) == error::none && type == kGroupArt;
}

bool isLayerGroup(const AIArtHandle& art) {
    AIBoolean is = false;
    return plugin::host::art()->isLayerGroup(art, &is) == error::none && is;
}

/// The host selects copies as it makes them, so the original is what is not selected: the last such art of the
/// document, or the first one when all are selected.
template <class Wrapper>
std::unique_ptr<Wrapper> takeOriginal(std::vector<std::unique_ptr<Wrapper>>& alike) {
    auto original = alike.begin();
    for (auto art = alike.begin() + 1; art != alike.end(); ++art) {
        if (!(*art)->selected()) original = art;
    }
    std::unique_ptr<Wrapper> taken = std::move(*original);
    alike.erase(original);
    return taken;
}

/// Empties the map.
template <class Wrapper>
std::unordered_map<AIArtHandle, std::unique_ptr<Wrapper>> byArt(std::map<long long, std::unique_ptr<Wrapper>>& byID) {
    std::unordered_map<AIArtHandle, std::unique_ptr<Wrapper>> art;
    art.reserve(byID.size());
    for (auto& [id, wrapper] : std::exchange(byID, {})) {
        // One that has found its art gone does not notice when undo brings it back.
        if (wrapper && wrapper->valid()) art.emplace(wrapper->artHandle(), std::move(wrapper));
    }
    return art;
}

/// Null for art that the map does not have.
template <class Map>
typename Map::mapped_type takeKnown(Map& known, const AIArtHandle& art) {
    const auto found = known.find(art);
    return found == known.end() ? nullptr : std::move(found->second);
}

template <class Wrapper>
void takeOriginals(std::map<long long, std::vector<std::unique_ptr<Wrapper>>>& alike,
                   std::map<long long, std::unique_ptr<Wrapper>>& originals) {
    for (auto& [id, art] : alike) originals[id] = takeOriginal(art);
    std::erase_if(alike, [](const auto& copies) { return copies.second.empty(); });
}

template <class Wrapper>
long long largestID(const std::map<long long, std::unique_ptr<Wrapper>>& byID) {
    return byID.empty() ? -1 : byID.rbegin()->first;
}

template <class Map>
bool holds(const Map& all, long long id, const AIArtHandle& art) {
    const auto found = all.find(id);
    return found != all.end() && found->second && found->second->artHandle() == art;
}

/// Null when the map has other art there, or none.
template <class Map>
typename Map::mapped_type extract(Map& all, long long id, const AIArtHandle& art) {
    return holds(all, id, art) ? std::move(all.extract(id).mapped()) : nullptr;
}

/// False when the map has other art there.
template <class Map>
bool put(Map& all, long long id, typename Map::mapped_type wrapper) {
    typename Map::mapped_type& place = all[id];
    if (place && place->artHandle() != wrapper->artHandle()) return false;
    place = std::move(wrapper);
    return true;
}

/// Whether the markup named the old art.
bool relink(MarkupArt& markup, long long oldID, long long newID) {
    bool any = false;
    for (const auto& click : markup.sourceArtData()) {
        if (!click->artWasClicked() || click->sourceArtIDNum() != oldID) continue;
        click->setSourceArtIDNum(newID);
        any = true;
    }
    if (any) markup.saveSourceArtData();
    return any;
}

/// A group takes along the members that are not selected.
constexpr auto hasOtherStanding = [](const auto& was) {
    return was.standing && Art(was.art).valid() && was.standing->of(was.art) != *was.standing;
};

template <class Snapshot>
void addIDs(const Snapshot& snapshot, LinkedArt::Touched& ids) {
    if (snapshot.sourceID != -1) ids.sourceArt.insert(snapshot.sourceID);
    if (snapshot.markupID != -1) ids.markupArt.insert(snapshot.markupID);
}

/// Adds the art that has come, gone, moved or been given other identifiers. Both lists are ordered by handle.
template <class Snapshot>
void addDifferences(const std::vector<Snapshot>& before, const std::vector<Snapshot>& after, LinkedArt::Touched& ids) {
    auto was = before.begin();
    for (const Snapshot& is : after) {
        while (was != before.end() && std::less<>()(was->art, is.art)) addIDs(*was++, ids);
        const bool same = was != before.end() && was->art == is.art && sameBox(was->box, is.box) &&
                          was->sourceID == is.sourceID && was->markupID == is.markupID;
        if (same)
            ++was;
        else
            addIDs(is, ids);
    }
    while (was != before.end()) addIDs(*was++, ids);
}

/// Adds the changed art and all that names it. Art that is gone cannot tell what it was linked with.
void addLinked(const LinkedArt::Touched& changed, const SourceArtMap& sources, const MarkupArtMap& markups,
               LinkedArt::Touched& ids) {
    ids.sourceArt.insert(changed.sourceArt.begin(), changed.sourceArt.end());
    ids.markupArt.insert(changed.markupArt.begin(), changed.markupArt.end());
    for (const auto& [id, source] : sources)
        for (const long long markupID : source->markupArtIDs())
            if (changed.markupArt.contains(markupID) || !markups.contains(markupID)) ids.sourceArt.insert(id);
    for (const auto& [id, markup] : markups) {
        for (const auto& click : markup->sourceArtData()) {
            const long long sourceID = click->sourceArtIDNum();
            const bool lost = sourceID != -1 && !sources.contains(sourceID);
            if (lost || changed.sourceArt.contains(sourceID)) ids.markupArt.insert(id);
        }
    }
}

}  // namespace

bool LinkedArt::Selected::operator==(const Selected& other) const {
    return art == other.art && sameBox(box, other.box);
}

LinkedArt::Standing LinkedArt::Standing::of(const AIArtHandle& group) {
    const Art art(group);
    AILayerHandle layer = nullptr;
    plugin::host::art()->layer(group, &layer);
    return {layer, art.locked(), art.hidden()};
}

void LinkedArt::undone() {
    forget();
    discarded_.clear();
    for (const auto& [id, source] : sourceArt_)
        if (source) source->forgetShape();
}

void LinkedArt::written(const AIArtHandle& art) {
    DocumentData* data = DocumentData::known();
    if (!data) return;
    LinkedArt& linked = data->linkedArt();
    linked.drawn_ = true;
    if (linked.written_.empty() || linked.written_.back() != art) linked.written_.push_back(art);
}

void LinkedArt::load(News news) {
    loaded_ = true;
    const plugin::HostWatch watch;
    std::erase_if(discarded_, [](const AIArtHandle& art) { return !Art(art).valid() || Art(art).dispose(); });
    std::vector<Selected> selected = selection();
    if (!searched_ || !update(selected, news)) {
        // The user has deleted or copied linked art. The search finds which, and the rest needs no closer look.
        const bool explained =
            searched_ && selected != selection_ && std::ranges::none_of(selection_, hasOtherStanding);
        const std::vector<Snapshot> before = explained ? snapshots_ : std::vector<Snapshot>();
        search();
        if (explained && !watch.failed()) {
            Touched near;
            addDifferences(before, snapshots_, near);
            for (const std::vector<Selected>* selection : {&selection_, &selected})
                for (const Selected& each : *selection)
                    if (const Snapshot* snapshot = find(each.art)) addIDs(*snapshot, near);
            addLinked(near, sourceArt_, markupArt_, touched_);
        } else {
            for (const Snapshot& snapshot : snapshots_) touch(snapshot);
        }
    }
    selection_ = std::move(selected);
    certain_ = !watch.failed();
    if (!certain_) forget();
}

std::vector<LinkedArt::Selected> LinkedArt::selection() {
    ArtHandles art;
    listArt(art, [](auto... out) { return plugin::host::matchingArt()->selectedArt(out...); });
    std::vector<Selected> selection;
    selection.reserve(art.size());
    for (const AIArtHandle& each : art) {
        Selected& selected = selection.emplace_back(Selected{each});
        // The boxes of groups tell of art in them that is not selected.
        if (isGroup(each))
            selected.standing = Standing::of(each);
        else
            boxOf(each, selected.box);
    }
    return selection;
}

// A look at what is near

bool LinkedArt::update(const std::vector<Selected>& selection, News news) {
    const bool quiet = std::exchange(drawn_, false) || news == News::none;
    if (!readWritten()) {
        forget();
        return false;
    }
    bool explained = quiet || selection != selection_;
    if (!quiet && !findMoved(explained)) return false;
    if (!quiet && std::ranges::any_of(selection_, hasOtherStanding)) return false;
    return explained && findSelected(selection_) && findSelected(selection);
}

bool LinkedArt::readWritten() {
    ArtHandles written = std::exchange(written_, {});
    std::ranges::sort(written, std::less<>());
    written.erase(std::unique(written.begin(), written.end()), written.end());
    return std::ranges::all_of(written, [this](const AIArtHandle& art) { return readWritten(art); });
}

/// False when only a search can tell.
bool LinkedArt::readWritten(const AIArtHandle& handle) {
    Art art(handle);
    if (!art.valid()) return true;
    std::unique_ptr<SourceArt> source;
    std::unique_ptr<MarkupArt> markup;
    if (const Snapshot* snapshot = find(handle)) {
        touch(*snapshot);
        source = extract(sourceArt_, snapshot->sourceID, handle);
        markup = extract(markupArt_, snapshot->markupID, handle);
    }
    read(handle, source, markup);
    Snapshot& snapshot = takeSnapshot(handle);
    snapshot.sourceID = source ? source->idNum() : -1;
    snapshot.markupID = markup ? markup->markupData()->idNum() : -1;
    touch(snapshot);
    return (!source || put(sourceArt_, snapshot.sourceID, std::move(source))) &&
           (!markup || put(markupArt_, snapshot.markupID, std::move(markup)));
}

/// Brings wrappers up to date, and makes missing ones. Null for art without links, or without the record of a markup.
void LinkedArt::read(const AIArtHandle& handle, std::unique_ptr<SourceArt>& source,
                     std::unique_ptr<MarkupArt>& markup) {
    const Art art(handle);
    if (source) source->refresh();
    if (!source && SourceArt::mightBeSourceArt(&art)) source = std::make_unique<SourceArt>(&art);
    if (source && (source->idNum() == -1 || source->markupArtIDs().empty())) source.reset();
    if (markup) markup->refresh();
    if (!markup && MarkupArt::mightBeMarkupArt(&art)) markup = std::make_unique<MarkupArt>(&art);
    if (markup && !markup->actuallyMarkupArt()) markup.reset();
}

/// Whether the maps hold the very art.
bool LinkedArt::isKept(const Snapshot& snapshot) const {
    return holds(sourceArt_, snapshot.sourceID, snapshot.art) || holds(markupArt_, snapshot.markupID, snapshot.art);
}

/// False when linked art is gone.
bool LinkedArt::findMoved(bool& any) {
    ArtHandles gone;
    for (Snapshot& snapshot : snapshots_) {
        AIRealRect box;
        if (!boxOf(snapshot.art, box)) {
            // Markup that was redrawn has left the maps, and needs no search.
            if (isKept(snapshot)) return false;
            gone.push_back(snapshot.art);
        } else if (!sameBox(box, snapshot.box)) {
            snapshot.box = box;
            touch(snapshot);
            any = true;
        }
    }
    std::erase_if(snapshots_, [&](const Snapshot& snapshot) {
        return std::ranges::binary_search(gone, snapshot.art, std::less<>());
    });
    return true;
}

/// False when linked art is gone, or came from elsewhere.
bool LinkedArt::findSelected(const std::vector<Selected>& selection) {
    for (const Selected& selected : selection) {
        if (Snapshot* snapshot = find(selected.art)) {
            if (!boxOf(snapshot->art, snapshot->box) && isKept(*snapshot)) return false;
            touch(*snapshot);
            continue;
        }
        const Art art(selected.art);
        if (SourceArt::mightBeSourceArt(&art) || MarkupArt::mightBeMarkupArt(&art)) return false;
    }
    return true;
}

LinkedArt::Snapshot* LinkedArt::find(const AIArtHandle& art) {
    const auto place = std::ranges::lower_bound(snapshots_, art, std::less<>(), &Snapshot::art);
    return place != snapshots_.end() && place->art == art ? &*place : nullptr;
}

/// As it lies now.
LinkedArt::Snapshot& LinkedArt::takeSnapshot(const AIArtHandle& art) {
    const auto place = std::ranges::lower_bound(snapshots_, art, std::less<>(), &Snapshot::art);
    const bool known = place != snapshots_.end() && place->art == art;
    Snapshot& snapshot = known ? *place : *snapshots_.insert(place, Snapshot{art, {}});
    boxOf(art, snapshot.box);
    return snapshot;
}

void LinkedArt::touch(const Snapshot& snapshot) { addIDs(snapshot, touched_); }

// Changes of the links

std::unique_ptr<SourceArt> LinkedArt::take(const AIArtHandle& art) {
    const Snapshot* snapshot = find(art);
    std::unique_ptr<SourceArt> known = snapshot ? extract(sourceArt_, snapshot->sourceID, art) : nullptr;
    if (known) {
        // Perhaps nothing was loaded since an undo.
        if (!searched_) known->refresh();
        return known;
    }
    auto source = std::make_unique<SourceArt>(art);
    // Art that was measured once has an identifier still, and so have its copies.
    if (!source->actuallySourceArt() && source->idNum() != -1) source->setIDNum(-1);
    return source;
}

void LinkedArt::add(std::unique_ptr<SourceArt> source) {
    if (source->save()) markUpToDate(source->artHandle());
    Snapshot& snapshot = takeSnapshot(source->artHandle());
    snapshot.sourceID = source->idNum();
    touch(snapshot);
    // A copy that still has the identifier of its original.
    if (!put(sourceArt_, snapshot.sourceID, std::move(source))) forget();
}

void LinkedArt::add(std::unique_ptr<MarkupArt> markup) {
    markUpToDate(markup->artHandle());
    Snapshot& snapshot = takeSnapshot(markup->artHandle());
    snapshot.markupID = markup->markupData()->idNum();
    touch(snapshot);
    markupArt_[snapshot.markupID] = std::move(markup);
}

/// Its wrapper has done all the writing, and needs not read it.
void LinkedArt::markUpToDate(const AIArtHandle& art) {
    // A redraw of everything makes the list long. An older entry that stays only has the record read once more.
    const std::ptrdiff_t recent = std::min<std::ptrdiff_t>(std::ssize(written_), 64);
    written_.erase(std::remove(written_.end() - recent, written_.end(), art), written_.end());
    drawn_ = true;
}

MarkupArt* LinkedArt::markup(const AIArtHandle& art) {
    const Snapshot* snapshot = find(art);
    if (!snapshot || !holds(markupArt_, snapshot->markupID, art)) return nullptr;
    MarkupArt* known = markupArt_.at(snapshot->markupID).get();
    if (!searched_) known->refresh();
    return known;
}

void LinkedArt::discard(const AIArtHandle& art) {
    DocumentData* data = DocumentData::known();
    if (Art(art).valid() && !Art(art).dispose() && data) data->linkedArt().discarded_.push_back(art);
}

// A search of the whole document

void LinkedArt::search() {
    const plugin::HostWatch watch;
    ArtHandles all;
    const AIMatchingArtSpec any;
    // With the old maps nothing is lost.
    if (!listArt(all, [&](auto... out) { return plugin::host::matchingArt()->matchingArt(&any, 1, out...); })) return;
    Known known{byArt(sourceArt_), byArt(markupArt_), std::exchange(searched_, true)};
    Copies<SourceArt> sources;
    Copies<MarkupArt> markups;
    snapshots_.clear();
    for (const AIArtHandle& art : all) {
        AIBoolean hasRecords = true;
        plugin::host::art()->hasDictionary(art, &hasRecords);
        if (hasRecords && !isLayerGroup(art) && !std::ranges::count(discarded_, art))
            gather(art, known, sources, markups);
    }
    takeOriginals(sources, sourceArt_);
    takeOriginals(markups, markupArt_);
    // Copies are told from originals when all is known.
    if (!watch.failed()) {
        data_.skipIDs(largestID(markupArt_), largestID(sourceArt_));
        if (!sources.empty() || !markups.empty()) settle(sources, markups);
    }

    std::ranges::sort(snapshots_, std::less<>(), &Snapshot::art);
    for (const auto& [id, source] : sourceArt_) find(source->artHandle())->sourceID = id;
    for (const auto& [id, markup] : markupArt_) find(markup->artHandle())->markupID = id;
    for (Snapshot& snapshot : snapshots_) boxOf(snapshot.art, snapshot.box);
    for (const AIArtHandle& art : std::exchange(written_, {}))
        if (const Snapshot* snapshot = find(art)) touch(*snapshot);
}

void LinkedArt::gather(const AIArtHandle& art, Known& known, Copies<SourceArt>& sources, Copies<MarkupArt>& markups) {
    std::unique_ptr<SourceArt> source = takeKnown(known.sources, art);
    std::unique_ptr<MarkupArt> markup = takeKnown(known.markup, art);
    if (!known.upToDate || (!source && !markup)) read(art, source, markup);
    if (!source && !markup) return;
    snapshots_.push_back({art, {}});
    if (source) {
        const long long id = source->idNum();
        sources[id].push_back(std::move(source));
    }
    if (markup) {
        const long long id = markup->markupData()->idNum();
        markups[id].push_back(std::move(markup));
    }
}

void LinkedArt::settle(Copies<SourceArt>& sourceCopies, Copies<MarkupArt>& markupCopies) {
    renumber(sourceCopies);
    renumber(markupCopies, sourceCopies);
    for (auto& [oldID, copies] : sourceCopies) {
        for (std::unique_ptr<SourceArt>& copy : copies) {
            dropForeignLinks(*copy, oldID, markupCopies);
            if (copy->markupArtIDs().empty()) {
                copy->setIDNum(-1);
            } else {
                const long long id = copy->idNum();
                sourceArt_[id] = std::move(copy);
            }
        }
    }
}

void LinkedArt::renumber(Copies<SourceArt>& copies) {
    for (const auto& [oldID, alike] : copies) {
        for (const std::unique_ptr<SourceArt>& copy : alike) {
            // At another scale the copy counts as moved there, and its markup is drawn again.
            const std::unique_ptr<plugin::Layer> from = copy->originalLayer();
            if (from && Scale::sameFactor(drawingScale(from->group()), drawingScale(copy.get())))
                copy->setOriginalLayer(copy->layer().get());
            copy->setIDNum(data_.takeSourceArtID());
        }
    }
}

/// The first copy of a markup measures the first copies of its art, and so on. What came from another document may have
/// the identifier of a markup here, and art that has none of an original.
void LinkedArt::renumber(Copies<MarkupArt>& copies, const Copies<SourceArt>& sourceCopies) {
    for (auto& [oldID, alike] : copies) {
        const MarkupArt& original = *markupArt_[oldID];
        const auto copyOf = [&, id = oldID](long long sourceID, std::size_t i) -> SourceArt* {
            const auto measured = sourceCopies.find(sourceID);
            if (measured != sourceCopies.end())
                return i < measured->second.size() ? measured->second[i].get() : nullptr;
            const auto own = sourceArt_.find(sourceID);
            const bool cameAlong =
                own != sourceArt_.end() && !original.measures(sourceID) && own->second->isMeasuredBy(id);
            return cameAlong ? own->second.get() : nullptr;
        };
        for (std::size_t i = 0; i < alike.size(); ++i) {
            const long long id = data_.takeMarkupArtID();
            std::unique_ptr<MarkupArt>& markup = markupArt_[id] = std::move(alike[i]);
            markup->markupData()->setIDNum(id);
            for (const auto& click : markup->sourceArtData()) {
                if (!click->artWasClicked()) continue;
                SourceArt* source = copyOf(click->sourceArtIDNum(), i);
                click->setSourceArtIDNum(source ? source->idNum() : -1);
                if (!source) continue;
                source->removeMarkupArtID(oldID);
                source->addMarkupArtID(id);
            }
            markup->saveMarkupData(false);
            markup->saveSourceArtData();
        }
    }
}

/// A copy of measured art names the markup of its original. It keeps what measures the copy itself, and takes over
/// markup that is selected with it but was not copied.
void LinkedArt::dropForeignLinks(SourceArt& copy, long long oldID, const Copies<MarkupArt>& markupCopies) {
    const long long id = copy.idNum();
    for (const long long markupID : copy.markupArtIDs()) {
        const auto found = markupArt_.find(markupID);
        MarkupArt* markup = found == markupArt_.end() ? nullptr : found->second.get();
        const bool takesOver = markup && !markupCopies.contains(markupID) && markup->selected();
        if (!markup || !(markup->measures(id) || (takesOver && relink(*markup, oldID, id))))
            copy.removeMarkupArtID(markupID);
    }
}

}  // namespace kel::dv
