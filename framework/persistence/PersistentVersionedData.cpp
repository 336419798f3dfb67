/*
 * Keeps a version number and a version string as two members of a record's object. The constructor
 * makes sure that both exist; the accessors look them up again on each call, because the node is
 * shared and may have changed since.
 */
#include "framework/persistence/PersistentVersionedData.h"

namespace kel::plugin {

namespace {

constexpr auto versionNumberName = "__vn", versionStringName = "__vs";

}  // namespace

PersistentVersionedData::PersistentVersionedData(Ref<json::Node> object, Type type)
    : PersistentData(std::move(object), type) {
    // The defaults go straight to the node, and a member that is already there keeps its value.
    if (!node().member(versionNumberName)) node().addMember(json::Node::createInt(versionNumberName, 0));
    if (!node().member(versionStringName)) node().addMember(json::Node::createStr(versionStringName, ""));
}

// Tests for presence only; the kinds of the two members are not looked at.
bool PersistentVersionedData::validVersionedDataNode(const json::Node* node) {
    return node && node->member(versionNumberName) && node->member(versionStringName);
}

int PersistentVersionedData::versionNumber() const {
    const Ref<json::Node> member = node().member(versionNumberName);
    return member ? static_cast<int>(member->intValue()) : 0;
}

// Does not create a missing member: it returns false then.
bool PersistentVersionedData::setVersionNumber(int version) {
    const Ref<json::Node> member = node().member(versionNumberName);
    return member && written(member->setIntValue(version));
}

std::string PersistentVersionedData::versionString() const {
    const Ref<json::Node> member = node().member(versionStringName);
    return member ? member->stringValue() : "";
}

bool PersistentVersionedData::setVersionString(const std::string& version) {
    const Ref<json::Node> member = node().member(versionStringName);
    return member && written(member->setStringValue(version));
}

}  // namespace kel::plugin
