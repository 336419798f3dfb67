/*
 * Parses the service's answers and checks them before other code uses them. The small readers
 * return nothing for a missing or malformed member, and the public functions turn that into a
 * default key, an empty session or no reply. In an update reply a missing version or path rejects
 * the whole, while a missing signature becomes an empty text.
 */
#include "product/app/web/Replies.h"

#include "foundation/json/JsonReader.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"
#include "framework/plugin/web/Signatures.h"
#include "product/app/web/WebSettings.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <vector>

namespace kel::dv {

using json::Node;

namespace {

/// Many JSON writers escape the slashes of paths and of Base64, which the reader of our own files leaves as they are.
std::optional<std::string> textOf(const Node* object, const char* name) {
    // A null object is accepted, so callers can pass on a failed parse untested.
    const auto member = object ? object->member(name) : nullptr;
    if (!member || member->nodeType() != Node::Type::string) return std::nullopt;
    return utils::stringReplaceAll(member->stringValue(), "\\/", "/");
}

// The parts must be JSON strings; a bare number 9 gives nothing. Whether they hold digits is left
// to numbersOf().
std::optional<std::string> versionOf(const Node* object) {
    const auto major = textOf(object, "major"), minor = textOf(object, "minor"), revision = textOf(object, "rev");
    if (!major || !minor || !revision) return std::nullopt;
    return *major + "." + *minor + "." + *revision;
}

std::optional<std::array<unsigned, 3>> numbersOf(const std::string& version) {
    std::array<unsigned, 3> numbers{};
    std::vector<std::string> parts;
    if (!utils::stringSplit(version, ".", parts) || parts.size() != numbers.size()) return std::nullopt;
    for (std::size_t i = 0; i < numbers.size(); ++i) {
        const char* end = parts[i].data() + parts[i].size();
        const auto read = std::from_chars(parts[i].data(), end, numbers[i]);
        // The whole part must be read, so "3b" fails, as do an empty part, a sign and a number too
        // large for unsigned.
        if (read.ec != std::errc() || read.ptr != end) return std::nullopt;
    }
    return numbers;
}

/// The path is joined to a host name, which "@other.host/" or ".other.host/" would turn into another one.
bool staysOnHost(const std::string& path) {
    // As a signed char, a byte such as 0xC3 would be negative and count as a control character.
    return path.starts_with('/') && std::ranges::none_of(path, [](unsigned char c) { return c <= ' ' || c == 0x7F; });
}

}  // namespace

plugin::PublicRSAKey readKeyReply(const std::string& body, const WebSettings& settings) {
    const auto reply = json::parseObject(utils::base64Decode(utils::stringTrim(body)));
    const auto serialized = textOf(reply.get(), "key"), check = textOf(reply.get(), "check"),
               time = textOf(reply.get(), "time");
    if (!serialized || !check || !time) return {};

    // Anybody can pass the check with a key of their own. Only the connection and the fingerprint tell who answers.
    const plugin::PublicRSAKey key(*serialized);
    const std::string expected = utils::stringLower(settings.keyFingerprint);
    if (!expected.empty() && plugin::fingerprint(key) != expected) return {};
    std::string opened;
    // The check has to open to the agreed text followed by the reply's time: with "abc" and "17",
    // to "abc17".
    if (!plugin::decryptWithPublicRSAKey(key, *check, opened) || opened != settings.checkText + *time) return {};
    return key;
}

std::string readStartReply(const Node* reply) { return textOf(reply, "session").value_or(""); }

std::optional<UpdateReply> readUpdateReply(const Node* reply, const std::string& installedVersion) {
    if (!reply) return std::nullopt;
    UpdateReply read;
    if (const auto update = reply->member("update"); update && update->nodeType() != Node::Type::null) {
        const auto version = versionOf(update.get()), path = textOf(update.get(), "path");
        // Tested before the comparison, because isNewer() also returns false for a malformed
        // version, and a broken reply would then pass as one without news.
        if (!version || !numbersOf(*version) || !path || !staysOnHost(*path)) return std::nullopt;
        if (isNewer(*version, installedVersion))
            read.update = Update{*version, *path, textOf(update.get(), "signature").value_or("")};
    }
    if (const auto upgrade = reply->member("upgrade"); upgrade && upgrade->nodeType() != Node::Type::null) {
        const auto version = versionOf(upgrade.get());
        if (!version) return std::nullopt;
        // versionOf() has succeeded, so "major" is there and is a string.
        read.upgrade = Upgrade{*version, upgrade->member("major")->stringValue()};
    }
    return read;
}

bool isNewer(const std::string& version, const std::string& other) {
    const auto numbers = numbersOf(version), others = numbersOf(other);
    // Arrays compare number by number from the left, so 9.10.0 is newer than 9.9.9, which a
    // comparison of texts would get wrong.
    return numbers && others && *numbers > *others;
}

}  // namespace kel::dv
