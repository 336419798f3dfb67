#pragma once

#include "framework/ui/ModalDialog.h"
#include "product/forms/DialogLayout.h"
#include "product/forms/Form.h"

namespace kel::dv {

/// A modal dialog that is a form, with OK and Cancel. It is built once, and shows the bound values anew for each run.
///
///     dialog.row("EllipseTool_WidthInputStrKey", Quantity::inputLength, inputWidthSetting());
///     dialog.row("EllipseTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting());
///     if (dialog.run()) draw();
class FormDialog : public plugin::ModalDialog, public Form {
public:
    /// The size leaves out the room for OK and Cancel.
    FormDialog(const std::string& title, const plugin::Size&, Stores = Stores::onRequest);
    void cutOff() override;

    // Rows that find their own places, each below the one before.
    /// Adds a right-aligned label and a field.
    ValueField& row(const char* labelKey, const Quantity&, BoundNumber = {}, double labelWidth = modalWidgetLabelWidth);
    /// Adds a check box across the dialog.
    CheckRow& row(const char* textKey, Bound<bool>);
    /// Returns the top of the next row, for widgets that are placed by hand, and moves on.
    double nextRow();

    /// The check runs at OK, before anything is stored. If it returns false, the dialog stays open.
    void checkedBy(Condition check) { check_ = std::move(check); }

    /// Returns, once the dialog has closed, whether the user pressed OK: then every row has been stored. `prepare` may
    /// change what the rows show at first.
    bool run(const Action& prepare = {});
    void show() final { run(); }

private:
    void confirm();

    double nextTop_ = modalWidgetStartY;
    Condition check_;
    bool confirmed_ = false;
};

}  // namespace kel::dv
