#pragma once

#include "framework/ui/ModalDialog.h"
#include "product/forms/Form.h"

namespace kel::dv {

struct Contacts;

/// Shows the product's picture and version, whom to ask for help, and whose work it builds on.
class AboutDialog : public plugin::ModalDialog {
public:
    AboutDialog(const Contacts&, Action visitSite);

private:
    Form form_{*this};
};

}  // namespace kel::dv
