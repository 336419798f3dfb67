/*
 * Gives a menu item the toggle and the texts of its panel; without an item every step is left out.
 */
#include "product/panels/PanelMenuItem.h"

#include "framework/ui/MenuItem.h"
#include "product/settings/Languages.h"

#include <utility>

namespace kel::dv {

PanelMenuItem::PanelMenuItem(plugin::MenuItem* item, std::string panelName, std::function<void()> toggle)
    : item_(item), panelName_(std::move(panelName)) {
    if (item_) item_->setCallback(utils::callback(std::move(toggle)));
}

PanelMenuItem::~PanelMenuItem() {
    // The toggle may refer to the panel, so it must not stay behind in the item.
    if (item_) item_->setCallback(nullptr);
}

void PanelMenuItem::setText(const char* keyEnding) const {
    if (item_) item_->setText(productText(panelName_ + keyEnding));
}

}  // namespace kel::dv
