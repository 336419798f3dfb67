/*
 * Loads the preferences from a JSON file, counts the saves and writes the whole tree back. The
 * object itself and `prefs_` are two views of the same node, so a change through one shows in the
 * other.
 */
#include "framework/persistence/Preferences.h"

#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"

namespace kel::plugin {

namespace {

constexpr auto prefsName = "Prefs", saveCountName = "SaveCount";

bool isObject(const Ref<json::Node>& node) { return node && node->nodeType() == json::Node::Type::object; }

}  // namespace

std::unique_ptr<Preferences> Preferences::load(const std::string& path) {
    Ref<json::Node> root = json::parseObject(utils::getPlainFileContents(path));
    Ref<json::Node> prefs = root ? root->member(prefsName) : nullptr;
    // This covers text that does not parse, a root without "Prefs" and a "Prefs" of another kind.
    // In the last two cases the other members of the root are kept.
    if (!isObject(prefs)) {
        utils::setFileAside(path);
        if (!root) root = json::Node::create(json::Node::Type::object, "");
        root->removeMember(prefs.get());
        prefs = json::Node::create(json::Node::Type::object, prefsName);
        root->addMember(prefs);
    }
    return std::make_unique<Preferences>(prefs);
}

// The base class has taken the node out of `prefs` by now, hence `dataNode()`. `root_` keeps the
// tree above the node alive after `load` has returned, and `save` needs it to write the file.
Preferences::Preferences(Ref<json::Node> prefs)
    : PersistentVersionedData(std::move(prefs)), root_(dataNode()->parent()), prefs_(dataNode()) {
    if (!node().member(saveCountName)) node().addMember(json::Node::createInt(saveCountName, 0));
}

bool Preferences::save(const std::string& path) const {
    // The count rises before the tree is serialized, so the file contains the new one: a stored 4
    // is written as 5.
    if (const Ref<json::Node> count = node().member(saveCountName))
        count->setDoubleValue(static_cast<double>(count->intValue()) + 1);
    return root_ && utils::setPlainFileContents(path, json::serialize(root_.get(), true));
}

int Preferences::saveCount() const {
    const Ref<json::Node> count = node().member(saveCountName);
    return count ? static_cast<int>(count->intValue()) : 0;
}

bool Preferences::removePref(const PersistentData* value) {
    return value && node().removeMember(value->dataNode().get());
}

}  // namespace kel::plugin
