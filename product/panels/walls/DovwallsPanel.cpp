/*
 * Builds a panel whose popup and field are bound to two members of the wall settings, and shows it
 * when an event asks for it. Values from elsewhere come in through one method, which can store
 * them, show them or do both.
 */
#include "product/panels/walls/DovwallsPanel.h"

#include "product/events/Events.h"
#include "product/panels/Panels.h"

namespace kel::dv {

namespace {

using Settings = DovwallsSettings;
using Datum = Settings::WallDatumType;

constexpr Choice<Datum> datums[] = {
    {Datum::inside, "WallDatumInside", "Dovwalls_MeasureWallsInsidePopupStrKey"},
    {Datum::middle, "WallDatumMiddle", "Dovwalls_MeasureWallsMiddlePopupStrKey"},
    {Datum::outside, "WallDatumOutside", "Dovwalls_MeasureWallsOutsidePopupStrKey"},
};

// English, then Chinese.
namespace at {
constexpr Place datumLabel{"Dovwalls_MeasureWallsLabelStrKey", {2, 6, 94}, {2, 6, 74}};
// Each control starts 2 after the end of its label: 2 + 94 + 2 = 98 in English and 2 + 74 + 2 = 78
// in Chinese.
constexpr Place datum{{98, 6, 70}, {78, 6, 70}};
constexpr Place thicknessLabel{"Dovwalls_ThicknessLabelStrKey", {2, 28, 58}, {2, 28, 30}};
constexpr Place thickness{{62, 28, 66}, {34, 28, 66}};
}  // namespace at

}  // namespace

DovwallsPanel::DovwallsPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().walls, item, {.name = "Dovwalls", .height = 50, .iconID = 28000}) {
    events::wallsPanelWanted.subscribe(subscriptions_, [this] { show(); });
}

void DovwallsPanel::__populate() {
    form_.popup(at::datum, datums, setting(Settings::wallDatumMember)).caption(at::datumLabel).onControlBar();
    form_.field(at::thickness, Quantity::panelLength.unreadableAs(0), setting(Settings::wallThicknessMember))
        .caption(at::thicknessLabel)
        .onControlBar();
}

void DovwallsPanel::updateFromSettings(const Settings* other, const DovwallsSettingsMap* marked, bool copy,
                                       bool refresh) {
    if (!other) return;
    if (copy) {
        if (!marked || marked->wallThickness) settings()->setWallThickness(other->wallThickness());
        // No row of this panel shows this value, but it is copied along with the others.
        if (!marked || marked->wallShowInfo) settings()->setWallShowInfo(other->wallShowInfo());
        if (!marked || marked->wallDatum) settings()->setWallDatum(other->wallDatum());
    }
    // The widgets show `other` and not the stored settings, so without `copy` they can differ from
    // what is stored.
    if (refresh) showSettings(*other, marked);
}

}  // namespace kel::dv
