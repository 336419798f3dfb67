#include "framework/persistence/HostNumbers.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace kel::plugin {

double storableReal(double value) {
    constexpr double largest = std::numeric_limits<float>::max();
    return std::isnan(value) ? 0 : std::clamp(value, -largest, largest);
}

}  // namespace kel::plugin
