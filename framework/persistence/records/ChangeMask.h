#pragma once

namespace kel::plugin {

/// Base of the masks that mark some members of a record, with one `bool` for each: to be copied, or to be common to
/// several records.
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
