/*
 * Reads, writes, makes and uses RSA keys through libcrypto. Keys enter and leave as Base64 of DER:
 * serialized() writes that form and the RSAKey constructor reads it. The four public functions for
 * texts each choose an Operation and pass it to encrypt() or decrypt(), which check the key and
 * the lengths around a call of perform().
 */
#include "framework/plugin/web/RSAKey.h"

#include "foundation/text/Base64.h"
#include "framework/plugin/web/OpenSSL.h"

#include <optional>
#include <utility>

#include <openssl/rsa.h>

namespace kel::plugin {

using namespace openssl;

namespace {

std::string serialized(RSAKeyKind kind, const EVP_PKEY* key) {
    // The first call of the encoder, with a null output, only measures. The second writes the
    // bytes and moves its pointer past them, so it gets a separate variable.
    const auto encode = kind == RSAKeyKind::publicKey ? i2d_PublicKey : i2d_PrivateKey;
    const int size = key ? encode(key, nullptr) : 0;
    if (size <= 0) return {};
    std::string der(size, '\0');
    unsigned char* end = bufferOf(der);
    return encode(key, &end) == size ? utils::base64Encode(der) : std::string();
}

// Both functions must belong to the same kind of operation, since begin prepares the context for
// run.
struct Operation {
    int (*begin)(EVP_PKEY_CTX*);
    int (*run)(EVP_PKEY_CTX*, unsigned char* out, std::size_t* outSize, const unsigned char* in, std::size_t inSize);
    int padding;
};

std::optional<std::string> perform(const Operation& operation, EVP_PKEY* key, const std::string& in) {
    const Owned<EVP_PKEY_CTX> context(EVP_PKEY_CTX_new(key, nullptr));
    // The size goes in as the room in the buffer and comes back as the number of bytes written,
    // which is less than a block after decryption. Callers have already ruled out a null key.
    std::size_t size = EVP_PKEY_get_size(key);
    std::string out(size, '\0');
    // The padding can be set only after begin has chosen the operation.
    if (context && operation.begin(context.get()) == 1 &&
        EVP_PKEY_CTX_set_rsa_padding(context.get(), operation.padding) == 1 &&
        operation.run(context.get(), bufferOf(out), &size, bytesOf(in), in.size()) == 1)
        return out.substr(0, size);
    failure();
    return std::nullopt;
}

/// OAEP padding takes up two SHA-1 digests and two more bytes of a block. The same limit holds for the other padding.
bool fitsBlock(const std::string& plain, const EVP_PKEY* key) {
    // A 1024-bit key has blocks of 128 bytes, so 86 bytes of text fit and 87 do not. PKCS #1
    // version 1.5 padding by itself would need only 11 bytes.
    constexpr std::size_t padding = 42;
    return std::cmp_less_equal(plain.size() + padding, EVP_PKEY_get_size(key));
}

bool encrypt(const Operation& operation, EVP_PKEY* key, const std::string& plain, std::string& out) {
    if (!key || !fitsBlock(plain, key)) return false;
    const auto block = perform(operation, key, plain);
    // An RSA result fills the whole block, so any other size counts as a failure.
    if (!block || std::cmp_not_equal(block->size(), EVP_PKEY_get_size(key))) return false;
    out = utils::base64Encode(*block);
    return true;
}

bool decrypt(const Operation& operation, EVP_PKEY* key, const std::string& in, std::string& plain) {
    const auto opened = key ? perform(operation, key, utils::base64Decode(in)) : std::nullopt;
    // With PKCS #1 version 1.5 padding, a 128-byte block can carry up to 117 bytes. A text of 87
    // to 117 bytes made elsewhere therefore opens, but is refused here.
    if (!opened || !fitsBlock(*opened, key)) return false;
    plain = *opened;
    return true;
}

}  // namespace

template <RSAKeyKind kind>
RSAKey<kind>::RSAKey(const std::string& text) {
    const auto decode = kind == RSAKeyKind::publicKey ? d2i_PublicKey : d2i_PrivateKey;
    const std::string der = utils::base64Decode(text);
    const unsigned char* next = bytesOf(der);
    Owned<EVP_PKEY> key(der.empty() ? nullptr : decode(EVP_PKEY_RSA, nullptr, &next, static_cast<long>(der.size())));
    if (key && EVP_PKEY_is_a(key.get(), "RSA")) {
        key_ = std::move(key);
    } else {
        failure();
    }
}

template <RSAKeyKind kind>
int RSAKey<kind>::length() const {
    // The size counts whole bytes, so the result is a multiple of 8: 256 bytes give 2048.
    return key_ ? EVP_PKEY_get_size(key_.get()) * 8 : 0;
}

template <RSAKeyKind kind>
std::string RSAKey<kind>::serialize() const {
    return serialized(kind, key_.get());
}

// The member definitions are in this source, so other sources can link only to the kinds
// instantiated here.
template class RSAKey<RSAKeyKind::publicKey>;
template class RSAKey<RSAKeyKind::privateKey>;

bool generateRSAKeyPair(int bits, PrivateRSAKey& privateKey, PublicRSAKey& publicKey) {
    // This accepts 1024, 2048 or 3072, and refuses 1536, zero and negative sizes.
    if (bits < 1024 || bits % 1024 != 0) return false;
    // The library makes keys with the public exponent 65537.
    const Owned<EVP_PKEY> pair(EVP_PKEY_Q_keygen(nullptr, nullptr, "RSA", static_cast<std::size_t>(bits)));
    const Owned<EVP_PKEY_CTX> context(pair ? EVP_PKEY_CTX_new(pair.get(), nullptr) : nullptr);
    if (!context || EVP_PKEY_check(context.get()) != 1) return failure();

    // Writing the pair out and reading it back separates the halves, so the public key's object
    // holds no private numbers. The results are assigned only once both halves are valid.
    const PrivateRSAKey privatePart(serialized(RSAKeyKind::privateKey, pair.get()));
    const PublicRSAKey publicPart(serialized(RSAKeyKind::publicKey, pair.get()));
    if (!privatePart.valid() || !publicPart.valid()) return false;
    privateKey = privatePart;
    publicKey = publicPart;
    return true;
}

bool encryptWithPublicRSAKey(const PublicRSAKey& key, const std::string& plain, std::string& out) {
    return encrypt({EVP_PKEY_encrypt_init, EVP_PKEY_encrypt, RSA_PKCS1_OAEP_PADDING}, key.key(), plain, out);
}

bool decryptWithPrivateRSAKey(const PrivateRSAKey& key, const std::string& in, std::string& plain) {
    return decrypt({EVP_PKEY_decrypt_init, EVP_PKEY_decrypt, RSA_PKCS1_OAEP_PADDING}, key.key(), in, plain);
}

bool encryptWithPrivateRSAKey(const PrivateRSAKey& key, const std::string& plain, std::string& out) {
    // No digest is set on the context, so the library pads and signs the bytes as they are,
    // without hashing them.
    return encrypt({EVP_PKEY_sign_init, EVP_PKEY_sign, RSA_PKCS1_PADDING}, key.key(), plain, out);
}

bool decryptWithPublicRSAKey(const PublicRSAKey& key, const std::string& in, std::string& plain) {
    // This operation returns the signed bytes themselves, and comparing them with an expected text
    // is left to the caller.
    return decrypt({EVP_PKEY_verify_recover_init, EVP_PKEY_verify_recover, RSA_PKCS1_PADDING}, key.key(), in, plain);
}

}  // namespace kel::plugin
