#include "framework/ui/adm/EntryList.h"

namespace kel::plugin::adm {

using host::admEntry;
using host::admList;

EntryList::EntryList(ADMItemRef item) : list_(item ? ask<ADMListRef>(host::admItem()->list, item) : nullptr) {}

void EntryList::fill(const Entries& entries) const {
    if (!list_) return;
    for (auto left = ask<std::int32_t>(admList()->count, list_); left > 0; --left) admList()->remove(list_, 0);
    std::int32_t position = 0, count = 0;
    for (const auto& data : entries) {
        ++position;
        const ADMEntryRef entry = data ? ask<ADMEntryRef>(admList()->insert, list_, count) : nullptr;
        if (!entry) continue;
        ++count;
        admEntry()->setIdentifier(entry, position);
        if (data->isSeparator()) {
            admEntry()->setSeparator(entry, true);
        } else {
            admEntry()->setText(entry, toUnits(data->value()).c_str());
            admEntry()->setEnabled(entry, data->enabled());
        }
    }
}

ADMEntryRef EntryList::entry(int index) const {
    return list_ && index >= 0 ? ask<ADMEntryRef>(admList()->entryByIdentifier, list_, index + 1) : nullptr;
}

std::optional<int> EntryList::activeIndex() const {
    ADMEntryRef active = nullptr;
    std::int32_t position = 0;
    if (!list_ || admList()->activeEntry(list_, &active) != error::none) return std::nullopt;
    if (active && admEntry()->identifier(active, &position) != error::none) return std::nullopt;
    return position - 1;
}

void EntryList::select(int index) const {
    if (const ADMEntryRef wanted = entry(index))
        admEntry()->setSelected(wanted, true);
    else if (const ADMEntryRef active = entry(activeIndex().value_or(-1)))
        admEntry()->setSelected(active, false);
}

}  // namespace kel::plugin::adm
