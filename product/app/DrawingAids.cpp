#include "product/app/DrawingAids.h"

#include "product/app/Plugin.h"
#include "product/panels/DovguidesPanel.h"
#include "product/tools/base/Tool.h"

namespace kel::dv {

DrawingAids::DrawingAids() {
    const auto add = [this](const char* name, void (DrawingAids::*draw)()) {
        auto annotator = std::make_unique<plugin::Annotator>(name, utils::callback(this, draw));
        annotator->deactivate();
        return Plugin::instance()->dispatcher()->registerAnnotator(std::move(annotator));
    };
    fullScreenCursor_ = add("KELDVFullScreenCursorAnnotator", &DrawingAids::__drawFullScreenCursor);
    tracking_ = add("KELDVTrackMessageAnnotator", &DrawingAids::__drawToolTrackAnnotation);
    dragging_ = add("KELDVDragMessageAnnotator", &DrawingAids::__drawToolDragAnnotation);
    rulerCursor_ = add("KELDVRulerCursorAnnotator", &DrawingAids::__drawDovrulerCursor);
    rulers_ = add("KELDVRulerAnnotator", &DrawingAids::__drawDovrulers);
    constexpr int rulerOptions = 4;
    rulerCursor_->setOptions(rulerOptions);
    rulers_->setOptions(rulerOptions);
}

void DrawingAids::showCursorAids(bool on) const {
    const DovguidesSettings& guides = *Plugin::instance()->Dovguides()->settings();
    if (guides.cursorsShowFullScreen()) fullScreenCursor_->setActive(on);
    if (guides.rulersVisible()) rulerCursor_->setActive(on);
}

void DrawingAids::__drawToolTrackAnnotation() {
    if (Tool* tool = Plugin::instance()->currentDovTool()) tool->annotateTrack();
}

void DrawingAids::__drawToolDragAnnotation() {
    if (Tool* tool = Plugin::instance()->currentDovTool()) tool->annotateDrag();
}

}  // namespace kel::dv
