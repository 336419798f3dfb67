/*
 * Opens or creates presets, cleans records from elsewhere before wrapping them, and derives a
 * preset's key from its name.
 */
#include "product/settings/presets/Preset.h"

#include "foundation/text/Base64.h"

namespace kel::dv {

namespace {

// Walks the model, not the object, so members unknown to the model stay. A "PresetName" holding a
// number is removed, while matching objects are searched in turn.
void dropOtherKinds(json::Node& object, const json::Node& model) {
    for (const auto& [name, expected] : *model.members()) {
        const Ref<json::Node> member = object.member(expected->name());
        if (!member) continue;
        if (member->nodeType() != expected->nodeType())
            object.removeMember(member.get());
        else if (member->members())
            dropOtherKinds(*member, *expected);
    }
}

}  // namespace

std::unique_ptr<Preset> Preset::getOrCreate(json::Node* parent, const std::string& key, const std::string& version) {
    return findOrMake<Preset>(parent, key, [&] { return std::make_unique<Preset>(version); });
}

std::unique_ptr<Preset> Preset::FromForeignNode(Ref<json::Node> node) {
    if (!node || !node->members()) return nullptr;
    // This must come before the wrapping, so that the new Preset finds wrong members already gone.
    dropOtherKinds(*node, *Preset(recordVersion).dataNode());
    return std::make_unique<Preset>(std::move(node));
}

std::string Preset::hash() const { return utils::base64Encode(name()); }

}  // namespace kel::dv
