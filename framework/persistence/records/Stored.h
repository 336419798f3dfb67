#pragma once

#include "framework/persistence/records/KeptValue.h"
#include "framework/persistence/records/Member.h"
#include "framework/persistence/records/MemberName.h"
#include "framework/persistence/records/Record.h"

#include <optional>
#include <utility>

// The rows of a record, each with its type, getter, setter, name and default. A type is bool, an integer, an
// enumeration with a fixed underlying type, double, std::string, geo::Angle (kept in radians), or one of the values
// that are stored as objects, such as ArtColor, Size and ArtboardRect. Each row also declares `<getter>Member`: see
// Member.h.

#define KEL_MEMBER(Type, getter, setter, name, ...) \
    KEL_STORED_MEMBER(Type, getter, setter, name, true, nullptr, __VA_ARGS__)

/// Declares a member that is not copied: a copy of the record starts with the default.
#define KEL_UNCOPIED_MEMBER(Type, getter, setter, name, ...) \
    KEL_STORED_MEMBER(Type, getter, setter, name, false, nullptr, __VA_ARGS__)

/// A member with a flag in the class `Mask`, named like the getter.
#define KEL_MARKED_MEMBER(Type, getter, setter, name, ...) \
    KEL_STORED_MEMBER(Type, getter, setter, name, true, kel::plugin::mark(&Mask::getter), __VA_ARGS__)

/// A member that a record lacks until it is set. It has no default: the getter then returns nothing, and setting
/// nothing takes the member away.
#define KEL_OPTIONAL_MEMBER(Type, getter, setter, name)                                \
private:                                                                               \
    kel::plugin::OptionalMember<Type> getter##_{*this, kel::plugin::memberName<name>}; \
                                                                                       \
public:                                                                                \
    std::optional<Type> getter() const { return getter##_.get(); }                     \
    bool setter(std::optional<Type> value) { return getter##_.set(value); }

#define KEL_STORED_MEMBER(Type, getter, setter, name, copied, flag, ...)                                         \
private:                                                                                                         \
    kel::plugin::Stored<Type> getter##_{*this, kel::plugin::memberName<name>,                                    \
                                        [] { return kel::plugin::valueFrom<Type>(__VA_ARGS__); }, copied, flag}; \
                                                                                                                 \
public:                                                                                                          \
    Type getter() const { return getter##_.get(); }                                                              \
    bool setter(Type value) { return getter##_.set(value); }                                                     \
    KEL_ACCESSORS(Type, getter, setter)

namespace kel::plugin {

/// One member of a record, over the node that holds its value. Records chain their members in the order of their
/// declaration, so those of two records of one class stand side by side.
class StoredMember {
public:
    StoredMember(const StoredMember&) = delete;
    StoredMember& operator=(const StoredMember&) = delete;

protected:
    StoredMember(Record& record, bool copied);
    ~StoredMember() = default;

    Record& record() const { return record_; }
    /// Returns null when the record has no such member, or one that counts as missing.
    Ref<json::Node> find(const MemberName& name, json::Node::Type type) const;
    Ref<json::Node> findObject(const MemberName& name) const;
    /// Names a new node, and adds it to the record unless the name is taken.
    Ref<json::Node> add(const MemberName& name, Ref<json::Node> node) const;
    /// Takes a node out of the record.
    void remove(const Ref<json::Node>& node) const;
    /// Passes on the result of a write. After a successful one, the node is put into the record.
    bool written(const Ref<json::Node>& node, bool done) const;
    /// Ties the value to the record, so that a write to the value counts as a write to the record.
    void embed(PersistentData& value) const;

private:
    friend class Record;

    // The other member is the same row of another record.
    virtual void copy(const StoredMember& source) = 0;
    virtual void copyMarked(const StoredMember& source, const ChangeMask& marked) = 0;
    virtual void keepCommon(const StoredMember& other, ChangeMask& common) const = 0;
    virtual void markAll(ChangeMask& mask) const = 0;
    virtual bool equals(const StoredMember& other) const = 0;

    Record& record_;
    StoredMember* next_ = nullptr;
    const bool copied_;
};

template <class T>
class Stored : public StoredMember {
public:
    using Flag = MarkOf<bool>;

    template <class Default>
    Stored(Record& record, const MemberName& name, Default makeDefault, bool copied = true, Flag flag = nullptr)
        : StoredMember(record, copied), flag_(flag), node_(find(name, KeptValue<T>::type)) {
        if (node_) return;
        node_ = add(name, json::Node::create(KeptValue<T>::type, ""));
        KeptValue<T>::write(node_, makeDefault());
    }

    T get() const { return KeptValue<T>::read(node_); }
    /// Returns false when the stored member is of another kind.
    bool set(const T& value) { return written(node_, KeptValue<T>::write(node_, value)); }

private:
    static const Stored& sameRow(const StoredMember& other) { return static_cast<const Stored&>(other); }

    void copy(const StoredMember& source) override { set(sameRow(source).get()); }
    void copyMarked(const StoredMember& source, const ChangeMask& marked) override {
        if (flag_ && marked.*flag_) copy(source);
    }
    void keepCommon(const StoredMember& other, ChangeMask& common) const override {
        if (flag_ && common.*flag_) common.*flag_ = equals(other);
    }
    void markAll(ChangeMask& mask) const override {
        if (flag_) mask.*flag_ = true;
    }
    bool equals(const StoredMember& other) const override { return sameValue(get(), sameRow(other).get()); }

    const Flag flag_;
    Ref<json::Node> node_;
};

/// A member that only some records have.
template <class T>
class OptionalMember final : public StoredMember {
public:
    OptionalMember(Record& record, const MemberName& name)
        : StoredMember(record, true), name_(name), node_(find(name, KeptValue<T>::type)) {}

    std::optional<T> get() const { return node_ ? std::optional<T>(KeptValue<T>::read(node_)) : std::nullopt; }
    bool set(const std::optional<T>& value) {
        if (!value) {
            if (node_) remove(std::exchange(node_, nullptr));
            return true;
        }
        if (!node_) node_ = add(name_, json::Node::create(KeptValue<T>::type, ""));
        return written(node_, KeptValue<T>::write(node_, *value));
    }

private:
    static const OptionalMember& sameRow(const StoredMember& other) {
        return static_cast<const OptionalMember&>(other);
    }

    void copy(const StoredMember& source) override { set(sameRow(source).get()); }
    bool equals(const StoredMember& other) const override { return get() == sameRow(other).get(); }
    // Such a member has no flag in a mask.
    void copyMarked(const StoredMember&, const ChangeMask&) override {}
    void keepCommon(const StoredMember&, ChangeMask&) const override {}
    void markAll(ChangeMask&) const override {}

    const MemberName& name_;
    Ref<json::Node> node_;
};

}  // namespace kel::plugin
