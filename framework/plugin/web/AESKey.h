#pragma once

#include <string>
#include <vector>

namespace kel::plugin {

/// The bytes come from the cryptographic generator. The result is empty when it fails.
std::vector<unsigned char> randomBytes(int count);

class AESKey {
public:
    AESKey() = default;
    /// Makes a random key. Only sizes of 128, 192 and 256 bits are valid.
    explicit AESKey(int bits);
    /// Uses the bytes if their number matches the size, and otherwise makes a random key.
    AESKey(int bits, const std::vector<unsigned char>& bytes);

    bool valid() const { return !bytes_.empty(); }
    /// The length is in bits.
    int length() const { return static_cast<int>(bytes_.size()) * 8; }
    const std::vector<unsigned char>& bytes() const { return bytes_; }
    /// Writes the key as Base64.
    std::string serialize() const;

    bool operator==(const AESKey&) const = default;

private:
    std::vector<unsigned char> bytes_;
};

class AESInitializationVector {
public:
    /// Makes sixteen random bytes. When the generator fails the vector is empty, and nothing can be encrypted with it.
    AESInitializationVector();
    explicit AESInitializationVector(const std::vector<unsigned char>& bytes) : bytes_(bytes) {}

    const std::vector<unsigned char>& bytes() const { return bytes_; }
    /// Writes the bytes as Base64.
    std::string serialize() const;

    bool operator==(const AESInitializationVector&) const = default;

private:
    std::vector<unsigned char> bytes_;
};

// Both functions use CBC mode, and the cipher text is Base64. The result is written only on success.

/// Pads with 1 to 16 zero bytes.
bool encryptWithAES(const AESKey&, const AESInitializationVector&, const std::string& plain, std::string& out);
/// The plain text ends at its first zero byte.
bool decryptWithAES(const AESKey&, const AESInitializationVector&, const std::string& in, std::string& plain);

}  // namespace kel::plugin
