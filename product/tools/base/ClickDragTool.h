#pragma once

#include "framework/host/HostWatch.h"
#include "product/events/Readout.h"
#include "product/tools/base/Tool.h"

namespace kel::dv {

/// The one way of drawing with the mouse: a number of clicks, of which the last may be dragged and previews its result;
/// or any number of clicks that ends with a dragged one. A concrete tool says what it draws in `drawFinal`.
class ClickDragTool : public Tool {
public:
    static constexpr short anyNumber = -1;

    explicit ClickDragTool(const ToolPlace& place, short numClicks = 1) : Tool(place), numClicks_(numClicks) {}

    int numClicks() const { return numClicks_; }

    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    int trackCursor() override;

    /// The same as the final drawing, unless the tool knows better.
    void drawPreview() override { drawFinal(); }

protected:
    /// Whether a click that was not dragged asks for values: `showInputDialog`.
    virtual bool takesValues() const { return inputDialog_ != nullptr; }
    /// Draws, and ends the gesture.
    void finish();
    /// Whether the host has failed at anything since the final drawing began.
    bool hostFailed() const { return watch_.failed(); }

    using TrackerOptions = Readout::Options;

    /// What the tracker panel shows of the preview; without any it stays as it is.
    TrackerOptions dragOptions_ = Readout::nothing;
    /// And while the cursor moves.
    TrackerOptions trackOptions_ = Readout::pointX | Readout::pointY | Readout::keepOthers;
    bool updatesTracker_ = true;

private:
    void updateTracker(TrackerOptions options, bool withArt) const;

    const short numClicks_;
    plugin::HostWatch watch_;
};

}  // namespace kel::dv
