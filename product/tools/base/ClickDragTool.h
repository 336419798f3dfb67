#pragma once

#include "product/tools/base/Tool.h"

namespace kel::dv {

/// The one way of drawing with the mouse: a number of clicks, of which the last may be dragged and previews its result;
/// or any number of clicks that ends with a dragged one.
class ClickDragTool : public Tool {
public:
    explicit ClickDragTool(const ToolPlace& place, const ToolTraits& traits = {}) : Tool(place, traits) {}

    int numClicks() const { return traits().clicks; }

    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    int trackCursor() override;

protected:
    /// Tells whether a last click that was not dragged asks for values.
    virtual bool takesValues() const { return traits().inputDialog.width > 0; }
    /// Asks for values, and draws them after OK.
    virtual void showInputDialog();
    /// Draws the values that the input dialog has stored, mostly as if they had been dragged:
    /// `drawFinal(gesture().exactlyTo(end))`.
    virtual void drawInput() { drawFinal(gesture()); }
    /// The gesture with its first click moved onto the outline that it hit: typed sizes count from there.
    DrawRequest snappedGesture() const;
    /// Draws a shape whose typed size leads that way, counted from the outline that the click hit.
    void drawTypedShape(DrawRequest, const ArtboardPoint& way);
    /// Draws as if the first click were dragged by a typed real-world length. A line that continues a path comes to lie
    /// on the layer of that path, and has its scale; any other has that of the current layer.
    void drawTypedLine(const DrawRequest&, double length, const Angle&, const Art* continued);
};

}  // namespace kel::dv
