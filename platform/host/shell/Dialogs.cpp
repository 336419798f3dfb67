#include "platform/host/shell/Dialogs.h"

#include "platform/host/shell/Host.h"

namespace platform::host {

void Dialogs::alert(const std::string& kind, const std::string& text) {
    shown.push_back({kind, {}, {text}, {"OK"}, "OK"});
}

ColourAnswer Dialogs::pickColour() {
    ColourAnswer answer{std::nullopt, false};
    if (answers.empty() || !std::holds_alternative<ColourAnswer>(answers.front())) {
        host_.complain("The colour picker got no answer of its kind");
    } else {
        answer = std::get<ColourAnswer>(answers.front());
        answers.pop_front();
    }
    shown.push_back({"picker", {}, {}, {"OK", "Cancel"}, answer.accept ? "OK" : "Cancel"});
    return answer;
}

}  // namespace platform::host
