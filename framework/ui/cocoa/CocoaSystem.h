#pragma once

#include "framework/ui/SystemBinding.h"

namespace kel::plugin {

/// The system's services in hosts 16 to 18. Messages and errors are the host's alerts; confirmations and questions are
/// dialogs of the plug-in.
class CocoaSystem final : public SystemBinding {
public:
    void close() override;

    bool showMessage(const std::string& text) override;
    bool showError(const std::string& text) override;
    void showGenericError(const std::string& text) override;
    AlertAnswer confirm(const std::string& text, AlertButton first, AlertButton second) override;
    AlertAnswer ask(const std::string& text, AlertButton first, AlertButton second, AlertButton third) override;
    void beep() override;

    void schedule(std::unique_ptr<utils::Callback>, double seconds) override;

    std::unique_ptr<KeyWatch> keyWatch() override;
    unsigned modifierKeysPressed() override;
    Size screenDimensions() override;

    AIToolHandle addTool(AIAddToolData, AIToolOptions, const ToolIcons&) override;
    bool drawImage(AIAnnotatorDrawer*, short imageID, const Point& topLeft) override;
};

}  // namespace kel::plugin
