#pragma once

namespace kel::dv {

inline constexpr auto productVersion = "9.0.2";
/// The version that new records carry. It stays when the product's own rises. Records that were added since carry the
/// version that brought them.
inline constexpr auto recordVersion = "8.0.0";

}  // namespace kel::dv
