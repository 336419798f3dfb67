#pragma once

#include "foundation/containers/Ref.h"
#include "platform/interface/suites/Records.h"

#include <memory>
#include <string>

namespace kel::plugin {

using utils::Ref;

class Art;
class IllustratorArray;
class IllustratorDictionary;
class IllustratorEntry;
class UID;

/// The typed values that host dictionaries keep by key and host arrays by index. `Self` reaches the host:
/// `read(place, operation, &value)` and `store(place, operation)` answer whether it was done.
template <class Self, class Suite, class Place>
class TypedEntries {
public:
    // A value that is missing or of another kind reads as false, 0, empty or null.
    bool getBoolEntry(Place place) const;
    long long getIntEntry(Place place) const;
    double getDoubleEntry(Place place) const;
    std::string getStringEntry(Place place) const;
    Ref<IllustratorDictionary> getDictEntry(Place place) const;
    Ref<IllustratorArray> getArrayEntry(Place place) const;
    Ref<IllustratorEntry> getEntry(Place place) const;
    Ref<UID> getUIDEntry(Place place) const;
    std::unique_ptr<Art> getArtEntry(Place place) const;

    // Null is refused, and a value that cannot be stored leaves the old one in place.
    bool setBoolEntry(Place place, bool value);
    /// Keeps the low 32 bits.
    bool setIntEntry(Place place, long long value);
    bool setDoubleEntry(Place place, double value);
    bool setStringEntry(Place place, const std::string& text);
    bool setDictEntry(Place place, const IllustratorDictionary* dictionary);
    bool setArrayEntry(Place place, const IllustratorArray* array);
    bool setEntry(Place place, const IllustratorEntry* entry);
    bool setUIDEntry(Place place, const UID* uid);
    bool setArtEntry(Place place, const Art* art);

protected:
    ~TypedEntries() = default;

private:
    const Self& self() const { return static_cast<const Self&>(*this); }
    Self& self() { return static_cast<Self&>(*this); }

    template <class Value, class Get>
    Value get(Place place, Get get) const;
};

using EntriesByKey = TypedEntries<IllustratorDictionary, AIDictionarySuite, const std::string&>;
using EntriesByIndex = TypedEntries<IllustratorArray, AIArraySuite, unsigned int>;

extern template class TypedEntries<IllustratorDictionary, AIDictionarySuite, const std::string&>;
extern template class TypedEntries<IllustratorArray, AIArraySuite, unsigned int>;

}  // namespace kel::plugin
