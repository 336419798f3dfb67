#include "framework/plugin/registrations/Timer.h"

#include "foundation/numbers/Numbers.h"
#include "framework/plugin/BasePlugin.h"

namespace kel::plugin {

namespace {
constexpr double ticksPerSecond = 60;

std::int32_t toTicks(double seconds) { return static_cast<std::int32_t>(utils::round(seconds * ticksPerSecond)); }
}  // namespace

Timer::Timer(const std::string& name, double seconds, std::unique_ptr<utils::Callback> callback)
    : Registration(name, std::move(callback)) {
    host::timer()->add(BasePlugin::instance()->pluginRef(), name.c_str(), toTicks(seconds), &handle_);
}

double Timer::delay() const {
    std::int32_t ticks = 0;
    host::timer()->period(handle_, &ticks);
    return ticks / ticksPerSecond;
}

Error Timer::setDelay(double seconds) const { return host::timer()->setPeriod(handle_, toTicks(seconds)); }

}  // namespace kel::plugin
