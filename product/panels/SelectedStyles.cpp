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
#include <vector>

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
    /// It belongs to the markup. Null without any.
    const Style* style = nullptr;
    typename Style::Mask common;
    /// Markup that looks alike shares its style, which needs one look.
    const Style* last = nullptr;

    void add(const Style& next) {
        if (std::exchange(last, &next) == &next) return;
        if (style) return keepCommon(*style, next, common);
        style = &next;
        markAll(next, common);
        // Numbers and custom texts belong to each markup alone.
        common.numericUseLeadingZeros = common.numericNumLeadingZeros = common.numericIncrement = false;
        common.alphaRollover = common.customText = common.selectCustomText = false;
    }
};

/// In what the values of all dimensions and labels are alike. Labels have a single value, which dimensions show above
/// the other.
DimensionStyleMap commonValues(const CommonStyle<DimensionStyle>& dimensions, const CommonStyle<LabelStyle>& labels) {
    DimensionStyleMap common = dimensions.common;
    if (!dimensions.style || !labels.style) return common;
    UnitsStyleMap& both = common.units;
    for (const auto flag :
         {&UnitsStyleMap::units, &UnitsStyleMap::unitLength, &UnitsStyleMap::valueFormat, &UnitsStyleMap::precision})
        both.*flag &= labels.common.units.*flag;
    keepCommon(*dimensions.style->units(), *labels.style->units(), both);
    return common;
}

/// What the live markup that is selected has in common. `takeOver` announces outdated panels, and whoever hears of that
/// may read the markup anew: from then on, its styles may be gone.
struct Selection {
    std::vector<long long> markup;
    CommonStyle<DimensionStyle> dimensions;
    CommonStyle<LabelStyle> labels;
    /// What the panel for units shows of both.
    DimensionStyleMap values;

    /// Nothing when the host fails.
    static std::optional<Selection> read();
};

std::optional<Selection> Selection::read() {
    Selection selection;
    DocumentData* data = userPrefs().createLiveDims() ? DocumentData::instance() : nullptr;
    if (!data) return selection;
    const plugin::HostWatch watch;
    for (const auto& [id, record] : selectedMarkup(data->linkedArt())) {
        selection.markup.push_back(id);
        if (record->isDimensionType()) selection.dimensions.add(*record->dimensionStyle());
        if (record->isLabelType()) selection.labels.add(*record->labelStyle());
    }
    selection.values = commonValues(selection.dimensions, selection.labels);
    return watch.failed() ? std::nullopt : std::optional(std::move(selection));
}

/// New labels measure in the units of new dimensions, and selected labels change neither.
void takeOver(const Selection& selection) {
    if (const auto& [style, common, last] = selection.labels; style) {
        LabelStyleMap taken = common;
        taken.units = {};
        copyMarked(*style, currentLabelStyle(), taken);
    }
    if (const auto& [style, common, last] = selection.dimensions; style) {
        copyMarked(*style, currentDimensionStyle(), common);
        currentLabelStyle().setUnits(currentDimensionStyle().units());
        panels().units->followPrimary();
    }
}

/// If new markup is not to look like the selection, the panels show the selection all the same.
template <class Style>
const Style& shownStyle(const CommonStyle<Style>& selected, const Style& current) {
    return selected.style && !userPrefs().aiStylePanelUpdating() ? *selected.style : current;
}

template <class Panel, class Style>
void fill(Panel& panel, const CommonStyle<Style>& selected, const Style& current) {
    const bool any = selected.style;
    panel.setStyledArtSelected(any);
    if (!panels().isSeen(panel)) return;
    panel.updateFromStyle(&shownStyle(selected, current), any ? &selected.common : nullptr, /*copy=*/false,
                          /*refresh=*/true);
}

void fillUnits(DovunitsPanel& panel, const Selection& selection) {
    const auto& [markup, dimensions, labels, values] = selection;
    panel.setStyledArtSelected(dimensions.style || labels.style);
    if (!panels().isSeen(panel)) return;
    panel.syncWidgetsWithSettings();
    if (dimensions.style)
        panel.updateDimensionUnitsSupportWidgets(&shownStyle(dimensions, currentDimensionStyle()), &values);
    else if (labels.style)
        panel.updateDimensionUnitsPopupWidgets(shownStyle(labels, currentLabelStyle()).units(), &labels.common.units,
                                               nullptr, nullptr);
}

}  // namespace

void SelectedStyles::show(Cause cause) {
    const std::optional<Selection> selection = Selection::read();
    if (!selection) return;
    const Panels& all = panels();
    const auto document = selection->markup.empty() ? nullptr : plugin::currentDocument()->docHandle();
    if (const Selected now{document, selection->markup}; now != shown_) {
        shown_ = now;
        // What is half typed was meant for the markup that was selected.
        all.units->revertTyping();
        all.dimensions->revertTyping();
        all.labels->revertTyping();
        if (cause == Cause::selection && userPrefs().aiStylePanelUpdating()) takeOver(*selection);
    }
    fillUnits(*all.units, *selection);
    fill(*all.dimensions, selection->dimensions, currentDimensionStyle());
    fill(*all.labels, selection->labels, currentLabelStyle());
}

}  // namespace kel::dv
