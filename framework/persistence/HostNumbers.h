#pragma once

#include "framework/host/HostBuild.h"

#include <cstdint>

namespace kel::plugin {

/// Stored numbers stay in the range of single precision, and NaN becomes 0.
double storableReal(double value);

/// Rounds a value to the precision in which the running host keeps it in dictionaries, arrays and entries.
inline double hostReal(double value) {
    const double storable = storableReal(value);
    return hostBuild().storesSinglePrecision() ? static_cast<float>(storable) : storable;
}
/// The host's integers keep the low 32 bits.
inline std::int32_t hostInteger(long long value) { return static_cast<std::int32_t>(value); }

}  // namespace kel::plugin
