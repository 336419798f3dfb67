/*
 * Puts a button and three clickable pictures in a row under a list, and keeps their distance from
 * the panel's lower edge. `addTo` has to come first, since it gathers the widgets and the height
 * that later moves are reckoned from.
 */
#include "product/panels/ListButtons.h"

#include "framework/plugin/Alerts.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/Form.h"

namespace kel::dv {

void ListButtons::addTo(Form& form, double top, double panelHeight, const Actions& actions) {
    panelHeight_ = panelHeight;
    const Place apply{"ApplyStrKey", {4, top + 3, 50}};
    widgets_.push_back(&form.button(apply, actions.apply).widget());

    const auto addPicture = [&](const Pictures& pictures, double left, const Action& action) {
        plugin::Label& picture = form.label({pictures, {left, top, 24, 14}}).widget();
        picture.setClickCallback(utils::callback(action));
        widgets_.push_back(&picture);
    };
    addPicture(Pictures(24070, 0, 24080), 146, actions.edit);
    addPicture(Pictures(24030, 0, 24040), 172, actions.add);
    addPicture(Pictures(24050, 0, 24060), 198, actions.remove);
}

void ListButtons::moveDown(double distance) {
    for (plugin::Widget* widget : widgets_) widget->offset(0, distance);
    // Keeping the height in step means that a second `followResize` with the same height moves
    // nothing.
    panelHeight_ += distance;
}

void ListButtons::followResize(double panelHeight, plugin::Widget& list) {
    // From 200 to 260 the list gains 60 and the buttons go down by 60; a shrinking panel gives a
    // negative number and reverses both.
    const double growth = panelHeight - panelHeight_;
    list.setHeight(list.frame().size.height + growth);
    moveDown(growth);
}

bool confirmDeletion(const std::string& panelName, const std::string& question) {
    // Any answer but the first button counts as a refusal.
    return plugin::showConfirmDialog(question, productText(panelName + "_DeleteBtnStrKey"),
                                     productText(panelName + "_CancelBtnStrKey")) == plugin::firstButton;
}

}  // namespace kel::dv
