#pragma once

#include "framework/persistence/records/Stored.h"

#include <concepts>

/// Declares a row for a nested record: its class, getter and name. Further arguments go to `Nested`. To take over
/// another record's values, call `getter_.set(theirs)`.
#define KEL_NESTED(Type, getter, name, ...)                                                               \
private:                                                                                                  \
    kel::plugin::Nested<Type> getter##_{*this, kel::plugin::memberName<name> __VA_OPT__(, ) __VA_ARGS__}; \
                                                                                                          \
public:                                                                                                   \
    Type* getter() const { return getter##_.get(); }                                                      \
    KEL_NESTED_ACCESSOR(getter)

namespace kel::plugin {

/// A member with members of its own, read on first use. If the stored node is not an object it counts as missing, but
/// stays until something is written to the substitute value.
template <class Value>
class Held : public StoredMember {
public:
    /// The value belongs to the record.
    Value* get() const {
        if (!value_) {
            value_ = over(node_, record());
            embed(*value_);
        }
        return value_.get();
    }

protected:
    Held(Record& record, const MemberName& name)
        : Held(record, name, [&] { return over(json::Node::create(json::Node::Type::object, ""), record); }) {}

    /// A missing value comes from `make()`.
    template <class Make>
    Held(Record& record, const MemberName& name, Make make) : StoredMember(record, true), node_(findObject(name)) {
        if (node_) return;
        value_ = make();
        node_ = add(name, value_->dataNode());
        if (!node_->parent()) value_ = nullptr;
    }

private:
    static std::unique_ptr<Value> over(const Ref<json::Node>& node, const Record& record) {
        if constexpr (std::constructible_from<Value, Ref<json::Node>, bool>) {
            return std::make_unique<Value>(node, record.rot13Names());
        } else {
            return std::make_unique<Value>(node);
        }
    }

    Ref<json::Node> node_;
    mutable std::unique_ptr<Value> value_;
};

/// A nested record. `make()` creates a missing one when the defaults of its class are not the right ones. Setting it
/// copies values into it; the object itself is never replaced.
template <class NestedRecord>
class Nested : public Held<NestedRecord> {
public:
    using Mask = typename NestedRecord::Mask;

    Nested(Record& record, const MemberName& name, MarkOf<Mask> mask = nullptr)
        : Held<NestedRecord>(record, name), mask_(mask) {}
    template <std::invocable Make>
    Nested(Record& record, const MemberName& name, Make make, MarkOf<Mask> mask = nullptr)
        : Held<NestedRecord>(record, name, make), mask_(mask) {}

    /// Copies all members; null changes nothing.
    void set(const NestedRecord* source) {
        if (source) members().copyMembers(*source);
    }

private:
    Record& members() const { return *this->get(); }
    static const Record& membersOf(const StoredMember& other) { return static_cast<const Nested&>(other).members(); }

    void copy(const StoredMember& source) override { members().copyMembers(membersOf(source)); }
    void copyMarked(const StoredMember& source, const ChangeMask& marked) override {
        if (mask_) members().copyMarkedMembers(membersOf(source), marked.*mask_);
    }
    void keepCommon(const StoredMember& other, ChangeMask& common) const override {
        if (mask_) members().keepCommonMembers(membersOf(other), common.*mask_);
    }
    void markAll(ChangeMask& mask) const override {
        if (mask_) members().markAllMembers(mask.*mask_);
    }
    bool equals(const StoredMember& other) const override { return members().hasSameMembers(membersOf(other)); }

    const MarkOf<Mask> mask_;
};

}  // namespace kel::plugin
