#pragma once

namespace kel::dv {

inline constexpr auto productVersion = "9.0.2";

}  // namespace kel::dv
