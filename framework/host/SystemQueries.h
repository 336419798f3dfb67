#pragma once

namespace kel::plugin {

/// Tells whether the host can open web addresses.
bool browserAvailable();

/// The code of the current keyboard input source, a multiple of 100; 0 for an unknown one.
short keyboardLayout();
/// The code of that layout's language, a multiple of 10; 0 when it has none.
int keyboardLanguage();

/// The buttons that are held at this moment: 1 primary, 2 secondary, 4 third.
unsigned mouseButtonsPressed();

/// 103000 for system 10.3, and so on. 108000 stands for 10.8 and all later ones.
int systemVersion();

}  // namespace kel::plugin
