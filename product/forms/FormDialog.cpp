/*
 * Runs a form as a modal dialog: `run` refreshes the rows, shows the window and reports whether OK
 * ended it. OK leads to `confirm`, which checks, stores and then dismisses.
 */
#include "product/forms/FormDialog.h"

#include <utility>

namespace kel::dv {

// `dismiss` is off for OK because `confirm` closes the window itself, and leaves it open when the
// check fails.
FormDialog::FormDialog(const std::string& title, const plugin::Size& size, Stores stores)
    : ModalDialog(title, size, {.show = true, .dismiss = false, .callback = utils::callback([this] { confirm(); })},
                  {.show = true}),
      Form(*this, stores) {}

void FormDialog::cutOff() {
    ModalDialog::cutOff();
    clear();
}

double FormDialog::nextRow() { return std::exchange(nextTop_, nextTop_ + modalWidgetVSpacing); }

ValueField& FormDialog::row(const char* labelKey, const Quantity& quantity, BoundNumber bound, double labelWidth) {
    const double top = nextRow(), left = modalWidgetStartX + labelWidth + modalWidgetLabelFldGap;
    const double width = quantity.kind == Quantity::Kind::angle ? modalWidgetAngleFldWidth : modalWidgetTextFldWidth;
    return field({left, top, width}, quantity, std::move(bound))
        .caption({labelKey, {modalWidgetStartX, top, labelWidth, Align::right}});
}

CheckRow& FormDialog::row(const char* textKey, Bound<bool> bound) {
    return check({textKey, {modalWidgetStartX, nextRow(), size().width - 2 * modalWidgetStartX}}, std::move(bound));
}

bool FormDialog::run(const Action& prepare) {
    if (visible()) return false;
    // The dialog may be deleted while it shows.
    const plugin::EventScope event;
    // Without this reset, Cancel after an earlier OK would still return true.
    confirmed_ = false;
    refresh();
    // Runs after `refresh()`, which would otherwise overwrite what it shows, and before the
    // enabling that may depend on it.
    if (prepare) prepare();
    updateEnabling();
    ModalDialog::show();
    return confirmed_;
}

void FormDialog::confirm() {
    if (check_ && !check_()) return;
    store();
    confirmed_ = true;
    dismiss();
}

}  // namespace kel::dv
