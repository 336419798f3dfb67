#pragma once

// What the sources of this folder need to speak to libcrypto.

#include <memory>
#include <string>
#include <string_view>

#include <openssl/err.h>
#include <openssl/evp.h>

namespace kel::plugin::openssl {

struct Free {
    void operator()(EVP_PKEY* key) const { EVP_PKEY_free(key); }
    void operator()(EVP_PKEY_CTX* context) const { EVP_PKEY_CTX_free(context); }
    void operator()(EVP_CIPHER_CTX* context) const { EVP_CIPHER_CTX_free(context); }
    void operator()(EVP_MD_CTX* context) const { EVP_MD_CTX_free(context); }
};

template <class T>
using Owned = std::unique_ptr<T, Free>;

inline const unsigned char* bytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
inline unsigned char* bufferOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

/// Clears the library's error queue and returns false. The host and other plug-ins may use the library too, and must
/// not find our errors there.
inline bool failure() {
    ERR_clear_error();
    return false;
}

}  // namespace kel::plugin::openssl
