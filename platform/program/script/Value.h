#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace platform::program {

class ObjectType;
class Value;

using List = std::vector<Value>;
/// The members of an object, in the order in which they were written.
using Members = std::vector<std::pair<std::string, Value>>;
/// A function of the running script.
using Function = std::function<Value(const List&)>;

/// An object of the host. The same type and handle are the same object in the script.
struct Native {
    const ObjectType* type = nullptr;
    void* handle = nullptr;

    auto operator<=>(const Native&) const = default;
};

/// What went wrong, in the words that the script's author reads.
struct ScriptError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// What travels between scripts and the program.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) : data_(nullptr) {}
    Value(bool value) : data_(value) {}
    Value(double value) : data_(value) {}
    Value(int value) : data_(double(value)) {}
    Value(std::string value) : data_(std::move(value)) {}
    Value(const char* value) : data_(std::string(value)) {}
    Value(List value) : data_(std::move(value)) {}
    Value(Members value) : data_(std::move(value)) {}
    Value(Function value) : data_(std::move(value)) {}
    Value(Native value) : data_(value) {}

    bool isUndefined() const { return data_.index() == 0; }
    bool isNull() const { return as<std::nullptr_t>(); }
    /// A value is there when it is neither undefined nor null.
    bool isThere() const { return data_.index() > 1; }

    /// Returns null when the value is of another type.
    template <class T>
    const T* as() const {
        return std::get_if<T>(&data_);
    }

    /// A member of an object; undefined when it is missing, or when this is no object.
    const Value& operator[](std::string_view name) const;

    /// Writes the value as indented text.
    std::string text(int depth = 0) const;

private:
    std::variant<std::monostate, std::nullptr_t, bool, double, std::string, List, Members, Function, Native> data_;
};

/// Tells whether numbers differ by no more than the tolerance, and all else, members and lists included, is equal.
bool near(const Value&, const Value&, double tolerance);

}  // namespace platform::program
