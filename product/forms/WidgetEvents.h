#pragma once

// Each kind of widget has one event that tells of its use: a choice or the end of an edit, a step of a knob, a click.

#include <functional>

namespace kel::plugin {
class Widget;
}

namespace kel::dv {

void listen(plugin::Widget&, const std::function<void()>& action);
/// Acts as if the user had just used the widget.
void fire(plugin::Widget&);

}  // namespace kel::dv
