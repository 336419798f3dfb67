/*
 * Builds one piece of markup within a document edit and ties it to the art it measures. The start
 * of a drawing puts a group into the edit and leaves callbacks there that share ownership of the
 * object. While the tool draws, each click adds a record and, at the same index, the handle of the
 * art it hit. Before the commit the records get their identifier and, for live markup, their links
 * to that art. After it the document's linked art takes over the markup, and the counter moves on
 * unless this was a redraw.
 */
#include "product/tools/base/NewMarkup.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/markup/ClickScale.h"
#include "product/markup/DocumentData.h"
#include "product/markup/EditedText.h"
#include "product/settings/UserSettings.h"
#include "product/settings/Version.h"
#include "product/units/LabelNumbering.h"

namespace kel::dv {

using plugin::Layer;

namespace {

/// If the art is a piece of markup, this notes in the markup's record that it is measured.
void markAsMeasured(const Art& art) {
    // Climbs from the art through its parents, so a click on a piece deep inside a markup's group
    // still finds that markup. The innermost real markup is noted, and the climb ends there.
    for (std::unique_ptr<Art> around = art.clone(); around; around = around->parent()) {
        if (!MarkupArt::mightBeMarkupArt(around.get())) continue;
        // If the document has a wrapper of this markup, change the record there, as others go on using that.
        MarkupArt* known = DocumentData::instance()->linkedArt().markup(around->artHandle());
        MarkupArt found(around.get());
        MarkupArt& markup = known ? *known : found;
        if (!markup.actuallyMarkupArt()) continue;
        markup.markupData()->setMightBeOrHaveSourceArt(true);
        markup.saveMarkupData(false);
        return;
    }
}

}  // namespace

std::unique_ptr<Layer> newDimArtLayer() {
    plugin::CurrentDocument* document = plugin::currentDocument();
    if (!document) return nullptr;
    DocumentData* data = DocumentData::instance();
    const Layer* dimensions = data && userPrefs().useOrCreateDimLayer() ? data->dimLayer() : nullptr;
    // A dimension layer that is locked or hidden is passed over for the current layer, which only
    // has to be editable.
    if (dimensions && dimensions->editable() && dimensions->visible()) return dimensions->clone();
    const Layer* current = document->currentLayer();
    return current && current->editable() ? current->clone() : nullptr;
}

NewMarkup& NewMarkup::begin(const KindOfMarkup& kind, const DrawRequest& request, DocumentEdit& edit) {
    // Markup that is redrawn stays on the layer it was on, whatever the user's layer setting says
    // now.
    const std::unique_ptr<Layer> layer = request.redrawn ? request.redrawn->layer() : newDimArtLayer();
    const bool hasPlace = layer && layer->group() && DocumentData::instance();
    const Art& group =
        edit.add(hasPlace ? std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, layer->group()) : nullptr);

    // The callbacks below hold copies of this pointer. They keep the object alive, and with it the
    // reference that is returned.
    const auto markup = std::make_shared<NewMarkup>(kind, request, group);
    const bool live = request.redrawn ? request.redrawn->markupData()->live() : userPrefs().createLiveDims();
    edit.beforeCommit([markup, live] { markup->store(live); });
    edit.afterCommit([markup] {
        // From here on `markup_` is null, so later callbacks must not touch records or clicks.
        // `advanceNumbering` gets by with the object's plain numbers.
        if (markup->markup_) DocumentData::known()->linkedArt().add(std::move(markup->markup_));
    });
    // Redrawn markup keeps the letter and number it had, so it uses up no new ones.
    if (request.redrawn) return *markup;

    // The counter follows the format of the recorded style, not that of a variant that was drawn in.
    const bool isLabel = kind.family() == MarkupFamily::label;
    const bool letters = isLabel ? request.labelStyle().format() == LabelStyle::Format::letters
                                 : request.dimensionStyle().format() == DimensionStyle::Format::letters;
    const bool numbers = isLabel ? request.labelStyle().format() == LabelStyle::Format::numbers
                                 : request.dimensionStyle().format() == DimensionStyle::Format::numbers;
    if (letters || numbers) edit.afterCommit([markup, letters] { markup->advanceNumbering(letters); });
    return *markup;
}

// Members are set up in the order of their declaration. `numberStep_` calls `style()`, which reads
// the family and the style pointers, so these must stay declared before it.
NewMarkup::NewMarkup(const KindOfMarkup& kind, const DrawRequest& request, const Art& group)
    : family_(kind.family()),
      dimensionStyle_(&request.dimensionStyle()),
      labelStyle_(&request.labelStyle()),
      redrawn_(request.redrawn),
      group_(group.clone()),
      markup_(std::make_unique<MarkupArt>(&group)),
      numberStep_(labelNumberStep(style())),
      numbersUsed_(kind.numbered ? 1 : 0) {
    const bool isLabel = family_ == MarkupFamily::label;
    if (request.redrawn) {
        // A redrawn markup must have at least one click record, as its first letter and number are
        // read from there.
        const SourceArtData& first = *request.redrawn->sourceArtData().front();
        letter_ = first.originalAlphaValue();
        number_ = first.originalNumericValue();
    } else if (const DocumentData* data = DocumentData::instance()) {
        letter_ = isLabel ? data->labelAlphaNext() : data->dimAlphaNext();
        number_ = allowedLabelNumber(isLabel ? data->labelNumericNext() : data->dimNumericNext(), style());
    }
    for (const Click& click : request.clicks) customTexts_.push_back(click.text);

    record().setMarkupType(kind.type);
    // A preview records its type alone; the style and the keys are left out.
    if (request.preview) return;
    isLabel ? record().setLabelStyle(labelStyle_) : record().setDimensionStyle(dimensionStyle_);
    for (const RecordedKey& key : kind.keys) key.record(record(), request.keys.*key.key);
}

const MarkupStyle& NewMarkup::style() const {
    if (family_ == MarkupFamily::label) return *labelStyle_;
    return *dimensionStyle_;
}

// Falls back to a spare record, made once and then reused, so callers can write without testing
// for null.
MarkupData& NewMarkup::record() const {
    if (MarkupData* own = markup_->markupData()) return *own;
    if (!spareRecord_) spareRecord_ = std::make_unique<MarkupData>(recordVersion, recordVersion, recordVersion);
    return *spareRecord_;
}

// The index is the count of clicks so far: 0 for the first, 1 for the second. A click that hit no
// art still adds a null handle, which keeps handles and records in step. The new click may alter
// the scale, so the stored one is dropped.
SourceArtData& NewMarkup::addClick(const HitData& hit) {
    auto added = std::make_unique<SourceArtData>(recordVersion, &hit);
    added->setIndex(static_cast<long long>(measured_.size()));
    markup_->addSourceArtData(std::move(added));
    measured_.push_back(hit.art() ? hit.art()->artHandle() : nullptr);
    scale_.reset();
    return *markup_->sourceArtData().back();
}

double NewMarkup::scale() const {
    if (!scale_) scale_ = scaleOfClicks(measured_, redrawn_);
    return *scale_;
}

std::string NewMarkup::customText(std::size_t piece) const {
    // A text given with the click wins even if it is empty; the style's text serves pieces without
    // one or beyond the last click.
    if (piece < customTexts_.size() && customTexts_[piece]) return *customTexts_[piece];
    return family_ == MarkupFamily::label ? labelStyle_->customText() : dimensionStyle_->customText();
}

// The commit

void NewMarkup::store(bool live) {
    // The identifier has to be set before the links are made, because `link` enters it in each
    // measured art.
    record().setIDNum(DocumentData::known()->takeMarkupArtID());
    record().setLive(live);
    record().setOriginalBounds(markup_->noStrokeBounds());
    record().setOriginalArea(markup_->area());
    markup_->saveMarkupData(false);
    // Markup that is not live keeps its identifier and its record, but is linked to no art.
    if (!live) return;
    numberTexts(*markup_);
    markup_->rememberPieces();
    for (std::size_t index = 0; index < measured_.size(); ++index)
        if (measured_[index]) link(index);
    // This comes after the loop, which sets the source art in the click records.
    markup_->saveSourceArtData();
    if (const LayerData* layer = layerOfScale(measured_, redrawn_)) markup_->saveLayerOfScale(*layer->layer());
}

void NewMarkup::link(std::size_t index) {
    DocumentData& data = *DocumentData::known();
    // The source is taken out of the linked art, changed, and handed back at the end. An early
    // exit in between would lose it from there.
    std::unique_ptr<SourceArt> source = data.linkedArt().take(measured_[index]);
    // Here -1 stands for art without an identifier; one that is already set stays, so earlier
    // links to it hold.
    if (source->idNum() == -1) source->setIDNum(data.takeSourceArtID());
    markAsMeasured(*source);
    click(index).setSourceArt(source.get());
    // A later edit of the art is noticed by comparing it with these values.
    source->setOriginalLayer(source->layer().get());
    source->setOriginalBounds(source->noStrokeBounds());
    source->setOriginalArea(source->area());
    source->rememberShape();
    source->addMarkupArtID(record().idNum());
    data.linkedArt().add(std::move(source));
}

void NewMarkup::advanceNumbering(bool letters) const {
    if (numbersUsed_ == 0) return;
    DocumentData& data = *DocumentData::known();
    const auto used = static_cast<std::size_t>(numbersUsed_);
    // The first value not used up becomes the next one. With `number_` 5, a step of 2 and 3 used,
    // that is 5 + 3 * 2 = 11; letters move by one each, so 5 with 3 used gives 8.
    const long long next = letters ? letter(used) : number(used);
    if (family_ == MarkupFamily::label)
        letters ? data.setLabelAlphaNext(next) : data.setLabelNumericNext(next);
    else
        letters ? data.setDimAlphaNext(next) : data.setDimNumericNext(next);
}

void recordWay(SourceArtData& click, const ArtboardPoint& from, const ArtboardPoint& to) {
    // Between points, `|` yields the distance and `^` the angle; neither works on bits here.
    click.setDistance(from | to);
    click.setAngle(from ^ to);
}

}  // namespace kel::dv
