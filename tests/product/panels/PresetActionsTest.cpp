/*
 * Loads the built-in engineering preset over settings the user has changed and checks what gives
 * way and what survives. The order matters: the settings are changed first, a dimension is then
 * drawn with them, and the preset comes last, so that current settings and existing art can both
 * be compared.
 */
#include "product/panels/shortcuts/PresetActions.h"
#include "product/settings/UserSettings.h"
#include "product/settings/presets/Preset.h"
#include "tests/product/tools/DraftingTest.h"

namespace kel::dv {

using PresetActionsTest = DraftingTest;

TEST_F(PresetActionsTest, LeaveTheUsersOwnWordsAndSettings) {
    edit([] {
        DimensionStyle& style = *userSettings().dimensions->style();
        style.setFormat(DimensionStyle::Format::custom);
        style.setCustomText("On site");
        userSettings().scale->setCalcActualWidth(5);
        userSettings().tracker->setDisplayFeetAreaDecimal(true);
    });
    clickAndDrag("Horizontal Dimension - by Points", {{100, 100}, {244, 100}, {244, 60}});

    edit([] {
        const auto preset = Preset::FromEnum(Preset::BuiltinPresetType::engineering);
        loadPresetSettings(*preset);
        // With PresetsUpdateArt::all the drawn dimension is restyled too: its line extension
        // becomes 0. Its words stay "On site", while the current style goes back to "Custom".
        loadPresetStyles(*preset, ZorirorevoraSettings::PresetsUpdateArt::all);
        EXPECT_EQ(userSettings().dimensions->style()->customText(), "Custom");
        EXPECT_EQ(userSettings().scale->calcActualWidth(), 5);
        EXPECT_TRUE(userSettings().tracker->displayFeetAreaDecimal());
        EXPECT_TRUE(userSettings().repeat->repeatRowUp());

        DocumentData& data = *DocumentData::instance();
        const LinkedArtScope loaded(data.linkedArt());
        ASSERT_EQ(data.allMarkupArt()->size(), 1);
        EXPECT_EQ(data.allMarkupArt()->begin()->second->markupData()->dimensionStyle()->lineExtension(), 0);
    });
    EXPECT_EQ(texts(), Texts{"On site"});
}

}  // namespace kel::dv
