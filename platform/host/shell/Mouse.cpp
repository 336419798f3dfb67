/*
 * Turns mouse input, from the user or posted by the plug-in, into messages to the selected tool.
 * Each input first places the pointer, which updates the position, the keys and the system
 * services, and then sends. The user's button and a posted press together count as one gesture, so
 * the tool gets one Mouse Down and one Mouse Up even when they overlap.
 */
#include "platform/host/shell/Mouse.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/macos/Services.h"

#include <cmath>

namespace platform::host {

void Mouse::place(AIRealPoint point, std::uint16_t keys) {
    position_ = point;
    keys_ = keys;
    macos::Services& services = macos::services();
    services.modifiers = keys;
    // Callers change held_ before they call this. A posted press alone leaves buttons at 0.
    services.buttons = held_ ? 1 : 0;
    if (const Document* document = host_.document()) {
        const AIPoint inView = document->view().toView(point);
        services.pointer = {double(View::corner.h + inView.h), double(View::corner.v + inView.v)};
    }
}

void Mouse::send(const char* selector, AIEventKind kind) {
    const Tool& tool = *host_.toolbox().selected;
    if (!tool.plugin) return;
    const CGPoint& pointer = macos::services().pointer;
    AIEventRecord event{kind,
                        0,
                        static_cast<std::uint32_t>(host_.now()),
                        {static_cast<int>(std::lround(pointer.x)), static_cast<int>(std::lround(pointer.y))},
                        keys_};
    AIToolMessage message;
    message.tool = tool.handle();
    message.cursor = position_;
    // The tool gets a null event when the kind is zero or when the host's settings turn tool
    // events off.
    message.event = kind && host_.settings().toolEvents ? &event : nullptr;
    host_.plugins().send(tool.plugin, "AI Tool", selector, message.d);
}

void Mouse::press(AIRealPoint point, std::uint16_t keys) {
    // Read before held_ is set, since down() would be true afterwards and no Mouse Down would go
    // out.
    const bool underWay = down();
    held_ = true;
    desktop().keyWindow = nullptr;
    place(point, keys);
    if (!underWay) send("AI Mouse Down", kEventDown);
}

void Mouse::move(AIRealPoint point, std::uint16_t keys) {
    place(point, keys);
    if (down())
        send("AI Mouse Drag", kEventDragged);
    else if (host_.toolbox().selected->options & kToolTracksCursor)
        send("AI Track Cursor", kEventMoved);
}

void Mouse::release(std::uint16_t keys) {
    const bool underWay = down();
    held_ = posted_ = false;
    place(position_, keys);
    if (underWay) send("AI Mouse Up", kEventUp);
}

GesturePart Mouse::partOf(platform::PostedMouse kind) const {
    if (kind == platform::PostedMouse::leftDown) return down() ? GesturePart::none : GesturePart::press;
    return down() ? GesturePart::release : GesturePart::none;
}

void Mouse::deliver(platform::PostedMouse kind, CGPoint screen) {
    const Document* document = host_.document();
    if (!document || desktop().covers(screen)) return;
    const AIPoint inView{static_cast<int>(std::lround(screen.x)) - View::corner.h,
                         static_cast<int>(std::lround(screen.y)) - View::corner.v};
    // This reverses the conversion in place(): the view's corner comes off first, then the view
    // maps the point to the document. It must come before release(), which places the pointer at
    // position_.
    position_ = document->view().toDocument(inView);
    if (kind == platform::PostedMouse::leftUp) return release(keys_);
    const bool underWay = down();
    posted_ = true;
    place(position_, keys_);
    if (!underWay) send("AI Mouse Down", kEventDown);
}

void Mouse::tell(const char* selector, std::uint16_t keys, bool withEvent) {
    keys_ = keys;
    send(selector, withEvent ? kEventDown : kEventNone);
}

void Mouse::choose(Tool& tool) {
    // A second choice during the same gesture replaces the first. Turns makes the change once
    // hasWaiting() is true.
    if (down()) {
        waiting_ = &tool;
        return;
    }
    Tool*& selected = host_.toolbox().selected;
    if (selected == &tool) return tell("AI Reselect");
    // send() takes its receiver from selected, so the old tool must get its Deselect before the
    // pointer changes, and the new one its Select after.
    tell("AI Deselect");
    selected = &tool;
    if (Document* document = host_.document()) document->setTextFocus(nullptr);
    tell("AI Select");
}

}  // namespace platform::host
