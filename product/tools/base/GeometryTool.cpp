/*
 * Binds the arrow keys while a tool is chosen, and turns typed values into a finished drag by
 * overwriting the stored mouse places before the usual `finish`.
 */
#include "product/tools/base/GeometryTool.h"

#include "framework/persistence/Preferences.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

GeometryTool::GeometryTool(const ToolPlace& place, short numClicks)
    : ClickDragTool(place, numClicks),
      section_(plugin::BasePlugin::instance()->preferences()->getOrCreateDictPref("Tools", nullptr)) {}

void GeometryTool::selected() {
    ClickDragTool::selected();
    // The flag is read only here, so a tool must set it before it is chosen.
    if (!arrowsChangeDiameter_) return;
    keys_.add(plugin::VirtualKey::up, utils::callback(this, &GeometryTool::increaseDiameter));
    keys_.add(plugin::VirtualKey::down, utils::callback(this, &GeometryTool::decreaseDiameter));
}

void GeometryTool::deselected() {
    keys_.clear();
    ClickDragTool::deselected();
}

std::unique_ptr<plugin::HitData> GeometryTool::snapFirstClick() {
    std::unique_ptr<HitData> hit = mouseDownHitData(0, HitData::anchorsAndSegments, hitTolerance);
    // Without a hit the press stays where it was, and the caller gets null.
    if (hit) mouseDownLocs().front() = hit->point();
    return hit;
}

void GeometryTool::drawTyped(const ArtboardPoint& end, const ModifierKeys& keys) {
    if (mouseDownLocs().empty() || mouseUpLocs().empty()) return;
    setCursorLoc(end);
    mouseUpLocs().back() = end;
    // The scope must still exist while `finish` runs, so that the given keys apply to the drawing.
    const ModifierKeysScope scope(keys);
    finish();
}

}  // namespace kel::dv
