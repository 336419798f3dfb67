/*
 * Tells from the member names of a JSON object which typed value it stands for, and fills in the
 * members that one lacks. Both jobs are driven by the tables below. `storedType` is the entry
 * point for reading: simple nodes map directly to a type, while objects go to `typeOf`, which
 * looks for an exact match first and then for a shape contained in the object.
 */
#include "framework/persistence/StoredShape.h"

#include <algorithm>

namespace kel::plugin {

namespace {

using Type = PersistentData::Type;
using Member = StoredShape::Member;

constexpr Member artboardPoint[] = {{"__abx"}, {"__aby"}};
constexpr Member artboardRect[] = {{.name = "__aborigin", .shape = Type::artboardPoint},
                                   {.name = "__absize", .shape = Type::size}};
// The order is that of the characters, with digits before letters: "__c4" precedes
// "__customFlags". `isExactly` compares by position, so a new name has to go in its sorted place.
constexpr Member artColor[] = {{"__c1"},
                               {"__c2"},
                               {"__c3"},
                               {"__c4"},
                               {"__customFlags", 1},
                               {.name = "__customName", .text = ""},
                               {"__customTint", 1},
                               {"__customType"},
                               {"__type", 6}};
constexpr Member color[] = {{"__b"}, {"__g"}, {"__o", 1}, {"__r"}};
constexpr Member font[] = {{.name = "__face", .text = ""}, {"__size", 12}};
// Created from these defaults, a matrix is the identity: 1, 0, 0, 1, 0, 0.
constexpr Member matrix[] = {{"__a", 1}, {"__b"}, {"__c"}, {"__d", 1}, {"__tx"}, {"__ty"}};
constexpr Member point[] = {{"__x"}, {"__y"}};
constexpr Member rect[] = {{.name = "__origin", .shape = Type::point}, {.name = "__size", .shape = Type::size}};
constexpr Member size[] = {{"__h"}, {"__w"}};

/// In the order of the tests: an object that has the members of several shapes stands for the first.
constexpr StoredShape shapes[] = {
    {Type::artboardPoint, artboardPoint},
    {Type::artboardRect, artboardRect},
    {Type::artColor, artColor},
    {Type::color, color},
    {Type::font, font},
    {Type::matrix, matrix},
    {Type::point, point},
    {Type::rect, rect},
    {Type::size, size},
};

// A text that is not null makes a string, and a shape makes a nested object; otherwise the member
// is a number. `Type{}` is 0, which no enumerator has, so it can mean "no shape". The recursion
// through `complete` ends after one level, because the nested shapes, points and sizes, consist of
// numbers.
Ref<json::Node> newMember(const Member& member) {
    const std::string name(member.name);
    if (member.text) return json::Node::createStr(name, member.text);
    if (member.shape == Type{}) return json::Node::createFloat(name, member.number);
    const Ref<json::Node> object = json::Node::create(json::Node::Type::object, name);
    StoredShape::of(member.shape).complete(*object);
    return object;
}

}  // namespace

// The type must be one listed in `shapes`, since the search result is dereferenced directly. The
// same holds for the name passed to `member`.
const StoredShape& StoredShape::of(PersistentData::Type type) {
    return *std::ranges::find(shapes, type, &StoredShape::type);
}

const StoredShape::Member& StoredShape::member(std::string_view name) const {
    return *std::ranges::find(members, name, &Member::name);
}

// Compares the names pair by pair, which relies on the object listing its members in ascending
// order too.
bool StoredShape::isExactly(const json::Members& object) const {
    return object.size() == members.size() &&
           std::ranges::equal(
               object, members, {}, [](const auto& entry) -> const std::string& { return entry.first.text(); },
               &Member::name);
}

// An object with "__h", "__w", "__x" and "__y" matches no shape exactly and contains two; it
// becomes a point, which precedes size in the table. At present no shape contains all names of
// another, so the exact pass gives the same answer as the second one, only sooner.
PersistentData::Type StoredShape::typeOf(const json::Members& object) {
    for (const StoredShape& shape : shapes) {
        if (shape.isExactly(object)) return shape.type;
    }
    const auto found = std::ranges::find_if(shapes, [&](const StoredShape& shape) { return shape.isPartOf(object); });
    return found == std::end(shapes) ? Type::dictionary : found->type;
}

bool StoredShape::isPartOf(const json::Members& object) const {
    return object.size() >= members.size() &&
           std::ranges::all_of(members, [&](const Member& member) { return object.find(member.name); });
}

bool StoredShape::matches(const json::Node* node) const {
    return node && node->members() && isPartOf(*node->members());
}

// Members that exist keep their value, even one of an unexpected kind. A matrix with only "__a"
// set to 2 keeps it and gains "__d" as 1 and the other four as 0.
void StoredShape::complete(json::Node& object) const {
    const json::Members* stored = object.members();
    if (!stored || isExactly(*stored)) return;
    for (const Member& member : members) {
        if (!stored->find(member.name)) object.addMember(newMember(member));
    }
}

// A JSON null gives the same answer as a missing node, which is why callers of `persistentValue`
// cannot tell the two apart.
std::optional<PersistentData::Type> storedType(const json::Node* node) {
    if (!node) return std::nullopt;
    switch (node->nodeType()) {
        case json::Node::Type::null:
            return std::nullopt;
        case json::Node::Type::boolean:
            return Type::boolean;
        case json::Node::Type::number:
            return Type::number;
        case json::Node::Type::string:
            return Type::string;
        case json::Node::Type::array:
            return Type::array;
        case json::Node::Type::object:
            break;
    }
    // Only object nodes get this far, so there are members to look at.
    return StoredShape::typeOf(*node->members());
}

}  // namespace kel::plugin
