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
    /// In ascending order of their names.
    std::span<const Member> members;

    static const StoredShape& of(PersistentData::Type type);
    /// What an object stands for: the first shape that it has, or else a dictionary.
    static PersistentData::Type typeOf(const json::Members& object);

    /// Whether an object has all members of the shape, of whatever kind; others do not matter.
    bool matches(const json::Node* node) const;
    /// Creates the members that the object lacks.
    void complete(json::Node& object) const;
    const Member& member(std::string_view name) const;

private:
    /// The common case: as it was written, without members of others.
    bool isExactly(const json::Members& object) const;
    bool isPartOf(const json::Members& object) const;
};

}  // namespace kel::plugin
