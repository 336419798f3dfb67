#pragma once

#include "platform/host/shell/HostRecords.h"

#include <deque>
#include <vector>

namespace platform::host {

class ControlWindow;
class Host;

/// Everything modal that was shown, and what the user will answer.
class Dialogs {
public:
    explicit Dialogs(Host& host) : host_(host) {}

    /// Message and error alerts close by themselves.
    void alert(const std::string& kind, const std::string& text);
    /// Takes the next answer; without one, or with one of the wrong kind, the run fails and the user cancelled.
    ColourAnswer pickColour();
    /// A modal run is no loop: it takes the next answer, and the run of the host fails if that leaves the window open.
    void runModal(ControlWindow&, const std::string& kind);

    std::vector<Shown> shown;
    std::deque<Answer> answers;

private:
    void giveAnswer(ControlWindow&, const Shown&);

    Host& host_;
};

}  // namespace platform::host
