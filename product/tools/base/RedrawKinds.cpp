/*
 * Maps each markup type to one tool; a later entry for the same type replaces the earlier, and a
 * replaced tool no longer removes it.
 */
#include "product/tools/base/RedrawKinds.h"

#include <map>

namespace kel::dv::redrawKinds {

namespace {
std::map<MarkupData::Type, RedrawKind> kinds;
}

void add(MarkupData::Type type, const RedrawKind& kind) { kinds.insert_or_assign(type, kind); }

void remove(const MarkupTool* tool) {
    std::erase_if(kinds, [tool](const auto& entry) { return entry.second.tool == tool; });
}

// The pointer leads into the map, so it must not outlive its entry.
const RedrawKind* find(MarkupData::Type type) {
    const auto kind = kinds.find(type);
    return kind == kinds.end() ? nullptr : &kind->second;
}

}  // namespace kel::dv::redrawKinds
