#include "product/settings/KeyMap.h"

#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/text/Strings.h"
#include "framework/plugin/keyboard/VirtualKey.h"
#include "product/settings/PrefsFiles.h"

namespace kel::dv {

using plugin::PersistentDictionary;
using plugin::VirtualKey;
using utils::Ref;

namespace {

constexpr struct {
    const char *name, *key;
} options[] = {{"MarkupFormatting", "f"},
               {"MarkupTerminators", "t"},
               {"DimTextPlacement", "p"},
               {"LabelLeaders", "l"},
               {"LabelShapes", "s"}};

Ref<json::Node> storedKeys(const std::string& path) {
    if (Ref<json::Node> stored = json::parseObject(utils::getPlainFileContents(path))) return stored;
    utils::setFileAside(path);
    return json::Node::create(json::Node::Type::object, "");
}

VirtualKey virtualKey(const std::string& text) {
    const std::string keys = utils::stringLower(utils::stringTrim(text));
    const char key = keys.empty() ? '\0' : keys.front();
    if (key >= '0' && key <= '9') return plugin::digitKey(key);
    if (key >= 'a' && key <= 'z') return plugin::letterKey(key);
    return VirtualKey::none;
}

}  // namespace

std::unique_ptr<PersistentDictionary> loadKeyMap() {
    const std::string path = getDV9KeyMapFilePath(true);
    auto keyMap = std::make_unique<PersistentDictionary>(storedKeys(path));
    for (const auto& [name, key] : options) keyMap->getOrCreateStringMember(name, key);
    // Before the virtual keys are added: in the file they are the user's alone, and win over the letter.
    utils::setPlainFileContents(path, json::serialize(keyMap->dataNode().get(), true));

    for (const auto& [name, key] : options) {
        const VirtualKey pressed = virtualKey(keyMap->getOrCreateStringMember(name, key)->stringValue());
        if (pressed != VirtualKey::none)
            keyMap->getOrCreateIntMember(std::string(name) + "_VirtKeyVal", static_cast<int>(pressed));
    }
    return keyMap;
}

}  // namespace kel::dv
