#include "foundation/json/Members.h"

namespace kel::json {

Node* Members::find(std::string_view name) const {
    constexpr std::size_t worthHashing = 64;
    if (ordered_.size() < worthHashing) {
        const auto at = ordered_.find(name);
        return at == ordered_.end() ? nullptr : at->second;
    }
    if (hashed_.empty()) hashed_.insert(ordered_.begin(), ordered_.end());
    const auto at = hashed_.find(name);
    return at == hashed_.end() ? nullptr : at->second;
}

bool Members::add(const std::string& name, Node* node) {
    // Written texts list their members in order, so the end is the likely place.
    const std::size_t before = ordered_.size();
    const auto at = ordered_.try_emplace(ordered_.end(), name, node);
    if (ordered_.size() == before) return false;
    if (!hashed_.empty()) hashed_.emplace(at->first, node);
    return true;
}

void Members::remove(std::string_view name) {
    hashed_.erase(name);
    if (const auto at = ordered_.find(name); at != ordered_.end()) ordered_.erase(at);
}

}  // namespace kel::json
