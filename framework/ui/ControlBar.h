#pragma once

#include "framework/host/Registered.h"
#include "framework/ui/HostWindow.h"

namespace kel::plugin {

class BarPeer;

/// The strip of widgets below the menus. The room for its widgets keeps the size that it starts with.
class ControlBar : public HostWindow, public Registered<ControlBar> {
public:
    static constexpr double typicalHeight = 32;

    ControlBar(const Rect& frame, double minimumWidth, double maximumWidth);

    double width() const;
    void setWidth(double);
    void move(const Point&);
    void* platformControlBar() const;

    static void __allAdjustBrightness();

private:
    BarPeer& peer() const;
};

}  // namespace kel::plugin
