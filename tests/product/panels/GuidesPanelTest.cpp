/*
 * Hands the guides panel a record with two switches turned on, of which one is marked, and checks
 * both the stored settings and what the checkboxes show.
 */
#include "framework/ui/widgets/Checkbox.h"
#include "product/panels/Panels.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "tests/product/ProductTest.h"

namespace kel::dv {

struct GuidesPanelTest : ProductTest {};

IN_HOST(GuidesPanelTest, TakesTheMarkedSettingsAndShowsTheOthersAsMixed) {
    DovguidesPanel& panel = *panels().guides;
    DovguidesSettings other(*panel.settings());
    other.setRulersVisible(true);
    other.setCursorsShowFullScreen(true);
    DovguidesSettingsMap marked;
    marked.rulersVisible = true;

    // The stored settings must come out the same whether the last argument is false or true.
    for (const bool refresh : {false, true}) {
        panel.updateFromSettings(&other, &marked, true, refresh);
        EXPECT_TRUE(panel.settings()->rulersVisible());
        EXPECT_FALSE(panel.settings()->cursorsShowFullScreen());
    }
    int mixed = 0;
    for (const plugin::Widget* widget : panel.widgetList()) {
        const auto* box = dynamic_cast<const plugin::Checkbox*>(widget);
        // Other kinds of widgets fail the cast and are skipped; the count makes sure that a mixed
        // box was found at all.
        if (!box || box->state() != plugin::CheckState::mixed) continue;
        EXPECT_EQ(box->text(), "Full screen");
        ++mixed;
    }
    EXPECT_EQ(mixed, 1);
}

}  // namespace kel::dv
