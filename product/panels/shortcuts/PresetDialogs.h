#pragma once

#include "product/forms/FormDialog.h"

#include <functional>
#include <string>

namespace kel::dv {

class ZorirorevoraSettings;

/// Asks which markup takes the styles of a preset. OK stores the answer in the settings.
class LoadPresetDialog : public FormDialog {
public:
    explicit LoadPresetDialog(ZorirorevoraSettings&);
};

/// Asks for the name of a preset, and stays open until one is given that is free.
class PresetNameDialog : public FormDialog {
public:
    /// Makes the change. If it answers false, the dialog stays open.
    using UseName = std::function<bool(const std::string& name)>;

    PresetNameDialog();
    /// Returns whether a name was accepted.
    bool ask(const char* titleKey, const std::string& name, UseName);

private:
    bool acceptName() const;

    TextRow* name_ = nullptr;
    UseName use_;
};

}  // namespace kel::dv
