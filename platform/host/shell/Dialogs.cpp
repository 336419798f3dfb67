/*
 * Stands in for the user at modal dialogs: what appears is recorded in `shown`, and the replies
 * come from the front of `answers`. Alerts need no reply, while a colour picker takes one of its
 * own kind. runModal shows a window, lets giveAnswer act on it unless its run has already ended,
 * and returns without looping.
 */
#include "platform/host/shell/Dialogs.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/WindowUser.h"

#include <algorithm>

namespace platform::host {

namespace {

Shown describe(const ControlWindow& window, const std::string& kind) {
    Shown shown{kind, toBytes(window.title), {}, {}, {}};
    for (const auto& control : window.controls()) {
        if (control->text.empty()) continue;
        if (control->kind == ViewKind::label) shown.texts.push_back(toBytes(control->text));
        if (control->kind == ViewKind::button) shown.buttons.push_back(toBytes(control->text));
    }
    return shown;
}

HostFault faultOf(const Shown& dialog, const std::string& what) {
    std::string text = "The " + dialog.kind + " \"" + dialog.title + "\" " + what + ":";
    for (const std::string& line : dialog.texts) text += " \"" + line + "\"";
    for (const std::string& button : dialog.buttons) text += " [" + button + "]";
    return HostFault(text);
}

}  // namespace

void Dialogs::alert(const std::string& kind, const std::string& text) {
    shown.push_back({kind, {}, {text}, {"OK"}, "OK"});
}

ColourAnswer Dialogs::pickColour() {
    ColourAnswer answer{std::nullopt, false};
    // An answer of another kind stays in the queue for the next dialog, and the picker counts as
    // cancelled.
    if (answers.empty() || !std::holds_alternative<ColourAnswer>(answers.front())) {
        host_.complain("The colour picker got no answer of its kind");
    } else {
        answer = std::get<ColourAnswer>(answers.front());
        answers.pop_front();
    }
    shown.push_back({"picker", {}, {}, {"OK", "Cancel"}, answer.accept ? "OK" : "Cancel"});
    return answer;
}

void Dialogs::runModal(ControlWindow& window, const std::string& kind) {
    // The answer may lead to the window's release, so this reference keeps it alive until its last
    // button has been read.
    const auto held = window.shared_from_this();
    // A further dialog may open during this run and make `shown` reallocate. Hence the index for
    // writing the answer later, and the copy in `dialog` for the fault texts.
    const std::size_t index = shown.size();
    const Shown dialog = shown.emplace_back(describe(window, kind));
    desktop().modalRuns.push_back(&window);
    window.show(true);
    desktop().keyWindow = &window;
    // No exception may cross the plug-in.
    try {
        host_.wait(0);
        // If waiting already ended the run, the answer stays queued for the next dialog.
        if (!window.runEnded) giveAnswer(window, dialog);
        if (!window.runEnded) throw faultOf(dialog, "is still open after its answer");
    } catch (...) {
        host_.turns().fail(std::current_exception());
    }
    desktop().modalRuns.pop_back();
    // The pop has to come first, so that modal() no longer counts this run when the key window is
    // chosen.
    desktop().keyWindow = desktop().modal();
    shown[index].answer = toBytes(window.lastButton);
}

void Dialogs::giveAnswer(ControlWindow& window, const Shown& dialog) {
    if (answers.empty() || std::holds_alternative<ColourAnswer>(answers.front()))
        throw faultOf(dialog, "got no answer of its kind");
    // The answer leaves the queue before it is used, because using it can open another dialog,
    // which must find its own answer at the front.
    const Answer answer = std::move(answers.front());
    answers.pop_front();
    host_.turns().run([] {});
    if (const auto* use = std::get_if<std::function<void()>>(&answer)) return (*use)();

    const std::string& title = std::get<std::string>(answer);
    // `button` points into this copy, which therefore has to last until the click.
    const auto controls = window.controls();
    const auto button = std::ranges::find_if(controls, [&title](const auto& control) {
        return control->kind == ViewKind::button && toBytes(control->text) == title;
    });
    // The title must match exactly, byte for byte; among buttons of the same title the first is
    // clicked.
    if (button == controls.end()) throw faultOf(dialog, "has no button \"" + title + "\"");
    WindowUser(host_, window).click(**button);
}

}  // namespace platform::host
