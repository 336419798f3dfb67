/*
 * Lets the user choose units for dimensions and labels and for the input, rulers and panels of the
 * interface. The rows of styleForm_ edit markup styles through dimensions_ and labels_, while
 * those of form_ edit the settings of the panel. An edit of the primary units ends in
 * followPrimary, which passes them on to the interface if the user wants it so. __populate builds
 * the rows, and panels_, the last set of unit rows to be made, tells the other methods that all of
 * them exist. The flyout menu sets the language of the unit names.
 */
#include "product/panels/units/DovunitsPanel.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Annotate.h"
#include "framework/ui/entries/PopupMenu.h"
#include "localisation/Localizer.h"
#include "product/live/Restyle.h"
#include "product/panels/Panels.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/settings/CurrentStyles.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>

namespace kel::dv {

namespace {

using Settings = DovunitsSettings;
using Style = DimensionStyle;

// The entry IDs must match what languageEntryKey returns, because showLanguage finds the current
// entry by comparing the two.
constexpr Choice<ai::Locale::ID> languages[] = {
    {simplifiedChineseLanguage, "LanguageChineseSimplified", "Dovunits_UseSimplifiedChineseUnitsStrKey"},
    {traditionalChineseLanguage, "LanguageChineseTraditional", "Dovunits_UseTraditionalChineseUnitsStrKey"},
    {plugin::english, "LanguageEnglish", "Dovunits_UseEnglishUnitsStrKey"},
    {japaneseLanguage, "LanguageJapanese", "Dovunits_UseJapaneseUnitsStrKey"},
};

/// While the other units follow the primary ones, their sections are out of view.
constexpr double shortHeight = 321, fullHeight = 585;
constexpr double rowHeight = 24;

// The same in all languages.
namespace at {
constexpr Place primary{"Dovunits_UpperSectionStrKey", {2, 4, 236}};
constexpr Place dual{"Dovunits_DualDimsCheckboxStrKey", {6, 130, 236}};
constexpr Place secondary{"Dovunits_LowerSectionStrKey", {2, 154, 236}};
constexpr Place interface {
    "Dovunits_InterfaceSectionStrKey", { 2, 280, 236 }
};
constexpr Place follow{"Dovunits_AllUnitsFollowPrimaryCheckboxStrKey", {8, 304, 236}};
constexpr Place input{"Dovunits_InputSectionStrKey", {2, 334, 236}};
constexpr Place ruler{"Dovunits_RulerSectionStrKey", {2, 412, 236}};
constexpr Place panels{"Dovunits_PanelSectionStrKey", {2, 490, 236}};
constexpr Place note{"Dovunits_LineWeightsAndFontsStrKey", {2, 562, 236}};

// A heading at 4 puts its first row at 28. Sections derive their rows from this, so moving a
// heading moves its rows along.
double rowBelow(const Place& heading) { return heading.spot().y + rowHeight; }
Place lineAbove(const Place& row) { return {2, row.spot().y - 6, 236}; }
Place append(double top) { return {"Dovunits_AppendUnitsCheckboxStrKey", {166, top, 70}}; }
}  // namespace at

/// Has the panels write their lengths again.
void resetPanels() { events::panelsOutdated.announce(); }

/// The rulers are annotations, and the grid counts in their unit.
void resetRulers() {
    // The grids need both the guides panel and an open document; the annotations are redrawn in
    // either case.
    if (panels().guides && plugin::currentDocument()) panels().guides->updateArtboardGrids();
    plugin::annotate::invalidateAll();
}

/// Dialogs ask for their units when they are shown.
void resetNothing() {}

}  // namespace

DovunitsPanel::DovunitsPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().units, item, {.name = "Dovunits", .height = fullHeight, .iconID = 27000}),
      dimensions_(currentDimensionStyle(), updateSelectedDims),
      labels_(currentLabelStyle(), updateSelectedLabels) {}

// The widgets

void DovunitsPanel::__populate() {
    addFlyout();
    addPrimarySection();
    addSecondarySection();

    form_.separator(at::lineAbove(at::interface));
    form_.heading(at::interface);
    form_.check(at::follow, setting(Settings::allNonDimensionUnitsFollowDimensionUnitsMember)).then([this] {
        __expandPanelCallback();
    });
    const Settings& own = *settings();
    addInterfaceSection(input_, at::input, *own.input(), setting(Settings::inputAppendLabelsMember), resetNothing);
    addInterfaceSection(ruler_, at::ruler, *own.ruler(), setting(Settings::rulerAppendLabelsMember), resetRulers);
    addInterfaceSection(panels_, at::panels, *own.panels(), setting(Settings::panelsAppendLabelsMember), resetPanels);
    form_.italicLabel(at::note);

    fitHeight(following());
    // The stored language has to be made current first, since __flyoutChanged writes the current
    // entry back to the settings.
    flyoutMenu()->setCurrentID(languageEntryKey(own.unitsLanguage()));
    __flyoutChanged();
}

void DovunitsPanel::addFlyout() {
    plugin::Entries entries;
    for (const auto& [language, entryID, textKey] : languages)
        entries.push_back(std::make_unique<plugin::EntryData<ai::Locale::ID>>(entryID, productText(textKey), language));
    setFlyoutMenu(plugin::PopupMenu::FlyoutMenu(std::move(entries)));
    setFlyoutCallback(utils::callback(this, &DovunitsPanel::__flyoutChanged));
}

void DovunitsPanel::addPrimarySection() {
    const double top = at::rowBelow(at::primary);
    styleForm_.heading(at::primary);
    primary_.emplace(styleForm_, top, *currentDimensionStyle().units(),
                     std::bind_front(&DovunitsPanel::editPrimary, this));

    Bound<bool> append = dimensions_.attribute(Style::upperUnitsAppendLabelsMember);
    // The new setter keeps a copy of the old one, made before the assignment, so edit still
    // reaches the style. It runs first because followPrimary reads the changed style.
    append.set = [this, edit = append.set](bool on) {
        edit(on);
        followPrimary(Follow::unitsAndAppend);
    };
    addValueOptions(top, {.append = std::move(append),
                          .parentheses = dimensions_.attribute(Style::upperUnitsAddReferenceParensMember),
                          .tolerance = dimensions_.attribute(Style::upperUnitsAppendToleranceMember),
                          .toleranceText = dimensions_.attribute(Style::upperUnitsToleranceValueMember),
                          .shift = dimensions_.attribute(Style::upperUnitsToleranceSuperscriptMember),
                          .smallFractions = dimensions_.attribute(Style::upperUnitsSmallFractionsMember)});
}

void DovunitsPanel::addSecondarySection() {
    const double top = at::rowBelow(at::secondary);
    styleForm_.separator(at::lineAbove(at::dual));
    styleForm_.check(at::dual, dimensions_.attribute(Style::dualUnitsMember)).then([this] { enableSecondaryRows(); });
    styleForm_.heading(at::secondary);
    secondary_.emplace(styleForm_, top, *currentDimensionStyle().lowerUnits(),
                       std::bind_front(&DovunitsPanel::editSecondary, this));
    // These rows are kept because they are disabled while dual dimensions are off. The primary
    // ones stay enabled, so their list is not stored.
    secondaryOptions_ =
        addValueOptions(top, {.append = dimensions_.attribute(Style::lowerUnitsAppendLabelsMember),
                              .parentheses = dimensions_.attribute(Style::lowerUnitsAddReferenceParensMember),
                              .tolerance = dimensions_.attribute(Style::lowerUnitsAppendToleranceMember),
                              .toleranceText = dimensions_.attribute(Style::lowerUnitsToleranceValueMember),
                              .shift = dimensions_.attribute(Style::lowerUnitsToleranceSuperscriptMember),
                              .smallFractions = dimensions_.attribute(Style::lowerUnitsSmallFractionsMember)});
    enableSecondaryRows();
}

// The options take four lines from the top of a section. For the secondary units, at 178, these
// are 178, 202, 226 and 250. The first line is shared with the rows of the units, which start at
// the same top.
std::vector<Row*> DovunitsPanel::addValueOptions(double top, ValueOptions options) {
    const double second = top + rowHeight, third = second + rowHeight, fourth = third + rowHeight;
    return {&styleForm_.check(at::append(top), options.append),
            &styleForm_.check({"Dovunits_ReferenceCheckboxStrKey", {166, second, 70}}, options.parentheses),
            &styleForm_.check({"Dovunits_ToleranceCheckboxStrKey", {6, third, 84}}, options.tolerance),
            &styleForm_.text({92, third, 66}, options.toleranceText),
            &styleForm_.check({"Dovunits_ToleranceShiftCheckboxStrKey", {166, third, 70}}, options.shift),
            &styleForm_.check({"Dovunits_SmallFractionsCheckboxStrKey", {6, fourth, 236}}, options.smallFractions)};
}

void DovunitsPanel::addInterfaceSection(std::optional<UnitsRows>& rows, const Place& heading, UnitsStyle& units,
                                        Bound<bool> append, void (*changed)()) {
    const double top = at::rowBelow(heading);
    form_.separator(at::lineAbove(heading));
    form_.heading(heading);
    // The callback keeps a reference to the units, so they have to outlive the rows; they belong
    // to the settings. What was marked is copied before changed runs, so that whatever is redrawn
    // finds the new units.
    rows.emplace(form_, top, units, [&units, changed](const UnitsStyle& chosen, const UnitsStyleMap& marked) {
        copyMarked(chosen, units, marked);
        changed();
    });
    form_.check(at::append(top), std::move(append)).then(changed);
}

// The units of markup

void DovunitsPanel::editPrimary(const UnitsStyle& chosen, const UnitsStyleMap& marked) {
    const auto change = [&](MarkupStyle& style) { copyMarked(chosen, *style.units(), marked); };
    DimensionStyleMap ofDimensions;
    LabelStyleMap ofLabels;
    // Dimensions and labels get the same marks, so a change of one value leaves the other values
    // of both styles alone.
    ofDimensions.units = ofLabels.units = marked;
    dimensions_.edit(ofDimensions, change);
    labels_.edit(ofLabels, change);
    // New labels count as exactly as new dimensions; selected ones keep their precision when their unit changes.
    currentLabelStyle().units()->setPrecision(currentDimensionStyle().units()->precision());
    // The label box of the interface is not touched by this, since only the units were edited.
    followPrimary(Follow::units);
}

// Secondary units exist in dimensions alone, so neither the labels nor the interface follow them.
void DovunitsPanel::editSecondary(const UnitsStyle& chosen, const UnitsStyleMap& marked) {
    DimensionStyleMap secondary;
    secondary.lowerUnits = marked;
    dimensions_.edit(secondary, [&](Style& style) { copyMarked(chosen, *style.lowerUnits(), marked); });
}

// Must not run before secondary_ is built. It reads the current style and not the checkbox, so it
// also fits after the styles have changed from elsewhere.
void DovunitsPanel::enableSecondaryRows() {
    const bool dual = currentDimensionStyle().dualUnits();
    secondary_->setEnabled(dual);
    for (Row* row : secondaryOptions_) row->setEnabled(dual);
}

void DovunitsPanel::setStyledArtSelected(bool selected) {
    dimensions_.setStyledArtSelected(selected);
    labels_.setStyledArtSelected(selected);
}

// Shows a style without editing it. The unit rows are filled first and the remaining options after
// them; without marks, a null pointer is passed on for both units.
void DovunitsPanel::updateDimensionUnitsSupportWidgets(const DimensionStyle* style, const DimensionStyleMap* marked) {
    if (!style) return;
    updateDimensionUnitsPopupWidgets(style->units(), marked ? &marked->units : nullptr, style->lowerUnits(),
                                     marked ? &marked->lowerUnits : nullptr);
    dimensions_.show(styleForm_, *style, marked);
}

void DovunitsPanel::updateDimensionUnitsPopupWidgets(const UnitsStyle* upper, const UnitsStyleMap* upperMarked,
                                                     const UnitsStyle* lower, const UnitsStyleMap* lowerMarked) {
    // A check of primary_ is enough for both, as __populate builds the two sections one after the
    // other.
    if (!upper || !primary_) return;
    primary_->show(*upper, upperMarked);
    if (lower) secondary_->show(*lower, lowerMarked);
}

// The units of the interface

void DovunitsPanel::followPrimary(Follow what) {
    // Until panels_ exists there may be no rows to follow, so early calls end here. They also end
    // here if the interface has units of its own.
    if (!panels_ || !following()) return;
    const Style& style = currentDimensionStyle();
    input_->follow(*style.units());
    // Both calls are made before anything is redrawn, so the panels follow even when the rulers
    // have not changed. The result for input is not needed, as dialogs ask for their units when
    // shown.
    const bool rulerChanged = ruler_->follow(*style.units()), panelsChanged = panels_->follow(*style.units());
    const bool withAppend = what == Follow::unitsAndAppend;
    if (withAppend) {
        settings()->setInputAppendLabels(style.upperUnitsAppendLabels());
        settings()->setRulerAppendLabels(style.upperUnitsAppendLabels());
        settings()->setPanelsAppendLabels(style.upperUnitsAppendLabels());
        // The three label settings were written past their checkboxes, which have to read them
        // again.
        form_.refresh();
    }
    if (rulerChanged || withAppend) resetRulers();
    if (panelsChanged || withAppend) resetPanels();
}

// When following is switched on, the panel shrinks and the interface takes over the primary units
// at once. When it is switched off, followPrimary returns early, so the interface keeps the units
// it had last.
void DovunitsPanel::__expandPanelCallback() {
    fitHeight(following());
    followPrimary(Follow::unitsAndAppend);
}

// The short height of 321 ends below the checkbox at 304 and above the line of the input section,
// which is at 334 - 6 = 328. Nothing is resized if the height already fits.
void DovunitsPanel::fitHeight(bool following) {
    const double height = following ? shortHeight : fullHeight;
    if (frame().size.height != height) setHeight(height);
}

// Copies values into the settings, shows them, or both, as the two flags ask. Missing marks stand
// for all values. Copying also works before the widgets exist, while showing waits for them.
// Without other settings nothing happens.
void DovunitsPanel::updateFromSettings(const Settings* other, const DovunitsSettingsMap* marked, bool copy,
                                       bool refresh) {
    if (!other) return;
    Settings& own = *settings();
    if (copy) {
        DovunitsSettingsMap all;
        // An empty map would copy nothing, so it is marked in full for callers that pass none.
        markAll(own, all);
        if (!marked || marked->unitsLanguage) own.setUnitsLanguage(other->unitsLanguage());
        copyMarked(*other, own, marked ? *marked : all);
    }
    if (!refresh || !panels_) return;
    showSettings(*other, marked);
    // The height depends on this one value, so it stays as it is when the value is not among the
    // marked ones.
    if (!marked || marked->allNonDimensionUnitsFollowDimensionUnits)
        fitHeight(other->allNonDimensionUnitsFollowDimensionUnits());
    input_->show(*own.input(), marked ? &marked->input : nullptr);
    ruler_->show(*own.ruler(), marked ? &marked->ruler : nullptr);
    panels_->show(*own.panels(), marked ? &marked->panels : nullptr);
}

void DovunitsPanel::syncWidgetsWithSettings() {
    // Before __populate the optional rows are empty and must not be used. Afterwards panels_
    // vouches for the other four sets.
    if (!panels_) return;
    showLanguage();
    for (auto* rows : {&primary_, &secondary_, &input_, &ruler_, &panels_}) (*rows)->showOwn();
    styleForm_.refresh();
    enableSecondaryRows();
    form_.refresh();
    fitHeight(following());
}

// The language of the units

void DovunitsPanel::__flyoutChanged() {
    // Serves the user's choice as well as the first display. The language is stored before
    // anything is drawn again, so that the new names are found.
    settings()->__setUnitsLanguageEntryKey(flyoutMenu()->currentID());
    showLanguage();
    if (styledArtSelected()) {
        // Selected markup is drawn again for the names of its units.
        DimensionStyleMap ofDimensions;
        LabelStyleMap ofLabels;
        // Only the units are marked, so the other properties of the selected markup stay as they
        // are.
        ofDimensions.units = ofDimensions.lowerUnits = ofLabels.units = UnitsRows::unitMask();
        // The label style is changed in a copy. The selected labels thus get the units of the
        // dimensions without a change to the current label style.
        LabelStyle label(currentLabelStyle());
        label.setUnits(currentDimensionStyle().units());
        updateSelectedDims(currentDimensionStyle(), ofDimensions);
        updateSelectedLabels(label, ofLabels);
    }
    // Panels and annotations write unit names, so both are renewed even if no markup is selected.
    // The units themselves remain, so the grids are left alone.
    resetPanels();
    plugin::annotate::invalidateAll();
}

void DovunitsPanel::showLanguage() {
    const std::string current = languageEntryKey(settings()->unitsLanguage());
    // Each entry is set to marked or unmarked, so the former language loses its mark in the same
    // pass.
    for (const auto& language : languages) checkFlyoutEntry(language.entryID, language.entryID == current);
}

}  // namespace kel::dv
