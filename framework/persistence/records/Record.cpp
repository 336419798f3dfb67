#include "framework/persistence/records/Record.h"

#include "foundation/json/JsonWriter.h"
#include "framework/persistence/records/Stored.h"

namespace kel::plugin {

namespace {

Ref<json::Node> objectFrom(Ref<json::Node> node) {
    return node && node->members() ? node : json::Node::create(json::Node::Type::object, "");
}

}  // namespace

Record::Record(Ref<json::Node> object, bool rot13Names, OtherKind otherKind)
    : PersistentVersionedData(objectFrom(std::move(object))), rot13Names_(rot13Names), otherKind_(otherKind) {}

Record::Record(const std::string& version, bool rot13Names, OtherKind otherKind)
    : Record(Ref<json::Node>(), rot13Names, otherKind) {
    setVersionString(version);
}

std::string Record::serialize() const { return json::serialize(&node(), !rot13Names_); }

void Record::copyMembers(const Record& source) {
    const StoredMember* from = source.first_;
    for (StoredMember* to = first_; to; to = to->next_, from = from->next_) {
        if (to->copied_) to->copy(*from);
    }
}

void Record::copyMarkedMembers(const Record& source, const ChangeMask& marked) {
    const StoredMember* from = source.first_;
    for (StoredMember* to = first_; to; to = to->next_, from = from->next_) to->copyMarked(*from, marked);
}

void Record::keepCommonMembers(const Record& other, ChangeMask& common) const {
    const StoredMember* theirs = other.first_;
    for (const StoredMember* ours = first_; ours; ours = ours->next_, theirs = theirs->next_) {
        ours->keepCommon(*theirs, common);
    }
}

void Record::markAllMembers(ChangeMask& mask) const {
    for (const StoredMember* member = first_; member; member = member->next_) member->markAll(mask);
}

bool Record::hasSameMembers(const Record& other) const {
    const StoredMember* theirs = other.first_;
    for (const StoredMember* ours = first_; ours; ours = ours->next_, theirs = theirs->next_) {
        if (!ours->equals(*theirs)) return false;
    }
    return true;
}

StoredMember::StoredMember(Record& record, bool copied) : record_(record), copied_(copied) {
    *record.end_ = this;
    record.end_ = &next_;
}

Ref<json::Node> StoredMember::find(const MemberName& name, json::Node::Type type) const {
    Ref<json::Node> stored = record_.node().member(name.in(record_.rot13Names_));
    const bool counts = stored && (stored->nodeType() == type || record_.otherKind_ == Record::OtherKind::read);
    return counts ? stored : nullptr;
}

Ref<json::Node> StoredMember::findObject(const MemberName& name) const {
    Ref<json::Node> stored = record_.node().member(name.in(record_.rot13Names_));
    return stored && stored->nodeType() == json::Node::Type::object ? stored : nullptr;
}

Ref<json::Node> StoredMember::add(const MemberName& name, Ref<json::Node> node) const {
    node->setName(name.in(record_.rot13Names_));
    record_.node().addMember(node);
    return node;
}

void StoredMember::remove(const Ref<json::Node>& node) const {
    record_.written(record_.node().removeMember(node.get()));
}

bool StoredMember::written(const Ref<json::Node>& node, bool done) const {
    if (done && !node->parent()) {
        record_.node().removeMember(record_.node().member(node->name()).get());
        record_.node().addMember(node);
    }
    return record_.written(done);
}

void StoredMember::embed(PersistentData& value) const {
    value.dataNode()->parent() ? record_.enclose(value) : record_.place(value);
}

}  // namespace kel::plugin
