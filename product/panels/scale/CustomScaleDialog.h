#pragma once

#include "product/forms/FormDialog.h"
#include "product/panels/scale/ScaleSide.h"
#include "product/settings/Preference.h"

#include <memory>
#include <string>

namespace kel::dv {

class Scale;

/// Asks for a scale of the user's own, as an equation of two lengths or as a ratio. It refuses one that exists already.
class CustomScaleDialog : public FormDialog {
    const std::unique_ptr<plugin::PersistentDictionary> section_;

public:
    enum class SetCustomScaleStyle : int { absolute = 1, ratio };

    CustomScaleDialog();

    /// How the dialog starts for a new scale.
    KEL_PREFERENCE(SetCustomScaleStyle, inputCustomScaleStyle, setInputCustomScaleStyle, "SetScale_InputScaleStyle",
                   SetCustomScaleStyle::absolute);

    // These return null when the user cancels.
    std::unique_ptr<Scale> askForNew();
    /// Asks what a length on the page, in points, stands for.
    std::unique_ptr<Scale> askForMeasured(double length);
    std::unique_ptr<Scale> askForChanged(const Scale&);

private:
    /// A number that its field may show rounded. It stays exact until the user types another.
    struct NumberRow {
        TextRow* row = nullptr;
        ScaleSide shown;

        void show(const ScaleSide&);
        /// The unit is `none` unless the user has typed one.
        ScaleSide read() const;
    };

    struct SideRows {
        NumberRow length, ratio;
        PopupRow<std::string>* unit = nullptr;
    };

    std::unique_ptr<Scale> ask(const char* titleKey, const Action& prepare);
    void showNew(const ScaleSide& from);
    void showChanged(const Scale&);
    static void showLength(SideRows&, const ScaleSide&);
    bool isAbsolute() const { return style_->value() != SetCustomScaleStyle::ratio; }

    void tidyFields();
    ScaleSide typedSide(const SideRows&) const;
    std::unique_ptr<Scale> typedScale() const;
    bool acceptTyped();

    RadioRow<SetCustomScaleStyle>* style_ = nullptr;
    SideRows from_, to_;
    TextRow* name_ = nullptr;
};

}  // namespace kel::dv
