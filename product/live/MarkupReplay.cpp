/*
 * Turns a markup's records into a request that the tool of its kind can draw again. The
 * constructor finds the tool, reads the clicks, hands over the markup's style and, where texts
 * were edited, replaces it by a custom copy; preview and drawing then add one setting each and run
 * the tool. Unusable records set the tool to null, and both then return an empty result. The
 * request points to the old markup, its style or the replay's own copy, so the markup has to
 * outlive the replay.
 */
#include "product/live/MarkupReplay.h"

#include "product/markup/EditedText.h"
#include "product/markup/SourceArt.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/base/Replay.h"

#include <cmath>

namespace kel::dv {

namespace {

/// What a click hit when the markup was drawn, at the place where that lies now.
HitData recordedHit(const SourceArtData& click, const ArtboardPoint& place) {
    const SourceArt* source = click.sourceArt();
    if (!click.artWasClicked() || !source) return HitData::none(place);
    return {true,           click.segWasClicked() ? HitData::SegmentHit : HitData::FillHit,
            place,          source->clone(),
            click.segNum(), click.segNum(),
            click.tValue()};
}

/// Whether a point can lie on a page at all. A damaged record must not make a dashed line of endless length.
bool isOnAnyPage(const ArtboardPoint& point) {
    constexpr double farthest = 1e6;
    // A coordinate that is not a number fails these comparisons too.
    return std::abs(point.x) < farthest && std::abs(point.y) < farthest;
}

}  // namespace

std::optional<GestureEnding> recordedEnding(const MarkupArt& markup) {
    GestureEnding ending;
    ending.recorded = true;
    if (!markup.fakeCursorPoint(ending.cursor)) return {};
    const SourceArtData& click = *markup.sourceArtData().front();
    const KindOfMarkup& kind = *KindOfMarkup::of(markup);
    ending.keys.option = kind.swapsAxes && click.quarterTurned();
    // A reversed click flips the key: recorded as held and reversed gives true != true, so the key
    // counts as released. Keys without a reversal keep their recorded state.
    for (const RecordedKey& key : kind.keys)
        ending.keys.*key.key = key.wasHeld(*markup.markupData()) != (key.reversed && (click.*key.reversed)());
    return ending;
}

MarkupReplay::MarkupReplay(const MarkupArt& markup, const GestureEnding& ending)
    : markup_(markup),
      tool_(MarkupTool::forType(markup.markupData()->markupType())),
      request_{.cursor = ending.cursor, .keys = ending.keys, .redrawn = &markup, .keepsPlace = ending.recorded} {
    // The clicks have to be read before the texts, because texts of pieces are stored in the
    // request's clicks.
    if (tool_ && !readClicks()) tool_ = nullptr;
    if (!tool_) return;
    if (tool_->kind().family() == MarkupFamily::label)
        request_.givenLabelStyle = markup.markupData()->labelStyle();
    else
        request_.givenDimensionStyle = markup.markupData()->dimensionStyle();
    tool_->kind().texts == MarkupTexts::ofPieces ? keepEditedPieces() : keepEditedText();
}

/// False when the records are too few or absurd, or the art that they need is gone.
bool MarkupReplay::readClicks() {
    const MarkupArt::Clicks& records = markup_.sourceArtData();
    const RedrawClicks where = tool_->kind().clicks;
    const int fixed = tool_->numClicks();
    // A tool with a fixed number takes the first records only: if it needs two, a third is
    // ignored, and a single one makes the replay fail.
    const std::size_t count = fixed == ToolTraits::anyNumber ? records.size() : static_cast<std::size_t>(fixed);
    if (count == 0 || records.size() < count) return false;
    for (std::size_t i = 0; i < count; ++i) {
        const SourceArtData& record = *records[i];
        SourceArt* source = record.sourceArt();
        // Tools that accept clicks anywhere go on without the art, and the click then becomes a
        // hit on nothing.
        if (where != RedrawClicks::anywhere && (!source || !source->valid())) return false;
        const ArtboardPoint place =
            where == RedrawClicks::onSegments ? record.ptOnSegAtTValue() : record.clickedPoint();
        if (!isOnAnyPage(place)) return false;
        request_.clicks.emplace_back(recordedHit(record, place));
    }
    // There is at least one click here, since a count of zero was refused above.
    request_.clicks.back().up = request_.cursor;
    return isOnAnyPage(request_.cursor);
}

MarkupStyle& MarkupReplay::customStyle() {
    if (request_.givenLabelStyle) {
        // The copy is made from the markup's style before the request is pointed at it, so the
        // custom format never reaches the markup itself. This may run only once per replay, as a
        // second emplace would destroy the copy that it reads from.
        request_.givenLabelStyle = &labelStyle_.emplace(*request_.givenLabelStyle);
        labelStyle_->setFormat(LabelStyle::Format::custom);
        return *labelStyle_;
    }
    request_.givenDimensionStyle = &dimensionStyle_.emplace(*request_.givenDimensionStyle);
    dimensionStyle_->setFormat(DimensionStyle::Format::custom);
    return *dimensionStyle_;
}

void MarkupReplay::keepEditedText() {
    if (const std::optional<std::string> text = editedText(markup_, tool_->kind().texts))
        customStyle().setCustomText(*text);
}

/// If the user has edited the text of any piece, all pieces keep the texts that they show now.
void MarkupReplay::keepEditedPieces() {
    const std::vector<std::string> texts = textsOfPieces(markup_);
    bool edited = false;
    for (std::size_t i = 0; i < request_.clicks.size(); ++i) {
        request_.clicks[i].text = texts[i];
        // The loop does not stop at the first edited text, since each click needs its own.
        edited |= texts[i] != markup_.sourceArtData()[i]->originalText();
    }
    if (edited) customStyle();
}

Outcome MarkupReplay::preview(DocumentEdit& edit) {
    request_.preview = true;
    return tool_ ? draw::drawWithTool(*tool_, request_, edit) : nothingDrawn();
}

AIArtHandle MarkupReplay::draw(bool selected) {
    request_.selects = selected;
    return tool_ ? draw::drawWithTool(*tool_, request_) : nullptr;
}

}  // namespace kel::dv
