#include "product/markup/links/Arrivals.h"

#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

#include <algorithm>

namespace kel::dv {

namespace {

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

/// Moves the originals into their map, and leaves the copies. If the map has art with the identifier already, that is
/// the original.
template <class Alike, class Map>
void moveOriginals(Alike& alike, Map& originals, std::vector<long long>& ids) {
    for (auto& [id, art] : alike) {
        if (originals.contains(id)) continue;
        originals[id] = takeOriginal(art);
        ids.push_back(id);
    }
    std::erase_if(alike, [](const auto& copies) { return copies.second.empty(); });
}

template <class Wrapper>
long long largestID(const std::map<long long, std::unique_ptr<Wrapper>>& byID) {
    return byID.empty() ? -1 : byID.rbegin()->first;
}

}  // namespace

void Arrivals::add(std::unique_ptr<SourceArt> source) {
    const long long id = source->idNum();
    arrivedArt_[id].push_back(source.get());
    sources_[id].push_back(std::move(source));
}

void Arrivals::add(std::unique_ptr<MarkupArt> markup) {
    const long long id = markup->markupData()->idNum();
    arrivedMarkup_[id].push_back(markup.get());
    markups_[id].push_back(std::move(markup));
}

void Arrivals::enterOriginals() {
    moveOriginals(sources_, sourceArt_, entered_.sourceArt);
    moveOriginals(markups_, markupArt_, entered_.markupArt);
}

void Arrivals::settleCopies() {
    data_.skipIDs(largestID(markupArt_), largestID(sourceArt_));
    renumberSourceArt();
    renumberMarkup();
    linkMarkup();
    removeUnmeasuredCopies();
}

void Arrivals::renumberSourceArt() {
    for (auto& [oldID, alike] : sources_) {
        for (std::unique_ptr<SourceArt>& copy : alike) {
            // A copy on a layer of another scale counts as moved there, so that its markup is drawn again. A copy on
            // the dimension layer goes back to the layer that it came from.
            const std::unique_ptr<plugin::Layer> from = copy->originalLayer(), to = copy->layer();
            const bool staysThere = from && to && !to->sameAs(data_.dimLayer());
            if (staysThere && Scale::sameFactor(scaleOfLayer(from->group()), scaleOfLayer(copy.get())))
                copy->setOriginalLayer(to.get());
            copy->takeShape(*sourceArt_[oldID]);
            const long long id = data_.takeSourceArtID();
            copy->setIDNum(id);
            sourceArt_[id] = std::move(copy);
        }
    }
}

void Arrivals::renumberMarkup() {
    for (auto& [oldID, alike] : markups_) {
        const MarkupArt& original = *markupArt_[oldID];
        for (std::unique_ptr<MarkupArt>& copy : alike) {
            const long long id = data_.takeMarkupArtID();
            MarkupArt& markup = *(markupArt_[id] = std::move(copy));
            markup.markupData()->setIDNum(id);
            markup.takeAnchors(original);
            entered_.markupArt.push_back(id);
            markup.saveMarkupData(false);
        }
    }
}

/// Returns the art with this identifier that has come along with a markup; null without any. The first copy of the
/// markup measures the first copy of the art, and so on. Either may have come from another document and kept its
/// identifier, so all that have arrived are counted, but for originals that measure each other.
SourceArt* Arrivals::artOf(const MarkupArt& markup, long long oldID, long long sourceID) const {
    const auto arrived = arrivedArt_.find(sourceID);
    if (arrived == arrivedArt_.end()) return nullptr;
    const MarkupArt* ownMarkup = markupArt_.at(oldID).get();
    const SourceArt* ownArt = sourceArt_.at(sourceID).get();
    const bool areLinked = ownMarkup->measures(sourceID) && ownArt->isMeasuredBy(oldID);
    if (areLinked && &markup == ownMarkup) return nullptr;

    std::vector<MarkupArt*> markups = arrivedMarkup_.at(oldID);
    std::vector<SourceArt*> art = arrived->second;
    if (areLinked) {
        std::erase(markups, ownMarkup);
        std::erase(art, ownArt);
    }
    const auto place = static_cast<std::size_t>(std::ranges::find(markups, &markup) - markups.begin());
    return place < art.size() ? art[place] : nullptr;
}

/// Links all markup that has arrived with the copies of its art. An original without any keeps its links.
void Arrivals::linkMarkup() {
    for (const auto& [oldID, alike] : arrivedMarkup_) {
        for (MarkupArt* markup : alike) {
            const long long id = markup->markupData()->idNum();
            const bool isCopy = id != oldID;
            bool changed = false;
            for (const auto& click : markup->sourceArtData()) {
                const long long sourceID = click->sourceArtIDNum();
                if (!click->artWasClicked() || !(isCopy || sources_.contains(sourceID))) continue;
                SourceArt* source = artOf(*markup, oldID, sourceID);
                if (!source && !isCopy) continue;
                click->setSourceArtIDNum(source ? source->idNum() : -1);
                changed = true;
                if (!source) continue;
                source->removeMarkupArtID(oldID);
                source->addMarkupArtID(id);
            }
            if (changed) markup->saveSourceArtData();
        }
    }
}

void Arrivals::removeUnmeasuredCopies() {
    for (const auto& [oldID, alike] : arrivedArt_) {
        for (SourceArt* source : alike) {
            const long long id = source->idNum();
            if (id == oldID) continue;
            // The record of copied art still names the markup of its original.
            dropStaleLinks(*source, markupArt_);
            if (!source->markupArtIDs().empty()) {
                entered_.sourceArt.push_back(id);
                continue;
            }
            source->setIDNum(-1);
            sourceArt_.erase(id);
        }
    }
}

}  // namespace kel::dv
