#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>

namespace platform::host {

class Art;

/// A symbol or a pattern: a group outside the layers, with a name.
class Definition final : public Handled<Definition, AIPatternHandle> {
public:
    enum class Kind { pattern, symbol };

    Definition(Art& group, Kind kind, std::u16string name) : kind(kind), group_(group), name_(std::move(name)) {}

    const Kind kind;
    /// A definition cannot be found while its group is deleted.
    static Error find(AIPatternHandle, Definition*&);

    Art& group() const { return group_; }
    const std::u16string& name() const { return *name_; }
    void setName(std::u16string);

    /// Tells whether the art shows the symbol, at any depth.
    bool isShownBy(const Art&) const;
    /// Tells whether an instance of the other definition shows this symbol.
    bool isShownBy(const Definition& other) const { return &other == this || isShownBy(other.group()); }

private:
    Art& group_;
    Tracked<std::u16string> name_;
};

}  // namespace platform::host
