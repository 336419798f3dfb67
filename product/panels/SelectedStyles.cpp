#include "product/panels/SelectedStyles.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "product/markup/DocumentData.h"
#include "product/panels/Panels.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"

#include <map>
#include <optional>
#include <utility>

namespace kel::dv {

namespace {

/// The records of selected live markup, by identifier.
std::map<long long, const MarkupData*> selectedMarkup(LinkedArt& linked) {
    const AIMatchingArtSpec groups{kGroupArt, kArtSelected, kArtSelected};
    std::map<long long, const MarkupData*> selected;
    for (const auto& group : plugin::currentDocument()->matchingArt(&groups, 1)) {
        const MarkupArt* markup = linked.markup(group->artHandle());
        if (markup && markup->markupData()->live()) selected[markup->markupData()->idNum()] = markup->markupData();
    }
    return selected;
}

/// The style of the first markup, and in what all others are like it.
template <class Style>
struct CommonStyle {
    std::optional<Style> style;
    typename Style::Mask common;
    /// Markup that looks alike shares its style, which needs one look.
    const Style* last = nullptr;

    void add(const Style& next) {
        if (std::exchange(last, &next) == &next) return;
        if (style) return keepCommon(*style, next, common);
        style.emplace(next.dataNode()->clone(), next.rot13Names());
        markAll(next, common);
        // Numbers and custom texts belong to each markup alone.
        common.numericUseLeadingZeros = common.numericNumLeadingZeros = common.numericIncrement = false;
        common.alphaRollover = common.customText = common.selectCustomText = false;
    }
};

struct SelectedStyles {
    CommonStyle<DimensionStyle> dimensions;
    CommonStyle<LabelStyle> labels;
};

/// Nothing when the host fails.
std::optional<SelectedStyles> selectedStyles() {
    SelectedStyles styles;
    DocumentData* data = userPrefs().createLiveDims() ? DocumentData::instance() : nullptr;
    if (!data) return styles;
    const plugin::HostWatch watch;
    for (const auto& [id, record] : selectedMarkup(data->linkedArt())) {
        if (record->isDimensionType()) styles.dimensions.add(*record->dimensionStyle());
        if (record->isLabelType()) styles.labels.add(*record->labelStyle());
    }
    return watch.failed() ? std::nullopt : std::optional(std::move(styles));
}

template <class Style>
void takeOver(const CommonStyle<Style>& selected, Style& current) {
    if (selected.style) plugin::copyMarked(*selected.style, current, selected.common);
}

/// New dimensions and new labels share the units that the units panel shows.
void shareUnits(const CommonStyle<DimensionStyle>& dimensions, const CommonStyle<LabelStyle>& labels) {
    if (dimensions.style)
        currentLabelStyle().setUnits(currentDimensionStyle().units());
    else if (labels.style)
        currentDimensionStyle().setUnits(currentLabelStyle().units());
}

template <class Panel, class Style>
void show(const CommonStyle<Style>& selected, Panel& panel) {
    panel.setStyledArtSelected(selected.style.has_value());
    if (!selected.style) return panel.syncWidgetsWithSettings();
    panel.updateFromStyle(&*selected.style, &selected.common, /*copy=*/false, /*refresh=*/true);
}

/// Labels have a single value, which dimensions show above the other.
void showUnits(const CommonStyle<DimensionStyle>& dimensions, const CommonStyle<LabelStyle>& labels,
               DovunitsPanel& panel) {
    panel.setStyledArtSelected(dimensions.style || labels.style);
    panel.syncWidgetsWithSettings();
    DimensionStyleMap common = dimensions.common;
    if (dimensions.style && labels.style) {
        UnitsStyleMap& both = common.units;
        for (const auto flag : {&UnitsStyleMap::units, &UnitsStyleMap::unitLength, &UnitsStyleMap::valueFormat,
                                &UnitsStyleMap::precision})
            both.*flag &= labels.common.units.*flag;
        keepCommon(*dimensions.style->units(), *labels.style->units(), both);
    }
    if (dimensions.style) return panel.updateDimensionUnitsSupportWidgets(&*dimensions.style, &common);
    if (labels.style)
        panel.updateDimensionUnitsPopupWidgets(labels.style->units(), &labels.common.units, nullptr, nullptr);
}

}  // namespace

void takeOverSelectedStyles() {
    const auto selected = userPrefs().aiStylePanelUpdating() ? selectedStyles() : std::nullopt;
    if (!selected) return;
    takeOver(selected->dimensions, currentDimensionStyle());
    takeOver(selected->labels, currentLabelStyle());
    shareUnits(selected->dimensions, selected->labels);
    panels().units->followPrimary();
}

void showSelectedStyles() {
    const std::optional<SelectedStyles> selected = selectedStyles();
    if (!selected) return;
    showUnits(selected->dimensions, selected->labels, *panels().units);
    show(selected->dimensions, *panels().dimensions);
    show(selected->labels, *panels().labels);
}

}  // namespace kel::dv
