/*
 * Makes callable objects out of member pointers, so that a plain property needs no function of its
 * own. Get and Set deduce the owning class from the pointer, find the object by its handle, and
 * leave the conversion to the hand or take overload that fits the types.
 */
#pragma once

// Operations that read or write one member of an object that the plug-in knows by handle:
//
//     tools.bind<&AIToolSuite::title, Get<&Tool::title>{}>("title");

#include "platform/interface/Types.h"
#include "platform/interface/UnicodeString.h"

#include <string>

namespace platform::host {

template <class Member, class Value>
void hand(const Member& member, Value* value) {
    *value = static_cast<Value>(member);
}
// The plug-in gets a pointer into the member's own storage, valid until that string is changed or
// destroyed.
inline void hand(const std::string& member, const char** value) { *value = member.c_str(); }

template <class Member, class Value>
Error take(Member& member, Value value) {
    member = value;
    return error::none;
}
// Chosen over the template when a C string meets a std::string. Null has to be caught, because
// assigning it to a std::string is undefined.
inline Error take(std::string& member, const char* value) {
    if (!value) return error::badArgument;
    member = value;
    return error::none;
}
inline Error take(ai::UnicodeString& member, const ai::UnicodeString* value) {
    if (!value) return error::badArgument;
    member = *value;
    return error::none;
}

// Declared without a body, as it serves only inside decltype.
template <class Class, class Type>
Class classOf(Type Class::*);

template <auto Member>
struct Get {
    template <class Handle, class Value>
    Error operator()(Handle handle, Value* value) const {
        using Object = decltype(classOf(Member));
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        if (!value) return error::badArgument;
        hand(object->*Member, value);
        return error::none;
    }
};

template <auto Member>
struct Set {
    template <class Handle, class Value>
    Error operator()(Handle handle, Value value) const {
        using Object = decltype(classOf(Member));
        Object* object = nullptr;
        if (const Error refused = Object::find(handle, object)) return refused;
        return take(object->*Member, value);
    }
};

}  // namespace platform::host
