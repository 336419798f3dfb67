#pragma once

#include "platform/host/windows/ControlWindow.h"

namespace platform::host {

class Host;

/// What the user does in one window. Each event is a turn, and each action ends with a moment's pause in which delayed
/// clicks are done. Points are in the control's own coordinates. What no user could do throws a HostFault.
class WindowUser {
public:
    /// `modifiers` are the bits of `modifier` that are held meanwhile.
    WindowUser(Host&, ControlWindow&, std::uint16_t modifiers = 0, bool rightButton = false);
    ~WindowUser();
    WindowUser(const WindowUser&) = delete;
    WindowUser& operator=(const WindowUser&) = delete;

    void show(bool);
    void resize(CGSize content);
    void chooseFlyout(const std::u16string& text);
    void escape();

    void click(Control&);
    void press(Control&, CGPoint);
    /// Moves through the points. Unless the button is down already, it is pressed at the first and released at the
    /// last.
    void drag(Control&, const std::vector<CGPoint>&);
    void release(Control&, CGPoint);
    /// Without a point the mouse leaves.
    void hover(Control&, std::optional<CGPoint>);
    void choose(Control&, std::size_t index);
    void type(Control&, const std::u16string& text);
    /// Gives the focus to the window.
    void leave();

private:
    /// Runs the events unless a modal run of another window drops them.
    void act(const std::function<void()>& events);
    void turn(const std::function<void()>& event);
    void pause();
    CGPoint reachablePoint(const Control&) const;
    MouseEvent mouseAt(CGPoint point) const { return {point, flags_, rightButton_}; }

    void mouseDown(Control&, CGPoint);
    void mouseDragged(Control&, CGPoint);
    void mouseUp(Control&, CGPoint);
    void keyDown(const std::u16string& character);

    Host& host_;
    std::shared_ptr<ControlWindow> window_;
    std::uint16_t modifiersBefore_;
    std::uint32_t flags_ = 0;
    bool rightButton_;
};

}  // namespace platform::host
