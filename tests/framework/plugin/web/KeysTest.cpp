/*
 * Checks the AES, RSA and signature functions against published vectors and against the `openssl`
 * command, so that an error made alike in both directions does not go unnoticed. Ciphertexts, keys
 * and signatures pass through the interface as Base64, which is why the tests decode and encode
 * around nearly every comparison. The RSA fixture makes a fresh key pair for each test and
 * exchanges data with the command through files in a folder of its own. Calls that fail must
 * return false and leave their output as it was.
 */
#include "foundation/text/Base64.h"
#include "framework/plugin/web/AESKey.h"
#include "framework/plugin/web/RSAKey.h"
#include "framework/plugin/web/Signatures.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>
#include <unistd.h>

namespace kel::plugin {

using utils::base64Decode;
using utils::base64Encode;

namespace {

std::string fromHex(const std::string& digits) {
    std::string bytes;
    // Takes two digits for each byte: "0a10" gives the bytes 10 and 16.
    for (std::size_t i = 0; i < digits.size(); i += 2) bytes += char(std::stoi(digits.substr(i, 2), nullptr, 16));
    return bytes;
}

std::vector<unsigned char> vectorOf(const std::string& digits) {
    const std::string bytes = fromHex(digits);
    return {bytes.begin(), bytes.end()};
}

}  // namespace

// NIST SP 800-38A, F.2: the first two blocks.
TEST(AESKeyTest, GivesThePublishedVectors) {
    const AESInitializationVector iv(vectorOf("000102030405060708090a0b0c0d0e0f"));
    const std::string plain = fromHex("6bc1bee22e409f96e93d7e117393172aae2d8a571e03ac9c9eb76fac45af8e51");
    const std::pair<std::string, std::string> cases[] = {
        {"2b7e151628aed2a6abf7158809cf4f3c", "7649abac8119b246cee98e9b12e9197d5086cb9b507219ee95db113a917678b2"},
        {"8e73b0f7da0e6452c810f32b809079e562f8ead2522c6b7b",
         "4f021db243bc633d7178183a9fa071e8b4d9ada9ad7dedf4e5e738763f69145a"},
        {"603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4",
         "f58c4c04d6e5f1ba779eabfb5f7bfbd69cfc4e967edb808d679f777bc6702c7d"}};
    for (const auto& [bytes, cipher] : cases) {
        // Each hexadecimal digit stands for 4 bits, so 32, 48 and 64 digits make keys of 128, 192
        // and 256 bits.
        const AESKey key(int(bytes.size()) * 4, vectorOf(bytes));
        std::string encrypted, decrypted;
        ASSERT_TRUE(encryptWithAES(key, iv, plain, encrypted));
        // The 32 bytes of plain text fill two blocks, and padding adds a third that the published
        // vectors lack. Only the first 32 bytes are compared.
        EXPECT_EQ(hexadecimal(base64Decode(encrypted).substr(0, 32)), cipher);
        // Decrypts the published blocks without any padding. The plain text contains no zero byte,
        // so nothing is cut from it.
        ASSERT_TRUE(decryptWithAES(key, iv, base64Encode(fromHex(cipher)), decrypted));
        EXPECT_EQ(decrypted, plain);
    }
}

TEST(AESKeyTest, PadsWithAtLeastOneZeroAndCutsAtTheFirst) {
    const AESKey key(128);
    const AESInitializationVector iv;
    std::string encrypted, decrypted;
    // A text that fills its blocks gets a whole block more: 16 bytes become 32, while 15 stay
    // within 16.
    for (const auto& [length, padded] : {std::pair(0, 16), {15, 16}, {16, 32}, {32, 48}}) {
        ASSERT_TRUE(encryptWithAES(key, iv, std::string(length, 'x'), encrypted));
        EXPECT_EQ(base64Decode(encrypted).size(), padded);
        ASSERT_TRUE(decryptWithAES(key, iv, encrypted, decrypted));
        EXPECT_EQ(decrypted, std::string(length, 'x'));
    }
    // The length of 5 carries the inner zero into the encryption; decrypting then stops there and
    // loses "cd".
    ASSERT_TRUE(encryptWithAES(key, iv, std::string("ab\0cd", 5), encrypted));
    ASSERT_TRUE(decryptWithAES(key, iv, encrypted, decrypted));
    EXPECT_EQ(decrypted, "ab");
}

TEST(AESKeyTest, RefusesWhatDoesNotFit) {
    EXPECT_FALSE(AESKey(64).valid());
    EXPECT_EQ(AESKey(64).serialize(), "");
    // Two bytes do not fill 192 bits. The key keeps its length, but two made from the same bytes
    // differ.
    EXPECT_EQ(AESKey(192, {1, 2}).length(), 192);
    EXPECT_NE(AESKey(192, {1, 2}), AESKey(192, {1, 2}));

    std::string out = "untouched";
    EXPECT_FALSE(encryptWithAES(AESKey(), {}, "text", out));
    EXPECT_FALSE(encryptWithAES(AESKey(128), AESInitializationVector(vectorOf("")), "text", out));
    // 17 bytes are not a multiple of the 16-byte block.
    EXPECT_FALSE(decryptWithAES(AESKey(128), {}, base64Encode(std::string(17, 'x')), out));
    EXPECT_EQ(out, "untouched");
}

struct RSAKeyTest : testing::Test {
    RSAKeyTest() {
        EXPECT_TRUE(generateRSAKeyPair(2048, privateKey, publicKey));
        std::filesystem::create_directories(folder);
    }
    ~RSAKeyTest() override { std::filesystem::remove_all(folder); }

    /// What the command writes when it reads `input`. It finds the private key in the file "key".
    std::string openssl(const std::string& arguments, const std::string& input) {
        // The key serializes as Base64 of DER, and the command wants the bare DER. The temporary
        // stream closes at the end of the statement, so the file is complete before the command
        // reads it.
        std::ofstream(folder + "/key") << base64Decode(privateKey.serialize());
        std::ofstream(folder + "/in") << input;
        EXPECT_EQ(std::system(("cd '" + folder + "' && openssl " + arguments + " <in >out").c_str()), 0) << arguments;
        std::ifstream out(folder + "/out");
        return {std::istreambuf_iterator<char>(out), {}};
    }

    // The process number keeps test processes that run at the same time out of each other's files.
    const std::string folder = testing::TempDir() + "keys-" + std::to_string(::getpid());
    PrivateRSAKey privateKey;
    PublicRSAKey publicKey;
};

TEST_F(RSAKeyTest, AgreesWithTheOpensslCommand) {
    // Encrypting for the private key uses OAEP; encrypting with the private key uses PKCS #1
    // padding, which the command treats as signing.
    const std::string oaep = "pkeyutl -inkey key -keyform DER -pkeyopt rsa_padding_mode:oaep ",
                      pkcs1 = "pkeyutl -inkey key -keyform DER -pkeyopt rsa_padding_mode:pkcs1 ";
    std::string text;
    ASSERT_TRUE(encryptWithPublicRSAKey(publicKey, "ours, secret", text));
    EXPECT_EQ(openssl(oaep + "-decrypt", base64Decode(text)), "ours, secret");
    ASSERT_TRUE(decryptWithPrivateRSAKey(privateKey, base64Encode(openssl(oaep + "-encrypt", "its secret")), text));
    EXPECT_EQ(text, "its secret");
    ASSERT_TRUE(encryptWithPrivateRSAKey(privateKey, "ours, signed", text));
    EXPECT_EQ(openssl(pkcs1 + "-verifyrecover", base64Decode(text)), "ours, signed");
    ASSERT_TRUE(decryptWithPublicRSAKey(publicKey, base64Encode(openssl(pkcs1 + "-sign", "its word")), text));
    EXPECT_EQ(text, "its word");

    const std::string der = openssl("rsa -in key -inform DER -RSAPublicKey_out -outform DER", "");
    EXPECT_EQ(publicKey.serialize(), base64Encode(der));
    // The fingerprint is SHA-256 over the DER bytes, not over their Base64 form.
    EXPECT_EQ(fingerprint(publicKey), hexadecimal(openssl("dgst -sha256 -binary", der)));
    EXPECT_EQ(privateKey.serialize(), base64Encode(openssl("rsa -in key -inform DER -traditional -outform DER", "")));
}

TEST_F(RSAKeyTest, KeepsToItsLimits) {
    std::string text, out = "untouched";
    EXPECT_EQ(publicKey.length(), 2048);
    // 2048 bits are 256 bytes, and OAEP with SHA-1 takes 42 of them, which leaves 214.
    EXPECT_TRUE(encryptWithPublicRSAKey(publicKey, std::string(214, 'x'), text));
    EXPECT_FALSE(encryptWithPublicRSAKey(publicKey, std::string(215, 'x'), out));
    // PKCS #1 padding alone would leave room for 245 bytes, yet the private key keeps to the same
    // limit of 214.
    EXPECT_FALSE(encryptWithPrivateRSAKey(privateKey, std::string(215, 'x'), out));
    // Four Base64 characters hold 3 bytes, so 253 remain where 256 are needed.
    EXPECT_FALSE(decryptWithPrivateRSAKey(privateKey, text.substr(4), out));
    EXPECT_FALSE(decryptWithPublicRSAKey(publicKey, "", out));
    EXPECT_FALSE(encryptWithPublicRSAKey({}, "x", out));
    EXPECT_FALSE(decryptWithPrivateRSAKey({}, text, out));
    EXPECT_EQ(out, "untouched");

    const PublicRSAKey copy(publicKey.serialize());
    // A refused length must leave the existing pair in place, hence the comparison with the copy.
    EXPECT_FALSE(generateRSAKeyPair(1536, privateKey, publicKey));
    EXPECT_EQ(publicKey, copy);
    EXPECT_FALSE(PublicRSAKey(copy.serialize().substr(0, 100)).valid());
    publicKey = PublicRSAKey("");
    EXPECT_EQ(publicKey.length(), 0);
    // The copy stays valid after the key it was made from has been replaced.
    EXPECT_TRUE(copy.valid());
}

// RFC 8032, 7.1, test 2.
TEST(SignaturesTest, AcceptsThePublishedSignatureAndNoOther) {
    // The message of this test is the single byte 0x72, the letter "r".
    const std::string key = base64Encode(fromHex("3d4017c3e843895a92b70aa74d1b7ebc9c982ccf2ec4968cc0cd55f12af4660c")),
                      signature =
                          base64Encode(fromHex("92a009a9f0d4cab8720e820b5f642540a2b27b5416503f8fb3762223ebdb69da"
                                               "085ac1e43e15996e458f3613d0f11d8c387b2eaeb4302aeeb00d291612bb0c00"));
    EXPECT_TRUE(verifySignature(key, "r", signature));
    EXPECT_FALSE(verifySignature(key, "s", signature));
    EXPECT_FALSE(verifySignature(key, "r", ""));
    EXPECT_FALSE(verifySignature("", "r", signature));
}

}  // namespace kel::plugin
