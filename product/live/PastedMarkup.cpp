#include "product/live/PastedMarkup.h"

#include "framework/host/HostWatch.h"
#include "product/live/CommonMatrix.h"
#include "product/live/RedrawPass.h"
#include "product/markup/Displacement.h"
#include "product/markup/KindOfMarkup.h"

#include <algorithm>

namespace kel::dv {

namespace {

/// Links art again to markup that was cut and pasted back, as the art has forgotten it in between. Art of another
/// document may have the same identifier, but does not lie at the recorded place.
void linkBack(const MarkupArt& markup) {
    const long long id = markup.markupData()->idNum();
    for (const auto& click : markup.sourceArtData()) {
        SourceArt* source = click->artWasClicked() ? click->sourceArt() : nullptr;
        if (!source || source->isMeasuredBy(id)) continue;
        constexpr double tolerance = 0.1;
        if (click->clickedPoint().closeTo(click->point(), tolerance))
            source->addMarkupArtID(id);
        else
            click->setSourceArtIDNum(-1);
    }
}

bool isUnlinked(const SourceArtData& click) { return !click.artWasClicked() || !click.sourceArt(); }

bool staysLive(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    return !kind || kind->neededLinks == NeededLinks::none ||
           std::ranges::none_of(markup.sourceArtData(), [](const auto& click) { return isUnlinked(*click); });
}

void release(MarkupArt& markup) {
    const plugin::HostWatch watch;
    const plugin::ArtboardPoint way = displacement(markup.markupData()->originalBounds(), markup.noStrokeBounds());
    const bool isLive = staysLive(markup);
    if (watch.failed()) return;
    const auto forEachFree = [&](const auto& change) {
        for (const auto& click : markup.sourceArtData())
            if (isUnlinked(*click)) change(*click);
    };
    forEachFree([](SourceArtData& click) { click.delink(); });
    // If the markup was transformed with its art as it was copied, the redraw finds where its free points went.
    const bool goesAlong = isLive && commonMatrix(markup);
    if (watch.failed()) return;
    if (goesAlong) return void(markup.saveSourceArtData());
    if (!isLive) markup.markupData()->setLive(false);
    forEachFree([&](SourceArtData& click) { click.setPoint(click.point() + way); });
    markup.saveSourceArtData();
    // The clicks have been moved, so store the present box: a later redraw must not move them again.
    saveAsItStands(markup);
}

/// Pasted art that came without its markup is no longer measured art.
void unlinkUnmeasured(DocumentData& data) {
    std::vector<long long> unmeasured;
    for (const auto& [id, source] : *data.allSourceArt()) {
        if (!source->selected()) continue;
        dropStaleLinks(*source, *data.allMarkupArt());
        if (!source->markupArtIDs().empty()) continue;
        source->setIDNum(-1);
        unmeasured.push_back(id);
    }
    for (const long long id : unmeasured) data.linkedArt().dropSourceArt(id);
}

}  // namespace

void releasePasted(DocumentData& data) {
    std::vector<MarkupArt*> pasted;
    for (const auto& [id, markup] : *data.allMarkupArt())
        if (markup->selected()) pasted.push_back(markup.get());
    for (const MarkupArt* markup : pasted) linkBack(*markup);
    unlinkUnmeasured(data);
    for (MarkupArt* markup : pasted)
        if (std::ranges::any_of(markup->sourceArtData(), [](const auto& click) { return isUnlinked(*click); }))
            release(*markup);
}

}  // namespace kel::dv
