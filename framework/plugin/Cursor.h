#pragma once

#include "framework/host/values/Point.h"
#include "platform/interface/system/Mouse.h"

namespace kel::plugin {

/// A mouse cursor made from one of the plug-in's pictures. The class also moves and clicks the mouse itself, in screen
/// coordinates: from the top left of the main display, y growing downwards.
class Cursor {
public:
    /// The hot spot counts pixels of the picture. Without the picture the cursor does nothing.
    Cursor(short resourceID, const Point& hotSpot);
    /// A copy has no picture.
    Cursor(const Cursor&) {}
    Cursor& operator=(const Cursor&) = delete;

    void enable() const;

    static Point screenLoc();
    // These events are delivered after the running message is done.
    static void mouseDown(const Point&);
    static void mouseUp(const Point&);
    static void click(const Point&);

private:
    platform::CursorRef native_;
};

}  // namespace kel::plugin
