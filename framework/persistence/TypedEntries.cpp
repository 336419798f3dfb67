#include "framework/persistence/TypedEntries.h"

#include "framework/art/Art.h"
#include "framework/host/values/TextConversion.h"
#include "framework/persistence/HostNumbers.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "framework/persistence/IllustratorEntry.h"
#include "framework/persistence/UID.h"

namespace kel::plugin {

template <class Self, class Suite, class Place>
template <class Value, class Get>
Value TypedEntries<Self, Suite, Place>::get(Place place, Get get) const {
    Value value{};
    return self().read(place, get, &value) ? value : Value{};
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::getBoolEntry(Place place) const {
    return get<AIBoolean>(place, &Suite::getBoolean);
}

template <class Self, class Suite, class Place>
long long TypedEntries<Self, Suite, Place>::getIntEntry(Place place) const {
    return get<std::int32_t>(place, &Suite::getInteger);
}

template <class Self, class Suite, class Place>
double TypedEntries<Self, Suite, Place>::getDoubleEntry(Place place) const {
    return get<double>(place, &Suite::getReal);
}

template <class Self, class Suite, class Place>
std::string TypedEntries<Self, Suite, Place>::getStringEntry(Place place) const {
    ai::UnicodeString text;
    if (self().read(place, &Suite::getUnicodeString, &text)) return uStringToStdString(text);
    const char* bytes = get<const char*>(place, &Suite::getString);
    return bytes ? bytes : "";
}

template <class Self, class Suite, class Place>
Ref<IllustratorDictionary> TypedEntries<Self, Suite, Place>::getDictEntry(Place place) const {
    return IllustratorDictionary::adopt(get<AIDictionaryRef>(place, &Suite::getDictionary));
}

template <class Self, class Suite, class Place>
Ref<IllustratorArray> TypedEntries<Self, Suite, Place>::getArrayEntry(Place place) const {
    return IllustratorArray::adopt(get<AIArrayRef>(place, &Suite::getArray));
}

template <class Self, class Suite, class Place>
Ref<IllustratorEntry> TypedEntries<Self, Suite, Place>::getEntry(Place place) const {
    return IllustratorEntry::adopt(get<AIEntryRef>(place, &Suite::getEntry));
}

template <class Self, class Suite, class Place>
Ref<UID> TypedEntries<Self, Suite, Place>::getUIDEntry(Place place) const {
    const Ref<IllustratorEntry> entry = getEntry(place);
    return entry ? entry->asUID() : nullptr;
}

template <class Self, class Suite, class Place>
std::unique_ptr<Art> TypedEntries<Self, Suite, Place>::getArtEntry(Place place) const {
    const Ref<UID> uid = getUIDEntry(place);
    return uid ? uid->art() : nullptr;
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setBoolEntry(Place place, bool value) {
    return self().store(place, [=](auto... at) { return Self::suite()->setBoolean(at..., value); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setIntEntry(Place place, long long value) {
    return self().store(place, [=](auto... at) { return Self::suite()->setInteger(at..., hostInteger(value)); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setDoubleEntry(Place place, double value) {
    return self().store(place, [=](auto... at) { return Self::suite()->setReal(at..., hostReal(value)); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setStringEntry(Place place, const std::string& text) {
    const ai::UnicodeString hostText = stdStringToUString(text);
    return self().store(place, [&](auto... at) { return Self::suite()->setUnicodeString(at..., &hostText); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setDictEntry(Place place, const IllustratorDictionary* dictionary) {
    if (!dictionary) return false;
    return self().store(place,
                        [=](auto... at) { return Self::suite()->setDictionary(at..., dictionary->dictionaryRef()); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setArrayEntry(Place place, const IllustratorArray* array) {
    if (!array) return false;
    return self().store(place, [=](auto... at) { return Self::suite()->setArray(at..., array->arrayRef()); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setEntry(Place place, const IllustratorEntry* entry) {
    if (!entry) return false;
    return self().store(place, [=](auto... at) { return Self::suite()->setEntry(at..., entry->spareReference()); });
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setUIDEntry(Place place, const UID* uid) {
    return setEntry(place, IllustratorEntry::FromUID(uid).get());
}

template <class Self, class Suite, class Place>
bool TypedEntries<Self, Suite, Place>::setArtEntry(Place place, const Art* art) {
    return setEntry(place, IllustratorEntry::FromArt(art).get());
}

template class TypedEntries<IllustratorDictionary, AIDictionarySuite, const std::string&>;
template class TypedEntries<IllustratorArray, AIArraySuite, unsigned int>;

}  // namespace kel::plugin
