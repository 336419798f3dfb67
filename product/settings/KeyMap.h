#pragma once

#include "framework/persistence/PersistentDictionary.h"

#include <memory>

namespace kel::dv {

/// The user's keys for options of markup, from their file, which gets those that it lacks. What is pressed for "Name"
/// is the number "Name_VirtKeyVal", a virtual key of the dispatcher; a key that is no letter or digit has none.
std::unique_ptr<plugin::PersistentDictionary> loadKeyMap();

}  // namespace kel::dv
