#include "framework/plugin/Cursor.h"

#include "framework/plugin/BasePlugin.h"

namespace kel::plugin {

Cursor::Cursor(short resourceID, const Point& hotSpot) {
    BasePlugin* plugin = BasePlugin::instance();
    if (!plugin) return;
    const auto picture = plugin->resourceData(pictureResource, resourceID);
    native_ = platform::makeCursor(picture.data(), picture.size(), hotSpot.toNSPoint());
}

void Cursor::enable() const {
    if (native_) platform::setCursor(native_);
}

Point Cursor::screenLoc() { return platform::mouseLocation(); }

void Cursor::mouseDown(const Point& where) { platform::postMouse(platform::PostedMouse::leftDown, where.toNSPoint()); }

void Cursor::mouseUp(const Point& where) { platform::postMouse(platform::PostedMouse::leftUp, where.toNSPoint()); }

void Cursor::click(const Point& where) {
    mouseDown(where);
    mouseUp(where);
}

}  // namespace kel::plugin
