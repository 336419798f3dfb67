#include "framework/plugin/messages/ToolMessage.h"

#include "framework/plugin/BasePlugin.h"

#include <ctime>

namespace kel::plugin {

ToolMessage::ToolMessage() {
    message.d.self = BasePlugin::instance() ? BasePlugin::instance()->pluginRef() : nullptr;
    message.d.basic = sSPBasic;
    event.when = static_cast<std::uint32_t>(std::time(nullptr));
    message.event = &event;
}

ToolMessage& ToolMessage::operator=(const AIToolMessage& other) {
    if (other.event) event = *other.event;
    message = other;
    message.event = other.event ? &event : nullptr;
    return *this;
}

}  // namespace kel::plugin
