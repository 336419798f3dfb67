#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// What the tools for rectangles and ellipses share: a shape fills a box that is dragged from a corner or from its
/// centre. Option swaps the two, and Shift makes the box a square.
class BoxTool : public ClickDragTool {
protected:
    enum class Origin { corner, center };

    BoxTool(const ToolPlace& place, const ToolTraits& traits, Origin origin)
        : ClickDragTool(place, traits), origin_(origin) {}

    ArtboardRect boxOf(const DrawRequest& request) const { return request.draggedBox(fromCenter(request)); }
    /// Draws a box of that full real-world size at the click.
    void drawSize(double width, double height);

private:
    bool fromCenter(const DrawRequest& request) const { return (origin_ == Origin::center) != request.keys.option; }

    const Origin origin_;
};

/// Returns the diagonal of a box of a typed size, on the page: at the scale of the current layer, and upwards if the
/// user's y grows upwards.
ArtboardPoint typedDiagonal(double width, double height);

}  // namespace kel::dv
