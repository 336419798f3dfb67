/*
 * Checks Ed25519 signatures and identifies RSA keys by a hash, both through libcrypto.
 * fingerprint() hashes the bytes behind the key's Base64 form and spells the digest with
 * hexadecimal().
 */
#include "framework/plugin/web/Signatures.h"

#include "foundation/text/Base64.h"
#include "framework/plugin/web/OpenSSL.h"

#include <openssl/sha.h>

namespace kel::plugin {

using namespace openssl;

bool verifySignature(const std::string& publicKey, std::string_view message, const std::string& signature) {
    const std::string keyBytes = utils::base64Decode(publicKey), proof = utils::base64Decode(signature);
    // An Ed25519 public key has 32 bytes, and decoded text of any other length gives a null key.
    const Owned<EVP_PKEY> key(
        EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, bytesOf(keyBytes), keyBytes.size()));
    const Owned<EVP_MD_CTX> context(EVP_MD_CTX_new());
    // The digest type stays null because Ed25519 does its own hashing. Only a result of 1 counts,
    // as errors may be negative.
    const bool proven =
        key && context && EVP_DigestVerifyInit(context.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
        EVP_DigestVerify(context.get(), bytesOf(proof), proof.size(), bytesOf(message), message.size()) == 1;
    return proven || failure();
}

std::string fingerprint(const PublicRSAKey& key) {
    const std::string der = utils::base64Decode(key.serialize());
    std::string digest(SHA256_DIGEST_LENGTH, '\0');
    if (der.empty() || EVP_Digest(der.data(), der.size(), bufferOf(digest), nullptr, EVP_sha256(), nullptr) != 1)
        return {};
    return hexadecimal(digest);
}

std::string hexadecimal(std::string_view bytes) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    // The byte 165 gives the digits 10 and 5, so "a5". The loop variable is unsigned because a
    // negative char would give a negative index.
    for (const unsigned char byte : bytes) text += {digits[byte / 16], digits[byte % 16]};
    return text;
}

}  // namespace kel::plugin
