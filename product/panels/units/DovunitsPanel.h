#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/StyleEditor.h"
#include "product/panels/units/UnitsRows.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/styles/DimensionStyle.h"
#include "product/styles/LabelStyle.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// Sets all units. The primary and the secondary ones belong to the styles of markup; those for typed values, rulers
/// and panels, and the language of their names, to the panel's own settings. Null masks mark everything.
class DovunitsPanel : public SettingsPanel<DovunitsSettings> {
public:
    explicit DovunitsPanel(plugin::MenuItem*);

    void __populate() override;
    /// Shows all units again, in their language, after the settings and the styles were replaced.
    void syncWidgetsWithSettings() override;
    /// The marked values go into the settings with `copy` and into the widgets with `refresh`.
    void updateFromSettings(const DovunitsSettings* other, const DovunitsSettingsMap* marked, bool copy, bool refresh);

    /// Whether the append flags follow too.
    enum class Follow { units, unitsAndAppend };
    /// Gives the units of dimensions to typed values, rulers and panels, if the user wants it so.
    void followPrimary(Follow = Follow::units);

    /// Takes back what is being typed.
    void revertTyping() { styleForm_.revertTyping(); }

    bool styledArtSelected() const { return dimensions_.styledArtSelected(); }
    void setStyledArtSelected(bool selected);
    // These show the units of selected markup. What is not marked is shown as mixed.
    void updateDimensionUnitsSupportWidgets(const DimensionStyle*, const DimensionStyleMap*);
    void updateDimensionUnitsPopupWidgets(const UnitsStyle* upper, const UnitsStyleMap* upperMarked,
                                          const UnitsStyle* lower, const UnitsStyleMap* lowerMarked);

private:
    /// How one of the two values of a dimension is written, apart from its unit.
    struct ValueOptions {
        Bound<bool> append, parentheses, tolerance;
        Bound<std::string> toleranceText;
        Bound<bool> shift, smallFractions;
    };

    void addFlyout();
    void addPrimarySection();
    void addSecondarySection();
    std::vector<Row*> addValueOptions(double top, ValueOptions);
    void addInterfaceSection(std::optional<UnitsRows>&, const Place& heading, UnitsStyle&, Bound<bool> append,
                             void (*changed)());

    void editPrimary(const UnitsStyle& chosen, const UnitsStyleMap& marked);
    void editSecondary(const UnitsStyle& chosen, const UnitsStyleMap& marked);
    void enableSecondaryRows();

    bool following() const { return settings()->allNonDimensionUnitsFollowDimensionUnits(); }
    void __expandPanelCallback();
    void fitHeight(bool following);

    void __flyoutChanged();
    void showLanguage();

    StyleEditor<DimensionStyle> dimensions_;
    StyleEditor<LabelStyle> labels_;
    /// The rows that edit the dimension style; `form_` has those of the settings.
    Form styleForm_{*this};
    // These are empty until the panel is populated.
    std::optional<UnitsRows> primary_, secondary_, input_, ruler_, panels_;
    std::vector<Row*> secondaryOptions_;
};

}  // namespace kel::dv
