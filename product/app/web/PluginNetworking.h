#pragma once

#include "framework/plugin/web/InternetGET.h"
#include "product/app/web/Envelope.h"
#include "product/app/web/Offer.h"
#include "product/app/web/Replies.h"
#include "product/app/web/UpdateInstaller.h"
#include "product/app/web/WebSettings.h"
#include "product/settings/Version.h"

#include <memory>
#include <optional>
#include <string>

namespace kel::dv {

/// Talks to the web service: fetches its key, reports start and quit, asks for updates and downloads them. Transfers
/// that are under way when it is deleted are cancelled.
class PluginNetworking {
public:
    /// Does nothing once a key has been received.
    void runGetPublicKeyClient();
    /// The request has completed, whether or not it brought a key.
    bool pubKeyClientCompleted() const { return keyClientCompleted_; }
    bool pubKeyReceived() const { return serviceKey_.valid(); }

    // Each is sent once in a run at most.
    void runMetricsStartupClient();
    bool metricsSessionStarted() const { return !metricsSession_.empty(); }
    /// Blocks the host for a second, so that the request has time to leave.
    void runMetricsQuitClient();

    /// Offers are always shown; errors, and that there is nothing new, only when the user has asked.
    void runUpdateCheckClient(bool userStarted);

private:
    using Handler = void (PluginNetworking::*)();

    /// The reply is encrypted with the secret of its request.
    struct Request {
        bool running() const { return client && client->running(); }
        json::Ref<json::Node> reply() const { return envelope->open(client->content()); }

        std::optional<Envelope> envelope;
        std::unique_ptr<plugin::InternetGET> client;
    };

    std::unique_ptr<plugin::InternetGET> makeClient(const std::string& host, const std::string& path, Handler success,
                                                    Handler failure);
    /// Gives the request a fresh secret.
    bool __encryptData(const json::Node* payload, Request&, std::string& out) const;
    bool send(Request&, const json::Node* payload, const std::string& host, const std::string& path, Handler success,
              Handler failure);

    void __pubKeyDataReceivedCB();
    void __pubKeyFailedCB();
    void __metricsStartupDataReceivedCB();
    void __updateCheckDataReceivedCB();
    void __updateCheckFailedCB();
    UpdateInstaller installer() const;
    void offer(const UpdateReply&);
    void download(const Update&);
    void __updateDownloadReceivedCB();
    void updateDownloadFailed();

    const WebSettings settings_ = WebSettings::read();
    plugin::PublicRSAKey serviceKey_;
    bool keyClientCompleted_ = false;
    std::string metricsSession_;
    bool userStartedCheck_ = false;
    /// This is the update that the service has announced for the download.
    Update update_;
    /// What runs stays the old version until the host is relaunched.
    std::string installedVersion_ = productVersion;

    std::unique_ptr<plugin::InternetGET> keyClient_, downloadClient_;
    Request start_, quit_, check_;
};

}  // namespace kel::dv
