/*
 * Checks what the product sends to its web services and what it tells the user about the replies.
 * A launch first asks for the service's key at "/draftovo"; once that key is proven, it reports
 * the start and checks for updates at "/", and quitting sends a last report. Tests set the replies
 * on the fixture, launch, and then compare alerts() and paths(). Both return only what is new
 * since their last call, so a call whose result is dropped clears the record for the next step.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"
#include "framework/plugin/web/Signatures.h"
#include "product/app/Plugin.h"
#include "product/app/web/PluginNetworking.h"
#include "product/settings/PluginPrefs.h"
#include "tests/product/app/web/WebServiceTest.h"

#include <set>
#include <utility>

namespace kel::dv {

using namespace testing;

namespace {

// Matches a list of exactly one alert, so a second one would fail the test too.
const auto tryLater = ElementsAre(HasSubstr("Please try again later."));
// Both lack the outer braces, so that a test can wrap one of them or join the two with a comma.
// Revision 10 against the running 2 also needs a comparison by number, since as text "10" sorts
// before "2".
const std::string update = R"("update": {"major": "9", "minor": "0", "rev": "10", "path": "/new.zip"})",
                  upgrade = R"("upgrade": {"major": "10", "minor": "1", "rev": "0"})";

PluginNetworking& networking() { return *Plugin::instance()->networking(); }

}  // namespace

struct NetworkingTest : WebServiceTest {};

TEST_F(NetworkingTest, ReportsStartAndQuitAndChecksInSilence) {
    // Forty seconds reach far past the first exchanges, so the exact list of paths below also
    // shows that nothing is sent twice.
    launch(40);
    const std::string id = json::parseObject(payloads["/v2/start"])->member("uuid")->stringValue();
    host.quit();
    EXPECT_THAT(paths(), ElementsAre("/draftovo", "/v2/start", "/", "/v2/quit"));
    EXPECT_THAT(alerts(), IsEmpty());

    const std::string platform = R"("platform":"M","version":{"major":"18","minor":"0","rev":"0"}},)",
                      product = R"("product":{"name":"draftovo","version":{"major":"9","minor":"0","rev":"2"}})",
                      bitness = R"({"illustrator":{"bitness":64.000000000000000,)";
    EXPECT_THAT(id, MatchesRegex("[0-9a-f]{32}"));
    EXPECT_EQ(payloads["/"], bitness + platform + product + "}");
    EXPECT_EQ(payloads["/v2/start"],
              bitness + R"("locale":"en_US",)" + platform + product + R"(,"uuid":")" + id + "\"}");
    // The session is the one that the fixture's reply to the start report named.
    EXPECT_EQ(payloads["/v2/quit"], R"({"session":"s-17"})");
    // Start, check and quit each send a key and an initialization vector: 3 × 2 = 6 different
    // values, so none is used twice. The key request goes unencrypted and adds none.
    EXPECT_EQ(std::set(secrets.begin(), secrets.end()).size(), 6);

    // Without this the payload of the first launch could satisfy the check. Finding the same id
    // again shows that it outlives a run.
    payloads.clear();
    launch();
    EXPECT_THAT(payloads["/v2/start"], HasSubstr(id));
}

TEST_F(NetworkingTest, SendsNothingWithoutAProvenKey) {
    const WebAnswer honest = keyReply;
    // In turn: a wrong text encrypted with the right key, a reply cut in half, one with empty
    // members, an empty body, and a failed transfer.
    for (const WebAnswer& reply : {WebAnswer{.body = keyReplyWith("It is not")},
                                   {.body = honest.body.substr(0, honest.body.size() / 2)},
                                   {.body = utils::base64Encode(R"({"key": "", "check": "", "time": ""})")},
                                   {.body = ""},
                                   {.error = "The certificate is not valid."}}) {
        keyReply = reply;
        launch();
        // Completed means that the request has ended, received that a key was accepted. Here the
        // first holds without the second.
        EXPECT_TRUE(networking().pubKeyClientCompleted());
        EXPECT_FALSE(networking().pubKeyReceived());
        // Quitting comes before the look at the paths, so that a quit report would be caught as
        // well.
        host.quit();
        EXPECT_THAT(paths(), ElementsAre("/draftovo"));
    }
    EXPECT_THAT(alerts(), IsEmpty());
}

TEST_F(NetworkingTest, UnderstandsAServiceThatEscapesSlashes) {
    // JSON allows a slash to be written with a backslash before it. The escaping has to happen
    // inside the base64 layer, hence the decoding and encoding around it.
    const auto escaped = [](const std::string& json) { return utils::stringReplaceAll(json, "/", "\\/"); };
    keyReply.body = utils::base64Encode(escaped(utils::base64Decode(keyReply.body)));
    launch();
    updateReply = escaped("{" + update + "}");
    // The answer is set before the check, because the offer appears while the check runs.
    press("Download update");
    checkForUpdates();
    EXPECT_EQ(paths().back(), "/new.zip");
}

TEST_F(NetworkingTest, InsistsOnTheKeyThatTheSettingsName) {
    settings["keyFingerprint"] = std::string(64, '0');
    launch();
    EXPECT_FALSE(networking().pubKeyReceived());
    // launch writes the settings into the bundle, so a change counts from the next launch on. The
    // service sends the same key as before; only the expected fingerprint differs.
    settings["keyFingerprint"] = plugin::fingerprint(serviceKey);
    launch();
    EXPECT_TRUE(networking().pubKeyReceived());
}

TEST_F(NetworkingTest, WaitsThirtyTicksForTheKey) {
    // A key that takes 31.5 seconds is still accepted but comes too late for the reports, while
    // one after 30.5 seconds is in time. Both launches run for 40 seconds to outlast the delay.
    keyReply.delay = 31.5;
    launch(40);
    EXPECT_TRUE(networking().pubKeyReceived());
    EXPECT_THAT(paths(), ElementsAre("/draftovo"));
    keyReply.delay = 30.5;
    launch(40);
    // The list begins with the key request, so quitting the former run, which never opened a
    // session, sent nothing.
    EXPECT_THAT(paths(), ElementsAre("/draftovo", "/v2/start", "/"));
}

TEST_F(NetworkingTest, FetchesTheKeyAgainWhenTheUserAsksAfterAnOfflineLaunch) {
    keyReply.error = "Offline.";
    launch();
    keyReply.error = "";
    // The first request by hand only fetches the key and asks for patience; the second can then do
    // the check.
    checkForUpdates();
    EXPECT_THAT(alerts(), tryLater);
    checkForUpdates();
    EXPECT_THAT(alerts(), ElementsAre(HasSubstr("There are no updates available")));
}

TEST_F(NetworkingTest, ChecksWhenTheIntervalHasPassed) {
    // The timer's first tick comes a second after the launch.
    const auto checksAt = [this](long long time) {
        // Quitting and clearing the paths come before the clock is moved, so that only requests of
        // the new launch are counted.
        host.quit();
        paths();
        // Started one second early, the first tick falls exactly on the wanted time.
        host.setNow(double(time - 1));
        launch();
        return Matches(Contains("/"))(paths());
    };
    launch();
    for (const auto& [interval, seconds] : {std::pair(PluginPrefs::atLaunch, 0),
                                            {PluginPrefs::daily, 86'400},
                                            {PluginPrefs::weekly, 604'800},
                                            {PluginPrefs::monthly, 2'592'000}}) {
        userPrefs().setAutoCheckUpdatesInterval(interval);
        // At launch has 0 seconds, so due - 1 lies before the last check itself, and even then
        // nothing is sent. For daily, a check at T is followed by none at T + 86,399 and one at T
        // + 86,400.
        const long long due = userPrefs().autoUpdateLastTimestamp() + seconds;
        EXPECT_FALSE(checksAt(due - 1)) << seconds;
        EXPECT_TRUE(checksAt(due)) << seconds;
        EXPECT_EQ(userPrefs().autoUpdateLastTimestamp(), due);
    }
    userPrefs().setAutoCheckUpdates(false);
    EXPECT_FALSE(checksAt(1'490'000'000));
}

TEST_F(NetworkingTest, TellsOfBadRepliesOnlyWhenAsked) {
    // Tries the same reply twice: unasked at launch, where it must stay silent, and by hand, where
    // it gives one alert.
    const auto expectFailure = [this] {
        launch();
        EXPECT_THAT(alerts(), IsEmpty());
        checkForUpdates();
        EXPECT_THAT(alerts(), tryLater) << updateReply;
    };
    // Set directly behind the name of the update host, the first two would name a different host.
    // The others are empty or hold characters that a URL cannot contain.
    for (const std::string path : {"@other.example/x", ".other.example/x", "", "/a b", "/a\r\nb"}) {
        updateReply = R"({"update": {"major": "9", "minor": "1", "rev": "0", "path": ")" + path + "\"}}";
        expectFailure();
    }
    for (const char* reply : {"", "[]", "no", R"({"upgrade": {"major": "10"}})",
                              R"({"update": {"major": "9", "minor": "-1", "rev": "0", "path": "/"}})"}) {
        updateReply = reply;
        expectFailure();
    }
    // From here on the reply itself is good, so a failure can only come from what happens to it on
    // its way.
    updateReply = "{" + update + "}";
    const std::function<void(WebAnswer&)> changes[] = {
        [](WebAnswer& reply) { reply.body.resize(64); }, [](WebAnswer& reply) { reply.body.resize(60); },
        [this](WebAnswer& reply) { reply.body = updateReply; }, [](WebAnswer& reply) { reply.error = "Offline."; }};
    for (const auto& change : changes) {
        // tamper touches the reply to the start report as well, and the launch must be silent
        // about that too.
        tamper = change;
        expectFailure();
    }
}

TEST_F(NetworkingTest, DropsASecondCheckWhileOneRuns) {
    launch();
    paths();
    // checkForUpdates waits one second, so the second check starts at 1 while the first reply is
    // due at 1.5. It is dropped without a request or an alert of its own.
    tamper = [](WebAnswer& reply) { reply.delay = 1.5; };
    checkForUpdates();
    checkForUpdates();
    EXPECT_THAT(paths(), ElementsAre("/"));
    EXPECT_THAT(alerts(), SizeIs(1));
}

TEST_F(NetworkingTest, DoesWhatTheUserChoosesInEachOffer) {
    const std::string note =
        "\n\n(The update will download in the background. You will be notified when the download is finished.)";
    const std::string forSale = "An upgrade to Draftovo 10 is available for purchase.";
    // Keyed by the same text that is wrapped into the reply. The values are whole alerts as
    // alerts() joins them, so wording, buttons and their order are all compared.
    const std::map<std::string, std::string> offers = {
        {update,
         "A Draftovo update from 9.0.2 to 9.0.10 is available for download." + note + " | Download update | Cancel"},
        {upgrade, forSale + " | Purchase upgrade | Skip this version | Remind me later"},
        {update + "," + upgrade, forSale +
                                     " Alternatively, a free update to version 9.0.10 is available for download." +
                                     note + " | Purchase upgrade | Download update | Remind me later"}};
    const std::pair<std::string, Texts> answers[] = {
        {update, {"Download update", "Cancel"}},
        {upgrade, {"Purchase upgrade", "Remind me later", "Skip this version"}},
        {update + "," + upgrade, {"Purchase upgrade", "Download update", "Remind me later"}}};
    launch();
    for (const auto& [reply, buttons] : answers) {
        for (const std::string& button : buttons) {
            SCOPED_TRACE(reply + ": " + button);
            // A version skipped in an earlier round would suppress the next offer of it.
            userPrefs().setAutoUpdateVersionToSkip("");
            updateReply = "{" + reply + "}";
            press(button);
            checkForUpdates();
            EXPECT_THAT(alerts(), ElementsAre(offers.at(reply)));
            EXPECT_EQ(paths().back(), button == "Download update" ? "/new.zip" : "/");
            // The comparison serves as the count of a vector: true gives one address, false an
            // empty list. The exchange clears the opened pages for the next round.
            EXPECT_EQ(std::exchange(host.opened, {}), Texts(button == "Purchase upgrade", "https://shop.example/"));
            EXPECT_EQ(userPrefs().autoUpdateVersionToSkip(), button == "Skip this version" ? "10.1.0" : "");
        }
    }
}

TEST_F(NetworkingTest, OffersUnaskedButNeverWhatIsSkippedOrOld) {
    updateReply = "{" + upgrade + "}";
    press("Skip this version");
    launch();
    EXPECT_THAT(alerts(), SizeIs(1));
    // A skipped upgrade brings no alert even when the user asks, not even the one about no updates
    // that an equal version gets below.
    launch();
    checkForUpdates();
    EXPECT_THAT(alerts(), IsEmpty());

    updateReply = R"({"update": {"major": "9", "minor": "0", "rev": "2", "path": "/same.zip"}})";
    checkForUpdates();
    EXPECT_THAT(alerts(), ElementsAre(HasSubstr("There are no updates available")));
}

}  // namespace kel::dv
