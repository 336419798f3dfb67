#pragma once

#include "platform/host/shell/Host.h"
#include "platform/program/script/Value.h"

namespace platform::program {

/// `app.set({locale: 8, theme: "dark"})`: changes the settings given.
void changeSettings(host::Host&, const Members& values);

/// Reads a version such as "18" or "18.0.1".
std::array<std::int32_t, 3> versionOf(const std::string& text);

}  // namespace platform::program
