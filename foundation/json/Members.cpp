#include "foundation/json/Members.h"

#include <algorithm>

namespace kel::json {

/// Where the name is or belongs.
Members::Ordered::const_iterator Members::placeOf(std::string_view name) const {
    return std::ranges::lower_bound(ordered_, name, {}, &Members::nameOf);
}

Node* Members::find(std::string_view name) const {
    const auto at = placeOf(name);
    return at != end() && at->first.text() == name ? at->second : nullptr;
}

bool Members::add(const Name& name, Node* node) {
    // Written texts list their members in order, so the end is the likely place.
    const auto at = ordered_.empty() || ordered_.back().first < name ? end() : placeOf(name.text());
    if (at != end() && at->first == name) return false;
    ordered_.emplace(at, name, node);
    return true;
}

void Members::remove(std::string_view name) {
    if (const auto at = placeOf(name); at != end() && at->first.text() == name) ordered_.erase(at);
}

}  // namespace kel::json
