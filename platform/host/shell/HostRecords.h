#pragma once

// What the host noted down for scripts and tests to read.

#include "platform/interface/suites/Art.h"

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

namespace platform::host {

/// A failure of the run itself: a refused user action, or a rule of the host that the plug-in broke.
struct HostFault : std::runtime_error {
    explicit HostFault(const std::string& text, Error code = error::none) : std::runtime_error(text), code(code) {}
    Error code;
};

struct ToolEntry {
    std::string title, name, tip;
    int number = 0;
    /// Number of the first tool of its toolset.
    int toolset = 0;
};

struct MenuEntry {
    /// An item in a submenu is written "Submenu > Item".
    std::string text;
    bool enabled = true, checked = false;
};

/// One alert, question, dialog or picker, in the order of their appearance.
struct Shown {
    std::string kind;  // "message", "error", "question", "dialog" or "picker"
    std::string title;
    std::vector<std::string> texts, buttons;
    std::string answer;
};

struct ColourAnswer {
    std::optional<AIColor> colour;
    bool accept = true;
};
/// What the user will do with the next modal run: press a button, use the open dialog, pick a colour.
using Answer = std::variant<std::string, std::function<void()>, ColourAnswer>;

/// One call of the overlay's drawer with its arguments.
struct DrawingCall {
    std::string operation;             // "line", "rectangle", "ellipse", "polygon", "png", "text", "icon"
    std::vector<AIPoint> points = {};  // rectangles as left top and right bottom
    bool filled = false;
    std::string text = {};  // UTF-8; the bytes of pictures
    int horizontal = 0, vertical = 0;
    AIRGBColor colour = {};
    double opacity = 1;
    AIFontKey font = nullptr;
    double fontSize = 12;
};

struct LogEntry {
    std::string action;  // "acquire", "refuse" or "release"
    std::string suite;
    int version = 0;
};

struct ContextCounts {
    int open = 0;
    int unbalanced = 0;
    /// Changes tried without a context.
    int refused = 0;
};

struct CursorShown {
    int resource = 0;
    AIPoint hotSpot;
};

struct MousePost {
    int kind = 0;  // 1 press, 2 release
    AIPoint where;
};

}  // namespace platform::host
