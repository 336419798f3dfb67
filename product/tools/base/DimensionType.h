#pragma once

namespace kel::dv {

/// The direction in which a dimension measures.
enum class DimensionType : int { none, horizontal, vertical, inclined };

}  // namespace kel::dv
