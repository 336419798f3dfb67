#pragma once

#include "framework/ui/ModifierKey.h"
#include "platform/interface/Messages.h"

#include <map>

namespace kel::dv {

using plugin::ModifierKey;

/// Keys that count as held (true) or not, whatever the user holds.
using ModifierKeys = std::map<ModifierKey, bool>;

/// Forces keys upon the last tool message, from which the tools read them, as long as it lives. Scopes nest: each goes
/// out from the keys of the one around it.
class ModifierKeysScope {
public:
    explicit ModifierKeysScope(const ModifierKeys& keys);
    ~ModifierKeysScope();
    ModifierKeysScope(const ModifierKeysScope&) = delete;
    ModifierKeysScope& operator=(const ModifierKeysScope&) = delete;

private:
    /// For a message that has no event.
    AIEventRecord ownEvent_;
    std::uint16_t before_ = 0;
};

}  // namespace kel::dv
