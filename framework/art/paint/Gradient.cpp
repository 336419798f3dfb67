#include "framework/art/paint/Gradient.h"

#include "foundation/numbers/Numbers.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

namespace {

Gradient::Stop fromHost(const AIGradientStop& stop) {
    return {stop.midPoint / 100, stop.rampPoint / 100, stop.color, stop.opacity};
}

AIGradientStop toHost(const Gradient::Stop& stop) {
    const auto percent = [](double fraction) { return utils::checkRange(fraction * 100, 0, 100); };
    return {percent(stop.midpoint), percent(stop.position), stop.color.toAIColor(),
            utils::checkRange(stop.opacity, 0, 1)};
}

}  // namespace

Gradient::Stop::Stop(double midpoint, double position, const ArtColor& color, double opacity)
    : midpoint(utils::checkRange(midpoint, 0, 1)),
      position(utils::checkRange(position, 0, 1)),
      color(color),
      opacity(utils::checkRange(opacity, 0, 1)) {}

Gradient::Gradient() {
    if (host::gradient()->newGradient(&gradient_) != error::none) gradient_ = nullptr;
    valid_ = gradient_ != nullptr;
}

bool Gradient::valid() {
    AIBoolean known = false;
    if (valid_ && host::gradient()->valid(gradient_, &known) == error::none) valid_ = known;
    return valid_;
}

bool Gradient::dispose() {
    const bool disposed = valid_ && host::gradient()->remove(gradient_) == error::none;
    valid_ = valid_ && !disposed;
    return disposed;
}

Gradient::Type Gradient::gradientType() const {
    AIGradientType type{};
    if (!valid_ || host::gradient()->type(gradient_, &type) != error::none) return unknown;
    return type == kLinearGradient ? linear : type == kRadialGradient ? radial : unknown;
}

void Gradient::setGradientType(Type type) {
    if (valid_ && (type == linear || type == radial)) {
        host::gradient()->setType(gradient_, type == linear ? kLinearGradient : kRadialGradient);
    }
}

std::string Gradient::name() const {
    ai::UnicodeString name;
    const bool known = valid_ && host::gradient()->name(gradient_, &name) == error::none;
    return known ? uStringToStdString(name) : "";
}

void Gradient::setName(const std::string& name) {
    const ai::UnicodeString hostName = stdStringToUString(name);
    if (valid_) host::gradient()->setName(gradient_, &hostName);
}

short Gradient::stopCount() const {
    std::int32_t count = 0;
    const bool known = valid_ && host::gradient()->stopCount(gradient_, &count) == error::none;
    return known ? static_cast<short>(count) : 0;
}

bool Gradient::read(Operation<AIGradientHandle, std::int32_t, AIGradientStop*> AIGradientSuite::*operation, short index,
                    Stop& stop) const {
    AIGradientStop hostStop;
    if ((host::gradient()->*operation)(gradient_, index, &hostStop) != error::none) return false;
    stop = fromHost(hostStop);
    return true;
}

bool Gradient::stopAtIndex(short index, Stop& stop) const {
    return hasStop(index) && read(&AIGradientSuite::stop, index, stop);
}

bool Gradient::setStopAtIndex(short index, const Stop& stop) {
    const AIGradientStop hostStop = toHost(stop);
    return hasStop(index) && host::gradient()->setStop(gradient_, index, &hostStop) == error::none;
}

bool Gradient::insertStopAtIndex(short index, Stop& made) {
    return valid_ && index >= 0 && index <= stopCount() && read(&AIGradientSuite::insertStop, index, made);
}

bool Gradient::removeStopAtIndex(short index, Stop& removed) {
    return hasStop(index) && read(&AIGradientSuite::deleteStop, index, removed);
}

bool Gradient::colorAtPosition(double position, ArtColor& color) const {
    AIColor hostColor;
    const double percent = utils::checkRange(position, 0, 1) * 100;
    if (!valid_ || host::gradient()->colourAt(gradient_, percent, &hostColor) != error::none) return false;
    color = hostColor;
    return true;
}

}  // namespace kel::plugin
