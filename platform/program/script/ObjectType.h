#pragma once

#include "platform/program/script/Convert.h"

#include <tuple>

namespace platform::program {

/// One property or function that scripts find on an object.
struct Member {
    std::string name;
    std::function<Value(const Native&)> read;
    std::function<void(const Native&, const Value&)> write;
    std::function<Value(const Native&, const List&)> call;
    /// Each member of what reading gives can be set on its own, as in `document.grid.snap = true`.
    bool settings = false;
};

/// Everything that scripts can do with one kind of object.
class ObjectType {
public:
    ObjectType(std::string name, std::vector<Member> members) : name_(std::move(name)), members_(std::move(members)) {}

    const std::string& name() const { return name_; }
    const std::vector<Member>& members() const { return members_; }
    /// Returns null when there is none of that name.
    const Member* find(std::string_view name) const;
    /// All properties of an object with their values.
    Members read(const Native&) const;

private:
    std::string name_;
    std::vector<Member> members_;
};

namespace binding {

/// Objects of the host are passed on by reference, plain values as copies.
template <class T>
struct HeldAs {
    using Type = T;
};
template <class T>
requires requires(const Value& value) { Convert<T&>::from(value); }
struct HeldAs<T> {
    using Type = T&;
};
template <class T>
using Held = typename HeldAs<std::decay_t<T>>::Type;

/// The argument at a place, turned into the type that the function wants.
template <class T>
T argument(const List& given, std::size_t index) {
    static const Value missing;
    if constexpr (std::is_same_v<T, Rest>) {
        return index < given.size() ? Rest{List(given.begin() + std::ptrdiff_t(index), given.end())} : Rest{};
    } else {
        return Convert<T>::from(index < given.size() ? given[index] : missing);
    }
}

template <class Result, class Self, class... Arguments, std::size_t... Index>
Value call(const std::function<Result(Self, Arguments...)>& function, const Native& self, const List& given,
           std::index_sequence<Index...>) {
    // Braces read the arguments from left to right, so that the first wrong one is named.
    std::tuple<Held<Self>, Held<Arguments>...> values{Convert<Held<Self>>::from(self),
                                                      argument<Held<Arguments>>(given, Index)...};
    if constexpr (std::is_void_v<Result>) {
        std::apply(function, values);
        return {};
    } else {
        return Convert<std::decay_t<Result>>::to(std::apply(function, values));
    }
}

// Functions, lambdas, member functions and data members alike

template <class Call>
auto functionOf(Call call) {
    return std::function{std::move(call)};
}
template <class Result, class Self, class... Arguments>
std::function<Result(Self&, Arguments...)> functionOf(Result (Self::*call)(Arguments...)) {
    return call;
}
template <class Result, class Self, class... Arguments>
std::function<Result(Self&, Arguments...)> functionOf(Result (Self::*call)(Arguments...) const) {
    return call;
}
template <class Field, class Self>
requires std::is_object_v<Field> std::function<Field(Self&)> functionOf(Field Self::*field) { return field; }

template <class Result, class Self, class... Arguments>
auto caller(std::function<Result(Self, Arguments...)> function) {
    return [function = std::move(function)](const Native& self, const List& given) {
        return call(function, self, given, std::index_sequence_for<Arguments...>{});
    };
}

}  // namespace binding

/// A function: `method("move", [](Art& art, double dx, double dy) { ... })`. Arguments that may be left out are
/// `std::optional`, a last `Rest` takes all that remain.
template <class Call>
Member method(std::string name, Call call) {
    return {std::move(name), {}, {}, binding::caller(binding::functionOf(std::move(call)))};
}

/// A property that can only be read.
template <class Get>
Member reading(std::string name, Get get) {
    auto call = binding::caller(binding::functionOf(std::move(get)));
    return {std::move(name), [call](const Native& self) { return call(self, {}); }, {}, {}};
}

template <class Get, class Set>
Member property(std::string name, Get get, Set set) {
    Member member = reading(std::move(name), std::move(get));
    auto call = binding::caller(binding::functionOf(std::move(set)));
    member.write = [call](const Native& self, const Value& value) { call(self, {value}); };
    return member;
}

/// Makes the property an object of settings: assigning changes the members given, and each can be set on its own.
inline Member settings(Member member) {
    member.settings = true;
    return member;
}

}  // namespace platform::program
