/*
 * Runs web requests against answers served by the test host and records what the callbacks report.
 * `serve()` sets the answer for one host name, `fetch()` replaces the client and starts it, and
 * both callbacks end in `note()`. Asynchronous requests make progress during `host.wait()`, so
 * expectations on `heard` come after it.
 */
#include "framework/plugin/web/InternetGET.h"
#include "platform/interface/system/RunLoop.h"
#include "tests/support/HostTest.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

using platform::macos::WebAnswer;
using testing::ElementsAre;
using testing::IsEmpty;

struct InternetGETTest : HostTest {
    void serve(const WebAnswer& answer) {
        host.web().answer("a.example", [answer](const std::string&) { return answer; });
    }

    void fetch(const std::string& url, bool asynchronous = true) {
        client = std::make_unique<InternetGET>(
            url, utils::callback([this] { note(std::to_string(client->status()) + " " + client->content()); }),
            utils::callback([this] { note("failed: " + client->error()); }), asynchronous);
        inMessage([this] { client->run(); });
    }

    void note(const std::string& what) {
        EXPECT_TRUE(platform::onMainThread());
        EXPECT_GT(host.contexts().counts().open, 0);
        heard.push_back(what);
        // Tries to start again from inside the callback. This must have no effect, as the single
        // entry in `requests` shows.
        client->run();
    }

    std::unique_ptr<InternetGET> client;
    std::vector<std::string> heard;
};

TEST_F(InternetGETTest, DeliversEveryByteOnceWhateverTheStatus) {
    // The explicit length keeps both zero bytes, the last one included.
    const std::string body("a\0b\0", 4);
    serve({.status = 404, .body = body});
    fetch("https://a.example/x");
    // A second run while the first is under way is ignored.
    inMessage([this] { client->run(); });
    EXPECT_TRUE(client->running());
    EXPECT_THAT(heard, IsEmpty());

    host.wait(5);
    EXPECT_THAT(heard, ElementsAre("404 " + body));
    EXPECT_FALSE(client->running());
    // Content and error are gone after the callback, so it has to copy what it needs.
    EXPECT_EQ(client->content() + client->error(), "");
    EXPECT_THAT(host.web().requests, ElementsAre("https://a.example/x"));

    // Once finished, the same client can be run again, which brings the second entry.
    inMessage([this] { client->run(); });
    host.wait(5);
    EXPECT_EQ(heard.size(), 2);
}

TEST_F(InternetGETTest, TellsWhyItFailed) {
    serve({.drop = true});
    for (const char* url : {"ftp://a.example/", "https://b.example/", "https://a.example/"}) {
        fetch(url);
        host.wait(60);
    }
    EXPECT_THAT(heard, ElementsAre("failed: NSURLConnection can't handle the request",
                                   "failed: The server could not be found.", "failed: The request timed out."));

    // Without callbacks a failure shows only in the client no longer running.
    client = std::make_unique<InternetGET>("https://b.example/", nullptr, nullptr, true);
    inMessage([this] { client->run(); });
    host.wait(1);
    EXPECT_FALSE(client->running());
}

TEST_F(InternetGETTest, ReturnsAfterTheCallbackUnlessAsynchronous) {
    serve({.body = "now"});
    fetch("https://a.example/", false);
    // There is no wait before this: the callback has run by the time `run()` returns.
    EXPECT_THAT(heard, ElementsAre("200 now"));
    EXPECT_FALSE(client->running());
}

TEST_F(InternetGETTest, MayBeDeletedAtAnyMoment) {
    serve({.body = "late", .delay = 0.5});
    fetch("https://a.example/during");
    client.reset();

    // The answer is handed over, but the main thread has not come to it.
    fetch("https://a.example/after");
    inMessage([this] {
        // Holding for 1 second outlasts the delay of 0.5, so the answer arrives before the client
        // is deleted but cannot be delivered yet.
        platform::holdMainThread(1);
        client.reset();
    });

    // Here the callback destroys the client that is calling it.
    client = std::make_unique<InternetGET>("https://a.example/inside", utils::callback([this] { client.reset(); }),
                                           nullptr, true);
    inMessage([this] { client->run(); });
    host.wait(5);
    EXPECT_EQ(client, nullptr);
    EXPECT_THAT(heard, IsEmpty());
}

}  // namespace kel::plugin
