/*
 * Connects the check boxes and the popup of the guides panel to two kinds of state. The rulers and
 * the cross-hair are settings, and showAids() passes them on to the annotators. The grid belongs
 * to the host: taking it over saves its state in the document's data and then applies the spacing
 * from the settings, and giving it back restores what was saved. The flag for this in DocumentData
 * also decides which grid rows are enabled, and a change of document applies the spacing again.
 */
#include "product/panels/guides/DovguidesPanel.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Grid.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "framework/plugin/Annotate.h"
#include "framework/plugin/BasePlugin.h"
#include "product/markup/DocumentData.h"
#include "product/panels/Panels.h"
#include "product/panels/guides/GuideAnnotators.h"

#include <algorithm>
#include <limits>
#include <memory>

namespace kel::dv {

namespace {

using plugin::Grid;
using Settings = DovguidesSettings;

// The host's styles of grid lines.
constexpr int solid = 0, dotted = 1;
constexpr Choice<int> lineStyles[] = {
    {solid, "SolidGridlinesStyle", "Dovguides_SolidLinesPopupStrKey"},
    {dotted, "DottedGridlinesStyle", "Dovguides_DottedLinesPopupStrKey"},
};

// English, Chinese, Japanese.
namespace at {
constexpr Place gridSection{"Dovguides_GridSectionLabelStrKey", {2, 4, 236}};
constexpr Place showGrid{"Dovguides_ShowGridCheckboxStrKey", {6, 28, 236}};
constexpr Place linesLabel{"Dovguides_GridLinesPreLabelStrKey", {6, 52, 34}};
constexpr Place lines{42, 52, 64};
constexpr Place snap{"Dovguides_GridSnapCheckboxStrKey", {114, 52, 100}, same, {114, 52, 120}};
// A separator lies 6 above the heading that follows it: 76 and 82 here, 130 and 136 below.
constexpr Place aboveRulers{2, 76, 236};
constexpr Place rulersSection{"Dovguides_RulersSectionLabelStrKey", {2, 82, 236}};
constexpr Place showRulers{"Dovguides_ShowRulersCheckboxStrKey", {6, 106, 236}};
constexpr Place aboveCursors{2, 130, 236};
constexpr Place cursorsSection{"Dovguides_CursorSectionLabelStrKey", {2, 136, 236}};
constexpr Place fullScreen{"Dovguides_CursorFullScreenCheckboxStrKey", {6, 160, 80}};
}  // namespace at

bool hasDocument() { return plugin::currentDocument() != nullptr; }

// Without document data the grid counts as not taken over.
bool gridTakenOver() {
    const DocumentData* data = DocumentData::instance();
    return data && data->takeoverGrids();
}

/// The values come from documents and preferences. The host gets no grid that it cannot draw.
void setGridSpacing(double points, long long subdivisions) {
    // The condition is written as a negation so that NaN is turned away too, along with zero,
    // negative numbers and what a float cannot hold. The grid then keeps its present spacing.
    if (!(points >= std::numeric_limits<float>::min() && points <= std::numeric_limits<float>::max())) return;
    // Subdivisions are brought into range instead of being refused: 0 becomes 1, and a number too
    // large for an int becomes the largest int.
    Grid().setSpacing(points,
                      static_cast<int>(std::clamp<long long>(subdivisions, 1, std::numeric_limits<int>::max())));
}

/// The document keeps the grid to give back, so that it travels with the file.
void takeGridOver(DocumentData& data) {
    Grid grid;
    // The watch starts before the grid is read, so that a failure in one of the reads below
    // prevents the takeover.
    const plugin::HostWatch watch;
    const plugin::AIGridSpacing spacing = grid.spacing();
    data.setOriginalGridVisible(grid.visible());
    data.setOriginalGridSnaps(grid.snaps());
    data.setOriginalGridStyle(grid.style());
    data.setOriginalGridSpacing(spacing.spacing);
    data.setOriginalGridTicks(spacing.subdivisions);
    // What was not kept could not be given back.
    if (!watch.failed() && data.setTakeoverGrids(true)) grid.show();
}

/// Gives back all but the visibility.
void giveGridBack(DocumentData& data) {
    // Visibility is left to the callers, which differ: __gridCheckboxCallback() restores it, and
    // __afterShowHideGrids() leaves the grid hidden.
    Grid grid;
    grid.setSnaps(data.originalGridSnaps());
    grid.setStyle(data.originalGridStyle());
    setGridSpacing(data.originalGridSpacing(), data.originalGridTicks());
    data.setTakeoverGrids(false);
}

void showAids() {
    // The annotators are switched before the redraw, so that it already shows the new state.
    switchGuideAnnotators();
    plugin::annotate::invalidateAll();
}

}  // namespace

DovguidesPanel::DovguidesPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().guides, item, {.name = "Dovguides", .height = 182, .iconID = 22000}) {
    // Each document has its own takeover flag, so the spacing is applied anew when another one
    // becomes current.
    events::documentChanged.subscribe(subscriptions_, [this] { updateArtboardGrids(); });
    plugin::BasePlugin::instance()->dispatcher()->registerNotifier(std::make_unique<plugin::Notifier>(
        commandAfterShowHideGridsNotifier, "AI Command Notifier: After Show/Hide Grid", utils::callback([] {
            // The dispatcher keeps the notifier for longer than the panel lives.
            if (panels().guides) panels().guides->__afterShowHideGrids();
        })));
}

void DovguidesPanel::__populate() {
    form_.heading(at::gridSection);
    addGridRows();
    form_.separator(at::aboveRulers);
    form_.heading(at::rulersSection);
    rulers_ = &form_.check(at::showRulers, setting(Settings::rulersVisibleMember)).then(showAids);
    form_.separator(at::aboveCursors);
    form_.heading(at::cursorsSection);
    form_.check(at::fullScreen, setting(Settings::cursorsShowFullScreenMember)).then(showAids);
}

void DovguidesPanel::addGridRows() {
    // A style other than solid is shown as dotted, and without a document the popup shows solid.
    const Bound<int> style{[] { return hasDocument() && Grid().style() != solid ? dotted : solid; },
                           [](int chosen) {
                               if (hasDocument()) Grid().setStyle(chosen);
                           }};
    const Bound<bool> snaps{[] { return hasDocument() && Grid().snaps(); },
                            [](bool ticked) {
                                if (hasDocument()) Grid().setSnaps(ticked);
                            }};
    // The box shows whether the grid is taken over, not whether it is visible. A grid that the
    // user showed through the host leaves it unticked.
    grid_ = &form_.check(at::showGrid, {gridTakenOver, [this](bool ticked) { __gridCheckboxCallback(ticked); }});
    form_.popup(at::lines, lineStyles, style).caption(at::linesLabel).enabledIf(gridTakenOver);
    form_.check(at::snap, snaps).enabledIf(gridTakenOver);
}

void DovguidesPanel::updateFromSettings(const Settings* other, const DovguidesSettingsMap* marked, bool copy,
                                        bool refresh) {
    if (!other) return;
    if (copy) {
        if (!marked || marked->rulersVisible) settings()->setRulersVisible(other->rulersVisible());
        if (!marked || marked->gridsColor) settings()->setGridsColor(other->gridsColor());
        if (!marked || marked->cursorsShowFullScreen)
            settings()->setCursorsShowFullScreen(other->cursorsShowFullScreen());
    }
    // Before the panel is populated there are no widgets to refresh, but the settings above are
    // still copied.
    if (refresh && rulers_) {
        showSettings(*other, marked);
        // The rulers follow their check box, whichever record it shows.
        rulers_->store();
    }
    // This also runs when neither flag is set.
    showAids();
}

void DovguidesPanel::updateArtboardGrids() {
    if (gridTakenOver()) setGridSpacing(settings()->gridSpacing(), settings()->gridSubdivisions());
}

void DovguidesPanel::__gridCheckboxCallback(bool ticked) {
    // The comparison keeps a second tick from saving the grid that was taken over as the original
    // one, which would lose the user's own.
    if (DocumentData* data = DocumentData::instance(); data && ticked != data->takeoverGrids()) {
        if (ticked) {
            takeGridOver(*data);
            // If the takeover failed, the flag is still off and this does nothing.
            updateArtboardGrids();
        } else {
            Grid().setVisible(data->originalGridVisible());
            giveGridBack(*data);
        }
    }
    syncWidgetsWithSettings();
}

// The dereference relies on the test before it, since gridTakenOver() is true only when the
// instance exists.
void DovguidesPanel::__afterShowHideGrids() {
    // The user has just hidden the grid, and it stays so.
    if (gridTakenOver() && !Grid().visible()) giveGridBack(*DocumentData::instance());
    syncWidgetsWithSettings();
}

}  // namespace kel::dv
