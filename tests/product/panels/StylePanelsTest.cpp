/*
 * Checks what the dimensions, labels and units panels do for others: lend widgets to the control
 * bar, hold back a leader type while it is not allowed, and take over units from another record.
 * The tests work on the live styles and settings of the panels, so each step builds on what the
 * one before has left.
 */
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButton.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/panels/Panels.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/settings/CurrentStyles.h"
#include "tests/product/ProductTest.h"

#include <cstddef>

namespace kel::dv {

struct StylePanelsTest : ProductTest {};

IN_HOST(StylePanelsTest, HandTheControlBarFormatColourAndTerminators) {
    using Alignment = plugin::TextWidget::AlignmentType;
    ControlBarWidgets bar;
    panels().dimensions->getControlBarWidgets(bar);
    panels().labels->getControlBarWidgets(bar);
    ASSERT_EQ(bar.pairs().size(), 24u);
    // Each panel adds 12 pairs, so its run begins at 0 or 12. Within a run the caption looked at
    // is at offset 2 and the arrow at offset 5.
    for (const std::size_t first : {0u, 12u}) {
        const ControlBarWidgets::Pair &caption = bar.pairs()[first + 2], &arrow = bar.pairs()[first + 5];
        EXPECT_EQ(bar.pairs()[first].copy->text(), "Format:");
        EXPECT_EQ(dynamic_cast<plugin::Label&>(*caption.copy).alignment(), Alignment::right);
        EXPECT_NE(dynamic_cast<plugin::Label&>(*caption.source).alignment(), Alignment::right);
        // The copied buttons form a group of their own. In a shared group the copy and its source
        // would compete for the one choice.
        const auto& copy = dynamic_cast<plugin::RadioButton&>(*arrow.copy);
        EXPECT_TRUE(copy.chosen());
        EXPECT_EQ(copy.group()->buttons().size(), 8u);
        EXPECT_NE(copy.group(), dynamic_cast<plugin::RadioButton&>(*arrow.source).group());
    }
}

IN_HOST(StylePanelsTest, WithholdTheLeaderWithAShoulderForAWhile) {
    using enum LabelStyle::Leader;
    // What is chosen before, what then stands, what is chosen meanwhile, and what stands afterwards.
    const LabelStyle::Leader cases[][4] = {{shoulder, straight, straight, shoulder},
                                           {straight, straight, straight, straight},
                                           {shoulder, straight, wave, wave},
                                           {curved, curved, straight, straight}};
    LabelStyle& style = currentLabelStyle();
    for (const auto& [before, withheld, meanwhile, after] : cases) {
        style.setLeaderType(before);
        panels().labels->syncWidgetsWithSettings();
        events::shoulderLeaderAllowed.announce(false);
        // The second refusal finds straight already in place and must not remember that instead of
        // the shoulder.
        events::shoulderLeaderAllowed.announce(false);
        EXPECT_EQ(style.leaderType(), withheld);
        // Setting what already stands is no new choice, so the first case returns to shoulder. In
        // the third case wave is one, and it stays.
        style.setLeaderType(meanwhile);
        events::shoulderLeaderAllowed.announce(true);
        EXPECT_EQ(style.leaderType(), after);
    }
}

IN_HOST(StylePanelsTest, TakeTheMarkedUnitsOfOtherSettings) {
    DovunitsPanel& panel = *panels().units;
    // A reference to the live settings, which shows each update, whereas the record below is a
    // copy taken before them.
    const DovunitsSettings& own = *panel.settings();
    DovunitsSettings other(own);
    other.setUnitsLanguage(japaneseLanguage);
    other.setAllNonDimensionUnitsFollowDimensionUnits(false);
    other.ruler()->setUnits(UnitType::meter);
    other.ruler()->setPrecision(PrecisionType::whole);

    DovunitsSettingsMap marked;
    marked.ruler.units = true;
    // Only the units of the ruler are marked, so its precision stays at an eighth although the
    // other record says whole.
    panel.updateFromSettings(&other, &marked, true, true);
    EXPECT_EQ(own.ruler()->units(), UnitType::meter);
    EXPECT_EQ(own.ruler()->precision(), PrecisionType::eighth);
    EXPECT_NE(own.unitsLanguage(), japaneseLanguage);
    EXPECT_EQ(panel.frame().size.height, 321);

    // Without a map all members come over, among them the units that no longer follow the
    // dimensions, and the panel grows from 321 to 585.
    panel.updateFromSettings(&other, nullptr, true, true);
    EXPECT_TRUE(plugin::sameMembers(own, other));
    EXPECT_EQ(panel.frame().size.height, 585);
    panel.syncWidgetsWithSettings();
    EXPECT_TRUE(panel.flyoutEntryChecked("LanguageJapanese"));
    EXPECT_FALSE(panel.flyoutEntryChecked("LanguageEnglish"));
}

}  // namespace kel::dv
