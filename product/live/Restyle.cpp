#include "product/live/Restyle.h"

#include "framework/host/HostWatch.h"
#include "product/events/Events.h"
#include "product/live/CommonMatrix.h"
#include "product/live/RedrawPass.h"
#include "product/markup/ClickScale.h"
#include "product/units/LabelNumbering.h"

#include <algorithm>
#include <set>

namespace kel::dv {

namespace {

/// Loads the linked art once, and draws again what the function adds to the pass.
void redrawMarkup(const std::function<void(DocumentData&, RedrawPass&)>& collect) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    const LinkedArtScope loaded(data->linkedArt());
    RedrawPass pass(*data);
    collect(*data, pass);
    if (pass.empty()) return;
    events::redrawBegins.announce();
    const bool changed = pass.run();
    events::redrawEnded.announce(changed);
}

/// One of the document's counters, with its place in the record of a click.
struct Counter {
    long long (DocumentData::*next)() const;
    bool (DocumentData::*setNext)(long long);
    bool (SourceArtData::*record)(long long);
};

struct Counters {
    Counter letters, numbers;
};

constexpr Counters dimensionCounters{
    {&DocumentData::dimAlphaNext, &DocumentData::setDimAlphaNext, &SourceArtData::setOriginalAlphaValue},
    {&DocumentData::dimNumericNext, &DocumentData::setDimNumericNext, &SourceArtData::setOriginalNumericValue}};
constexpr Counters labelCounters{
    {&DocumentData::labelAlphaNext, &DocumentData::setLabelAlphaNext, &SourceArtData::setOriginalAlphaValue},
    {&DocumentData::labelNumericNext, &DocumentData::setLabelNumericNext, &SourceArtData::setOriginalNumericValue}};

/// A format brings its numbering along, be it with all numbers, even or odd ones.
template <class Style>
plugin::SharedChange<Style> changeTo(const Style& style, const typename Style::Mask& marked) {
    return [&](Style& own) {
        copyMarked(style, own, marked);
        if (marked.format) own.setNumericIncrement(style.numericIncrement());
    };
}

template <class Style>
void renumber(MarkupArt& markup, const Style& style, const Counters& counters) {
    using Format = typename Style::Format;
    const bool inNumbers = style.format() == Format::numbers;
    if (!inNumbers && style.format() != Format::letters) return;
    const Counter& counter = inNumbers ? counters.numbers : counters.letters;
    DocumentData& data = *DocumentData::known();
    const plugin::HostWatch watch;
    long long next = (data.*counter.next)();
    // If the counter could not be read, leave it alone.
    if (watch.failed()) return;
    if (inNumbers) next = allowedLabelNumber(next, style);
    for (const auto& click : markup.sourceArtData()) {
        ((*click).*counter.record)(next);
        next += inNumbers ? labelNumberStep(style) : 1;
    }
    (data.*counter.setNext)(next);
    markup.saveSourceArtData();
}

void centerTexts(MarkupArt& markup) {
    for (const auto& click : markup.sourceArtData()) {
        click->setTextPlacement(0);
        click->setTextBeyond({});
    }
    markup.saveSourceArtData();
}

/// Which letter the markup shows, counted from 1, or else its number.
long long shownNumber(const MarkupArt& markup) {
    if (markup.sourceArtData().empty()) return 0;
    const SourceArtData& click = *markup.sourceArtData().front();
    const MarkupData& record = *markup.markupData();
    const bool showsLetter = record.isLabelType()
                                 ? record.labelStyle()->format() == LabelStyle::Format::letters
                                 : record.dimensionStyle()->format() == DimensionStyle::Format::letters;
    return showsLetter ? click.originalAlphaValue() + 1 : click.originalNumericValue();
}

bool isStyled(const MarkupArt& markup) { return markup.markupData()->live() && markup.selected(); }

/// Draws the markup again that has any of its clicks on one of the chosen layers.
void rescale(const std::function<bool(const LayerData*)>& isChosen, const plugin::TransformMatrix* resizing = nullptr) {
    redrawMarkup([&](DocumentData& data, RedrawPass& pass) {
        for (const auto& [id, markup] : *data.allMarkupArt()) {
            if (std::ranges::none_of(layersOfClicks(*markup), isChosen)) continue;
            if (resizing) resizeWithArt(*markup, *resizing);
            pass.add(id, {.selectable = false});
        }
    });
}

}  // namespace

void restyleMarkup(const std::function<bool(MarkupArt&)>& change) {
    redrawMarkup([&](DocumentData& data, RedrawPass& pass) {
        std::vector<std::pair<long long, MarkupArt*>> inOrder;
        for (const auto& [id, markup] : *data.allMarkupArt()) inOrder.emplace_back(shownNumber(*markup), markup.get());
        // Each redraw takes a new identifier, so those do not tell the order in which the user has numbered the markup.
        std::ranges::stable_sort(inOrder, {}, [](const auto& one) { return one.first; });
        for (const auto& [number, markup] : inOrder)
            if (change(*markup)) pass.add(markup->markupData()->idNum(), {.unsaved = true});
    });
}

void updateSelectedDims(const DimensionStyle& style, const DimensionStyleMap& marked) {
    const auto change = changeTo(style, marked);
    restyleMarkup([&](MarkupArt& markup) {
        if (!markup.markupData()->isDimensionType() || !isStyled(markup)) return false;
        markup.markupData()->changeDimensionStyle(change);
        if (marked.format) renumber(markup, style, dimensionCounters);
        if (marked.terminatorDirection) centerTexts(markup);
        return true;
    });
}

void updateSelectedLabels(const LabelStyle& style, const LabelStyleMap& marked) {
    const auto change = changeTo(style, marked);
    restyleMarkup([&](MarkupArt& markup) {
        if (!markup.markupData()->isLabelType() || !isStyled(markup)) return false;
        markup.markupData()->changeLabelStyle(change);
        if (marked.format) renumber(markup, style, labelCounters);
        return true;
    });
}

void detachSelectedMarkup(MarkupFamily family) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    const LinkedArtScope loaded(data->linkedArt());
    for (const auto& [id, markup] : *data->allMarkupArt()) {
        const MarkupData& record = *markup->markupData();
        const bool ofFamily = family == MarkupFamily::label ? record.isLabelType() : record.isDimensionType();
        if (ofFamily && markup->selected()) detach(*markup);
    }
}

void updateArtForLayer(const plugin::Layer* layer) { updateArtForLayers({layer}); }

void updateArtForLayers(const std::vector<const plugin::Layer*>& layers, const plugin::TransformMatrix* resizing) {
    const DocumentData* data = DocumentData::instance();
    if (!data) return;
    std::set<const LayerData*> chosen;
    for (const plugin::Layer* layer : layers)
        if (layer) chosen.insert(data->dataForLayer(layer));
    if (!chosen.empty()) rescale([&](const LayerData* layer) { return chosen.contains(layer); }, resizing);
}

void updateArtForAllLayers() {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    const plugin::Layer* dimLayer = data->dimLayer();
    const LayerData* dimensions = dimLayer ? data->dataForLayer(dimLayer) : nullptr;
    rescale([&](const LayerData* layer) { return layer != dimensions; });
}

}  // namespace kel::dv
