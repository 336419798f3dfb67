#pragma once

#include "framework/ui/Widget.h"
#include "framework/ui/entries/EntryData.h"
#include "framework/ui/mixins/ValueChangedWidget.h"

#include <functional>

namespace kel::plugin {

/// A widget with entries, of which one may be current. Only the user's choice is reported. Every change of the entries
/// builds the native list anew, so that a long one is best set at once.
class EntriesWidget : public virtual Widget, public ValueChangedWidget {
public:
    EntriesWidget(const EntriesWidget&) = delete;

    // The setters answer false when there is no such entry. Of several that fit they take the first.
    int currentIndex() const { return pulled().index; }
    virtual bool setCurrentIndex(int index);
    std::string currentID() const;
    bool setCurrentID(const std::string& entryID) { return setCurrentIndex(indexOfID(entryID)); }
    std::string currentValue() const { return text(); }
    virtual bool setCurrentValue(const std::string& value) { return setCurrentIndex(indexOfValue(value)); }
    /// Returns null when no entry is current, or when the current one is of another type.
    template <class T>
    EntryData<T>* currentEntry() const {
        return dynamic_cast<EntryData<T>*>(entryAt(currentIndex()));
    }

    const Entries& entries() const { return entries_; }
    /// Returns null for an empty slot and beyond the ends.
    BaseEntryData* entryAt(int index) const;
    // Returns -1 when there is none.
    int indexOfID(const std::string& entryID) const;
    int indexOfValue(const std::string& value) const;
    bool hasEntry(const std::string& entryID) const { return indexOfID(entryID) >= 0; }

    /// The native list stays as it is if it shows the same entries already.
    void setEntries(Entries);
    /// Lists what the function makes, unless the list has been made from the same source already. The source names all
    /// that its entries depend on. Returns whether the list is new.
    bool list(const std::string& source, const std::function<Entries()>& make);
    void clearEntries() { setEntries({}); }
    // These two drop an entry whose identifier is taken.
    void pushEntry(std::unique_ptr<BaseEntryData>);
    bool insertEntry(std::unique_ptr<BaseEntryData>, const std::string& afterID);
    std::unique_ptr<BaseEntryData> popEntry();
    std::unique_ptr<BaseEntryData> removeEntry(const std::string& entryID);
    /// Builds the native list anew, after an entry was changed in place.
    void update();

protected:
    explicit EntriesWidget(Entries entries = {}) : entries_(std::move(entries)) {}

    /// Takes clones of the other's entries, without its empty slots, and selects the same one.
    void copyEntries(const EntriesWidget&);
    void copyCallback(const EntriesWidget&);
    void select(int index);
    /// The text of the current entry.
    std::string currentEntryValue() const;
    /// Which entry is current once the list has been built anew.
    virtual int indexAfterUpdate(int /*before*/) const { return -1; }

private:
    std::unique_ptr<BaseEntryData> removeAt(int index);

    Entries entries_;
    /// This is empty for a list that was set.
    std::string source_;
};

}  // namespace kel::plugin
