/*
 * Reads and writes the members of a stored object by name, with the shape of its data type
 * supplying the defaults. A read accepts a member only if it is of the expected kind. A write
 * changes such a member in place, and otherwise puts a new node where the missing or unsuitable
 * one was.
 */
#include "framework/persistence/values/PersistentShape.h"

#include "foundation/numbers/Numbers.h"
#include "framework/persistence/HostNumbers.h"

#include <limits>

namespace kel::plugin {

PersistentShape::PersistentShape(Ref<json::Node> object, Type type) : PersistentData(std::move(object), type) {
    // The base must have taken the object by now, because node() gets it from there.
    StoredShape::of(type).complete(node());
}

PersistentShape::PersistentShape(const std::string& key, Type type)
    : PersistentShape(json::Node::create(json::Node::Type::object, key), type) {}

Ref<json::Node> PersistentShape::member(std::string_view name, json::Node::Type type) const {
    Ref<json::Node> member = node().member(name);
    return member && member->nodeType() == type ? member : nullptr;
}

double PersistentShape::number(std::string_view name) const {
    const Ref<json::Node> stored = member(name, json::Node::Type::number);
    return stored ? stored->doubleValue() : StoredShape::of(dataType()).member(name).number;
}

int PersistentShape::integer(std::string_view name) const {
    constexpr std::numeric_limits<int> range;
    // The value is brought into the range of int before the cast, as converting a double beyond
    // that range is undefined in C++.
    return static_cast<int>(utils::round(utils::checkRange(number(name), range.min(), range.max())));
}

std::string PersistentShape::text(std::string_view name) const {
    const Ref<json::Node> stored = member(name, json::Node::Type::string);
    return stored ? stored->stringValue() : StoredShape::of(dataType()).member(name).text;
}

bool PersistentShape::replace(Ref<json::Node> member) {
    // The old member goes first, so that the object does not hold two of one name. The name is
    // read from the new member, which therefore may be moved only afterwards.
    node().removeMember(node().member(member->name()).get());
    return node().addMember(std::move(member));
}

bool PersistentShape::setNumber(std::string_view name, double value) {
    const double storable = storableReal(value);
    const Ref<json::Node> stored = member(name, json::Node::Type::number);
    return written(stored ? stored->setDoubleValue(storable)
                          : replace(json::Node::createFloat(std::string(name), storable)));
}

bool PersistentShape::setNumbers(std::initializer_list<std::pair<std::string_view, double>> values) {
    bool all = true;
    // `&=` does not short-circuit, so setNumber() still runs for the values after a failed one.
    for (const auto& [name, value] : values) all &= setNumber(name, value);
    return all;
}

bool PersistentShape::setText(std::string_view name, const std::string& value) {
    const Ref<json::Node> stored = member(name, json::Node::Type::string);
    return written(stored ? stored->setStringValue(value) : replace(json::Node::createStr(std::string(name), value)));
}

}  // namespace kel::plugin
