#pragma once

#include "platform/program/script/ObjectType.h"

namespace platform::program {

const ObjectType& uiType();
/// The window of the innermost modal run, or null.
Value openDialog();

}  // namespace platform::program
