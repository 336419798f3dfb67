#pragma once

namespace kel::dv {

/// The direction in which a dimension measures.
enum class DimensionType : int { none, horizontal, vertical, inclined };

/// With Option held, the tools for horizontal and vertical dimensions draw the other one.
constexpr DimensionType typeToDraw(DimensionType ofTool, bool optionKeyDown) {
    using enum DimensionType;
    if (!optionKeyDown) return ofTool;
    return ofTool == horizontal ? vertical : ofTool == vertical ? horizontal : ofTool;
}

}  // namespace kel::dv
