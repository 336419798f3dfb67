#pragma once

#include "framework/persistence/PersistentData.h"

#include <span>
#include <string_view>

namespace kel::plugin {

/// An object whose member names tell what it stands for. The names are part of the stored format.
struct StoredShape {
    struct Member {
        std::string_view name;
        /// What the member is created with: a number, a text, or an object of another shape.
        double number = 0;
        const char* text = nullptr;
        PersistentData::Type shape{};
    };

    PersistentData::Type type;
    /// The members are in ascending order of their names.
    std::span<const Member> members;

    static const StoredShape& of(PersistentData::Type type);
    /// Returns the type of the first shape that the object matches, or else that of a dictionary.
    static PersistentData::Type typeOf(const json::Members& object);

    /// Tells whether an object has all members of the shape, of whatever kind; others do not matter.
    bool matches(const json::Node* node) const;
    /// Creates the members that the object lacks.
    void complete(json::Node& object) const;
    const Member& member(std::string_view name) const;

private:
    /// This is the fast test for the common case: the object has the shape's members and no others.
    bool isExactly(const json::Members& object) const;
    bool isPartOf(const json::Members& object) const;
};

}  // namespace kel::plugin
