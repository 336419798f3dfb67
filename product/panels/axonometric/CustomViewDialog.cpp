/*
 * Lets a view be set by turning a cube or by typing angles, each of which updates the other. The
 * result is read from the angles and the name, not from the cube. A view that `exists` recognises
 * is refused with a message.
 */
#include "product/panels/axonometric/CustomViewDialog.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"

#include <utility>

namespace kel::dv {

namespace {

namespace at {
constexpr plugin::Point cube{9, 13};
constexpr ViewAngles::Layout angles{.slopesLeft = 79,
                                    .fieldsLeft = 223,
                                    .top = 8,
                                    .boxWidth = 130,
                                    .slopesInset = 12,
                                    .valueWidth = 70,
                                    .linksPictures = false};
constexpr Place nameLabel{"Dovaxo_AxoViewNameKey", {7, 90, 50}};
constexpr Place name{59, 90, 284};
}  // namespace at

}  // namespace

CustomViewDialog::CustomViewDialog(std::function<bool(const AxoView&)> exists)
    : FormDialog("", {370, 120}),
      cube_(*this, at::cube, {.turning = [this] { angles_.show(cube_.view()); }}),
      angles_(*this, at::angles, [this] { showView(typedView()); }),
      name_(text(at::name).caption(at::nameLabel)) {
    checkedBy([this, exists = std::move(exists)] {
        if (!exists(typedView())) return true;
        plugin::showMessageDialog(productText("Dovaxo_AxoViewAlreadyExists"));
        return false;
    });
}

std::optional<AxoView> CustomViewDialog::ask(const AxoView* former) {
    // A second request while the dialog is open gives nothing and leaves what is being typed
    // alone.
    if (visible()) return std::nullopt;
    setTitle(productText(former ? "Dovaxo_EditAxoViewKey" : "Dovaxo_NewAxoViewKey"));
    showView(former ? *former : defaultView());
    name_.show(former ? former->name() : "");
    if (!run()) return std::nullopt;
    return typedView();
}

void CustomViewDialog::showView(const AxoView& view) {
    cube_.show(view);
    angles_.show(view);
}

// The check for existing views and the result both come from here, so they see the same trimmed
// name.
AxoView CustomViewDialog::typedView() const {
    AxoView view = freestyleView(angles_.rotation(), angles_.tilt());
    view.setName(utils::stringTrim(*name_.value()));
    return view;
}

}  // namespace kel::dv
