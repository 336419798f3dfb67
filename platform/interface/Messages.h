#pragma once

// The blocks that come with the host's messages. Caller and selector tell which.

#include "platform/interface/Suite.h"

inline constexpr std::int32_t kSPValidSPMessageData = 0x5350436B;  // 'SPCk'

struct SPMessageData {
    std::int32_t check = kSPValidSPMessageData;
    SPPluginRef self = nullptr;
    /// This pointer is the plug-in's own; the host keeps whatever the plug-in stores here.
    void* globals = nullptr;
    const SPBasicSuite* basic = nullptr;
};

namespace modifier {
inline constexpr std::uint16_t command = 0x0100, shift = 0x0200, capsLock = 0x0400, option = 0x0800, control = 0x1000;
}

enum AIEventKind : std::uint16_t { kEventNone = 0, kEventDown = 1, kEventUp = 2, kEventMoved = 5, kEventDragged = 6 };

struct AIEventRecord {
    std::uint16_t what = kEventNone;
    std::uint32_t message = 0;
    std::uint32_t when = 0;  // seconds
    AIPoint where;           // on the screen
    std::uint16_t modifiers = 0;
};

struct AIToolMessage {
    SPMessageData d;
    AIToolHandle tool = nullptr;
    AIRealPoint cursor;
    std::uint8_t pressure = 127;
    AIEventRecord* event = nullptr;
    std::uint8_t stylusWheel = 127;
    double tilt = 0, bearing = 0, rotation = 0;
};

struct AINotifierMessage {
    SPMessageData d;
    AINotifierHandle notifier = nullptr;
    const char* type = nullptr;
    void* notifyData = nullptr;
};

struct AIMenuMessage {
    SPMessageData d;
    AIMenuItemHandle menuItem = nullptr;
};

struct AITimerMessage {
    SPMessageData d;
    AITimerHandle timer = nullptr;
};

struct AIAnnotatorMessage {
    SPMessageData d;
    AIAnnotatorHandle annotator = nullptr;
    AIDocumentViewHandle view = nullptr;
    std::int32_t drawing = 0;  // 0 asks which area is out of date; 1 asks to draw now.
    void* reserved = nullptr;
    AIAnnotatorDrawer* drawer = nullptr;
    std::int32_t numInvalidRects = 0;
    AIRect* invalidRects = nullptr;
};

/// All remaining callers name one object and nothing else.
struct AIObjectMessage {
    SPMessageData d;
    void* object = nullptr;
};

/// The function that the module exports. It always returns 0.
using PluginMainFunction = Error (*)(const char* caller, const char* selector, void* message);
