#pragma once

#include "foundation/geometry/Angle.h"
#include "framework/persistence/PersistentDictionary.h"
#include "product/settings/Bound.h"

#include <concepts>
#include <string>
#include <type_traits>

/// A row for a setting: its type, getter, setter, key and default. The class keeps the section that it is stored in as
/// `section_`. Forms edit it as `<getter>Setting()`.
#define KEL_PREFERENCE(Type, getter, setter, key, ...)                     \
private:                                                                   \
    Preference<Type> getter##_{*section_, key __VA_OPT__(, ) __VA_ARGS__}; \
                                                                           \
public:                                                                    \
    Type getter() const { return getter##_.get(); }                        \
    void setter(const Type& value) { getter##_.set(value); }               \
    Bound<Type> getter##Setting() { return getter##_.bound(); }            \
    static_assert(true)

namespace kel::dv {

/// One setting in the preferences. A stored one keeps its value; one of another kind counts as missing, and stays until
/// the setting is changed. Angles are stored in radians, enumerations as whole numbers.
template <class T>
class Preference {
    static constexpr bool isSwitch = std::same_as<T, bool>, isText = std::same_as<T, std::string>,
                          isAngle = std::same_as<T, geo::Angle>, isWhole = std::integral<T> || std::is_enum_v<T>;
    using Value = std::conditional_t<isSwitch, plugin::PersistentBool,
                                     std::conditional_t<isText, plugin::PersistentString, plugin::PersistentNumber>>;

public:
    Preference(plugin::PersistentDictionary& settings, const std::string& key, const T& otherwise = T())
        : value_(settings.getOrCreate<Value>(key, stored(otherwise))) {}

    T get() const {
        if constexpr (isSwitch) {
            return value_->boolValue();
        } else if constexpr (isText) {
            return value_->stringValue();
        } else if constexpr (isWhole) {
            return static_cast<T>(value_->intValue());
        } else {
            return T(value_->doubleValue());
        }
    }

    void set(const T& value) {
        if constexpr (isSwitch) {
            value_->setBoolValue(value);
        } else if constexpr (isText) {
            value_->setStringValue(value);
        } else if constexpr (isWhole) {
            value_->setIntValue(stored(value));
        } else {
            value_->setDoubleValue(stored(value));
        }
    }

    Bound<T> bound() { return dv::bound(*this, &Preference::get, &Preference::set); }

private:
    static auto stored(const T& value) {
        if constexpr (isAngle) {
            return value.asRadians();
        } else if constexpr (isWhole && !isSwitch) {
            return static_cast<long long>(value);
        } else {
            return value;
        }
    }

    std::unique_ptr<Value> value_;
};

}  // namespace kel::dv
