#pragma once

#include "framework/persistence/records/Stored.h"

#include <functional>
#include <map>

namespace kel::plugin {

class SharedMember;

/// One change for the shared members of many records. It is worked out once for each value among them, so the function
/// must not depend on whose value it is given.
class AnySharedChange {
protected:
    explicit AnySharedChange(std::function<void(Record&)> apply) : apply_(std::move(apply)) {}

private:
    friend SharedMember;

    struct Done {
        Ref<json::SharedText> before, after;
    };

    const std::function<void(Record&)> apply_;
    mutable std::map<const json::SharedText*, Done> done_;
};

template <class Value>
class SharedChange : public AnySharedChange {
public:
    template <std::invocable<Value&> Apply>
    SharedChange(Apply apply) : AnySharedChange([apply](Record& value) { apply(static_cast<Value&>(value)); }) {}
};

/// What `Shared` does for any class of record.
class SharedMember : public StoredMember {
protected:
    using Read = std::unique_ptr<Record> (*)(Ref<json::Node>, bool rot13Names);

    SharedMember(Record& record, const MemberName& name, Read read);
    ~SharedMember() = default;

    const Record& value() const;
    void assign(const Record& source);
    void change(const AnySharedChange&);

private:
    struct Reading;

    std::unique_ptr<Record> read(const Ref<json::SharedText>&) const;
    Ref<json::SharedText> changed(const std::function<void(Record&)>& apply) const;
    void store(Ref<json::SharedText>);

    void copy(const StoredMember& source) override;
    void copyMarked(const StoredMember&, const ChangeMask&) override {}
    void keepCommon(const StoredMember&, ChangeMask&) const override {}
    void markAll(ChangeMask&) const override {}
    bool equals(const StoredMember& other) const override;

    const Read read_;
    Ref<json::Node> node_;
    mutable std::shared_ptr<const Reading> reading_;
};

/// A record in a record that thousands of records have alike, as markup has its style. It is stored like a `Nested`
/// one. In memory all that are equal are one text and one record, which never change: a change gives the member others.
template <class Value>
class Shared : public SharedMember {
public:
    Shared(Record& record, const MemberName& name) : SharedMember(record, name, &over) {}

    /// The value lives until the member is changed.
    const Value* get() const { return static_cast<const Value*>(&value()); }
    /// Copies all members; null changes nothing.
    void set(const Value* source) {
        if (source) assign(*source);
    }
    void change(const SharedChange<Value>& change) { SharedMember::change(change); }

private:
    static std::unique_ptr<Record> over(Ref<json::Node> node, bool rot13Names) {
        return std::make_unique<Value>(std::move(node), rot13Names);
    }
};

}  // namespace kel::plugin
