#pragma once

#include "framework/persistence/DocumentRecord.h"
#include "framework/persistence/TypedEntries.h"

#include <limits>

namespace kel::plugin {

/// A list of the host. Setters overwrite in place; writing at `end` appends.
class IllustratorArray : public DocumentRecord<IllustratorArray, AIArrayRef, host::array>, public EntriesByIndex {
public:
    explicit IllustratorArray(const AIArrayRef& adopted) : DocumentRecord(adopted) {}

    /// Creates an array, which belongs to nothing until it is stored.
    static Ref<IllustratorArray> create();
    /// The caller alone owns the copy and must not acquire or release it.
    std::unique_ptr<IllustratorArray> duplicate() const;

    const AIArrayRef& arrayRef() const { return handle(); }

    /// This index means "after the last entry". It is safer than the count, which is wrong when the host fails to tell
    /// it.
    static constexpr unsigned int end = std::numeric_limits<unsigned int>::max();

    unsigned int count() const;
    Ref<IllustratorEntry> operator[](unsigned int index) const;
    bool appendEntry(const IllustratorEntry* entry);
    bool deleteEntry(unsigned int index);
    bool clear();
    /// Returns false also when the indexes are equal.
    bool swapEntries(unsigned int i, unsigned int j);
    /// Sorts from `lo` to `hi`, both included, by integer value. What is no integer counts as 0.
    void quickSort(unsigned int lo, unsigned int hi);

private:
    friend EntriesByIndex;

    template <class Value>
    bool read(unsigned int index, Operation<AIArrayRef, std::int32_t, Value*> AIArraySuite::*get, Value* value) const {
        return (host::array()->*get)(handle(), static_cast<std::int32_t>(index), value) == error::none;
    }
    /// `set(array, index)` stores the new value.
    template <class Set>
    bool store(unsigned int index, const Set& set) {
        auto place = static_cast<std::int32_t>(index);
        if (index == end && host::array()->size(handle(), &place) != error::none) return false;
        return set(handle(), place) == error::none;
    }
};

}  // namespace kel::plugin
