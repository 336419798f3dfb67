#pragma once

#include "foundation/json/Name.h"

#include <utility>
#include <vector>

namespace kel::json {

class Node;

/// The members of an object in the order of their names.
class Members {
public:
    using Ordered = std::vector<std::pair<Name, Node*>>;

    Ordered::const_iterator begin() const { return ordered_.begin(); }
    Ordered::const_iterator end() const { return ordered_.end(); }
    std::size_t size() const { return ordered_.size(); }

    /// Returns null when there is none.
    Node* find(std::string_view name) const;
    /// Returns false when the name is taken. Adding is slowest for a name that sorts before many others.
    bool add(const Name& name, Node* node);
    void remove(std::string_view name);
    /// Puts `replacement(node)` in the place of each node.
    template <class Replacement>
    void replaceEach(const Replacement& replacement) {
        for (auto& member : ordered_) member.second = replacement(member.second);
    }

private:
    static std::string_view nameOf(const Ordered::value_type& member) { return member.first.text(); }
    Ordered::const_iterator placeOf(std::string_view name) const;

    Ordered ordered_;
};

}  // namespace kel::json
