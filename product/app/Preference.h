/*
 * Gives typed access to one entry of a persistent dictionary. The constructor finds the entry or
 * creates it with the default, and get() and set() pick the matching accessor at compile time.
 */
#pragma once

#include "framework/persistence/PersistentDictionary.h"

#include <concepts>
#include <string>

namespace kel::dv {

/// One setting in the preferences. A stored one keeps its value; one of another kind counts as missing, and stays until
/// the setting is changed.
template <class T>
class Preference {
    // Whatever is neither a bool nor a std::string is kept as a PersistentNumber, whole or
    // fractional.
    static constexpr bool isSwitch = std::same_as<T, bool>, isText = std::same_as<T, std::string>;
    using Value = std::conditional_t<isSwitch, plugin::PersistentBool,
                                     std::conditional_t<isText, plugin::PersistentString, plugin::PersistentNumber>>;

public:
    Preference(plugin::PersistentDictionary& settings, const std::string& key, const T& otherwise = T())
        : value_(settings.getOrCreate<Value>(key, otherwise)) {}

    T get() const {
        // The switch is tested before the integers because bool also satisfies std::integral.
        if constexpr (isSwitch) {
            return value_->boolValue();
        } else if constexpr (isText) {
            return value_->stringValue();
        } else if constexpr (std::integral<T>) {
            return value_->intValue();
        } else {
            // An enum would end up here and fail to compile, as a double does not convert to it
            // implicitly.
            return value_->doubleValue();
        }
    }

    void set(const T& value) {
        if constexpr (isSwitch) {
            value_->setBoolValue(value);
        } else if constexpr (isText) {
            value_->setStringValue(value);
        } else if constexpr (std::integral<T>) {
            value_->setIntValue(value);
        } else {
            value_->setDoubleValue(value);
        }
    }

private:
    // The unique pointer makes a Preference movable but not copyable.
    std::unique_ptr<Value> value_;
};

}  // namespace kel::dv
