#pragma once

#include "platform/program/script/ObjectType.h"

namespace platform::program {

/// What every script finds without asking: print, assert, near, time, app, document and ui.
const ObjectType& globals();

}  // namespace platform::program
