#include "framework/plugin/SystemServices.h"

#include "framework/plugin/BasePlugin.h"
#include "framework/ui/SystemBinding.h"

#include <cmath>
#include <utility>

namespace kel::plugin {

unsigned modifierKeysPressed() { return systemBinding().modifierKeysPressed(); }

Size screenDimensions() { return systemBinding().screenDimensions(); }

void scheduleCallback(std::unique_ptr<utils::Callback> callback, double seconds) {
    constexpr double noDelay = 1e-6, shortestDelay = 0.001;
    const double delay = std::abs(seconds);
    if (callback) systemBinding().schedule(std::move(callback), delay > noDelay ? delay : shortestDelay);
}

Timer* addTimer(const std::string& name, double seconds, bool active, std::unique_ptr<utils::Callback> callback) {
    auto timer = std::make_unique<Timer>(name, seconds, std::move(callback));
    timer->setActive(active);
    return BasePlugin::instance()->dispatcher()->registerTimer(std::move(timer));
}

void __createUtilDlog(SPPluginRef plugin, const std::string& pluginName) { systemBinding().open(plugin, pluginName); }

}  // namespace kel::plugin
