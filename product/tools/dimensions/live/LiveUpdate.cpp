/*
 * Brings markup back in line with the art it measures. `run` builds a `Pass` from the art touched
 * since the last look, which removes lost markup, repairs links, copies locks and visibility, and
 * collects IDs for one common redraw. The other two entries skip that search: one goes through all
 * loaded markup, the other redraws a single piece. Without loaded maps they do nothing and return
 * false.
 */
#include "product/tools/dimensions/live/LiveUpdate.h"

#include "product/app/DelayedSteps.h"
#include "product/app/Plugin.h"
#include "product/tools/dimensions/live/Displacement.h"
#include "product/tools/dimensions/live/LockedAndHidden.h"
#include "product/tools/dimensions/live/PastedMarkup.h"
#include "product/tools/dimensions/live/RedrawPass.h"
#include "product/tools/dimensions/live/Surely.h"

namespace kel::dv::liveUpdate {

using plugin::Art;

namespace {

// Null unless both maps are there, so callers may dereference them without another check.
DocumentData* loadedData() {
    DocumentData* data = DocumentData::instance();
    return data && data->allSourceArt() && data->allMarkupArt() ? data : nullptr;
}

/// Texts alone are no markup.
bool hasValidChildren(Art& art) {
    // A group counts through its descendants, at any depth. One that is empty or holds nothing but
    // texts has no valid children.
    if (art.artType() != kGroupArt) return art.valid();
    for (std::unique_ptr<Art> child = art.firstChild(); child; child = child->sibling())
        if (child->artType() != kTextFrameArt && hasValidChildren(*child)) return true;
    return false;
}

bool hasChanged(SourceArt& source) {
    const std::unique_ptr<plugin::Layer> layer = source.layer();
    // The area catches a reshaping that leaves the box as it was. Art whose layer cannot be had
    // counts as changed.
    return !source.noStrokeBounds().equalWithinTol(source.originalBounds(), 0.1) ||
           !utils::equalWithinTol(source.area(), source.originalArea(), 1) || !layer ||
           !layer->sameAs(source.originalLayer().get());
}

bool hasChanged(MarkupArt& markup) {
    const MarkupData& data = *markup.markupData();
    return !markup.noStrokeBounds().equalWithinTol(data.originalBounds(), 1) ||
           !utils::equalWithinTol(markup.area(), data.originalArea(), 1);
}

/// How far the user has moved the whole markup; nowhere when its box has another size, since a piece has changed.
plugin::ArtboardPoint movedBy(const MarkupArt& markup) {
    const plugin::ArtboardRect from = markup.markupData()->originalBounds(), to = markup.noStrokeBounds();
    constexpr double tolerance = 0.1;
    // A box of 100 by 20 that comes back as 100.05 by 20 still counts as whole, and its
    // displacement is returned. At 101 by 20 the shift is zero.
    const bool whole = utils::equalWithinTol(from.size.width, to.size.width, tolerance) &&
                       utils::equalWithinTol(from.size.height, to.size.height, tolerance);
    return whole ? displacement(from, to) : plugin::ArtboardPoint();
}

/// One look at the linked art that may have changed since the last one.
class Pass {
public:
    // Takes the touched IDs away from the linked art, so `run` has to hand them back if redraws
    // are left waiting.
    explicit Pass(DocumentData& data)
        : data_(data),
          sourceArt_(*data.allSourceArt()),
          markupArt_(*data.allMarkupArt()),
          touched_(data.linkedArt().takeTouched()),
          redraws_(data) {}

    bool run() {
        // Lost markup goes first, so that the links to it are found stale right after. Links are
        // mended before `follow` and the search for changed art, since both reach markup through
        // the IDs that the source art holds.
        bool changed = removeLostMarkup();
        dropStaleLinks();
        mendLinks();
        changed |= follow();
        findChangedSourceArt();
        findChangedMarkup();
        changed |= redraw();
        // Redraws that wait would be forgotten otherwise, as the touched IDs were already taken.
        // The next pass looks at the same art again.
        if (redraws_.waits()) data_.linkedArt().touch(touched_);
        return changed;
    }

private:
    /// Calls the function with those of the touched art that are still there. It may remove the one that it is given.
    template <class Map, class Function>
    static void forEach(const std::set<long long>& touched, const Map& all, const Function& function) {
        // The loop runs over the IDs and looks each one up afresh, so the function may erase its
        // entry from the map without breaking the iteration.
        for (const long long id : touched) {
            const auto art = all.find(id);
            if (art != all.end()) function(id, *art->second);
        }
    }

    bool removeLostMarkup() {
        bool any = false;
        forEach(touched_.markupArt, markupArt_, [&](long long id, MarkupArt& markup) {
            if (!measuresLostArt(markup) && !surely([&] { return !hasValidChildren(markup); })) return;
            removeMarkup(data_, id);
            any = true;
        });
        return any;
    }

    void dropStaleLinks() {
        forEach(touched_.sourceArt, sourceArt_, [&](long long, SourceArt& source) {
            for (const long long id : source.markupArtIDs())
                if (!markupArt_.contains(id)) source.removeMarkupArtID(id);
        });
    }

    /// The host may have refused a link when the markup was drawn.
    void mendLinks() {
        forEach(touched_.markupArt, markupArt_, [](long long id, const MarkupArt& markup) {
            if (!markup.markupData()->live()) return;
            for (const auto& click : markup.sourceArtData())
                if (SourceArt* source = click->sourceArt()) source->addMarkupArtID(id);
        });
    }

    // Goes through touched markup and the markup linked to touched art. The set merges them, so a
    // dimension between two touched paths is followed once.
    bool follow() {
        std::set<long long> linked = touched_.markupArt;
        forEach(touched_.sourceArt, sourceArt_, [&](long long, const SourceArt& source) {
            // Both iterators below have to come from the same vector, hence the local name.
            const std::vector<long long> ids = source.markupArtIDs();
            linked.insert(ids.begin(), ids.end());
        });
        bool changed = false;
        // `|=` evaluates its right side even when `changed` is already true, so no markup is left
        // out after the first change.
        forEach(linked, markupArt_, [&](long long, MarkupArt& markup) { changed |= followMeasuredArt(markup); });
        return changed;
    }

    void findChangedSourceArt() {
        forEach(touched_.sourceArt, sourceArt_, [&](long long, SourceArt& source) {
            if (!hasChanged(source)) return;
            for (const long long id : source.markupArtIDs()) redraws_.add(id);
        });
    }

    // Has to come after the search through source art. Markup already queued there keeps its
    // redraw without a shift, and markup that is not live stays as the user left it.
    void findChangedMarkup() {
        forEach(touched_.markupArt, markupArt_, [&](long long id, MarkupArt& markup) {
            if (redraws_.contains(id) || !markup.markupData()->live() || !hasChanged(markup)) return;
            redraws_.add(id, {.shift = movedBy(markup)});
        });
    }

    bool redraw() {
        if (redraws_.empty()) return false;
        // The current layer is noted before anything is drawn. It is restored only if the redraw
        // changed something; otherwise the note is dropped.
        DelayedSteps& later = *Plugin::instance()->delayedSteps();
        later.keepCurrentLayer();
        const bool changed = redraws_.run();
        changed ? later.restoreLayer() : later.forgetLayer();
        return changed;
    }

    DocumentData& data_;
    // These are the document's own maps, not copies, so an entry that one step removes is gone for
    // the next.
    SourceArtMap& sourceArt_;
    MarkupArtMap& markupArt_;
    const LinkedArt::Touched touched_;
    RedrawPass redraws_;
};

}  // namespace

bool run(bool afterPaste) {
    DocumentData* data = loadedData();
    if (!data) return false;
    // Comes before the pass, which would otherwise judge the copies by links that are not settled
    // yet.
    if (afterPaste) releasePasted(*data);
    const bool changed = Pass(*data).run();
    // What the redraw has done must not pass for the user's next edit.
    if (changed) data->linkedArt().load();
    return changed;
}

bool followLockedAndHidden() {
    DocumentData* data = loadedData();
    bool changed = false;
    if (data)
        for (const auto& [id, markup] : *data->allMarkupArt()) changed |= followMeasuredArt(*markup);
    return changed;
}

// Redraws without asking whether anything has changed, and passes no shift.
bool redrawMarkupArt(const MarkupArt& markup) {
    DocumentData* data = loadedData();
    if (!data) return false;
    RedrawPass pass(*data);
    pass.add(markup.markupData()->idNum());
    return pass.run();
}

}  // namespace kel::dv::liveUpdate
