#include "product/live/LiveUpdate.h"

#include "framework/host/HostWatch.h"
#include "platform/interface/text/Wrappers.h"
#include "product/events/Events.h"
#include "product/live/DimLayerArrivals.h"
#include "product/live/LockedAndHidden.h"
#include "product/live/PastedMarkup.h"
#include "product/live/RedrawPass.h"
#include "product/markup/BareText.h"
#include "product/markup/Displacement.h"
#include "product/markup/EditedText.h"
#include "product/markup/KindOfMarkup.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv::liveUpdate {

namespace {

DocumentData* loadedData() {
    DocumentData* data = DocumentData::instance();
    return data && data->allSourceArt() && data->allMarkupArt() ? data : nullptr;
}

/// Whether anything but texts is left of the markup.
bool hasValidChildren(Art& art) {
    if (art.artType() != kGroupArt) return art.valid();
    for (std::unique_ptr<Art> child = art.firstChild(); child; child = child->sibling())
        if (child->artType() != kTextFrameArt && hasValidChildren(*child)) return true;
    return false;
}

/// A label may be no more than its text.
bool hasPieces(MarkupArt& markup) {
    if (hasValidChildren(markup)) return true;
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    const LabelStyle* style =
        kind && kind->family() == MarkupFamily::label ? markup.markupData()->labelStyle() : nullptr;
    return style && isBareText(*style) && markup.firstTextChild();
}

/// Host 15 stores areas in single precision, so the tolerance grows with them.
bool sameArea(double now, double recorded) {
    constexpr double precision = 1e-6;
    return utils::equalWithinTol(now, recorded, std::max(1.0, std::abs(recorded) * precision));
}

bool hasChanged(SourceArt& source) {
    const std::unique_ptr<plugin::Layer> layer = source.layer();
    return source.reshaped() || !source.noStrokeBounds().equalWithinTol(source.originalBounds(), 0.1) ||
           !sameArea(source.area(), source.originalArea()) || !layer || !layer->sameAs(source.originalLayer().get());
}

/// Art that is mirrored or turned by half keeps its box and area, but not the places that were clicked. Only the middle
/// of a line stays where it is.
bool measuresOtherPlace(const MarkupArt& markup) {
    if (std::ranges::any_of(markup.sourceArtData(), [](const auto& click) { return click->hasMoved(); })) return true;
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    return kind && kind->isOutdated && !markup.sourceArtData().empty() && kind->isOutdated(markup);
}

/// Free markup that is turned by half keeps its box and area too.
bool hasTurned(const MarkupArt& markup) {
    constexpr double tolerance = 1;
    return markup.isOutInSpace() && !markup.recordedAnchors().empty() && !markup.anchorsHaveStayed(tolerance);
}

/// A text of the user's own may need another room than the one before it. A number that was typed over stays as it is,
/// as it would stop to measure otherwise.
bool hasNewCustomText(const MarkupArt& markup) {
    const MarkupData& data = *markup.markupData();
    const bool isCustom = data.isLabelType() ? data.labelStyle()->format() == LabelStyle::Format::custom
                                             : data.dimensionStyle()->format() == DimensionStyle::Format::custom;
    try {
        return isCustom && hasEditedText(markup);
    } catch (const ATE::Exception&) {
        // The text engine could not read the text.
        return false;
    }
}

bool hasChanged(MarkupArt& markup) {
    const MarkupData& data = *markup.markupData();
    return !markup.noStrokeBounds().equalWithinTol(data.originalBounds(), 1) ||
           !sameArea(markup.area(), data.originalArea()) || hasTurned(markup) || hasNewCustomText(markup);
}

/// How far the user has moved the markup as a whole. That is nowhere if only a piece of it has changed.
plugin::ArtboardPoint movedBy(const MarkupArt& markup) {
    return dv::movedBy(markup.markupData()->originalBounds(), markup.noStrokeBounds());
}

/// One look at the linked art that may have changed since the last one.
class Pass {
public:
    explicit Pass(DocumentData& data)
        : data_(data),
          sourceArt_(*data.allSourceArt()),
          markupArt_(*data.allMarkupArt()),
          touched_(data.linkedArt().takeTouched()),
          redraws_(data, RedrawPass::Cause::changedArt) {}

    bool run(bool afterPaste) {
        const plugin::HostWatch watch;
        bool changed = liftForeignArt();
        changed |= returnFromDimLayer(data_, afterPaste);
        // Markup is deleted or drawn again only when the user's art is surely out of it.
        if (!watch.failed()) changed |= removeLostMarkup();
        forEach(touched_.sourceArt, sourceArt_,
                [&](long long, SourceArt& source) { dropStaleLinks(source, markupArt_); });
        changed |= follow();
        for (const auto& [id, shift] : touched_.postponed) redraws_.add(id, {.shift = shift});
        forEachOfChangedArt([&](long long id, MarkupArt&) { redraws_.add(id); });
        findChangedMarkup(afterPaste);
        // If the host has failed, changes may be missing and markup would be misplaced: wait for the next look.
        if (!watch.failed()) return redraw() || changed;
        keepPostponed();
        return changed;
    }

    void secureChanges(bool afterPaste) {
        const plugin::HostWatch watch;
        liftForeignArt();
        returnFromDimLayer(data_, afterPaste);
        // This cannot wait either, since a pasted copy may take the identifier of the art that is gone.
        forEach(touched_.markupArt, markupArt_, [&](long long id, const MarkupArt& markup) {
            if (!watch.failed() && measuresLostArt(markup)) removeMarkup(data_, id);
        });
        const auto mark = [&](long long, MarkupArt& markup) {
            if (!watch.failed()) markAsOutdated(markup);
        };
        forEachOfChangedArt(mark);
        if (afterPaste) forEachPasted(mark);
        keepPostponed();
    }

private:
    /// Calls the function with those of the touched art that are still there. It may remove the one that it is given.
    template <class Map, class Function>
    static void forEach(const std::set<long long>& touched, const Map& all, const Function& function) {
        for (const long long id : touched) {
            const auto art = all.find(id);
            if (art != all.end()) function(id, *art->second);
        }
    }

    /// This cannot wait for a redraw, since nothing in a saved document tells the user's art from the pieces around it.
    bool liftForeignArt() {
        bool any = false;
        forEach(touched_.markupArt, markupArt_, [&](long long, MarkupArt& markup) {
            if (markup.markupData()->live()) any |= data_.linkedArt().liftForeignArt(markup);
        });
        return any;
    }

    bool removeLostMarkup() {
        bool any = false;
        forEach(touched_.markupArt, markupArt_, [&](long long id, MarkupArt& markup) {
            const plugin::HostWatch watch;
            const bool empty = !hasPieces(markup) && !watch.failed();
            if (!empty && !measuresLostArt(markup)) return;
            removeMarkup(data_, id);
            any = true;
        });
        return any;
    }

    bool follow() {
        std::set<long long> linked = touched_.markupArt;
        forEach(touched_.sourceArt, sourceArt_, [&](long long, const SourceArt& source) {
            const std::vector<long long> ids = source.markupArtIDs();
            linked.insert(ids.begin(), ids.end());
        });
        bool changed = false;
        forEach(linked, markupArt_, [&](long long, MarkupArt& markup) { changed |= followMeasuredArt(markup); });
        return changed;
    }

    /// Calls the function with the markup whose measured art has changed.
    template <class Function>
    void forEachOfChangedArt(const Function& function) {
        forEach(touched_.sourceArt, sourceArt_, [&](long long sourceID, SourceArt& source) {
            const bool changed = hasChanged(source), holesChanged = touched_.inChangedCompounds.contains(sourceID);
            for (const long long id : source.markupArtIDs()) {
                const auto markup = markupArt_.find(id);
                if (markup == markupArt_.end()) continue;
                // A label on a plate tells of its holes too.
                const bool tellsOfHoles = holesChanged && markup->second->markupData()->isLabelType();
                if (changed || tellsOfHoles || measuresOtherPlace(*markup->second)) function(id, *markup->second);
            }
        });
    }

    /// Calls the function with the markup that a paste has brought. All of it is drawn again, since nothing tells at
    /// which scale it was drawn: that of its layer may have changed since it was copied.
    template <class Function>
    void forEachPasted(const Function& function) {
        forEach(touched_.markupArt, markupArt_, [&](long long id, MarkupArt& markup) {
            if (markup.markupData()->live() && markup.selected()) function(id, markup);
        });
    }

    void findChangedMarkup(bool afterPaste) {
        const auto add = [&](long long id, MarkupArt& markup) { redraws_.add(id, {.shift = movedBy(markup)}); };
        if (afterPaste) forEachPasted(add);
        forEach(touched_.markupArt, markupArt_, [&](long long id, MarkupArt& markup) {
            if (!redraws_.contains(id) && markup.markupData()->live() && hasChanged(markup)) add(id, markup);
        });
    }

    void keepPostponed() {
        for (const auto& [id, shift] : touched_.postponed) data_.linkedArt().postpone(id, shift);
    }

    bool redraw() {
        if (redraws_.empty()) return false;
        events::redrawBegins.announce();
        const bool changed = redraws_.run();
        events::redrawEnded.announce(changed);
        return changed;
    }

    DocumentData& data_;
    const SourceArtMap& sourceArt_;
    const MarkupArtMap& markupArt_;
    const LinkedArt::Touched touched_;
    RedrawPass redraws_;
};

/// False when the host has failed in between, so that something may be left to do.
bool followOnce(DocumentData& data, bool& afterPaste, bool& changed) {
    const plugin::HostWatch watch;
    if (!data.linkedArt().certain()) return false;
    const bool pasted = std::exchange(afterPaste, false);
    if (pasted) releasePasted(data);
    changed |= Pass(data).run(pasted);
    return !watch.failed();
}

}  // namespace

bool run(bool afterPaste) {
    DocumentData* data = loadedData();
    if (!data) return false;
    LinkedArt& linked = data->linkedArt();
    bool changed = false;
    if (!followOnce(*data, afterPaste, changed)) {
        // The host may fail only once, so try again. What is left over even then waits for the next edit.
        linked.forget();
        linked.load();
        if (!followOnce(*data, afterPaste, changed)) linked.forget();
    }
    // What the redraw has done must not pass for the user's next edit.
    if (changed) linked.load(LinkedArt::News::none);
    return changed;
}

void secureChanges(bool afterPaste) {
    DocumentData* data = loadedData();
    if (!data || !data->linkedArt().certain()) return;
    if (afterPaste) releasePasted(*data);
    Pass(*data).secureChanges(afterPaste);
}

bool followLockedAndHidden() {
    DocumentData* data = loadedData();
    bool changed = false;
    if (data)
        for (const auto& [id, markup] : *data->allMarkupArt()) changed |= followMeasuredArt(*markup);
    return changed;
}

bool redrawMarkupArt(const MarkupArt& markup) {
    DocumentData* data = loadedData();
    if (!data) return false;
    RedrawPass pass(*data);
    pass.add(markup.markupData()->idNum());
    return pass.run();
}

}  // namespace kel::dv::liveUpdate
