#include "product/tools/base/Replay.h"

#include "framework/plugin/Alerts.h"
#include "product/tools/base/Tool.h"

#include <optional>

namespace kel::dv::draw {

namespace {

/// Gives a tool its own settings back.
class SettingsScope {
public:
    SettingsScope(Tool& tool, const Gesture& gesture)
        : tool_(tool),
          updatesCursor_(tool.updatesCursor()),
          deselects_(tool.deselectArtOnClick()),
          preventsSelection_(tool.preventArtSelection()) {
        tool.setUpdatesCursor(false);
        tool.setDeselectArtOnClick(gesture.deselectArtOnClick);
        tool.setPreventArtSelection(gesture.preventArtSelection);
        tool.resetCursorLocs();
    }
    ~SettingsScope() {
        tool_.resetCursorLocs();
        tool_.setPreventArtSelection(preventsSelection_);
        tool_.setDeselectArtOnClick(deselects_);
        tool_.setUpdatesCursor(updatesCursor_);
    }
    SettingsScope(const SettingsScope&) = delete;
    SettingsScope& operator=(const SettingsScope&) = delete;

private:
    Tool& tool_;
    const bool updatesCursor_, deselects_, preventsSelection_;
};

void play(Tool& tool, const Gesture& gesture) {
    const std::size_t last = gesture.downLocs.size() - 1;
    for (std::size_t click = 0; click <= last; ++click) {
        tool.setCursorLoc(gesture.downLocs[click]);
        if (tool.mouseDown()) return;
        // So that it ends any gesture, and opens no dialog.
        if (click == last) tool.setWasDragged(true);
        if (click == gesture.upLocs.size()) break;
        tool.setCursorLoc(gesture.upLocs[click]);
        if (tool.mouseUp()) return;
    }
    if (gesture.upLocs.size() > last) return;
    tool.setCursorLoc(gesture.cursorLoc);
    tool.mouseDrag();
}

}  // namespace

void drawWithTool(Tool* tool, const Gesture& gesture) {
    const std::size_t downs = gesture.downLocs.size(), ups = gesture.upLocs.size();
    if (!tool || downs == 0 || (ups != downs && ups + 1 != downs)) return;

    std::optional<plugin::AlertsScope> silence;
    if (gesture.silent) silence.emplace(false);
    const SettingsScope settings(*tool, gesture);
    const ModifierKeysScope keys(gesture.modifiers);
    play(*tool, gesture);
}

}  // namespace kel::dv::draw
