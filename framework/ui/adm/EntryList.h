#pragma once

#include "framework/ui/adm/AdmSuites.h"
#include "framework/ui/entries/BaseEntryData.h"

#include <optional>

namespace kel::plugin::adm {

/// The list of a popup, a list box or a flyout menu. Its entries are known by their position among the widget's, plus
/// 1, so that empty slots shift nothing. Without a list every operation does nothing.
class EntryList {
public:
    explicit EntryList(ADMItemRef);

    ADMListRef handle() const { return list_; }
    void fill(const Entries&) const;
    /// Null when there is none at that position.
    ADMEntryRef entry(int index) const;
    /// -1 for none; nothing when the host fails.
    std::optional<int> activeIndex() const;
    /// -1 selects none.
    void select(int index) const;

private:
    ADMListRef list_;
};

}  // namespace kel::plugin::adm
