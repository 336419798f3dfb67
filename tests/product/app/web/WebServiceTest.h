#pragma once

#include "framework/plugin/web/RSAKey.h"
#include "platform/host/shell/Host.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace kel::dv {

/// The product in a bundle of its own, and a web service that decrypts its requests and answers them.
class WebServiceTest : public testing::Test {
protected:
    using WebAnswer = platform::macos::WebAnswer;
    using Texts = std::vector<std::string>;

    WebServiceTest();
    ~WebServiceTest() override;

    /// Starts the host, anew if it runs, and lets the clock run until the first exchanges are over.
    void launch(double seconds = 2);
    /// As the menu item does.
    void checkForUpdates();
    void inMessage(const std::function<void()>&);
    /// The button that the user presses in the next offer.
    void press(const std::string& button) { host.answer(button); }
    /// The alerts since the last call, each as its texts and then its buttons, with " | " between them.
    Texts alerts();
    /// The paths that were asked for since the last call.
    Texts paths();

    /// The key reply of a service that signs this text.
    std::string keyReplyWith(const std::string& checkText) const;

    platform::host::Host host;
    const std::string tools = host.runFolder() + "/Tools", bundle = tools + "/Draftovo18";
    /// Written into the bundle at each launch.
    std::map<std::string, std::string> settings;

    plugin::PublicRSAKey serviceKey;
    WebAnswer keyReply, download;
    std::string updateReply = "{}";
    /// Changes an encrypted reply on its way.
    std::function<void(WebAnswer&)> tamper = [](WebAnswer&) {};
    /// The latest payload for each path, decrypted.
    std::map<std::string, std::string> payloads;
    /// The key and the initialization vector of every request.
    Texts secrets;

private:
    WebAnswer answer(const std::string& url);

    plugin::PrivateRSAKey privateKey_;
    std::size_t alertsSeen_ = 0;
};

}  // namespace kel::dv
