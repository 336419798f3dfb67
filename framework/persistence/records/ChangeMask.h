#pragma once

namespace kel::plugin {

/// Base of the masks, which have one `bool` for each member of a record. A mask marks the members to copy, or those
/// that several records have in common.
class ChangeMask {
public:
    virtual ~ChangeMask() = default;

protected:
    ChangeMask() = default;
    ChangeMask(const ChangeMask&) = default;
    ChangeMask& operator=(const ChangeMask&) = default;
};

/// A flag of a mask, or the mask of a nested record, whatever the class that it is declared in.
template <class Marked>
using MarkOf = Marked ChangeMask::*;

template <class Mask, class Marked>
constexpr MarkOf<Marked> mark(Marked Mask::*flag) {
    return static_cast<MarkOf<Marked>>(flag);
}

}  // namespace kel::plugin
