#pragma once

#include "framework/ui/entries/EntriesWidget.h"

namespace kel::plugin {

/// Rows of which at most one is selected. A selection that fails clears the one before, and a click below the last row
/// is reported with no entry current.
class ListView : public EntriesWidget {
public:
    explicit ListView(const Rect& frame, Entries = {}, int currentIndex = -1);
    /// The copy has no callback.
    ListView(const ListView&);
    Owned<Widget> clone() const override;

    std::string text() const override { return currentEntryValue(); }
    void setText(const std::string& text) override { setCurrentValue(text); }
    bool setCurrentIndex(int index) override;
    void deselectAll() { select(-1); }

private:
    int indexAfterUpdate(int before) const override { return before < std::ssize(entries()) ? before : -1; }
};

}  // namespace kel::plugin
