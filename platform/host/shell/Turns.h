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

/// How a turn stands to a mouse gesture.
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

    /// Sent after the running turn, in the order of all types, each once.
    void notify(const std::string& type);
    /// Sends it at once.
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
    // Each does one thing that waits, as a turn of its own, and answers whether there was any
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
    /// Of the running turn, then of all that wait.
    std::vector<std::string> told_;
    std::deque<std::string> queue_;
    std::exception_ptr fault_;
};

}  // namespace platform::host
