#include "product/markup/links/Arrivals.h"

#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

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

/// Makes the markup measure the new art in place of the old. Returns whether it measured the old art.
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

}  // namespace

void Arrivals::add(std::unique_ptr<SourceArt> source) {
    const long long id = source->idNum();
    sources_[id].push_back(std::move(source));
}

void Arrivals::add(std::unique_ptr<MarkupArt> markup) {
    const long long id = markup->markupData()->idNum();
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
    for (auto& [oldID, copies] : sources_) {
        for (std::unique_ptr<SourceArt>& copy : copies) {
            dropForeignLinks(*copy, oldID);
            if (copy->markupArtIDs().empty()) {
                copy->setIDNum(-1);
            } else {
                entered_.sourceArt.push_back(copy->idNum());
                sourceArt_[entered_.sourceArt.back()] = std::move(copy);
            }
        }
    }
}

void Arrivals::renumberSourceArt() {
    for (const auto& [oldID, alike] : sources_) {
        for (const std::unique_ptr<SourceArt>& copy : alike) {
            // A copy on a layer of another scale counts as moved there, so that its markup is drawn again. A copy on
            // the dimension layer goes back to the layer that it came from.
            const std::unique_ptr<plugin::Layer> from = copy->originalLayer(), to = copy->layer();
            const bool staysThere = from && to && !to->sameAs(data_.dimLayer());
            if (staysThere && Scale::sameFactor(scaleOfLayer(from->group()), scaleOfLayer(copy.get())))
                copy->setOriginalLayer(to.get());
            copy->takeShape(*sourceArt_[oldID]);
            copy->setIDNum(data_.takeSourceArtID());
        }
    }
}

/// The first copy of a markup measures the first copies of its art, and so on. Markup from another document may have an
/// identifier that is taken here, while the art that came with it has a free one.
void Arrivals::renumberMarkup() {
    for (auto& [oldID, alike] : markups_) {
        const MarkupArt& original = *markupArt_[oldID];
        const auto copyOf = [&, id = oldID](long long sourceID, std::size_t i) -> SourceArt* {
            const auto measured = sources_.find(sourceID);
            if (measured != sources_.end()) return i < measured->second.size() ? measured->second[i].get() : nullptr;
            const auto own = sourceArt_.find(sourceID);
            const bool cameAlong =
                own != sourceArt_.end() && !original.measures(sourceID) && own->second->isMeasuredBy(id);
            return cameAlong ? own->second.get() : nullptr;
        };
        for (std::size_t i = 0; i < alike.size(); ++i) {
            const long long id = data_.takeMarkupArtID();
            std::unique_ptr<MarkupArt>& markup = markupArt_[id] = std::move(alike[i]);
            markup->markupData()->setIDNum(id);
            markup->takeAnchors(original);
            entered_.markupArt.push_back(id);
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

/// The record of copied art still names the markup of its original. It keeps the links to markup that measures the copy
/// itself. Markup that is selected with the copy, but was not copied, measures the copy from now on.
void Arrivals::dropForeignLinks(SourceArt& copy, long long oldID) {
    const long long id = copy.idNum();
    for (const long long markupID : copy.markupArtIDs()) {
        const auto found = markupArt_.find(markupID);
        MarkupArt* markup = found == markupArt_.end() ? nullptr : found->second.get();
        const bool takesOver = markup && !markups_.contains(markupID) && markup->selected();
        if (!markup || !(markup->measures(id) || (takesOver && relink(*markup, oldID, id))))
            copy.removeMarkupArtID(markupID);
    }
}

}  // namespace kel::dv
