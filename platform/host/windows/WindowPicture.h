#pragma once

#include <string>

namespace platform::host {

class ControlWindow;

/// Writes a PNG file of the window as its controls were drawn last; panels and dialogs get their title bar.
bool writePicture(const ControlWindow&, const std::string& path, double scale);

}  // namespace platform::host
