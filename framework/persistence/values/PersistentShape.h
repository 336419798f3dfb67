#pragma once

#include "framework/persistence/StoredShape.h"

#include <initializer_list>
#include <utility>

namespace kel::plugin {

/// Base of the values that are objects of a fixed shape. Wrapping an object gives it the members that it lacks. A
/// member of another kind than the shape's reads as the default, and is replaced when it is written.
class PersistentShape : public PersistentData {
protected:
    PersistentShape(Ref<json::Node> object, Type type);
    /// Creates a new object of that shape.
    PersistentShape(const std::string& key, Type type);

    double number(std::string_view name) const;
    int integer(std::string_view name) const;
    std::string text(std::string_view name) const;
    bool setNumber(std::string_view name, double value);
    /// Tries to write every value, and returns whether all were written.
    bool setNumbers(std::initializer_list<std::pair<std::string_view, double>> values);
    bool setText(std::string_view name, const std::string& value);
    /// The value of a member that has a shape of its own.
    template <class Value>
    std::unique_ptr<Value> nested(const std::string& name) const {
        if (auto stored = valueOf<Value>(node().member(name))) return stored;
        auto made = std::make_unique<Value>(json::Node::create(json::Node::Type::object, name));
        place(*made);
        return made;
    }

private:
    /// Returns the member if it is of that type, otherwise null.
    Ref<json::Node> member(std::string_view name, json::Node::Type type) const;
    bool replace(Ref<json::Node> member);
};

}  // namespace kel::plugin
