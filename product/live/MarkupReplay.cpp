#include "product/live/MarkupReplay.h"

#include "foundation/containers/Finally.h"
#include "platform/interface/text/Wrappers.h"
#include "product/live/EditedText.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/base/Redrawing.h"

namespace kel::dv {

using utils::Finally;

namespace {

/// Keys that the tool honours are kept as options of its kind. All others count as not held.
ModifierKeys recordedKeys(const MarkupData& data) {
    using enum ModifierKey;
    ModifierKeys keys{{shift, false}, {option, false}, {control, false}, {command, false}};
    switch (data.markupType()) {
        case MarkupData::AngleDim:
            keys[control] = data.angleDimFlipSides();
            keys[option] = data.angleDimHideWitnessLines();
            break;
        case MarkupData::BezLenDim:
            keys[control] = data.bezLenDimUseLongerSide();
            break;
        case MarkupData::BezCurveRadius:
            keys[control] = data.bezCurveRadiusArcHidden();
            break;
        case MarkupData::BezCurveTangent:
            keys[shift] = data.bezTanDimShowCenterLineAndTan();
            keys[option] = data.bezTanDimShowCenterLineOnly();
            keys[control] = data.bezTanDimFlipCenterLineSide();
            break;
        case MarkupData::CenterPoint:
        case MarkupData::AxoCenterPoint:
            keys[option] = data.centerPtDimCrosshairsOnly();
            break;
        case MarkupData::DiameterDim:
        case MarkupData::FilletRadiusDim:
        case MarkupData::RadiusDim:
        case MarkupData::AxoDiameterDim:
        case MarkupData::AxoRadiusDim:
            keys[control] = data.diamRadDimsFlipHeadSide();
            break;
        case MarkupData::Bubble:
            keys[option] = data.bubbleTightness() == 3;
            keys[control] = data.bubbleTightness() == 1;
            break;
        case MarkupData::DatumFeature:
        case MarkupData::DatumFlag:
        case MarkupData::DatumTarget:
        case MarkupData::Label:
        case MarkupData::MultiLeaderLabel:
            keys[control] = data.labelsFlipHeadSide();
            keys[option] = data.labelsInvertLeader();
            break;
        case MarkupData::SectionLine:
            keys[control] = data.sectionLineFlipSide();
            break;
        default:
            break;
    }
    return keys;
}

/// Where the tool clicks; nothing when the records are too few, or the art that they need is gone.
std::optional<draw::Clicks> recordedClicks(const MarkupArt& markup, const RedrawKind& kind) {
    const MarkupArt::Clicks& records = markup.sourceArtData();
    const int fixed = kind.tool->numClicks();
    const std::size_t count = fixed == ClickDragTool::anyNumber ? records.size() : static_cast<std::size_t>(fixed);
    if (count == 0 || records.size() < count) return {};
    draw::Clicks clicks;
    for (std::size_t i = 0; i < count; ++i) {
        const SourceArtData& record = *records[i];
        SourceArt* source = record.sourceArt();
        if (kind.clicks != RedrawClicks::anywhere && (!source || !source->valid())) return {};
        clicks.push_back(kind.clicks == RedrawClicks::onSegments ? record.ptOnSegAtTValue() : record.clickedPoint());
    }
    return clicks;
}

bool spansSegmentsByChoice(MarkupData::Type type) {
    return type == MarkupData::HorizDim || type == MarkupData::VertDim || type == MarkupData::UnconstDim;
}

/// Lets a panel have the style of a markup, as long as it lives: tools draw in the style of their panel.
template <class Settings, class Style>
class PanelStyle {
public:
    PanelStyle(Settings& settings, const Style& style) : settings_(settings), own_(*settings.style()) {
        settings.setStyle(&style);
    }
    ~PanelStyle() { settings_.setStyle(&own_); }
    PanelStyle(const PanelStyle&) = delete;
    PanelStyle& operator=(const PanelStyle&) = delete;

private:
    Settings& settings_;
    const Style own_;
};

/// Lets one of the document's counters stand at the markup's own letter or number, as long as it lives.
template <auto get, auto set>
class Count {
public:
    Count(bool counts, long long own) : data_(*DocumentData::instance()) {
        if (!counts) return;
        const plugin::HostWatch watch;
        next_ = (data_.*get)();
        // What was not told cannot be put back.
        counts_ = !watch.failed();
        if (counts_) (data_.*set)(own);
    }
    ~Count() {
        if (counts_) (data_.*set)(next_);
    }
    Count(const Count&) = delete;
    Count& operator=(const Count&) = delete;

private:
    DocumentData& data_;
    bool counts_ = false;
    long long next_ = 0;
};

/// Draws in the old style, with the old letter or number. The function gives the panel's style the text that the user
/// has edited.
template <class Letter, class Number, class Panel, class Style, class Function>
void playInStyle(MarkupTool& tool, const draw::Gesture& gesture, const SourceArtData& first, Panel& panel,
                 const Style& own, const Function& keepText) {
    const PanelStyle style(panel, own);
    const Letter letter(own.format() == Style::Format::letters, first.originalAlphaValue());
    const Number number(own.format() == Style::Format::numbers, first.originalNumericValue());
    keepText(*panel.style());
    draw::drawWithTool(&tool, gesture);
}

void playAsDimension(MarkupTool& tool, const draw::Gesture& gesture, Redrawing& old) {
    using Letter = Count<&DocumentData::dimAlphaNext, &DocumentData::setDimAlphaNext>;
    using Number = Count<&DocumentData::dimNumericNext, &DocumentData::setDimNumericNext>;
    const bool inPieces = tool.numClicks() == ClickDragTool::anyNumber;
    playInStyle<Letter, Number>(tool, gesture, *old.click(0), *userSettings().dimensions,
                                *old.markupData().dimensionStyle(),
                                [&](DimensionStyle& style) { keepEditedText(old, style, inPieces); });
}

void playAsLabel(MarkupTool& tool, const draw::Gesture& gesture, Redrawing& old) {
    using Letter = Count<&DocumentData::labelAlphaNext, &DocumentData::setLabelAlphaNext>;
    using Number = Count<&DocumentData::labelNumericNext, &DocumentData::setLabelNumericNext>;
    playInStyle<Letter, Number>(tool, gesture, *old.click(0), *userSettings().labels, *old.markupData().labelStyle(),
                                [&](LabelStyle& style) { keepEditedText(old, style); });
}

/// Sends new markup to the layer of the old one, live if that was.
void playOnSameLayer(MarkupTool& tool, const draw::Gesture& gesture, Redrawing& old) {
    PluginPrefs& prefs = userPrefs();
    DocumentData& data = *DocumentData::instance();
    Finally restore([&, live = prefs.createLiveDims(), useDimLayer = prefs.useOrCreateDimLayer(),
                     dimLayer = data.exchangeDimLayer(old.markupArt().layer())]() mutable {
        data.exchangeDimLayer(std::move(dimLayer));
        prefs.setUseOrCreateDimLayer(useDimLayer);
        prefs.setCreateLiveDims(live);
    });
    prefs.setUseOrCreateDimLayer(true);
    prefs.setCreateLiveDims(old.markupData().live());
    old.markupData().isLabelType() ? playAsLabel(tool, gesture, old) : playAsDimension(tool, gesture, old);
}

}  // namespace

std::optional<draw::Gesture> recordedGesture(const MarkupArt& markup) {
    draw::Gesture gesture;
    if (!markup.fakeCursorPoint(gesture.cursorLoc)) return {};
    gesture.modifiers = recordedKeys(*markup.markupData());
    return gesture;
}

AIArtHandle replayMarkup(MarkupArt& markup, draw::Gesture gesture, bool preview) {
    const MarkupData::Type type = markup.markupData()->markupType();
    const RedrawKind* kind = redrawKinds::find(type);
    Redrawing old(markup);
    const std::optional<draw::Clicks> clicks = kind ? recordedClicks(markup, *kind) : std::nullopt;
    if (!clicks) return nullptr;
    gesture.downLocs = gesture.upLocs = *clicks;
    gesture.upLocs.pop_back();
    if (!preview) gesture.upLocs.push_back(gesture.cursorLoc);

    MarkupTool& tool = *kind->tool;
    // The user may be between two clicks with the same tool.
    const Finally restore([&tool, across = tool.byLineDimsAcrossSegments(), downLocs = tool.mouseDownLocs(),
                           upLocs = tool.mouseUpLocs()] {
        tool.setByLineDimsAcrossSegments(across);
        tool.mouseDownLocs() = downLocs;
        tool.mouseUpLocs() = upLocs;
    });
    if (spansSegmentsByChoice(type)) tool.setByLineDimsAcrossSegments(markup.markupData()->byLineDimSpansSegments());

    MarkupTool::clearNewestMarkupArt();
    try {
        playOnSameLayer(tool, gesture, old);
    } catch (const ATE::Exception&) {
        // The text engine refused; the tool has removed what it had begun.
    }
    return preview ? nullptr : MarkupTool::newestMarkupArtHandle();
}

}  // namespace kel::dv
