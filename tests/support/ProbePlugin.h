#pragma once

#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/BaseTool.h"

#include <memory>

namespace kel::test {

/// Draws a straight line from the press to the release, again at every drag step.
class ProbeLineTool : public plugin::BaseTool {
public:
    ProbeLineTool();

    int mouseDrag() override;
    int mouseUp() override;
    void increaseDiameter() override;

private:
    void drawLine() const;
};

/// A small plug-in for tests and drawing scripts: the tool "Probe Line", the menu item "Probe Item", and a notifier of
/// changed preferences. The latter two show a message.
class ProbePlugin : public plugin::BasePlugin {
public:
    explicit ProbePlugin(SPPluginRef ref) : BasePlugin(ref, "Probe") {}
    static ProbePlugin* instance(SPPluginRef);

    int startup() override;

private:
    void choose();
    void tellOfPreferences();
};

}  // namespace kel::test
