/*
 * Plays the web service for the product under test. It hands out a public key, decrypts each later
 * request with the private half, records the payload and answers under the key that the request
 * brought. The handlers read the fixture's members when a request arrives, so a test can change
 * replies between launches or checks. launch writes the settings and restarts the host, and alerts
 * and paths pass on what has come in since their last call.
 */
#include "tests/product/app/web/WebServiceTest.h"

#include "foundation/json/JsonReader.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"
#include "product/app/Plugin.h"
#include "product/app/web/PluginNetworking.h"
#include "tests/support/LinkedPlugin.h"
#include "tests/support/TestedPlugin.h"

#include <filesystem>
#include <fstream>
#include <utility>

namespace kel::dv {

using utils::base64Decode;
using utils::base64Encode;

namespace {

std::string pathOf(const std::string& url) {
    // The search starts behind the scheme, whose own slashes would match first. Without a query
    // the end is npos, and the huge length that results runs to the end of the text.
    const std::size_t start = url.find('/', std::string("https://").size());
    return url.substr(start, url.find('?') - start);
}

}  // namespace

WebServiceTest::WebServiceTest() {
    // Has to come first, since keyReplyWith uses both halves.
    EXPECT_TRUE(plugin::generateRSAKeyPair(1024, privateKey_, serviceKey));
    keyReply.body = keyReplyWith("It is me");
    settings = {{"productPage", "https://shop.example/"},
                {"keyHost", base64Encode("key.example")},
                {"updateHost", base64Encode("update.example")},
                {"statisticsHost", base64Encode("count.example")},
                {"checkText", "It is me"}};
    host.web().answer("key.example", [this](const std::string& url) {
        EXPECT_THAT(url, testing::MatchesRegex(R"(https://key\.example/draftovo\?time=[0-9]{10}\.[0-9]+)"));
        return keyReply;
    });
    host.web().answer("count.example", [this](const std::string& url) { return answer(url); });
    // This host serves two things: "/" is the encrypted update check, and any other path gets the
    // plain download.
    host.web().answer("update.example",
                      [this](const std::string& url) { return pathOf(url) == "/" ? answer(url) : download; });
    // launch and the constructor of UpdateTest write files into this folder and do not create it.
    std::filesystem::create_directories(bundle);
}

WebServiceTest::~WebServiceTest() {
    // Leaks can be judged only after quitting. An exception leaving a destructor would end the
    // whole test program.
    EXPECT_NO_THROW(host.quit());
    EXPECT_THAT(host.leaks, testing::IsEmpty());
}

std::string WebServiceTest::keyReplyWith(const std::string& checkText) const {
    std::string check;
    // Encrypted with the private half, so the public key sent beside it can open it. The same time
    // stands in the clear: "It is me" gives "It is me1234".
    EXPECT_TRUE(plugin::encryptWithPrivateRSAKey(privateKey_, checkText + "1234", check));
    return base64Encode(R"({"key": ")" + serviceKey.serialize() + R"(", "time": "1234", "check": ")" + check + "\"}");
}

WebServiceTest::WebAnswer WebServiceTest::answer(const std::string& url) {
    EXPECT_THAT(url, testing::MatchesRegex(R"(https://[a-z.]+/[a-z2/]*\?data=([A-Za-z0-9]|%2B|%2F|%3D)+)"));
    std::string query = url.substr(url.find('=') + 1);
    // Undoes the three escapes that base64 needs in a query before the text is decoded.
    for (const auto& [escape, character] : {std::pair("%2B", "+"), {"%2F", "/"}, {"%3D", "="}})
        query = utils::stringReplaceAll(query, escape, character);
    const auto parts = json::parseObject(base64Decode(query));
    const auto secret = [&](const char* name) {
        // Each call appends one entry and fills it. The key is asked for before the vector, so a
        // request adds its two secrets in that order.
        EXPECT_TRUE(decryptWithPrivateRSAKey(privateKey_, parts->member(name)->stringValue(), secrets.emplace_back()));
        const std::string bytes = base64Decode(secrets.back());
        return std::vector<unsigned char>(bytes.begin(), bytes.end());
    };
    const plugin::AESKey key(128, secret("key"));
    const plugin::AESInitializationVector iv(secret("iv"));
    EXPECT_TRUE(decryptWithAES(key, iv, parts->member("data")->stringValue(), payloads[pathOf(url)]));

    WebAnswer reply;
    // Uses the request's own key and vector, so the product can read the reply without another
    // exchange.
    EXPECT_TRUE(encryptWithAES(key, iv, pathOf(url) == "/" ? updateReply : R"({"session": "s-17"})", reply.body));
    tamper(reply);
    return reply;
}

void WebServiceTest::launch(double seconds) {
    host.quit();
    EXPECT_THAT(host.leaks, testing::IsEmpty());
    std::string members;
    // Values are written as they are, so a setting must not contain quotes or backslashes.
    for (const auto& [name, value] : settings) members += '"' + name + "\": \"" + value + "\",";
    // The temporary stream closes at the end of the statement, so the file is complete before the
    // host starts.
    std::ofstream(bundle + "/Web.json") << "{" << members << "}";
    host.start(pluginMain<TestedPlugin<Plugin>>, bundle);
    host.wait(seconds);
}

void WebServiceTest::inMessage(const std::function<void()>& work) {
    // The work is left in testWork and done while the host delivers a message, so it runs as the
    // plugin's own code does.
    testWork.work = work;
    host.message("Test", "Run");
}

void WebServiceTest::checkForUpdates() {
    inMessage([] { Plugin::instance()->networking()->runUpdateCheckClient(true); });
    host.wait(1);
}

WebServiceTest::Texts WebServiceTest::alerts() {
    Texts all;
    // The counter is a member and keeps its place between calls, so each alert is returned once.
    for (; alertsSeen_ < host.shown().size(); ++alertsSeen_) {
        const platform::host::Shown& shown = host.shown()[alertsSeen_];
        all.push_back(shown.texts.front());
        for (const std::string& button : shown.buttons) all.back() += " | " + button;
    }
    return all;
}

WebServiceTest::Texts WebServiceTest::paths() {
    Texts all;
    for (const std::string& url : std::exchange(host.web().requests, {})) all.push_back(pathOf(url));
    return all;
}

}  // namespace kel::dv
