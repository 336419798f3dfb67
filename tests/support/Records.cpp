/*
 * Lists, alters and compares trees of JSON nodes without knowing their classes. The last two
 * recurse through members and pass over names that start with "__v".
 */
#include "tests/support/Records.h"

#include "foundation/text/Strings.h"

using kel::json::Node;

std::string listed(const Node& object, bool rot13Names) {
    std::string list;
    for (const auto& [key, member] : *object.members()) {
        const std::string& name = key.text();
        // Names that start with two underscores stay as they are even when the others are turned.
        const bool turned = rot13Names && !name.starts_with("__");
        list += (list.empty() ? "" : ", ") + (turned ? kel::utils::rot13(name) : name) + " " +
                (member->members() ? "{}" : member->stringValue());
    }
    return list;
}

void alterAll(Node& node) {
    node.setBoolValue(!node.boolValue());
    node.setStringValue("other than " + node.stringValue());
    node.setDoubleValue(node.doubleValue() + 1);
    // Stops above the members of a node with a custom tint, so the colour keeps its parts.
    if (!node.members() || node.member("__customTint")) return;
    for (const auto& [name, member] : *node.members()) {
        if (!member->name().starts_with("__v")) alterAll(*member);
    }
}

std::vector<std::string> differences(const Node& a, const Node& b) {
    // Once either side has no members, the texts decide.
    if (!a.members() || !b.members()) {
        return a.stringValue() == b.stringValue() ? std::vector<std::string>() : std::vector<std::string>{a.name()};
    }
    std::vector<std::string> paths;
    for (const auto& [key, member] : *a.members()) {
        const std::string& name = key.text();
        if (name.starts_with("__v")) continue;
        const auto other = b.member(name);
        if (!other) {
            paths.push_back(name);
            continue;
        }
        for (const std::string& path : differences(*member, *other)) {
            // A leaf already reports its own name, so only objects put theirs in front: leaf x in
            // object y becomes y.x.
            paths.push_back(member->members() ? name + "." + path : path);
        }
    }
    return paths;
}
