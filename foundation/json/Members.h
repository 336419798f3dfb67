#pragma once

#include <map>
#include <string>
#include <string_view>
#include <unordered_map>

namespace kel::json {

class Node;

/// The members of an object in the order of their names. Large objects, such as settings, are searched by hash.
class Members {
public:
    using Ordered = std::map<std::string, Node*, std::less<>>;

    Ordered::const_iterator begin() const { return ordered_.begin(); }
    Ordered::const_iterator end() const { return ordered_.end(); }
    std::size_t size() const { return ordered_.size(); }

    /// Null when there is none.
    Node* find(std::string_view name) const;
    /// False when the name is taken.
    bool add(const std::string& name, Node* node);
    void remove(std::string_view name);

private:
    Ordered ordered_;
    mutable std::unordered_map<std::string_view, Node*> hashed_;  // Empty until a search is worth it.
};

}  // namespace kel::json
