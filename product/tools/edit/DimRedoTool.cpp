#include "product/tools/edit/DimRedoTool.h"

#include "product/live/MarkupReplay.h"
#include "product/live/RedrawPass.h"
#include "product/markup/DocumentData.h"

namespace kel::dv {

MarkupArt* DimRedoTool::clickedMarkup(DocumentData& data) {
    const std::unique_ptr<HitData> hit = mouseDownHitData(0, HitData::anchorsAndSegments, hitTolerance);
    if (!hit || !hit->hit()) {
        refuseWithoutArtwork();
        return nullptr;
    }
    const std::unique_ptr<MarkupArt> clicked = MarkupArt(hit->art()).markupArtParent();
    const auto known = clicked ? data.allMarkupArt()->find(clicked->markupData()->idNum()) : data.allMarkupArt()->end();
    if (known != data.allMarkupArt()->end() && known->second->markupData()->live() &&
        !known->second->sourceArtData().empty())
        return known->second.get();
    refuse("DimRedoToolClickMarkupArtOnlyKey");
    return nullptr;
}

template <class Function>
void DimRedoTool::withMarkup(LinkedArt::News news, const Function& draw) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    const LinkedArtScope loaded(data->linkedArt(), news);
    if (MarkupArt* markup = clickedMarkup(*data)) {
        draw::Gesture gesture;
        gesture.cursorLoc = cursorLoc();
        gesture.deselectArtOnClick = deselectArtOnClick();
        gesture.preventArtSelection = preventArtSelection();
        draw(*data, *markup, gesture);
    }
}

void DimRedoTool::drawPreview() {
    // Nobody else draws while the mouse is dragged.
    withMarkup(LinkedArt::News::none, [](DocumentData&, MarkupArt& markup, const draw::Gesture& gesture) {
        replayMarkup(markup, gesture, true);
    });
}

void DimRedoTool::drawFinal() {
    withMarkup(LinkedArt::News::perhaps, [](DocumentData& data, const MarkupArt& markup, const draw::Gesture& gesture) {
        RedrawPass pass(data);
        pass.add(markup.markupData()->idNum(), {.gesture = gesture});
        pass.run();
    });
}

}  // namespace kel::dv
