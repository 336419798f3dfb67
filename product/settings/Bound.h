#pragma once

#include <functional>
#include <optional>
#include <type_traits>

namespace kel::dv {

/// A value that lives elsewhere, and the way to change it. Forms show and edit such values.
template <class T>
struct Bound {
    /// Returns no value when several objects are shown and they disagree.
    std::function<std::optional<T>()> get;
    std::function<void(const T&)> set;
};

// The objects given to these functions have to outlive the result.

template <class T>
Bound<T> bound(T& variable) {
    return {[&variable] { return variable; }, [&variable](const T& value) { variable = value; }};
}

/// `bound(settings, Settings::wallThicknessMember)`
template <class Record, class Member>
Bound<typename Member::Value> bound(Record& record, Member) {
    return {[&record] { return Member::get(record); },
            [&record](const typename Member::Value& value) { Member::set(record, value); }};
}

/// `bound(*this, &TableTool::inputWidth, &TableTool::setInputWidth)`
template <class Object, class Getter, class Setter>
auto bound(Object& object, Getter getter, Setter setter) {
    using T = std::decay_t<std::invoke_result_t<Getter, Object&>>;
    return Bound<T>{[&object, getter] { return (object.*getter)(); },
                    [&object, setter](const T& value) { (object.*setter)(value); }};
}

}  // namespace kel::dv
