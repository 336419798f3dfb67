#include "framework/host/suites/Suite.h"

#include <algorithm>

namespace kel::plugin {

bool Suite::sameAs(const Suite* other) const { return other && version_ == other->version_ && name_ == other->name_; }

int Suite::refCount() const {
    return static_cast<int>(std::ranges::count_if(_acquiredSuites, [this](Suite* held) { return held->sameAs(this); }));
}

bool Suite::acquire() {
    if (!sSPBasic) return false;
    if (isBasic() || std::ranges::count(_acquiredSuites, this)) return true;
    if (refCount() == 0) {
        const void* table = nullptr;
        if (version_ == 0 || sSPBasic->acquireSuite(name_.c_str(), version_, &table) || !table) return false;
        setSuite(table);
    }
    _acquiredSuites.push_back(this);
    return true;
}

bool Suite::release() {
    if (isBasic()) return true;
    if (std::erase(_acquiredSuites, this) == 0) return !sSPBasic;
    if (refCount() > 0) return true;
    setSuite(nullptr);
    return !sSPBasic || sSPBasic->releaseSuite(name_.c_str(), version_) == error::none;
}

void Suite::releaseAll() {
    while (!_acquiredSuites.empty()) _acquiredSuites.back()->release();
    kept_.clear();
}

}  // namespace kel::plugin
