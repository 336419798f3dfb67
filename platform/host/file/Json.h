#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace platform::host {

/// Values that the file keeps in attributes: texts in UTF-16, so that every one comes back as it was; members in their
/// order.
class Json {
public:
    using Array = std::vector<Json>;
    using Object = std::vector<std::pair<std::string, Json>>;

    Json() = default;
    Json(bool value) : value_(value) {}
    Json(double value) : value_(value) {}
    Json(std::int32_t value) : value_(static_cast<double>(value)) {}
    Json(std::u16string text) : value_(std::move(text)) {}
    Json(Array elements) : value_(std::move(elements)) {}
    Json(Object members) : value_(std::move(members)) {}
    /// The text must be plain ASCII.
    Json(const char* text) : value_(std::u16string(text, text + std::char_traits<char>::length(text))) {}

    // A value of another kind reads as false, 0 or empty.
    bool boolean() const { return get<bool>(); }
    double number() const { return get<double>(); }
    const std::u16string& text() const { return get<std::u16string>(); }
    const Array& elements() const { return get<Array>(); }
    const Object& members() const { return get<Object>(); }
    template <class T>
    bool is() const {
        return std::holds_alternative<T>(value_);
    }
    bool isThere() const { return !is<std::monostate>(); }

    /// An empty value for what is not there.
    const Json& operator[](std::size_t index) const;
    const Json& operator[](std::string_view member) const;

    /// The text has no character that XML forbids.
    std::string written() const;
    /// Returns an empty result for malformed text, numbers that are not finite, and more levels than anything here has.
    static Json read(std::string_view text);

private:
    template <class T>
    const T& get() const {
        static const T none{};
        const T* value = std::get_if<T>(&value_);
        return value ? *value : none;
    }

    std::variant<std::monostate, bool, double, std::u16string, Array, Object> value_;
};

/// The shortest digits that read back exactly.
std::string numberText(double);
/// Escapes a text for a JSON string: only quotes, backslashes and what XML forbids are escaped.
std::string escaped(std::u16string_view);
std::u16string unescaped(std::string_view);

}  // namespace platform::host
