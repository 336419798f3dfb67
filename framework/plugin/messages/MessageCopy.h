#pragma once

#include "platform/interface/Messages.h"

#include <string>
#include <type_traits>
#include <variant>
#include <vector>

namespace kel::plugin {

/// The plug-in's own copy of a host message, for the handlers to read and to leave results in.
class MessageCopy {
public:
    MessageCopy(std::string caller, std::string selector, const void* hostMessage);
    MessageCopy(const MessageCopy&) = delete;
    MessageCopy& operator=(const MessageCopy&) = delete;

    const std::string& caller() const { return caller_; }
    const std::string& selector() const { return selector_; }

    /// Returns null when the message is of another kind.
    template <class Message>
    Message* as() {
        return std::get_if<Message>(&message_);
    }
    template <class Message>
    const Message* as() const {
        return std::get_if<Message>(&message_);
    }

    /// Copies the fields back into the host's message, except those that point to what the host owns.
    void writeBack(void* hostMessage) const;

private:
    void copy(const void* hostMessage);
    template <class Message>
    void take(const void* hostMessage);
    void own(AIToolMessage&);
    void own(AINotifierMessage&);
    void own(AIAnnotatorMessage&);
    template <class Message>
    void own(Message&) {}

    std::string caller_, selector_;
    std::variant<std::monostate, AIToolMessage, AINotifierMessage, AIMenuMessage, AITimerMessage, AIAnnotatorMessage,
                 AIObjectMessage>
        message_;
    AIEventRecord event_;
    std::vector<AIRect> invalidRects_;
};

}  // namespace kel::plugin
