#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>
#include <unordered_set>

namespace platform::host {

class Art;

/// A symbol or a pattern: a group outside the layers, with a name.
class Definition final : public Handled<Definition, AIPatternHandle> {
public:
    enum class Kind { pattern, symbol };

    Definition(Art& group, Kind kind, std::u16string name) : kind(kind), group_(group), name_(std::move(name)) {}

    const Kind kind;
    Art& group() const { return group_; }
    const std::u16string& name() const { return *name_; }
    void setName(std::u16string);

    /// Whether instances of the symbol are drawn by this art, at any depth.
    bool isUsedBy(const Art&) const;

private:
    friend class Art;
    Art& group_;
    Tracked<std::u16string> name_;
    /// Their bounds follow the definition's.
    std::unordered_set<Art*> instances_;
};

}  // namespace platform::host
