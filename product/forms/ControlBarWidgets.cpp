/*
 * Clones widgets for the control bar and keeps each source beside its copy.
 */
#include "product/forms/ControlBarWidgets.h"

#include "framework/ui/widgets/RadioButton.h"

namespace kel::dv {

plugin::Widget& ControlBarWidgets::add(plugin::Widget& source) {
    pairs_.push_back({&source, source.clone()});
    plugin::Widget& copy = *pairs_.back().copy;
    // The source's group serves only as a key; its first button creates the copies' group.
    if (const auto* radio = dynamic_cast<const plugin::RadioButton*>(&source); radio && radio->group())
        groups_[radio->group()].add(dynamic_cast<plugin::RadioButton*>(&copy));
    return copy;
}

}  // namespace kel::dv
