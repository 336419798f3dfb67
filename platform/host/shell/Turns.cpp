/*
 * Runs each host action as a turn and then works off what follows from it until nothing is left. A
 * turn's differences become notifications in a queue; sending one is a small turn itself and may
 * queue more. Hand-overs, a waiting tool, posted mouse events and the overlay are handled in the
 * same way. The first fault is kept and rethrown by run() after all has settled.
 */
#include "platform/host/shell/Turns.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/macos/RunLoop.h"
#include "platform/macos/Services.h"
#include "platform/macos/Threads.h"

#include <algorithm>

namespace platform::host {

Turns::Turns(Host& host) : host_(host) {}

void Turns::run(const std::function<void()>& action, GesturePart part) {
    // An action inside a running turn gets no turn of its own, and its changes count toward the
    // outer one. That one can't settle while a modal window is up, so hand-overs and drawing are
    // served here.
    if (running_) {
        action();
        if (desktop().modal()) settleModalRun();
        return;
    }
    running_ = true;
    runOne(action, part);
    settle();
    // Only once, since a control may mark itself again while it is drawn.
    if (drawWindows()) settle();
    running_ = false;
    // The fault is cleared as it is thrown, so the next run starts without one.
    if (fault_) std::rethrow_exception(std::exchange(fault_, nullptr));
}

void Turns::runOne(const std::function<void()>& action, GesturePart part) {
    Workspace& workspace = host_.workspace();
    // The gesture encloses its turns: it begins before the turn of the press and ends after the
    // turn of the release.
    if (part == GesturePart::press) workspace.beginGesture();
    workspace.beginTurn();
    step_ = Step::ordinary;
    try {
        action();
    } catch (...) {
        fail(std::current_exception());
    }
    // An action that threw may have left contexts open.
    host_.contexts().dropAbove(0);
    tell(workspace.endTurn(step_));
    if (part == GesturePart::release) tell(workspace.endGesture());

    // Only this turn's types are sorted. They go behind those already queued, so an earlier turn's
    // notifications are still sent first.
    std::ranges::stable_sort(told_, {}, notificationRank);
    for (const std::string& type : std::exchange(told_, {})) queue_.push_back(type);
}

void Turns::settle() {
    for (int round = 0; round < 1000; ++round) {
        macos::threads().settle();
        host_.web().serve();
        // The chain stops at the first kind of work that was found, and the next round starts
        // again from the front. The overlay is therefore drawn only when nothing else is waiting.
        if (!sendNotification() && !runHandOver() && !changeTool() && !deliverPostedMouse() && !drawOverlay()) return;
    }
    // A plug-in that answers each notification with a new change would never settle. The queue is
    // emptied so that the rest doesn't run into the next turn.
    complain("The plug-in and the host went on for 1000 rounds without an end");
    queue_.clear();
}

void Turns::settleModalRun() {
    // Each hand-over may start threads or web requests, so both are served again before the next
    // check.
    for (;; macos::runLoop().runHandOver()) {
        macos::threads().settle();
        host_.web().serve();
        if (!macos::runLoop().hasHandOver()) break;
    }
    desktop().display();
}

bool Turns::drawWindows() {
    if (!desktop().needsDisplay()) return false;
    runOne([] { desktop().display(); }, GesturePart::none);
    return true;
}

bool Turns::sendNotification() {
    if (queue_.empty()) return false;
    // Copied and removed before the turn runs, since runOne() adds to the same queue.
    const std::string type = queue_.front();
    queue_.pop_front();
    runOne([&] { sendNotification(type); }, GesturePart::none);
    return true;
}

void Turns::sendNotification(const std::string& type) {
    host_.notifications.push_back(type);
    std::deque<Notifier>& notifiers = host_.notifiers();
    // The count is fixed at the start, so a notifier added by a handler doesn't get this
    // notification.
    for (std::size_t i = 0, count = notifiers.size(); i < count; ++i) {
        if (!notifiers[i].active || notifiers[i].type != type) continue;
        AINotifierMessage message{{}, notifiers[i].handle(), notifiers[i].type.c_str()};
        host_.plugins().send(notifiers[i].plugin, "AI Notifier", "Notify", message.d);
    }
}

bool Turns::runHandOver() {
    if (!macos::runLoop().hasHandOver()) return false;
    runOne([] { macos::runLoop().runHandOver(); }, GesturePart::none);
    return true;
}

bool Turns::changeTool() {
    if (!host_.mouse().hasWaiting()) return false;
    runOne([this] { host_.mouse().chooseWaiting(); }, GesturePart::none);
    return true;
}

bool Turns::drawOverlay() {
    if (!host_.annotations().outOfDate()) return false;
    runOne([this] { host_.annotations().draw(); }, GesturePart::none);
    return true;
}

bool Turns::deliverPostedMouse() {
    std::vector<macos::Services::PostedEvent>& posted = macos::services().posted;
    if (posted.empty()) return false;
    const macos::Services::PostedEvent event = posted.front();
    // Removed before delivery, as the plug-in may post further events while it handles this one.
    posted.erase(posted.begin());
    const bool press = event.kind == PostedMouse::leftDown;
    host_.posted.push_back({press ? 1 : 2, {static_cast<int>(event.where.x), static_cast<int>(event.where.y)}});
    // Asked before deliver() changes the button's state: a press begins a gesture only when none
    // is under way, and a release ends one only when one is.
    const GesturePart part = host_.mouse().partOf(event.kind);
    runOne([&] { host_.mouse().deliver(event.kind, event.where); }, part);
    return true;
}

void Turns::notify(const std::string& type) {
    // However often a type is told during a turn, it is sent once.
    if (std::ranges::find(told_, type) == told_.end()) told_.push_back(type);
}

void Turns::tell(const Differences& told) {
    const std::pair<bool, const char*> types[] = {
        {told.currentDocument, "AI Document Changed Notifier"}, {told.layerSet, "AI Layer Set Notifier"},
        {told.currentLayer, "AI Current Layer Notifier"},       {told.layerOptions, "AI Layer Options Notifier"},
        {told.isolation, "AI Isolation Mode Changed Notifier"}, {told.art, "AI Art Selection Changed Notifier"},
        {told.view, "AI Document View Changed Notifier"},
    };
    for (const auto& [differs, type] : types)
        if (differs) notify(type);
}

void Turns::changeStep() {
    const Step step = host_.contexts().step();
    // When the current context belongs to another step, the turn is split: changes so far are
    // closed under the old step, and later ones count toward the new. A gesture is never split.
    if (!running_ || step == step_ || host_.workspace().inGesture()) return;
    tell(host_.workspace().endTurn(step_));
    host_.workspace().beginTurn();
    step_ = step;
}

void Turns::complain(const std::string& text) { fail(std::make_exception_ptr(HostFault(text))); }

void Turns::fail(std::exception_ptr fault) {
    // Later faults are dropped, so run() reports the one that came first.
    if (!fault_) fault_ = fault;
}

}  // namespace platform::host
