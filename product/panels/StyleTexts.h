#pragma once

#include "product/events/Events.h"

namespace kel::dv {

/// The key of a text that the panels for dimensions and for labels each have under their own name.
const char* styleTextKey(MarkupFamily, const char* ending);

}  // namespace kel::dv
