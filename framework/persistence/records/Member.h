#pragma once

// A member of a record as a value that can be handed around: `Style::witnessGapMember`. It tells how to read and write
// the member in any record of its class, and which flag of a mask is the member's.

/// Declares `<getter>Member`. The rows of records do this themselves; it is for accessors that are written by hand.
#define KEL_ACCESSORS(Type, getter, setter)                                             \
    struct getter##Accessors {                                                          \
        using Value = Type;                                                             \
        static Value get(const auto& record) { return record.getter(); }                \
        static void set(auto& record, const Value& value) { record.setter(value); }     \
        static auto flag(auto& mask) -> decltype((mask.getter)) { return mask.getter; } \
    };                                                                                  \
    [[maybe_unused]] static constexpr getter##Accessors getter##Member {}

/// Declares `<getter>Member` for a nested record, whose own members are reached with `within`.
#define KEL_NESTED_ACCESSOR(getter)                                                     \
    struct getter##Accessors {                                                          \
        static auto& get(const auto& record) { return *record.getter(); }               \
        static auto flag(auto& mask) -> decltype((mask.getter)) { return mask.getter; } \
    };                                                                                  \
    [[maybe_unused]] static constexpr getter##Accessors getter##Member {}

namespace kel::plugin {

template <class Outer, class Inner>
struct NestedMember {
    using Value = typename Inner::Value;
    static Value get(const auto& record) { return Inner::get(Outer::get(record)); }
    static void set(auto& record, const Value& value) { Inner::set(Outer::get(record), value); }
    static auto flag(auto& mask) -> decltype(Inner::flag(Outer::flag(mask))) { return Inner::flag(Outer::flag(mask)); }
};

/// `within(Style::terminatorMember, TerminatorStyle::lengthMember)`
template <class Outer, class Inner>
constexpr NestedMember<Outer, Inner> within(Outer, Inner) {
    return {};
}

}  // namespace kel::plugin
