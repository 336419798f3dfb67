#include "framework/plugin/web/AESKey.h"

#include "foundation/text/Base64.h"
#include "framework/plugin/web/OpenSSL.h"

#include <climits>
#include <utility>

#include <openssl/rand.h>

namespace kel::plugin {

using namespace openssl;

namespace {

constexpr std::size_t blockSize = 16;

enum Direction { decrypting, encrypting };

const EVP_CIPHER* cipherOf(int bits) {
    return bits == 128   ? EVP_aes_128_cbc()
           : bits == 192 ? EVP_aes_192_cbc()
           : bits == 256 ? EVP_aes_256_cbc()
                         : nullptr;
}

std::string asBase64(const std::vector<unsigned char>& bytes) {
    return utils::base64Encode(std::string(bytes.begin(), bytes.end()));
}

/// Encrypts or decrypts whole blocks in place.
bool runCipher(Direction direction, const AESKey& key, const AESInitializationVector& iv, std::string& blocks) {
    if (!key.valid() || iv.bytes().size() != blockSize) return false;
    if (blocks.size() % blockSize != 0 || blocks.size() > INT_MAX) return false;
    const Owned<EVP_CIPHER_CTX> context(EVP_CIPHER_CTX_new());
    const int size = static_cast<int>(blocks.size());
    int written = 0;
    const bool done = context &&
                      EVP_CipherInit_ex(context.get(), cipherOf(key.length()), nullptr, key.bytes().data(),
                                        iv.bytes().data(), direction) == 1 &&
                      EVP_CIPHER_CTX_set_padding(context.get(), 0) == 1 &&
                      EVP_CipherUpdate(context.get(), bufferOf(blocks), &written, bytesOf(blocks), size) == 1;
    return (done && written == size) || failure();
}

}  // namespace

std::vector<unsigned char> randomBytes(int count) {
    std::vector<unsigned char> bytes(count);
    if (RAND_bytes(bytes.data(), count) == 1) return bytes;
    failure();
    return {};
}

AESKey::AESKey(int bits) : AESKey(bits, {}) {}

AESKey::AESKey(int bits, const std::vector<unsigned char>& bytes) {
    if (cipherOf(bits)) bytes_ = std::cmp_equal(bytes.size(), bits / 8) ? bytes : randomBytes(bits / 8);
}

std::string AESKey::serialize() const { return asBase64(bytes_); }

AESInitializationVector::AESInitializationVector() : bytes_(randomBytes(blockSize)) {}

std::string AESInitializationVector::serialize() const { return asBase64(bytes_); }

bool encryptWithAES(const AESKey& key, const AESInitializationVector& iv, const std::string& plain, std::string& out) {
    std::string blocks = plain + std::string(blockSize - plain.size() % blockSize, '\0');
    if (!runCipher(encrypting, key, iv, blocks)) return false;
    out = utils::base64Encode(blocks);
    return true;
}

bool decryptWithAES(const AESKey& key, const AESInitializationVector& iv, const std::string& in, std::string& plain) {
    std::string blocks = utils::base64Decode(in);
    if (!runCipher(decrypting, key, iv, blocks)) return false;
    plain = blocks.substr(0, blocks.find('\0'));
    return true;
}

}  // namespace kel::plugin
