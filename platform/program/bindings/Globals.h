#pragma once

#include "platform/program/script/ObjectType.h"

namespace platform::program {

/// What every script finds without asking: print, assert, near, time, app and document.
const ObjectType& globals();

}  // namespace platform::program
