/*
 * Turns plain C++ functions into entries of the engine's suite tables. A call through a table
 * arrives in `EngineCall`, which sends each argument through `received` to make live objects of
 * handles, runs the function and lets `hand` write the result through one extra pointer at the
 * end. A conversion that fails throws `Refused`, which becomes the error code of the operation.
 * `EngineBinding` adds the two entries that count references, and the macros bind whole lists of
 * operations.
 */
#pragma once

// From the text engine's tables to functions of the host: `int size(Range&)` stands behind
// `Operation<_TextRange*, int*>`.

#include "platform/host/suites/SuiteTable.h"
#include "platform/host/text/EngineObjects.h"

#include <cctype>
#include <tuple>

namespace platform::host {

/// Ends an operation with an error.
struct Refused {
    Error code;
};

/// Ends the operation unless the current document may be changed now.
void requireChange();

// The tests go from special to general: an object's own alive() decides first, then that of its
// story, and only an object with neither is asked whether it is closed.
template <class Object>
bool isGone(const Object& object) {
    if constexpr (requires { object.alive(); }) {
        return !object.alive();
    } else if constexpr (requires { object.story->alive(); }) {
        return !object.story->alive();
    } else {
        return object.isClosed();
    }
}

// Character and paragraph styles have separate handle types but one class of object. These
// overloads are no templates, so they win over the general one below.
inline Error findObject(ATE::_CharStyle* handle, TextStyle*& style) {
    return TextStyle::find(reinterpret_cast<TextStyleObject*>(handle), style);
}
inline Error findObject(ATE::_ParaStyle* handle, TextStyle*& style) {
    return TextStyle::find(reinterpret_cast<TextStyleObject*>(handle), style);
}
template <class Handle, class Object>
Error findObject(Handle handle, Object*& object) {
    return Object::find(handle, object);
}

inline float single(double value) { return static_cast<float>(ATE::clampedReal(value)); }

/// An argument as the function wants it: objects by reference, or by pointer where there may be none.
template <class Wanted, class Given>
Wanted received(Given given) {
    // Here the function accepts a missing object: null stays null, and a handle is looked up as
    // for a reference. The plain pointer case further down refuses null instead.
    if constexpr (std::is_pointer_v<Wanted> && !std::is_same_v<Wanted, Given>) {
        return given ? &received<std::remove_pointer_t<Wanted>&>(given) : nullptr;
    } else if constexpr (std::is_reference_v<Wanted>) {
        std::remove_reference_t<Wanted>* object = nullptr;
        if (const Error error = findObject(given, object)) throw Refused{error};
        // Finding the object is not enough, because a handle can outlast the text that its object
        // belongs to.
        if (isGone(*object)) throw Refused{error::objectGone};
        return *object;
    } else if constexpr (std::is_same_v<Wanted, float>) {
        return single(given);
    } else if constexpr (std::is_pointer_v<Wanted>) {
        // Pointers that are passed on unchanged, such as texts and buffers, must not be null.
        if (!given) throw Refused{error::badArgument};
        return given;
    } else {
        return static_cast<Wanted>(given);
    }
}

/// Hands out one new reference to an object, or a plain value.
template <class Object, class Handle>
void hand(const Ref<Object>& object, Handle* result) {
    // The loan is made while the Ref still holds the object. For an object made during this call,
    // the loan is what keeps it afterwards.
    if (object) loans().lend(*object);
    *result = object ? reinterpret_cast<Handle>(object->handle()) : nullptr;
}
template <class Value, class Result>
void hand(const Value& value, Result* result) {
    *result = static_cast<Result>(value);
}

template <auto Function>
struct EngineCall {
    template <class... Given>
    Error operator()(Given... given) const {
        try {
            return call(Function, std::tuple(given...));
        } catch (const Refused& refused) {
            return refused.code;
        }
    }

private:
    template <class Result, class... Wanted, class Given>
    static Error call(Result (*function)(Wanted...), const Given& given) {
        // The sequence has one number for each parameter of the function, so arguments and
        // parameters pair up by position and the result pointer stays outside.
        return [&]<std::size_t... I>(std::index_sequence<I...>)->Error {
            if constexpr (std::is_void_v<Result>) {
                function(received<Wanted>(std::get<I>(given))...);
            } else {
                // With one parameter the result pointer is argument 1, with two it is argument 2.
                // It is checked before the function runs, so a call without a place for its result
                // changes nothing.
                const auto result = std::get<sizeof...(Wanted)>(given);
                if (!result) return error::badArgument;
                hand(function(received<Wanted>(std::get<I>(given))...), result);
            }
            return error::none;
        }
        (std::index_sequence_for<Wanted...>{});
    }
};

/// "GetSize" is "getSize" to scripts.
inline std::string operationName(std::string name) {
    name[0] = static_cast<char>(std::tolower(name[0]));
    return name;
}

// Neither this nor the release asks `isGone`, so references can still be counted and given back
// after the story has ended.
template <class Object, class Handle>
Error addEngineReference(Handle* handle) {
    Object* object = nullptr;
    if (const Error error = findObject(handle, object)) return error;
    loans().lend(*object);
    return error::none;
}
template <class Object, class Handle>
Error releaseEngineReference(Handle* handle) {
    Object* object = nullptr;
    if (const Error error = findObject(handle, object)) return error;
    return loans().takeBack(*object) < 0 ? error::objectGone : error::none;
}

/// Fills the table of a suite. `Object` is what its references name.
template <class Reference, class Object>
class EngineBinding : public SuiteBinding<ATE::EngineSuite<Reference>> {
public:
    EngineBinding() {
        this->template bind<&Table::addReference, addEngineReference<Object, Reference>>("addReference");
        this->template bind<&Table::release, releaseEngineReference<Object, Reference>>("release");
    }

protected:
    using Table = ATE::EngineSuite<Reference>;
};

// These macros expand the lists of operations. The functions are the static members of `Calls`.
#define BIND_OPERATION(Result, Name, ...) \
    suite.template bind<&Table::Name, EngineCall<&Calls::Name>{}>(operationName(#Name).c_str());
// The block gives each suite its own `Table`, `Calls` and `suite`, the three names that
// BIND_OPERATION relies on. A block written by hand must define them too.
#define BIND_ENGINE_SUITE(Kind, Named, Functions, OPERATIONS, ...)                            \
    {                                                                                         \
        using Table = ATE::Kind##Suite;                                                       \
        using Object = Named;                                                                 \
        using Calls = Functions;                                                              \
        EngineBinding<ATE::_##Kind, Object> suite;                                            \
        OPERATIONS(BIND_OPERATION, BIND_OPERATION, BIND_OPERATION __VA_OPT__(, ) __VA_ARGS__) \
    }

void bindTextRangeSuites();
void bindStorySuites();
void bindTextAttributeSuites();

}  // namespace platform::host
