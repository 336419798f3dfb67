#pragma once

#include "framework/ui/SystemBinding.h"

namespace kel::plugin {

/// The system's services in host 15. All alerts are the dialog manager's, delayed callbacks are timers of a hidden
/// dialog, and the keyboard is polled.
class AdmSystem final : public SystemBinding {
public:
    void open(SPPluginRef, const std::string& pluginName) override;
    void close() override;

    bool showMessage(const std::string& text) override;
    bool showError(const std::string& text) override;
    /// This alert is shown even while alerts are off.
    void showGenericError(const std::string& text) override;
    AlertAnswer confirm(const std::string& text, AlertButton first, AlertButton second) override;
    AlertAnswer ask(const std::string& text, AlertButton first, AlertButton second, AlertButton third) override;
    void beep() override;

    /// A callback that gets no timer never runs.
    void schedule(std::unique_ptr<utils::Callback>, double seconds) override;

    std::unique_ptr<KeyWatch> keyWatch() override;
    unsigned modifierKeysPressed() override;
    Size screenDimensions() override;

    AIToolHandle addTool(AIAddToolData, AIToolOptions, const ToolIcons&) override;
    bool drawImage(AIAnnotatorDrawer*, short imageID, const Point& topLeft) override;
};

}  // namespace kel::plugin
