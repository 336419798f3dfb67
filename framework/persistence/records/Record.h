#pragma once

#include "framework/persistence/PersistentVersionedData.h"
#include "framework/persistence/records/ChangeMask.h"

#include <concepts>

namespace kel::plugin {

class StoredMember;

/// Base of the product's stored records. A record is a table: each row is a member, and creating, reading, writing,
/// copying and comparing all come from it.
///
///     class Wall : public plugin::Record {
///     public:
///         Wall(Ref<json::Node> node, bool rot13Names) : Record(std::move(node), rot13Names) {}
///         Wall(const std::string& version, bool rot13Names) : Record(version, rot13Names) {}
///         Wall(const Wall& other) : Wall(other.versionString(), other.rot13Names()) { copyMembers(other); }
///
///         //         type, getter, setter, name, default
///         KEL_MEMBER(double, thickness, setThickness, "Thickness", 18);
///         KEL_MEMBER(std::string, title, setTitle, "Title", "Wall");
///         KEL_MEMBER(ArtColor, color, setColor, "Color", ArtColor::black());
///     };
///
/// A new record holds all defaults; a stored one gains the members that it lacks. Members that the table does not know
/// stay untouched. The rows are declared with the macros of Stored.h, for which see there.
class Record : public PersistentVersionedData {
public:
    /// Records whose members can be marked name the class of their masks here.
    using Mask = ChangeMask;

    bool rot13Names() const { return rot13Names_; }
    /// A record with plain names is written indented, for people to read; one with rotated names on a single line.
    std::string serialize() const;

protected:
    /// What to do with a stored member of another kind than its row.
    enum class OtherKind {
        read,    ///< The getter returns what the node converts to, and the setter fails.
        missing  ///< It counts as missing, but stays until its row is set.
    };

    /// Wraps a stored object. If the node is not an object it is left alone, and the record gets a new object of its
    /// own.
    Record(Ref<json::Node> object, bool rot13Names, OtherKind otherKind = OtherKind::read);
    /// Creates a record in a new object without a name.
    Record(const std::string& version, bool rot13Names, OtherKind otherKind = OtherKind::read);

    /// Finds the record of class `Stored` under that name in the parent, or adds a new one from `make()`. Returns null
    /// when the parent is not an object.
    template <class Stored, class Make, class... Names>
    static std::unique_ptr<Stored> findOrMake(json::Node* parent, const std::string& key, Make make, Names... names);

    /// The source must be of the same class. Name, version and the members declared as uncopied are left alone.
    void copyMembers(const Record& source);

private:
    friend class StoredMember;
    friend class SharedMember;
    template <class NestedRecord>
    friend class Nested;
    template <std::derived_from<Record> Same>
    friend void copyMarked(const Same& source, Same& target, const typename Same::Mask& marked);
    template <std::derived_from<Record> Same>
    friend void keepCommon(const Same& a, const Same& b, typename Same::Mask& common);
    template <std::derived_from<Record> Same>
    friend void markAll(const Same& record, typename Same::Mask& mask);
    template <std::derived_from<Record> Same>
    friend bool sameMembers(const Same& a, const Same& b);

    void copyMarkedMembers(const Record& source, const ChangeMask& marked);
    void keepCommonMembers(const Record& other, ChangeMask& common) const;
    void markAllMembers(ChangeMask& mask) const;
    bool hasSameMembers(const Record& other) const;

    StoredMember* first_ = nullptr;
    StoredMember** end_ = &first_;
    const bool rot13Names_;
    const OtherKind otherKind_;
};

/// Copies the members whose flags are set.
template <std::derived_from<Record> Same>
void copyMarked(const Same& source, Same& target, const typename Same::Mask& marked) {
    target.copyMarkedMembers(source, marked);
}

/// Clears the flags of the members in which the two differ.
template <std::derived_from<Record> Same>
void keepCommon(const Same& a, const Same& b, typename Same::Mask& common) {
    a.keepCommonMembers(b, common);
}

template <std::derived_from<Record> Same>
void markAll(const Same& record, typename Same::Mask& mask) {
    record.markAllMembers(mask);
}

/// Compares the members only, not the records' names and versions.
template <std::derived_from<Record> Same>
bool sameMembers(const Same& a, const Same& b) {
    return a.hasSameMembers(b);
}

template <class Stored, class Make, class... Names>
std::unique_ptr<Stored> Record::findOrMake(json::Node* parent, const std::string& key, Make make, Names... names) {
    if (!parent || !parent->members()) return nullptr;
    if (Ref<json::Node> stored = parent->member(key)) return std::make_unique<Stored>(std::move(stored), names...);
    std::unique_ptr<Stored> made = make();
    made->setKey(key);
    parent->addMember(made->dataNode());
    return made;
}

}  // namespace kel::plugin
