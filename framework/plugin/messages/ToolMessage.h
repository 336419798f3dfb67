#pragma once

#include "platform/interface/Messages.h"

namespace kel::plugin {

/// A tool message together with its event record.
struct ToolMessage {
    /// Makes the empty message that tools read before the host has called any of them.
    ToolMessage();
    ToolMessage(const AIToolMessage& other) { *this = other; }
    ToolMessage(const ToolMessage& other) : ToolMessage(other.message) {}
    ToolMessage& operator=(const ToolMessage& other) { return *this = other.message; }
    ToolMessage& operator=(const AIToolMessage&);

    AIToolMessage message;
    AIEventRecord event;
};

}  // namespace kel::plugin
