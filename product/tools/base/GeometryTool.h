#pragma once

#include "framework/plugin/keyboard/KeyMonitors.h"
#include "product/settings/Preference.h"
#include "product/tools/base/ClickDragTool.h"
#include "product/tools/base/ModifierKeys.h"

#include <memory>

namespace kel::dv {

/// Base of the tools that draw and edit plain geometry, walls, doors and windows. Their options are kept with the
/// preferences (`KEL_PREFERENCE`); tools that use the same keys share them. A click without a drag asks for values
/// instead, and draws as if they had been dragged.
class GeometryTool : public ClickDragTool {
public:
    explicit GeometryTool(const ToolPlace& place, short numClicks = 1);

    void selected() override;
    void deselected() override;

protected:
    // Typed values

    /// They count from the art that was clicked: moves the first click onto it, and tells what it is.
    std::unique_ptr<HitData> snapFirstClick();
    /// Draws with the last click dragged to that point. All keys but the given ones count as the user holds them.
    void drawTyped(const ArtboardPoint& end, const ModifierKeys& keys = {});

    /// The arrows up and down act as the keys for the diameter.
    bool arrowsChangeDiameter_ = false;
    /// What the tool listens to while it is chosen.
    plugin::KeyMonitors keys_;
    std::unique_ptr<plugin::PersistentDictionary> section_;
};

}  // namespace kel::dv
