#pragma once

#include "platform/host/document/Workspace.h"
#include "platform/interface/Messages.h"

#include <deque>
#include <exception>
#include <functional>
#include <string>
#include <vector>

namespace platform::host {

class Host;

/// Which part of a mouse gesture a turn is.
enum class GesturePart { none, press, release };

/// Runs the turns of the plug-in and the user one after the other, each with everything that it causes.
class Turns {
public:
    explicit Turns(Host&);

    /// Ends with all notifications sent, all hand-overs run and the overlay drawn. Inside another turn it just runs,
    /// followed in a modal run by what that serves.
    /// Throws what the action threw, or what went wrong meanwhile.
    void run(const std::function<void()>& action, GesturePart = GesturePart::none);

    bool running() const { return running_; }

    /// Queues a notification until the running turn ends. Each type is sent once, in a fixed order of types.
    void notify(const std::string& type);
    /// Sends the notification at once.
    void sendNotification(const std::string& type);
    /// Coming changes belong to another step, when the contexts say so.
    void changeStep();

    /// The run fails when the turn is over.
    void complain(const std::string& text);
    void fail(std::exception_ptr);

private:
    void runOne(const std::function<void()>& action, GesturePart);
    void settle();
    void settleModalRun();
    // Each does one waiting thing as a turn of its own, and returns whether there was any.
    bool sendNotification();
    bool runHandOver();
    bool changeTool();
    bool deliverPostedMouse();
    bool drawOverlay();
    bool drawWindows();
    void tell(const Differences&);

    Host& host_;
    bool running_ = false;
    Step step_ = Step::ordinary;
    /// `told_` holds the notifications of the running turn, and `queue_` all that wait to be sent.
    std::vector<std::string> told_;
    std::deque<std::string> queue_;
    std::exception_ptr fault_;
};

}  // namespace platform::host
