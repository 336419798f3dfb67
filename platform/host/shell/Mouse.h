#pragma once

#include "platform/host/shell/Tools.h"
#include "platform/host/shell/Turns.h"
#include "platform/interface/system/Mouse.h"

#include <utility>

namespace platform::host {

class Host;

/// The mouse over the document, and the selected tool that it drives. Positions are document points.
class Mouse {
public:
    explicit Mouse(Host& host) : host_(host) {}

    /// With the button down, the tool changes after the release.
    void choose(Tool&);
    bool hasWaiting() const { return waiting_ && !down(); }
    void chooseWaiting() { choose(*std::exchange(waiting_, nullptr)); }

    void press(AIRealPoint, std::uint16_t keys);
    /// A move is a drag while the button is down, and tracking otherwise.
    void move(AIRealPoint, std::uint16_t keys);
    void release(std::uint16_t keys);
    /// A press or release that the plug-in posted. From a posted press on, movement arrives as drags until the next
    /// release of any kind.
    void deliver(platform::PostedMouse, CGPoint screen);
    GesturePart partOf(platform::PostedMouse) const;
    /// Sends the selected tool any other message.
    void tell(const char* selector, std::uint16_t keys = 0, bool withEvent = true);

    bool down() const { return held_ || posted_; }
    const AIRealPoint& position() const { return position_; }

private:
    void place(AIRealPoint, std::uint16_t keys);
    void send(const char* selector, AIEventKind);

    Host& host_;
    AIRealPoint position_;
    std::uint16_t keys_ = 0;
    /// `held_` is set while the user holds the button, and `posted_` while a posted press keeps the gesture going.
    bool held_ = false, posted_ = false;
    Tool* waiting_ = nullptr;
};

}  // namespace platform::host
