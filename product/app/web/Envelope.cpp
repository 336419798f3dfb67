/*
 * Encrypts a request's JSON with the object's own AES key and vector, then wraps both with the
 * service's RSA key so that they can travel along. The reply opens with that same pair, so the
 * object that sealed a request must be kept until its reply has been read.
 */
#include "product/app/web/Envelope.h"

#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"

namespace kel::dv {

using json::Node;

namespace {

// These three Base64 characters have meanings of their own in a URL: "a+b/c=" becomes
// "a%2Bb%2Fc%3D".
std::string escapedForQuery(const std::string& base64) {
    using utils::stringReplaceAll;
    return stringReplaceAll(stringReplaceAll(stringReplaceAll(base64, "+", "%2B"), "/", "%2F"), "=", "%3D");
}

}  // namespace

bool Envelope::seal(const Node* payload, const plugin::PublicRSAKey& serviceKey, std::string& out) const {
    std::string data, sealedKey, sealedIV;
    if (!payload || !plugin::encryptWithAES(key, iv, json::serialize(payload), data) ||
        !plugin::encryptWithPublicRSAKey(serviceKey, key.serialize(), sealedKey) ||
        !plugin::encryptWithPublicRSAKey(serviceKey, iv.serialize(), sealedIV))
        return false;

    // Everything that can fail has been done by now, which is why a false return leaves `out`
    // alone.
    const auto parts = Node::create(Node::Type::object, "");
    parts->addMember(Node::createStr("data", data));
    parts->addMember(Node::createStr("key", sealedKey));
    parts->addMember(Node::createStr("iv", sealedIV));
    out = escapedForQuery(utils::base64Encode(json::serialize(parts.get())));
    return true;
}

json::Ref<Node> Envelope::open(const std::string& body) const {
    std::string text;
    return plugin::decryptWithAES(key, iv, utils::stringTrim(body), text) ? json::parseObject(text) : nullptr;
}

}  // namespace kel::dv
