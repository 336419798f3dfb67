#include "framework/art/paint/Symbol.h"

#include "framework/art/Art.h"
#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

namespace {

constexpr std::int32_t registeredAtCenter = 5;

}  // namespace

Symbol::Symbol(const AIPatternHandle& symbol) : Symbol() {
    valid_ = true;
    pattern_ = symbol;
}

Symbol::Symbol(const Art* art) : Symbol() {
    AIPatternHandle made = nullptr;
    if (!art || host::symbol()->newSymbol(art->artHandle(), registeredAtCenter, &made) != error::none) return;
    valid_ = made != nullptr;
    pattern_ = made;
}

std::unique_ptr<Art> Symbol::newInstance(const ArtboardPoint& center, AIPaintOrder order, const Art* prep) const {
    const AIRealPoint point = center.toAIRealPoint();
    AIArtHandle instance = nullptr;
    const bool placed =
        valid_ && host::symbol()->newInstance(pattern_, &point, order, prep ? prep->artHandle() : nullptr, &instance) ==
                      error::none;
    return placed && instance ? std::make_unique<Art>(instance) : nullptr;
}

}  // namespace kel::plugin
