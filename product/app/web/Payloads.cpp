/*
 * Fills a JSON object with the versions of host and product, as nested objects. The functions
 * build on each other: the start statistics extend the update check's data, which is the basic
 * data with both parts switched on. A change to the basic data therefore reaches both requests.
 */
#include "product/app/web/Payloads.h"

#include "foundation/json/Node.h"
#include "foundation/text/Strings.h"
#include "framework/art/documents/Illustrator.h"
#include "product/settings/Version.h"

#include <vector>

namespace kel::dv {

using json::Node;
using plugin::Illustrator;

namespace {

// Needs three parts, as the indices are not checked. The object is returned after it has joined
// the parent, so that callers can add further members to it.
json::Ref<Node> addVersioned(Node& parent, const char* name, const std::vector<std::string>& parts) {
    const auto version = Node::create(Node::Type::object, "version");
    version->addMember(Node::createStr("major", parts[0]));
    version->addMember(Node::createStr("minor", parts[1]));
    version->addMember(Node::createStr("rev", parts[2]));
    const auto object = Node::create(Node::Type::object, name);
    object->addMember(version);
    parent.addMember(object);
    return object;
}

}  // namespace

bool __initBasicVersionData(Node* node, bool withHost, bool withProduct) {
    std::vector<std::string> own;
    // All tests come before the first member is added, so a refused node stays unchanged. The
    // product's version must have three parts even when only the host is asked for.
    if (!node || !node->members() || !utils::stringSplit(productVersion, ".", own) || own.size() != 3) return false;
    if (withHost) {
        const Illustrator& host = *Illustrator::instance();
        const auto about = addVersioned(*node, "illustrator",
                                        {std::to_string(host.majorVersion()), std::to_string(host.minorVersion()),
                                         std::to_string(host.revisionVersion())});
        about->addMember(Node::createStr("platform", "M"));
        about->addMember(Node::createInt("bitness", 64));
    }
    if (withProduct) addVersioned(*node, "product", own)->addMember(Node::createStr("name", "draftovo"));
    return true;
}

bool __initMetricsStartupData(Node* node, const std::string& installationID) {
    if (installationID.empty() || !__initUpdateCheckData(node)) return false;
    // The member exists because the call above has added it.
    node->member("illustrator")->addMember(Node::createStr("locale", Illustrator::instance()->localeString()));
    node->addMember(Node::createStr("uuid", installationID));
    return true;
}

bool __initUpdateCheckData(Node* node) { return __initBasicVersionData(node, /*withHost=*/true, /*withProduct=*/true); }

}  // namespace kel::dv
