/*
 * Keeps the process-wide table from markup type to kind. It stores only the addresses passed to
 * `enter`, so a kind has to outlive its entry.
 */
#include "product/markup/KindOfMarkup.h"

#include "product/markup/MarkupArt.h"

#include <map>

namespace kel::dv {

namespace {
std::map<MarkupData::Type, const KindOfMarkup*> kinds;
}

const KindOfMarkup* KindOfMarkup::of(MarkupData::Type type) {
    const auto kind = kinds.find(type);
    return kind == kinds.end() ? nullptr : kind->second;
}

const KindOfMarkup* KindOfMarkup::of(const MarkupArt& markup) {
    const MarkupData* record = markup.markupData();
    return record ? of(record->markupType()) : nullptr;
}

// A later kind of the same type replaces the earlier one.
void KindOfMarkup::enter(const KindOfMarkup& kind) { kinds[kind.type] = &kind; }

void KindOfMarkup::withdraw(const KindOfMarkup& kind) { kinds.erase(kind.type); }

}  // namespace kel::dv
