#pragma once

#include "platform/host/shell/Tools.h"
#include "platform/interface/Messages.h"
#include "platform/interface/system/Mouse.h"

namespace platform::host {

class Host;

/// The user's hand on the mouse over the document, and the tool in it.
class Mouse {
public:
    explicit Mouse(Host&);

    void choose(Tool&);
    void press(AIRealPoint, std::uint16_t keys);
    void move(AIRealPoint, std::uint16_t keys, int steps);
    void release(std::uint16_t keys);
    /// Sends a message about the selected tool without moving.
    void message(const char* selector, std::uint16_t keys, bool withEvent = true);
    /// A press or release that the plug-in posted.
    void deliver(platform::PostedMouse, CGPoint screen);

    bool down() const { return held_ || posted_; }
    std::uint16_t keys() const { return keys_; }
    const AIRealPoint& position() const { return position_; }

private:
    void place(AIRealPoint, std::uint16_t keys);
    void send(const char* selector, AIEventKind, bool withEvent = true);
    void startGesture();
    void endGesture();

    Host& host_;
    AIRealPoint position_;
    std::uint16_t keys_ = 0;
    /// The button is held; a press was posted and goes on without it.
    bool held_ = false, posted_ = false;
    /// Chosen with the button down.
    Tool* next_ = nullptr;
};

}  // namespace platform::host
