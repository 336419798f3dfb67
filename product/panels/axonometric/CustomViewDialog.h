#pragma once

#include "product/forms/FormDialog.h"
#include "product/panels/axonometric/ProxyCube.h"
#include "product/panels/axonometric/ViewAngles.h"

#include <functional>
#include <optional>

namespace kel::dv {

/// Asks for the angles and the name of a view. It stores nothing.
class CustomViewDialog : public FormDialog {
public:
    /// A view for which `exists` answers true is refused.
    explicit CustomViewDialog(std::function<bool(const AxoView&)> exists);

    /// Edits the given view, or asks for a new one when it is null. Returns nothing when the user cancels.
    std::optional<AxoView> ask(const AxoView* former);

private:
    void showView(const AxoView&);
    AxoView typedView() const;

    ProxyCube cube_;
    ViewAngles angles_;
    TextRow& name_;
};

}  // namespace kel::dv
