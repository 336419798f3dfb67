#include "product/tools/base/MarkupTool.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"

#include <algorithm>
#include <utility>

namespace kel::dv {

using plugin::Layer;

MarkupTool::~MarkupTool() { redrawKinds::remove(this); }

// The gesture

int MarkupTool::mouseDrag() {
    dropPreview();
    const int result = ClickDragTool::mouseDrag();
    // Nobody types during a replay, which leaves the cursor alone, or once the tool has refused.
    if (result == handled && updatesCursor() && !mouseDownLocs().empty()) styleKeys_.listen();
    return result;
}

int MarkupTool::mouseUp() {
    styleKeys_.stop();
    dropPreview();
    return ClickDragTool::mouseUp();
}

/// It is gone already, unless the host has failed to take it back.
void MarkupTool::dropPreview() {
    if (const AIArtHandle art = std::exchange(preview_, nullptr)) LinkedArt::discard(art);
}

void MarkupTool::resetCursorLocs() {
    styleKeys_.stop();
    ClickDragTool::resetCursorLocs();
}

void MarkupTool::deselected() {
    styleKeys_.stop();
    ClickDragTool::deselected();
}

void MarkupTool::annotateDrag() {
    ClickDragTool::annotateDrag();
    styleKeys_.annotate();
    if (badArtDirection_) annotateAtCursor(badArtDirectionMessage_);
}

void MarkupTool::editTool() {
    if (optionsDialog_) return ClickDragTool::editTool();
    events::stylePanelWanted.announce(kind_);
}

bool MarkupTool::_checkSetBadArtDirection(bool useX, const std::vector<ArtboardPoint>& points) {
    if (points.empty()) return false;
    const HitData first = hitAt(points.front(), HitData::allButGuides);
    if (!first.hit() || first.art()->artType() != kPathArt) return false;
    const auto coordinate = useX ? &ArtboardPoint::x : &ArtboardPoint::y;
    badArtDirection_ = std::all_of(points.begin() + 1, points.end(), [&](const ArtboardPoint& point) {
        return hitAt(point, HitData::allButGuides).point().*coordinate == first.point().*coordinate;
    });
    return badArtDirection_;
}

// The markup

std::unique_ptr<Layer> MarkupTool::_newDimArtLayer() const {
    plugin::CurrentDocument* document = plugin::currentDocument();
    if (!document) return nullptr;
    DocumentData* data = DocumentData::instance();
    const Layer* dimensions = data && userPrefs().useOrCreateDimLayer() ? data->dimLayer() : nullptr;
    if (dimensions && dimensions->editable() && dimensions->visible()) return dimensions->clone();
    const Layer* current = document->currentLayer();
    return current && current->editable() ? current->clone() : nullptr;
}

MarkupArt* MarkupTool::beginMarkup(MarkupData::Type type) {
    const std::unique_ptr<Layer> layer = _newDimArtLayer();
    if (!layer) return nullptr;
    newMarkupArt_ = std::make_unique<MarkupArt>(kGroupArt, kPlaceInsideOnTop, layer->group());
    markupDone_ = false;
    if (!newMarkupArt_->artHandle()) {
        newMarkupArt_.reset();
        return nullptr;
    }
    MarkupData& record = *newMarkupArt_->markupData();
    record.setMarkupType(type);
    if (kind_ == MarkupFamily::label)
        record.setLabelStyle(&currentLabelStyle());
    else
        record.setDimensionStyle(&currentDimensionStyle());
    return newMarkupArt_.get();
}

SourceArtData& MarkupTool::addClick(const HitData& hit) {
    auto click = std::make_unique<SourceArtData>("8.0.0", &hit);
    click->setIndex(static_cast<long long>(sourceArt_.size()));
    newMarkupArt_->addSourceArtData(std::move(click));
    sourceArt_.push_back(hit.art() ? hit.art()->artHandle() : nullptr);
    return *newMarkupArt_->sourceArtData().back();
}

void MarkupTool::postDraw() {
    badArtDirection_ = false;
    DocumentData* data = DocumentData::instance();
    // Neither a piece nor a record may be missing: from here on it is withdrawn unless all goes well.
    if (!std::exchange(markupDone_, false) || !newMarkupArt_ || !data) return ClickDragTool::postDraw();

    addNewArt(newMarkupArt_->clone());
    ClickDragTool::postDraw();

    MarkupData& record = *newMarkupArt_->markupData();
    if (record.idNum() == -1) record.setIDNum(data->takeMarkupArtID());
    const bool live = userPrefs().createLiveDims();
    record.setLive(live);
    record.setOriginalBounds(newMarkupArt_->noStrokeBounds());
    record.setOriginalArea(newMarkupArt_->area());
    newMarkupArt_->saveMarkupData(false);
    if (live && linkMarkupAndSourceArt_) linkSourceArt();
    if (hostFailed()) return;

    newestMarkupArt_ = newMarkupArt_->artHandle();
    if (advancesNumbering_) advanceNumbering();
    data->linkedArt().add(std::move(newMarkupArt_));
}

void MarkupTool::cleanupPostDraw() {
    ClickDragTool::cleanupPostDraw();
    if (newMarkupArt_ && markupDone_) preview_ = newMarkupArt_->artHandle();
    if (newMarkupArt_ && !markupDone_) LinkedArt::discard(newMarkupArt_->artHandle());
    newMarkupArt_.reset();
    sourceArt_.clear();
    numberingStep_ = 1;
}

void MarkupTool::advanceNumbering() const {
    DocumentData& data = *DocumentData::instance();
    if (kind_ == MarkupFamily::dimension) {
        const auto format = currentDimensionStyle().format();
        if (format == DimensionStyle::Format::numbers) data.incDimNumericNext(numberingStep_);
        if (format == DimensionStyle::Format::letters) data.incDimAlphaNext(numberingStep_);
    } else {
        const auto format = currentLabelStyle().format();
        if (format == LabelStyle::Format::numbers) data.incLabelNumericNext(numberingStep_);
        if (format == LabelStyle::Format::letters) data.incLabelAlphaNext(numberingStep_);
    }
}

void MarkupTool::linkSourceArt() {
    for (std::size_t click = 0; click < sourceArt_.size(); ++click)
        if (sourceArt_[click]) linkSourceArt(click);
    newMarkupArt_->saveSourceArtData();
}

void MarkupTool::linkSourceArt(std::size_t click) {
    DocumentData& data = *DocumentData::instance();
    std::unique_ptr<SourceArt> source = data.linkedArt().take(sourceArt_[click]);
    if (source->idNum() == -1) source->setIDNum(data.takeSourceArtID());
    markAsMeasured(*source);
    const MarkupArt::Clicks& records = newMarkupArt_->sourceArtData();
    if (click < records.size()) records[click]->setSourceArtIDNum(source->idNum());
    // By these the next edit is noticed.
    source->setOriginalLayer(source->layer().get());
    source->setOriginalBounds(source->noStrokeBounds());
    source->setOriginalArea(source->area());
    source->addMarkupArtID(newMarkupArt_->markupData()->idNum());
    data.linkedArt().add(std::move(source));
}

void MarkupTool::markAsMeasured(const Art& art) const {
    for (std::unique_ptr<Art> around = art.clone(); around; around = around->parent()) {
        if (!MarkupArt::mightBeMarkupArt(around.get())) continue;
        // Others go on with the record in the document's own wrapper.
        MarkupArt* known = DocumentData::instance()->linkedArt().markup(around->artHandle());
        MarkupArt found(around.get());
        MarkupArt& markup = known ? *known : found;
        if (!markup.actuallyMarkupArt()) continue;
        markup.markupData()->setMightBeOrHaveSourceArt(true);
        markup.saveMarkupData(false);
        return;
    }
}

}  // namespace kel::dv
