/*
 * Puts the axonometric panel through the two ways its settings change from outside: custom views
 * added and removed directly, and settings taken over from another record. Both tests read the
 * result back through settings().
 */
#include "product/panels/axonometric/DovaxonometricPanel.h"
#include "product/panels/axonometric/ProxyCube.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

struct AxonometricPanelTest : ProductTest {};

IN_HOST(AxonometricPanelTest, AddsAndRemovesViewsWithoutTheDialog) {
    DovaxonometricPanel& panel = *panels().axonometric;
    const AxoView builtin = defaultView(), own = freestyleView(geo::Angle(1), geo::Angle(0.5));
    // Three adds leave one view: the built-in one is turned down, and the second add of the same
    // view changes nothing.
    for (const AxoView* view : {&builtin, &own, &own}) panel.addCustomAxoView(view);
    panel.addCustomAxoView(nullptr);
    EXPECT_EQ(panel.settings()->customViews().size(), 1u);

    // The one custom view answers to index 5, so its neighbours 4 and 6 must find nothing to
    // remove.
    EXPECT_FALSE(panel.removeCustomAxoView(4));
    EXPECT_FALSE(panel.removeCustomAxoView(6));
    const auto removed = panel.removeCustomAxoView(5);
    ASSERT_TRUE(removed);
    EXPECT_EQ(removed->hash(), own.hash());
    EXPECT_TRUE(panel.settings()->customViews().empty());
}

IN_HOST(AxonometricPanelTest, TakesOnlyMarkedSettings) {
    DovaxonometricPanel& panel = *panels().axonometric;
    DovaxonometricSettings other("8.0.0");
    other.setForeshorten(true);
    other.setAutoExpandArt(true);
    other.setViewLocked(false);
    DovaxonometricSettingsMap marked;
    marked.autoExpandArt = true;

    panel.updateFromSettings(&other, &marked, true, true);
    EXPECT_TRUE(panel.settings()->autoExpandArt());
    EXPECT_FALSE(panel.settings()->foreshorten());
    // Without a map the unmarked foreshorten comes over too, yet viewLocked stays true although
    // the other record says false.
    panel.updateFromSettings(&other, nullptr, true, true);
    EXPECT_TRUE(panel.settings()->foreshorten());
    EXPECT_TRUE(panel.settings()->viewLocked());
}

}  // namespace kel::dv
