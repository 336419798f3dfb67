#pragma once

#include "framework/plugin/web/RSAKey.h"

#include <string>
#include <string_view>

namespace kel::plugin {

/// Whether the owner of the Ed25519 key has signed the message. Key and signature are Base64 of their bare bytes.
bool verifySignature(const std::string& publicKey, std::string_view message, const std::string& signature);

/// SHA-256 of the key's DER form in small hexadecimal digits; empty without a key.
std::string fingerprint(const PublicRSAKey&);

/// Two small digits for each byte.
std::string hexadecimal(std::string_view bytes);

}  // namespace kel::plugin
