#pragma once

#include "framework/plugin/web/RSAKey.h"

#include <string>
#include <string_view>

namespace kel::plugin {

/// Tells whether the owner of the Ed25519 key has signed the message. Key and signature are Base64 of their bare bytes.
bool verifySignature(const std::string& publicKey, std::string_view message, const std::string& signature);

/// Returns the SHA-256 of the key's DER form in lower-case hexadecimal digits, or an empty text without a key.
std::string fingerprint(const PublicRSAKey&);

/// Writes two lower-case digits for each byte.
std::string hexadecimal(std::string_view bytes);

}  // namespace kel::plugin
