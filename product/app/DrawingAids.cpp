#include "product/app/DrawingAids.h"

#include "product/app/Plugin.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/settings/Languages.h"
#include "product/tools/base/Tool.h"

namespace kel::dv {

namespace {

/// The texts of the tracker, beside the cursor.
void showReadout(const Tool& tool) {
    const DovtrackerPanel* tracker = Plugin::instance()->Dovtracker();
    if (!tracker || !tracker->settings()->showCursorInfo()) return;

    const std::pair<const char*, std::string> rows[] = {
        {"Dovtracker_GeoXLabelStrKey", tracker->geoXString()},
        {"Dovtracker_GeoYLabelStrKey", tracker->geoYString()},
        {"Dovtracker_GeoWLabelStrKey", tracker->geoWidthString()},
        {"Dovtracker_GeoHLabelStrKey", tracker->geoHeightString()},
        {"Dovtracker_LengthLabelStrKey", tracker->geoLengthString()},
        {"Dovtracker_PerimeterLabelStrKey", tracker->geoPerimString()},
        {"Dovtracker_AreaLabelStrKey", tracker->geoAreaString()},
        {"Dovtracker_AngleLabelStrKey", tracker->geoAngleString()},
    };
    std::string text = productText("Dovtracker_DovinfoKey");
    for (const auto& [label, value] : rows)
        if (!value.empty()) text += "\n" + productText(label) + " " + value;
    tool.annotateAtCursor(text);
}

}  // namespace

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
    Tool* tool = Plugin::instance()->currentDovTool();
    if (!tool) return;
    if (tool->traits().showsDragInfo) showReadout(*tool);
    tool->annotateDrag();
}

}  // namespace kel::dv
