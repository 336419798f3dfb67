/*
 * Builds outcomes that carry a message, looked up by its key at the call.
 */
#include "product/tools/base/Outcome.h"

#include "product/settings/Languages.h"

namespace kel::dv {

Outcome warn(const char* textKey) { return {Outcome::warned, productText(textKey)}; }

Outcome refuse(const char* textKey) { return {Outcome::refused, productText(textKey)}; }

}  // namespace kel::dv
