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
    /// Returns null when there is none at that position.
    ADMEntryRef entry(int index) const;
    /// Returns -1 when no entry is active, and nothing when the host fails.
    std::optional<int> activeIndex() const;
    /// An index of -1 selects no entry.
    void select(int index) const;

private:
    ADMListRef list_;
};

}  // namespace kel::plugin::adm
