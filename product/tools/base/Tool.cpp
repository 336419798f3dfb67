#include "product/tools/base/Tool.h"

#include "framework/art/Draw.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "framework/host/values/DraftingGeometry.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "product/forms/PluginDialogs.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/Redrawing.h"
#include "product/units/Scale.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace kel::dv {

using plugin::CurrentDocument;
using plugin::currentDocument;
using plugin::Layer;

Tool::Tool(const ToolPlace& place)
    // The palette names tools by their tips.
    : BaseTool(place.group, place.toolset, hostText(place.name + "TipKey"), hostText(place.name + "TitleKey"),
               place.lightIcon, place.overIcon, place.darkIcon) {}

// The mouse

int Tool::mouseDown() {
    clickHits_.clear();
    if (const int code = BaseTool::mouseDown()) return refused(code);
    if (!allowCoincidentClicks_ && coincidingClick()) {
        refuse("ClicksNotAtopEachOtherKey");
        return clicksCoincide;
    }
    deselectArt();
    if (onForeignDimLayer() && PluginDialogs().showDrawOnDimLayerAlert()) {
        resetCursorLocs();
        return notOnDimLayer;
    }
    return handled;
}

int Tool::mouseDrag() {
    if (const int code = BaseTool::mouseDrag()) return refused(code);
    deselectArt();
    if (mouseDownLocs().empty()) resetCursorLocs();
    return handled;
}

int Tool::mouseUp() {
    if (const int code = BaseTool::mouseUp()) return refused(code);
    deselectArt();
    if (mouseDownLocs().empty()) resetCursorLocs();
    return handled;
}

int Tool::trackCursor() {
    const int code = BaseTool::trackCursor();
    return code ? refused(code) : handled;
}

int Tool::refused(int code) const {
    if (updatesCursor_) cursors_->showNoCanDo();
    return code;
}

bool Tool::coincidingClick() const {
    constexpr double tolerance = 0.0001;
    const auto& clicks = mouseDownLocs();
    return std::any_of(clicks.begin() + 1, clicks.end(),
                       [&](const ArtboardPoint& click) { return click.closeTo(clicks.front(), tolerance); });
}

void Tool::deselectArt() const {
    if (!deselectArtOnClick_) return;
    if (const CurrentDocument* document = currentDocument()) document->deselectAllArt();
}

bool Tool::onForeignDimLayer() const {
    if (needsDimLayer_ || userPrefs().allowOneDimLayerDraw()) return false;
    CurrentDocument* document = currentDocument();
    const Layer* current = document ? document->currentLayer() : nullptr;
    DocumentData* data = DocumentData::instance();
    return current && data && current->sameAs(data->dimLayer());
}

void Tool::resetCursorLocs() {
    if (updatesCursor_) cursors_->show(ToolCursors::Phase::idle, ToolCursors::Over::nothing);
    clickHits_.clear();
    BaseTool::resetCursorLocs();
}

void Tool::refuse(const char* textKey) {
    plugin::showMessageDialog(productText(textKey));
    resetCursorLocs();
}

void Tool::refuseWithoutArtwork() {
    PluginDialogs().showClickArtworkAlert();
    resetCursorLocs();
}

void Tool::showCursor(ToolCursors::Phase phase) const {
    if (!updatesCursor_) return;
    const HitData hit(nullptr, cursorLoc(), HitData::anchorsAndSegments, hitTolerance, true);
    const auto over = hit.hitType() == HitData::SegmentHit  ? ToolCursors::Over::path
                      : hit.hitType() == HitData::AnchorHit ? ToolCursors::Over::anchor
                                                            : ToolCursors::Over::nothing;
    cursors_->show(phase, over);
}

// What was drawn

plugin::Art* Tool::addArt(std::unique_ptr<Art> art, bool isNew) {
    if (!art) return nullptr;
    drawnArt_.push_back({std::move(art), isNew});
    return drawnArt_.back().art.get();
}

void Tool::postDraw() {
    userPrefs().setAllowOneDimLayerDraw(false);
    const std::string name = newArtName_.empty() ? title() : newArtName_;
    for (const auto& [art, isNew] : drawnArt_) {
        if (!isNew) continue;
        if (const auto id = art->uid()) id->setName(name);
    }
    if (preventArtSelection_) return;
    for (const auto& drawn : drawnArt_) drawn.art->select();
    if (const CurrentDocument* document = currentDocument()) document->sync();
}

std::unique_ptr<plugin::Art> Tool::_newArtGroup() const {
    CurrentDocument* document = currentDocument();
    const Layer* layer = document ? document->currentLayer() : nullptr;
    if (!layer || !layer->group()) return nullptr;
    if (!userPrefs().primitiveToolsMakeGroups()) return layer->group()->clone();
    return std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, layer->group());
}

std::unique_ptr<plugin::Art> Tool::_drawPreviewRect(bool fromCenter, bool rounded, double radius) const {
    if (mouseDownLocs().empty()) return nullptr;
    ArtboardPoint from = mouseDownLocs().front(), to = cursorLoc();
    for (ArtboardPoint* point : {&from, &to})
        hitAt(*point, HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, *point);

    ArtboardPoint size = to - from;
    if (fromCenter) size *= 2;
    if (shiftKeyDown()) {
        const double side = std::max(std::abs(size.x), std::abs(size.y));
        size = {to.x > from.x ? side : -side, to.y > from.y ? side : -side};
    }
    if (fromCenter) from -= size / 2;

    const auto box = plugin::ArtboardRect::XYWidthHeight(from.x, from.y, size.x, size.y);
    const std::unique_ptr<Art> group = _newArtGroup();
    return rounded ? plugin::draw::roundedRect(box, radius, group.get()) : plugin::draw::rect(box, group.get());
}

// What was clicked

std::unique_ptr<plugin::HitData> Tool::mouseDownHitData(unsigned int index, HitData::HitRequest request,
                                                        double tolerance) const {
    if (index >= mouseDownLocs().size()) return nullptr;
    if (const Redrawing* redrawing = Redrawing::running()) return redrawing->hitData(index, mouseDownLocs()[index]);
    const ArtboardPoint& click = mouseDownLocs()[index];
    auto known = std::ranges::find_if(clickHits_, [&](const ClickHit& kept) {
        return kept.click == click && kept.request == request && kept.tolerance == tolerance;
    });
    if (known != clickHits_.end()) return std::make_unique<HitData>(known->hit);
    const plugin::HostWatch watch;
    std::unique_ptr<HitData> hit = BaseTool::mouseDownHitData(index, request, tolerance);
    if (!watch.failed()) clickHits_.push_back({click, request, tolerance, *hit});
    return hit;
}

std::unique_ptr<plugin::HitData> Tool::cursorHitData(HitData::HitRequest request, double tolerance) const {
    Redrawing* redrawing = Redrawing::running();
    if (!redrawing) return BaseTool::cursorHitData(request, tolerance);
    const MarkupData::Type type = redrawing->markupData().markupType();
    // These measure where on the curve the cursor is.
    if (type == MarkupData::BezCurveRadius || type == MarkupData::BezCurveTangent)
        if (std::unique_ptr<HitData> hit = redrawing->hitData(0, cursorLoc())) return hit;
    return std::make_unique<HitData>(false, HitData::NoHit, cursorLoc(), nullptr, -1, -1, 0);
}

plugin::HitData Tool::hitAt(const ArtboardPoint& point, HitData::HitRequest request) {
    const Redrawing* redrawing = Redrawing::running();
    if (!redrawing) return HitData(nullptr, point, request, hitTolerance, true);
    for (HitData& hit : HitData::all(point, request, hitTolerance, true))
        if (!redrawing->contains(hit.art())) return std::move(hit);
    return HitData(false, HitData::NoHit, point, nullptr, -1, -1, 0);
}

bool Tool::_clicksSameScale(bool missesAllowed) const {
    double scaler = 1;
    return _clicksSameScale(missesAllowed, scaler);
}

bool Tool::_clicksSameScale(bool missesAllowed, double& scaler) const {
    const DocumentData* data = DocumentData::instance();
    if (!data) return false;
    std::optional<double> common;
    for (unsigned int click = 0; click < mouseDownLocs().size(); ++click) {
        const std::unique_ptr<HitData> hit = mouseDownHitData(click, HitData::allButGuides, hitTolerance);
        if (hit && !hit->hit() && missesAllowed) continue;
        const std::unique_ptr<Layer> layer = hit && hit->hit() ? hit->art()->layer() : nullptr;
        const LayerData* record = layer ? data->dataForLayer(layer.get()) : nullptr;
        if (!record) return false;
        if (common && !Scale::sameFactor(*common, record->scaler())) return false;
        if (!common) common = record->scaler();
    }
    if (!common) {
        const LayerData* current = data->currentLayerData();
        if (!current) return false;
        common = current->scaler();
    }
    scaler = *common;
    return true;
}

bool Tool::_clicksInSameDirection(ClickDirection direction) const {
    const auto& clicks = mouseDownLocs();
    if (clicks.size() < 3) return true;

    if (direction != ClickDirection::inclined) {
        const auto coordinate = direction == ClickDirection::horizontal ? &ArtboardPoint::x : &ArtboardPoint::y;
        const auto forward = [&](std::size_t step) { return clicks[step].*coordinate > clicks[step - 1].*coordinate; };
        for (std::size_t step = 2; step < clicks.size(); ++step)
            if (forward(step) != forward(1)) return false;
        return true;
    }
    // The line from the last click that stands upright on the first two must not cross what lies before it.
    const ArtboardPoint& last = clicks.back();
    const plugin::Angle along = clicks[0] ^ clicks[1];
    const ArtboardPoint foot = plugin::triangulate(clicks[1], last, along);
    constexpr double beyond = 72, tolerance = 1e-6;
    const bool inLine = last.closeTo(foot, tolerance);
    const ArtboardPoint end = foot.move(beyond, inLine ? along + plugin::Angle::Pi() / 2 : last ^ foot);
    for (std::size_t click = 1; click + 1 < clicks.size(); ++click) {
        ArtboardPoint crossing;
        bool within = false;
        if (plugin::findIntersectionPointWithin(last, end, clicks[0], clicks[click], crossing, within) && within)
            return false;
    }
    return true;
}

bool Tool::_hitArtIsMarkupArt(const Art* art) const {
    if (!art) return false;
    const auto measurable = [](const MarkupArt& markup) { return markup.markupData()->canBeMarkedUp(); };
    const MarkupArt markup(art);
    if (markup.actuallyMarkupArt() && !measurable(markup)) return true;
    const std::unique_ptr<MarkupArt> around = markup.markupArtParent();
    return around && !measurable(*around);
}

bool Tool::_anyClickHitMarkupArt() const {
    for (unsigned int click = 0; click < mouseDownLocs().size(); ++click) {
        const std::unique_ptr<HitData> hit = mouseDownHitData(click, HitData::anchorsAndSegments, hitTolerance);
        if (hit && hit->hit() && _hitArtIsMarkupArt(hit->art())) return true;
    }
    return false;
}

// Beside the cursor

void Tool::annotateAtCursor(const std::string& text) const {
    CurrentDocument* document = currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!view) return;
    constexpr double gap = 10;
    const plugin::Point cursor = view->artworkPointToViewPoint(cursorLoc());
    plugin::annotate::setFontType(5);
    plugin::annotate::setColor(plugin::Color::red());
    plugin::annotate::text(text, {cursor.x + gap, cursor.y});
}

}  // namespace kel::dv
