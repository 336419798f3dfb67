#pragma once

// Rows for objects that are little more than their members:
//
//     tools.bind<&AIToolSuite::addTool, ByPlugin<addTool>{}>("addTool");
//     tools.bind<&AIToolSuite::title, Get<&Tool::title>{}>("title");

#include "platform/host/suites/Calls.h"

#include <string>

namespace platform::host {

template <class Class, class Type>
Class classOf(Type Class::*);
template <auto Member>
using ClassOf = decltype(classOf(Member));

template <auto Member>
const auto& memberOf(const ClassOf<Member>& object) {
    return object.*Member;
}
/// Binds an operation (handle, where to write) that reads a member.
template <auto Member>
using Get = Read<ClassOf<Member>, memberOf<Member>>;

template <class Type, class Value>
Error take(Type& member, Value value) {
    member = value;
    return error::none;
}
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

template <auto Member>
struct SetMember {
    template <class Value>
    Error operator()(ClassOf<Member>& object, Value value) const {
        return take(object.*Member, value);
    }
};
/// Binds an operation (handle, value) that sets a member.
template <auto Member>
using Set = Ask<ClassOf<Member>, SetMember<Member>{}>;

/// Binds an operation (where to write) that reads a value of the host.
template <auto Value>
struct Tell {
    template <class Result>
    Error operator()(Result* result) const {
        if (!result) return error::badArgument;
        give(result, Value());
        return error::none;
    }
};

/// Binds an operation whose first argument is the calling plug-in.
template <auto Function>
struct ByPlugin {
    template <class... Arguments>
    Error operator()(SPPluginRef handle, Arguments... arguments) const {
        Plugin* plugin = nullptr;
        return Plugin::find(handle, plugin) ? error::noSuchPlugin : run(Function, *plugin, arguments...);
    }
};

}  // namespace platform::host
