#pragma once

#include "foundation/json/Node.h"
#include "framework/plugin/web/AESKey.h"
#include "framework/plugin/web/RSAKey.h"

#include <string>

namespace kel::dv {

/// The secret of one request. It travels with the payload, readable by the service alone, which encrypts its reply
/// with it.
struct Envelope {
    /// Writes the value of the query "data". False, with `out` as it was, without a payload or a key.
    bool seal(const json::Node* payload, const plugin::PublicRSAKey& serviceKey, std::string& out) const;
    /// Returns null when the body is no JSON object encrypted with this secret.
    json::Ref<json::Node> open(const std::string& body) const;

    plugin::AESKey key{128};
    plugin::AESInitializationVector iv = {};
};

}  // namespace kel::dv
