#include "framework/plugin/messages/MessageCopy.h"

#include <algorithm>
#include <string_view>

namespace kel::plugin {

namespace {

/// Callers whose messages name one object and nothing else.
constexpr std::string_view objectCallers[] = {
    "AI Clipboard", "AI Filter",          "AI Layer List",          "AI Object Set",    "AI Plugin Group",
    "AI Toolbox",   "AI Transform Again", "Plugin Command Manager", "Workspace Manager"};

constexpr std::string_view liveEffectSelectors[] = {
    "AI Live Effect Go Live",          "AI Live Effect Edit Parameters",     "AI Live Effect Interpolate Parameters",
    "AI Live Effect Input Type",       "AI Live Effect Convert Color Space", "AI Live Effect Adjust Colors",
    "AI Live Effect Scale Parameters", "AI Live Effect Handle Merge",        "AI Live Effect Get SVG Filter",
    "AI Live Effect Is Compatible"};

bool namesOneObject(std::string_view caller, std::string_view selector) {
    if (caller == "AI Live Effect") return std::ranges::count(liveEffectSelectors, selector) > 0;
    return std::ranges::count(objectCallers, caller) > 0;
}

}  // namespace

MessageCopy::MessageCopy(std::string caller, std::string selector, const void* hostMessage)
    : caller_(std::move(caller)), selector_(std::move(selector)) {
    if (hostMessage) copy(hostMessage);
}

void MessageCopy::copy(const void* hostMessage) {
    if (caller_ == "AI Tool") return take<AIToolMessage>(hostMessage);
    if (caller_ == "AI Notifier") return take<AINotifierMessage>(hostMessage);
    if (caller_ == "AI Menu") return take<AIMenuMessage>(hostMessage);
    if (caller_ == "AI Timer") return take<AITimerMessage>(hostMessage);
    if (caller_ == "AI Annotation") return take<AIAnnotatorMessage>(hostMessage);
    if (namesOneObject(caller_, selector_)) take<AIObjectMessage>(hostMessage);
}

template <class Message>
void MessageCopy::take(const void* hostMessage) {
    own(message_.emplace<Message>(*static_cast<const Message*>(hostMessage)));
}

void MessageCopy::own(AIToolMessage& message) {
    const bool diameter = selector_ == "AI Increase Diameter" || selector_ == "AI Decrease Diameter";
    if (message.event && !diameter) {
        event_ = *message.event;
        message.event = &event_;
    } else {
        message.event = nullptr;
    }
}

void MessageCopy::own(AINotifierMessage& message) { message.notifyData = nullptr; }

void MessageCopy::own(AIAnnotatorMessage& message) {
    message.reserved = nullptr;
    if (message.invalidRects && message.numInvalidRects > 0)
        invalidRects_.assign(message.invalidRects, message.invalidRects + message.numInvalidRects);
    message.invalidRects = invalidRects_.data();
}

namespace {

template <class Message>
void copyFields(const Message& copy, Message& host) {
    host = copy;
}

void copyFields(const AIToolMessage& copy, AIToolMessage& host) {
    AIEventRecord* const event = host.event;
    host = copy;
    host.event = event;
    if (event && copy.event) *event = *copy.event;
}

void copyFields(const AINotifierMessage& copy, AINotifierMessage& host) {
    void* const data = host.notifyData;
    host = copy;
    host.notifyData = data;
}

void copyFields(const AIAnnotatorMessage& copy, AIAnnotatorMessage& host) {
    const AIAnnotatorMessage old = host;
    host = copy;
    host.reserved = old.reserved;
    host.invalidRects = old.invalidRects;
}

}  // namespace

void MessageCopy::writeBack(void* hostMessage) const {
    std::visit(
        [hostMessage]<class Message>(const Message& copy) {
            if constexpr (!std::is_same_v<Message, std::monostate>)
                copyFields(copy, *static_cast<Message*>(hostMessage));
        },
        message_);
}

}  // namespace kel::plugin
