#include "product/app/DrawingAids.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "product/app/Plugin.h"
#include "product/markup/DocumentData.h"
#include "product/panels/guides/GuideAnnotators.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/settings/Languages.h"
#include "product/settings/panels/DovguidesSettings.h"
#include "product/tools/base/Tool.h"

#include <optional>
#include <string>
#include <utility>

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

/// Red lines through the tool's cursor. They begin at the top and left edges, and cross the view unless given a length.
void markCursor(std::optional<double> length = {}) {
    const plugin::BaseTool* tool = Plugin::instance()->currentTool();
    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!tool || !view) return;

    const plugin::Rect area = view->artworkRectToViewRect(view->bounds());
    const plugin::Point cursor = view->artworkPointToViewPoint(tool->cursorLoc());
    plugin::annotate::setColor(plugin::Color::red());
    plugin::annotate::line({area.left(), cursor.y}, {area.left() + length.value_or(area.size.width), cursor.y});
    plugin::annotate::line({cursor.x, area.top()}, {cursor.x, area.top() + length.value_or(area.size.height)});
}

}  // namespace

DrawingAids::DrawingAids() {
    const auto add = [this](const char* name, void (DrawingAids::*draw)()) {
        auto annotator = std::make_unique<plugin::Annotator>(name, utils::callback(this, draw));
        annotator->deactivate();
        return Plugin::instance()->dispatcher()->registerAnnotator(std::move(annotator));
    };
    constexpr int rulerOptions = 4;
    // The host draws them in this order, and the rulers would hide the marks of the cursor.
    add(rulerAnnotatorID, &DrawingAids::__drawDovrulers)->setOptions(rulerOptions);
    add(fullScreenCursorAnnotatorID, &DrawingAids::__drawFullScreenCursor);
    tracking_ = add("KELDVTrackMessageAnnotator", &DrawingAids::__drawToolTrackAnnotation);
    dragging_ = add("KELDVDragMessageAnnotator", &DrawingAids::__drawToolDragAnnotation);
    add(rulerCursorAnnotatorID, &DrawingAids::__drawDovrulerCursor)->setOptions(rulerOptions);
}

void DrawingAids::__drawDovrulers() {
    plugin::CurrentDocument* document = plugin::currentDocument();
    if (userSettings().guides->rulersVisible() && document && DocumentData::instance()) rulers_.draw(*document);
}

void DrawingAids::__drawDovrulerCursor() {
    const DovguidesSettings& guides = *userSettings().guides;
    // The cross-hair crosses the rulers anyway.
    if (guides.rulersVisible() && !guides.cursorsShowFullScreen()) markCursor(Rulers::thickness);
}

void DrawingAids::__drawFullScreenCursor() {
    if (userSettings().guides->cursorsShowFullScreen()) markCursor();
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
