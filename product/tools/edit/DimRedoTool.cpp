#include "product/tools/edit/DimRedoTool.h"

#include "product/live/MarkupReplay.h"
#include "product/live/RedrawPass.h"
#include "product/markup/DocumentData.h"

namespace kel::dv {

namespace {

/// The document's own wrapper of the live markup that the art lies in; null without one.
MarkupArt* liveMarkupAround(const Art& art, DocumentData& data) {
    const std::unique_ptr<MarkupArt> clicked = MarkupArt(&art).markupArtParent();
    const auto known = clicked ? data.allMarkupArt()->find(clicked->markupData()->idNum()) : data.allMarkupArt()->end();
    if (known == data.allMarkupArt()->end()) return nullptr;
    MarkupArt& markup = *known->second;
    return markup.markupData()->live() && !markup.sourceArtData().empty() ? &markup : nullptr;
}

}  // namespace

Outcome DimRedoTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0, HitData::anchorsAndSegments);
    if (!hit.hit()) return refuseWithoutArtwork();
    DocumentData& data = *DocumentData::known();
    // While the mouse is dragged nothing else changes the document, so there is no need to look for changes.
    const LinkedArtScope loaded(data.linkedArt(), request.preview ? LinkedArt::News::none : LinkedArt::News::perhaps);
    const MarkupArt* markup = liveMarkupAround(*hit.art(), data);
    if (!markup) return refuse("DimRedoToolClickMarkupArtOnlyKey");

    const GestureEnding byHand{request.cursor, request.keys};
    if (request.preview) return MarkupReplay(*markup, byHand).preview(edit);
    RedrawPass pass(data);
    pass.add(markup->markupData()->idNum(), {.selectable = request.selects, .ending = byHand});
    pass.run();
    return drawn();
}

}  // namespace kel::dv
