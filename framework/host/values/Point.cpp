#include "framework/host/values/Point.h"

#include "foundation/numbers/Numbers.h"

namespace kel::plugin {

AIPoint Point::toAIPoint() const {
    return {static_cast<std::int32_t>(utils::round(x)), static_cast<std::int32_t>(utils::round(y))};
}

}  // namespace kel::plugin
