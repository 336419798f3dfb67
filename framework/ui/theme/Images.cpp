#include "framework/ui/theme/Images.h"

#include "framework/plugin/BasePlugin.h"

#include <unordered_map>

namespace kel::plugin {

platform::ImageRef resourceImage(std::int16_t id) {
    static std::unordered_map<std::int16_t, platform::ImageRef> decoded;
    if (id == 0 || !BasePlugin::instance()) return nullptr;
    platform::ImageRef& image = decoded[id];
    if (image) return image;
    const auto png = BasePlugin::instance()->resourceData(pictureResource, id);
    if (!png.empty()) image = platform::makeImage(png.data(), png.size());
    return image;
}

}  // namespace kel::plugin
