#pragma once

#include "platform/host/windows/ControlWindow.h"

namespace platform::host {

/// The controls that a user would call by this text, from back to front: buttons, check boxes and radio buttons that
/// bear it, and fields, popups, lists, sliders and swatches that have it to their left, else above them. A label that
/// names none of these stands for itself. When nothing shows the text, the controls that have it as their tip.
std::vector<Control*> controlsCalled(const ControlWindow&, const std::u16string& text);

}  // namespace platform::host
