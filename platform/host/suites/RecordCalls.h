#pragma once

// What the suites over dictionaries, arrays, entries and identifiers have in common.

#include "platform/host/suites/Calls.h"

namespace platform::host {

/// Finds what may be used: records of closed documents are gone.
template <class Object, class Handle>
Error findOpen(Handle handle, Object*& object) {
    Object* found = nullptr;
    if (const Error refused = Object::find(handle, found)) return refused;
    if (found->isClosed()) return error::objectGone;
    object = found;
    return error::none;
}

template <class Object>
struct AddRef {
    template <class Handle>
    Error operator()(Handle handle, std::int32_t* count) const {
        Object* object = nullptr;
        if (const Error refused = findOpen(handle, object)) return refused;
        const std::int32_t now = loans().lend(*object);
        if (count) *count = now;
        return error::none;
    }
};

/// Releasing also works for references into closed documents.
template <class Object>
struct Release {
    template <class Handle>
    Error operator()(Handle handle, std::int32_t* count) const {
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        const std::int32_t left = loans().takeBack(*object);
        if (left < 0) return error::objectGone;
        if (count) *count = left;
        return error::none;
    }
};

/// A value on its own, as it goes in and out of dictionaries and arrays.
class Entry final : public Lent, public Handled<Entry, AIEntryRef> {
public:
    explicit Entry(Value value) : value(std::move(value)) {}
    const char* kind() const override { return "entry"; }
    const Value value;
};

/// Uses up one reference of an entry when a call ends, whatever the call answered.
class UsedUp {
public:
    explicit UsedUp(AIEntryRef handle) {
        if (Entry* found = nullptr; Entry::find(handle, found) == error::none) entry_ = found;
    }
    ~UsedUp() {
        if (entry_) loans().takeBack(*entry_);
    }
    UsedUp(const UsedUp&) = delete;
    UsedUp& operator=(const UsedUp&) = delete;

private:
    Ref<Entry> entry_;
};

template <class Object>
struct Create {
    template <class Handle>
    Error operator()(Handle* handle) const {
        const Ref<Object> made = new Object;
        return lend(handle, *made);
    }
};

template <class Object>
struct Size {
    template <class Handle>
    Error operator()(Handle handle, std::int32_t* size) const {
        Object* object = nullptr;
        if (const Error refused = findOpen(handle, object)) return refused;
        if (!size) return error::badArgument;
        *size = static_cast<std::int32_t>(object->size());
        return error::none;
    }
};

// Values between the plug-in's types and the stored ones. Reading another kind is refused; dictionaries, arrays,
// identifier references and entries are handed out with one more reference.

Error toValue(AIBoolean, Value&);
Error toValue(std::int32_t, Value&);
Error toValue(double, Value&);
Error toValue(const char*, Value&);
Error toValue(const ai::UnicodeString*, Value&);
Error toValue(AIDictionaryRef, Value&);
Error toValue(AIArrayRef, Value&);
Error toValue(AIUIDREF, Value&);
Error toValue(AIEntryRef, Value&);

Error fromValue(const Value&, AIBoolean*);
Error fromValue(const Value&, std::int32_t*);
Error fromValue(const Value&, double*);
Error fromValue(const Value&, const char**);
Error fromValue(const Value&, ai::UnicodeString*);
Error fromValue(const Value&, AIDictionaryRef*);
Error fromValue(const Value&, AIArrayRef*);
Error fromValue(const Value&, AIUIDREF*);
Error fromValue(const Value&, AIEntryRef*);
Error fromValue(const Value&, AIEntryType*);

/// A record of a document may be changed only when the document may; one that stands alone, at any time.
Error mayChange(const Record&);

}  // namespace platform::host
