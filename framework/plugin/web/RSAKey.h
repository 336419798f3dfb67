#pragma once

#include <memory>
#include <string>

struct evp_pkey_st;

namespace kel::plugin {

enum class RSAKeyKind { publicKey, privateKey };

/// An RSA key, or none. A key never changes, so copies share it.
template <RSAKeyKind>
class RSAKey {
public:
    RSAKey() = default;
    /// Reads the Base64 of a key's PKCS #1 form in DER. Any other text gives no key.
    explicit RSAKey(const std::string& serialized);

    bool valid() const { return key_ != nullptr; }
    evp_pkey_st* key() const { return key_.get(); }
    /// The length is in bits, and 0 without a key.
    int length() const;
    /// Returns an empty result without a key.
    std::string serialize() const;

    bool operator==(const RSAKey& other) const { return serialize() == other.serialize(); }

private:
    std::shared_ptr<evp_pkey_st> key_;
};

using PublicRSAKey = RSAKey<RSAKeyKind::publicKey>;
using PrivateRSAKey = RSAKey<RSAKeyKind::privateKey>;

/// The size must be a multiple of 1024 bits. On failure both keys stay as they are.
bool generateRSAKeyPair(int bits, PrivateRSAKey&, PublicRSAKey&);

// A plain text is at least 42 bytes shorter than the key; the cipher text is Base64. The result is written only on
// success.

// These are for secrets, and use OAEP padding.
bool encryptWithPublicRSAKey(const PublicRSAKey&, const std::string& plain, std::string& out);
bool decryptWithPrivateRSAKey(const PrivateRSAKey&, const std::string& in, std::string& plain);
// These are for signed texts, and use the padding of PKCS #1 version 1.5.
bool encryptWithPrivateRSAKey(const PrivateRSAKey&, const std::string& plain, std::string& out);
bool decryptWithPublicRSAKey(const PublicRSAKey&, const std::string& in, std::string& plain);

}  // namespace kel::plugin
