#pragma once

#include "foundation/containers/Callback.h"
#include "framework/host/values/Point.h"
#include "framework/host/values/Size.h"
#include "framework/plugin/Alerts.h"
#include "platform/interface/suites/Interface.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// Watches the keyboard, and hands each key that goes down to the dispatcher's `keyDown` on the main thread.
class KeyWatch {
public:
    virtual ~KeyWatch() = default;
    virtual void start() = 0;
    virtual void pause() = 0;
};

/// A button of a confirmation or a question. One without a text is not shown.
struct AlertButton {
    std::string text;
    std::unique_ptr<utils::Callback> callback;
};

struct ToolIcons {
    short light, rollover, dark;
};

/// The services besides widgets that differ between Cocoa and the dialog manager. The functions of Alerts.h and
/// SystemServices.h check their arguments and whether alerts are on, and then call these.
class SystemBinding {
public:
    virtual ~SystemBinding() = default;

    /// Called when the plug-in object is made.
    virtual void open(SPPluginRef, const std::string& /*pluginName*/) {}
    /// Called at shut-down. Delayed callbacks that are still waiting never run.
    virtual void close() = 0;

    // These return whether the alert was shown.
    virtual bool showMessage(const std::string& text) = 0;
    virtual bool showError(const std::string& text) = 0;
    /// Whether this alert obeys the alert switch is the binding's choice.
    virtual void showGenericError(const std::string& text) = 0;
    // These run the callback of the button that was pressed.
    virtual AlertAnswer confirm(const std::string& text, AlertButton first, AlertButton second) = 0;
    virtual AlertAnswer ask(const std::string& text, AlertButton first, AlertButton second, AlertButton third) = 0;
    virtual void beep() = 0;

    /// Runs the callback once, in a context of its own. Callers never pass a null callback or a delay that is not
    /// positive.
    virtual void schedule(std::unique_ptr<utils::Callback>, double seconds) = 0;

    virtual std::unique_ptr<KeyWatch> keyWatch() = 0;
    /// The bits are those of SystemServices.h.
    virtual unsigned modifierKeysPressed() = 0;
    virtual Size screenDimensions() = 0;

    /// Completes the data with the icons and registers the tool. Returns null when the host refuses it.
    virtual AIToolHandle addTool(AIAddToolData, AIToolOptions, const ToolIcons&) = 0;
    /// Draws one of the plug-in's pictures during an annotation pass.
    virtual bool drawImage(AIAnnotatorDrawer*, short imageID, const Point& topLeft) = 0;
};

/// Returns the binding that this build of the plug-in uses.
SystemBinding& systemBinding();

}  // namespace kel::plugin
