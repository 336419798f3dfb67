#pragma once

#include "platform/interface/system/Graphics.h"

namespace kel::plugin::cocoa {

// Panels and the control bar
constexpr platform::SystemFont panelPlainFont() { return {.size = 10}; }
constexpr platform::SystemFont panelBoldFont() { return {.size = 10, .bold = true}; }
constexpr platform::SystemFont panelItalicFont() { return {.size = 10, .italic = true}; }
constexpr platform::SystemFont panelBoldItalicFont() { return {.size = 10, .bold = true, .italic = true}; }
constexpr platform::SystemFont panelPlainTextFieldFont() { return {.size = 9}; }

// Dialogs
constexpr platform::SystemFont modalPlainFont() { return {.size = 12}; }
constexpr platform::SystemFont modalBoldFont() { return {.size = 12, .bold = true}; }
constexpr platform::SystemFont modalItalicFont() { return {.size = 12, .italic = true}; }
constexpr platform::SystemFont modalBoldItalicFont() { return {.size = 12, .bold = true, .italic = true}; }

constexpr platform::SystemFont fontFor(bool modal, bool bold, bool italic) {
    constexpr platform::SystemFont fonts[2][2][2] = {
        {{panelPlainFont(), panelItalicFont()}, {panelBoldFont(), panelBoldItalicFont()}},
        {{modalPlainFont(), modalItalicFont()}, {modalBoldFont(), modalBoldItalicFont()}}};
    return fonts[modal][bold][italic];
}

}  // namespace kel::plugin::cocoa
