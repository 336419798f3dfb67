#pragma once

#include "product/forms/FormDialog.h"

namespace kel::dv {

/// Edits the settings of the product as a whole. Nothing is stored before OK.
class PreferencesDialog : public FormDialog {
public:
    PreferencesDialog();
};

}  // namespace kel::dv
