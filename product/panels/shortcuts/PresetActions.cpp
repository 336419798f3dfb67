/*
 * Moves settings between the panels and a preset, and gives existing markup the styles of a
 * preset. Saving and loading walk the same pairs of panel and preset settings, only in opposite
 * directions. Loading settings does not touch the styles of markup already drawn; that is a
 * separate step, which changes labels and dimensions each from their own style.
 */
#include "product/panels/shortcuts/PresetActions.h"

#include "framework/plugin/Annotate.h"
#include "product/live/Restyle.h"
#include "product/markup/MarkupArt.h"
#include "product/panels/Panels.h"
#include "product/panels/axonometric/DovaxonometricPanel.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/guides/GuideAnnotators.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/scale/DovscalePanel.h"
#include "product/panels/shortcuts/ZorirorevoraPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/panels/walls/DovwallsPanel.h"
#include "product/settings/presets/Preset.h"

namespace kel::dv {

namespace {

/// Calls the function with each panel and its settings in the preset. The units come first, since the others show
/// lengths in them.
void forEachPanel(const Preset& preset, const auto& function) {
    const Panels& all = panels();
    function(*all.units, *preset.unitsSettings());
    function(*all.axonometric, *preset.axoSettings());
    function(*all.dimensions, *preset.dimsSettings());
    function(*all.guides, *preset.guidesSettings());
    function(*all.labels, *preset.labelsSettings());
    function(*all.scale, *preset.scaleSettings());
    function(*all.shortcuts, *preset.shortcutsSettings());
    function(*all.tracker, *preset.trackerSettings());
    function(*all.walls, *preset.wallsSettings());
}

template <class Style>
plugin::SharedChange<Style> changeTo(const Style& wanted) {
    // The wanted style is captured by reference, so the preset that owns it has to outlive the
    // returned change.
    return [&wanted](Style& style) {
        typename Style::Mask taken;
        plugin::markAll(wanted, taken);
        // The format is what makes a text a measurement, a number or custom words, so the markup
        // keeps its own.
        taken.format = false;
        // Markup with custom text keeps its words; any other takes the preset's custom text along,
        // where its own format leaves it unused.
        taken.customText = style.format() != Style::Format::custom;
        plugin::copyMarked(wanted, style, taken);
    };
}

}  // namespace

std::unique_ptr<Preset> presetFromSettings(const std::string& name) {
    auto preset = std::make_unique<Preset>(recordVersion);
    preset->setName(name);
    forEachPanel(*preset, [](const auto& panel, auto& kept) { kept.take(*panel.settings()); });
    return preset;
}

void loadPresetSettings(const Preset& preset) {
    ZorirorevoraSettings& shortcuts = *userSettings().shortcuts;
    // Taking the preset overwrites this choice along with the other shortcut settings, so it is
    // saved before and put back after.
    const auto chosen = shortcuts.updateWhichArt();
    forEachPanel(preset, [](const auto& panel, const auto& kept) { panel.settings()->take(kept); });
    shortcuts.setUpdateWhichArt(chosen);

    // What counts in the units follows them as it does when they are chosen by hand.
    panels().units->followPrimary();
    panels().guides->updateArtboardGrids();
    switchGuideAnnotators();
    plugin::annotate::invalidateAll();
    // The panels are told last, when the units and guides have settled.
    events::panelsOutdated.announce();
}

void loadPresetStyles(const Preset& preset, ZorirorevoraSettings::PresetsUpdateArt which) {
    using enum ZorirorevoraSettings::PresetsUpdateArt;
    if (which != all && which != selected) return;
    const auto ofLabels = changeTo(*preset.labelsSettings()->style());
    const auto ofDimensions = changeTo(*preset.dimsSettings()->style());
    restyleMarkup([&](const MarkupArt& markup) {
        // With `selected`, other markup is left before its record is touched.
        if (which == selected && !markup.selected()) return false;
        MarkupData& record = *markup.markupData();
        record.isLabelType() ? record.changeLabelStyle(ofLabels) : record.changeDimensionStyle(ofDimensions);
        return true;
    });
}

}  // namespace kel::dv
