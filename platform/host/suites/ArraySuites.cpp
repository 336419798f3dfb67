/*
 * Gives plug-ins access to arrays through the array suite. Each function turns a handle into an
 * open `Array` with `findOpen`, checks the index and the value, and returns an error code. The
 * templates `getElement` and `setElement` serve the element types and leave the conversion to
 * `fromValue` and `toValue`. Functions that change an array finish all their checks first, so a
 * refused call leaves it as it was.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/RecordCalls.h"

namespace platform::host {

namespace {

// A negative index is refused first, and the size is made signed so that the comparison mixes no
// signed and unsigned numbers.
bool has(const Array& array, std::int32_t index) {
    return index >= 0 && index < static_cast<std::int64_t>(array.size());
}

template <class Result>
Error getElement(AIArrayRef handle, std::int32_t index, Result* result) {
    Array* array = nullptr;
    if (const Error refused = findOpen(handle, array)) return refused;
    return has(*array, index) ? fromValue(array->values()[static_cast<std::size_t>(index)], result)
                              : error::indexOutOfRange;
}

// With three elements, indexes 0 to 2 replace, 3 appends and 4 is refused.
template <class Given>
Error setElement(AIArrayRef handle, std::int32_t index, Given given) {
    Array* array = nullptr;
    if (const Error refused = findOpen(handle, array)) return refused;
    // Writing at the size appends.
    if (!has(*array, index) && index != std::ssize(array->values())) return error::indexOutOfRange;
    Value value;
    if (const Error refused = toValue(given, value)) return refused;
    // Refuses a value that holds this very array, which would then contain itself.
    if (holds(value, *array)) return error::badArgument;
    if (const Error refused = mayChange(*array)) return refused;
    array->set(static_cast<std::size_t>(index), std::move(value));
    return error::none;
}

Error setElementEntry(AIArrayRef handle, std::int32_t index, AIEntryRef entry) {
    // The guard comes first so that it covers the early returns too: the entry is used up whether
    // or not it gets stored.
    const UsedUp used(entry);
    return setElement(handle, index, entry);
}

// Passes the size as the index, which `setElement` takes as appending. It calls `setElement` and
// not `setElementEntry`, so that only one guard takes charge of the entry.
Error appendEntry(AIArrayRef handle, AIEntryRef entry) {
    const UsedUp used(entry);
    Array* array = nullptr;
    if (const Error refused = findOpen(handle, array)) return refused;
    return setElement(handle, static_cast<std::int32_t>(array->size()), entry);
}

Error cloneArray(AIArrayRef handle, AIArrayRef* clone) {
    Array* array = nullptr;
    if (const Error refused = findOpen(handle, array)) return refused;
    // The local reference keeps the new array alive while it is being lent out.
    const Ref<Array> made = array->copy();
    return lend(clone, *made);
}

Error deleteElement(AIArrayRef handle, std::int32_t index) {
    Array* array = nullptr;
    if (const Error refused = findOpen(handle, array)) return refused;
    // Unlike in `setElement`, an index equal to the size is refused, since nothing stands there.
    if (!has(*array, index)) return error::indexOutOfRange;
    if (const Error refused = mayChange(*array)) return refused;
    array->remove(static_cast<std::size_t>(index));
    return error::none;
}

Error swapElements(AIArrayRef firstHandle, std::int32_t first, AIArrayRef secondHandle, std::int32_t second) {
    Array *a = nullptr, *b = nullptr;
    if (const Error refused = findOpen(firstHandle, a)) return refused;
    if (const Error refused = findOpen(secondHandle, b)) return refused;
    if (!has(*a, first) || !has(*b, second)) return error::indexOutOfRange;
    // Both values are copied out, because the first `set` overwrites one of them.
    const Value x = a->values()[static_cast<std::size_t>(first)], y = b->values()[static_cast<std::size_t>(second)];
    // The check goes crosswise, since each value moves into the other array.
    if (holds(x, *b) || holds(y, *a)) return error::badArgument;
    // Both arrays must allow changes before either is written, or a refusal could leave half a
    // swap.
    for (const Array* array : {a, b})
        if (const Error refused = mayChange(*array)) return refused;
    a->set(static_cast<std::size_t>(first), y);
    b->set(static_cast<std::size_t>(second), x);
    return error::none;
}

}  // namespace

void bindArraySuites() {
    using Suite = AIArraySuite;
    SuiteBinding<Suite> suite;
    suite.bind<&Suite::create, Create<Array>{}>("create");
    suite.bind<&Suite::clone, cloneArray>("clone");
    suite.bind<&Suite::addRef, AddRef<Array>{}>("addRef");
    suite.bind<&Suite::release, Release<Array>{}>("release");
    suite.bind<&Suite::size, Size<Array>{}>("size");
    suite.bind<&Suite::deleteEntry, deleteElement>("deleteEntry");
    suite.bind<&Suite::swap, swapElements>("swap");
    suite.bind<&Suite::entryType, getElement<AIEntryType>>("entryType");
    suite.bind<&Suite::getBoolean, getElement<AIBoolean>>("getBoolean");
    suite.bind<&Suite::setBoolean, setElement<AIBoolean>>("setBoolean");
    suite.bind<&Suite::getInteger, getElement<std::int32_t>>("getInteger");
    suite.bind<&Suite::setInteger, setElement<std::int32_t>>("setInteger");
    suite.bind<&Suite::getReal, getElement<double>>("getReal");
    suite.bind<&Suite::setReal, setElement<double>>("setReal");
    suite.bind<&Suite::getString, getElement<const char*>>("getString");
    suite.bind<&Suite::getUnicodeString, getElement<ai::UnicodeString>>("getUnicodeString");
    suite.bind<&Suite::setUnicodeString, setElement<const ai::UnicodeString*>>("setUnicodeString");
    suite.bind<&Suite::getDictionary, getElement<AIDictionaryRef>>("getDictionary");
    suite.bind<&Suite::setDictionary, setElement<AIDictionaryRef>>("setDictionary");
    suite.bind<&Suite::getArray, getElement<AIArrayRef>>("getArray");
    suite.bind<&Suite::setArray, setElement<AIArrayRef>>("setArray");
    suite.bind<&Suite::getEntry, getElement<AIEntryRef>>("getEntry");
    // The second function takes the same arguments and only uses up the entry, without touching
    // the array.
    suite.bind<&Suite::setEntry, setElementEntry, [](AIArrayRef, std::int32_t, AIEntryRef entry) { UsedUp{entry}; }>(
        "setEntry");
    suite.bind<&Suite::appendEntry, appendEntry, [](AIArrayRef, AIEntryRef entry) { UsedUp{entry}; }>("appendEntry");
}

}  // namespace platform::host
