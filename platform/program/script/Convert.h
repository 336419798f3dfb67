/*
 * Translates between script values and C++ types, chosen at compile time by specialisations of one
 * template. Types that a value holds directly are handed out by reference, while whole numbers,
 * optionals, maps and vectors are built on top of those conversions and recurse into their
 * elements. Nothing is coerced on the way in: a value of the wrong kind ends in `refuse`, whose
 * exception names what was expected and what came instead.
 */
#pragma once

#include "platform/program/script/Value.h"

#include <cmath>
#include <concepts>
#include <limits>
#include <map>
#include <optional>
#include <type_traits>

namespace platform::program {

/// How a C++ type looks in scripts: `from` a value, throwing a ScriptError where it does not fit, and `to` one.
template <class T>
struct Convert;

// Depth 1 makes the text show a value as if nested: a string gets its quotes and a host object
// shrinks to its type name. Passing "abc" for a number reads `a number is expected, not "abc"`.
[[noreturn]] inline void refuse(const char* expected, const Value& given) {
    throw ScriptError(std::string(expected) + " is expected, not " + given.text(1));
}

template <>
struct Convert<Value> {
    static const Value& from(const Value& value) { return value; }
    static Value to(Value value) { return value; }
};

/// A type that `Value` itself can hold.
template <class T>
struct ConvertHeld {
    // The reference points into `value` and is valid only as long as that value lives and keeps
    // its content.
    static const T& from(const Value& value) {
        if (const T* held = value.as<T>()) return *held;
        refuse(name(), value);
    }
    static Value to(T value) { return Value(std::move(value)); }

private:
    static constexpr const char* name() {
        if constexpr (std::is_same_v<T, bool>) return "true or false";
        if constexpr (std::is_same_v<T, double>) return "a number";
        if constexpr (std::is_same_v<T, std::string>) return "a text";
        if constexpr (std::is_same_v<T, Function>) return "a function";
        if constexpr (std::is_same_v<T, List>) return "a list";
        // Reached by `Members` and `Native`, which share this wording.
        return "an object";
    }
};

template <>
struct Convert<bool> : ConvertHeld<bool> {};
template <>
struct Convert<double> : ConvertHeld<double> {};
template <>
struct Convert<std::string> : ConvertHeld<std::string> {};
template <>
struct Convert<Function> : ConvertHeld<Function> {};
template <>
struct Convert<List> : ConvertHeld<List> {};
template <>
struct Convert<Members> : ConvertHeld<Members> {};
template <>
struct Convert<Native> : ConvertHeld<Native> {};

template <std::integral T>
struct Convert<T> {
    // For an 8-bit unsigned type 255 passes, while 256, -1 and 2.5 are refused. NaN fails the
    // first test because it differs from itself, and the infinities fail the range tests. The
    // range must be checked before the cast, since casting a double that does not fit is
    // undefined.
    static T from(const Value& value) {
        const double number = Convert<double>::from(value);
        if (number != std::trunc(number) || number < double(std::numeric_limits<T>::min()) ||
            number > double(std::numeric_limits<T>::max()))
            refuse("a whole number", value);
        return T(number);
    }
    static Value to(T value) { return Value(double(value)); }
};

template <class T>
struct Convert<std::optional<T>> {
    // Only undefined counts as left out; null goes on to the conversion of `T`, which decides
    // about it.
    static std::optional<T> from(const Value& value) {
        return value.isUndefined() ? std::nullopt : std::optional<T>(Convert<T>::from(value));
    }
    static Value to(const std::optional<T>& value) { return value ? Convert<T>::to(*value) : Value(); }
};

// There is no `from`, so a map can be a result but not a parameter. Members come out sorted by
// name, as the map keeps them.
template <class T>
struct Convert<std::map<std::string, T>> {
    static Value to(const std::map<std::string, T>& all) {
        Members members;
        for (const auto& [name, one] : all) members.emplace_back(name, Convert<T>::to(one));
        return members;
    }
};

template <class T>
struct Convert<std::vector<T>> {
    static std::vector<T> from(const Value& value) {
        std::vector<T> all;
        for (const Value& one : Convert<List>::from(value)) {
            // An object may be left out as an argument, but not in a list.
            if constexpr (std::is_pointer_v<T>)
                all.push_back(&Convert<std::remove_pointer_t<T>&>::from(one));
            else
                all.push_back(Convert<T>::from(one));
        }
        return all;
    }
    static Value to(const std::vector<T>& all) {
        List list;
        for (const T& one : all) list.push_back(Convert<T>::to(one));
        return list;
    }
};

/// A parameter of this type takes all remaining arguments.
struct Rest : List {};

}  // namespace platform::program
