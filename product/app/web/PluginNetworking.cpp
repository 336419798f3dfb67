/*
 * Runs the exchanges with the web service as asynchronous requests whose callbacks move the state
 * on. The key comes first: until it is valid, neither the start statistics nor an update check is
 * sent. Those and the quit report go through send(), which seals the payload in the request's
 * envelope; the callbacks that read a reply open it with that envelope. An update reply can lead
 * to an offer, then a download, then the installer. The quit report needs the session that the
 * start reply brought.
 */
#include "product/app/web/PluginNetworking.h"

#include "foundation/numbers/Random.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/persistence/Preferences.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/web/Signatures.h"
#include "platform/interface/system/RunLoop.h"
#include "product/app/web/Payloads.h"
#include "product/settings/Languages.h"
#include "product/settings/PluginPrefs.h"
#include "product/settings/UserSettings.h"

#include <ctime>
#include <utility>
#include <vector>

namespace kel::dv {

using json::Node;
using plugin::Illustrator;

namespace {

constexpr auto tryAgainLater = "Update_ErrorCheckingTryAgainLaterStrKey";

void showError(const char* key) { plugin::showErrorDialog(productText(key)); }
void showMessage(const char* key) { plugin::showMessageDialog(productText(key)); }

/// Random, so that it says nothing of user or machine. Made once; empty while the generator fails.
std::string installationID() {
    const auto section = plugin::BasePlugin::instance()->preferences()->getOrCreateDictPref("Environment", nullptr);
    Preference<std::string> id(*section, "InstallationID");
    if (id.get().empty()) {
        // When this fails, the empty identifier makes __initMetricsStartupData refuse, so no start
        // report goes out. The next call tries again.
        const std::vector<unsigned char> bytes = plugin::randomBytes(16);
        id.set(plugin::hexadecimal(std::string(bytes.begin(), bytes.end())));
    }
    return id.get();
}

}  // namespace

// The client is returned before it runs. Callers store it in a member first, because the callbacks
// read the reply through that member.
std::unique_ptr<plugin::InternetGET> PluginNetworking::makeClient(const std::string& host, const std::string& path,
                                                                  Handler success, Handler failure) {
    // The callback holds a plain pointer to this object, so a client must not outlive it. A null
    // handler means that nobody is told.
    const auto callback = [this](Handler handler) { return handler ? utils::callback(this, handler) : nullptr; };
    // Without a host the path must not be taken for one.
    const std::string url = host.empty() ? "" : "https://" + host + path;
    return std::make_unique<plugin::InternetGET>(url, callback(success), callback(failure), /*asynchronous=*/true);
}

bool PluginNetworking::__encryptData(const Node* payload, Request& request, std::string& out) const {
    // Replacing the envelope makes the reply to an earlier request unreadable. The callers
    // therefore send nothing while that request may still be under way.
    return request.envelope.emplace(Envelope()).seal(payload, serviceKey_, out);
}

bool PluginNetworking::send(Request& request, const Node* payload, const std::string& host, const std::string& path,
                            Handler success, Handler failure) {
    std::string data;
    // When sealing fails, the client stays as it was, so a report that could not be sealed does
    // not count as sent.
    if (!__encryptData(payload, request, data)) return false;
    // seal() has already escaped the data for a query.
    request.client = makeClient(host, path + "?data=" + data, success, failure);
    request.client->run();
    return true;
}

// The key

void PluginNetworking::runGetPublicKeyClient() {
    if (pubKeyReceived()) return;
    // Without a host there is nothing to wait for, so the request counts as completed at once.
    // Otherwise a further try makes it pending again.
    keyClientCompleted_ = settings_.keyHost.empty();
    if (keyClientCompleted_) return;
    // One client serves all tries, so a repeated request carries the same time text as the first,
    // such as "1700000000.42".
    if (!keyClient_) {
        const std::string time =
            std::to_string(std::time(nullptr)) + "." + std::to_string(utils::random(0, 0x7FFFFFFF));
        keyClient_ = makeClient(settings_.keyHost, "/draftovo?time=" + time, &PluginNetworking::__pubKeyDataReceivedCB,
                                &PluginNetworking::__pubKeyFailedCB);
    }
    keyClient_->run();
}

void PluginNetworking::__pubKeyDataReceivedCB() {
    // A refused reply gives a default key: the request is then completed, yet pubKeyReceived()
    // stays false.
    serviceKey_ = readKeyReply(keyClient_->content(), settings_);
    keyClientCompleted_ = true;
}

void PluginNetworking::__pubKeyFailedCB() { keyClientCompleted_ = true; }

// Statistics

void PluginNetworking::runMetricsStartupClient() {
    // The client is kept after its transfer, so its mere presence marks the report as sent. A
    // failed one is not repeated.
    if (!pubKeyReceived() || start_.client) return;
    const auto payload = Node::create(Node::Type::object, "");
    if (!__initMetricsStartupData(payload.get(), installationID())) return;
    send(start_, payload.get(), settings_.statisticsHost, "/v2/start",
         &PluginNetworking::__metricsStartupDataReceivedCB, nullptr);
}

// A reply that does not open is null and leaves the session empty, which also keeps the quit
// report from being sent.
void PluginNetworking::__metricsStartupDataReceivedCB() { metricsSession_ = readStartReply(start_.reply().get()); }

void PluginNetworking::runMetricsQuitClient() {
    if (!metricsSessionStarted() || quit_.client) return;
    const auto payload = Node::create(Node::Type::object, "");
    payload->addMember(Node::createStr("session", metricsSession_));
    // The transfer is asynchronous, so the host is held only if one has been started.
    if (send(quit_, payload.get(), settings_.statisticsHost, "/v2/quit", nullptr, nullptr)) platform::holdMainThread(1);
}

// Updates

UpdateInstaller PluginNetworking::installer() const {
    // Built anew for each use, so that it carries the current installedVersion_. With host version
    // 29 the archive is called "update29.zip".
    return {.bundle = plugin::BasePlugin::instance()->pluginFilePath(),
            .installedVersion = installedVersion_,
            .archiveName = "update" + std::to_string(Illustrator::instance()->majorVersion()) + ".zip",
            .updateKey = settings_.updateKey};
}

void PluginNetworking::runUpdateCheckClient(bool userStarted) {
    if (!pubKeyReceived()) {
        if (!userStarted) return;
        // The machine may have been offline at launch. The next try then finds a key.
        runGetPublicKeyClient();
        // The key request has only just been started, so this check cannot wait for it.
        return showError(tryAgainLater);
    }
    const auto payload = Node::create(Node::Type::object, "");
    if (check_.running() || !__initUpdateCheckData(payload.get())) return;
    // Set only once no other check is running, so the flag describes the check whose callback will
    // read it.
    userStartedCheck_ = userStarted;
    send(check_, payload.get(), settings_.updateHost, "/", &PluginNetworking::__updateCheckDataReceivedCB,
         &PluginNetworking::__updateCheckFailedCB);
}

void PluginNetworking::__updateCheckFailedCB() {
    if (std::exchange(userStartedCheck_, false)) showError(tryAgainLater);
}

void PluginNetworking::__updateCheckDataReceivedCB() {
    // An update that was installed earlier in this run is compared as well, and so is not offered
    // twice.
    const std::optional<UpdateReply> reply = readUpdateReply(check_.reply().get(), installedVersion_);
    // This has to come before the flag is cleared below, because the failure callback reads the
    // flag itself to decide whether to show the error.
    if (!reply) return __updateCheckFailedCB();
    const bool userStarted = std::exchange(userStartedCheck_, false);
    if (!reply->update && !reply->upgrade) {
        if (userStarted) showMessage("Update_NoUpdatesOrUpgradesAvailableStrKey");
    } else if (!installer().mayInstall()) {
        if (userStarted) showError("Update_ErrorWithPermissionsStrKey");
    } else {
        offer(*reply);
    }
}

void PluginNetworking::offer(const UpdateReply& reply) {
    const std::optional<Offer> made = Offer::of(reply, userPrefs().autoUpdateVersionToSkip());
    // Offer::of() adds the download button only with an update and the skip button only with an
    // upgrade, which is what allows the unchecked access in these cases.
    switch (made ? made->show() : Offer::Choice::nothing) {
        case Offer::Choice::purchase:
            Illustrator::instance()->openURL(settings_.productPage);
            break;
        case Offer::Choice::download:
            download(*reply.update);
            break;
        case Offer::Choice::skipVersion:
            userPrefs().setAutoUpdateVersionToSkip(reply.upgrade->version);
            break;
        case Offer::Choice::nothing:
            break;
    }
}

void PluginNetworking::download(const Update& update) {
    // Replacing a running client would cancel its transfer, and update_ has to keep describing the
    // archive that is on its way.
    if (downloadClient_ && downloadClient_->running()) return;
    // A copy, because the reply is local to the check's callback and is gone before the download
    // ends.
    update_ = update;
    downloadClient_ = makeClient(settings_.updateHost, update.path, &PluginNetworking::__updateDownloadReceivedCB,
                                 &PluginNetworking::updateDownloadFailed);
    downloadClient_->run();
}

void PluginNetworking::__updateDownloadReceivedCB() {
    // An answer such as 404 may have a body too, which must not be taken for an archive.
    const int status = downloadClient_->status();
    if (status < 200 || status > 299) return updateDownloadFailed();
    const std::string archive = downloadClient_->content();
    if (archive.empty()) return;
    if (installer().install(update_, archive)) {
        // After 9.0.3 has replaced 9.0.2, later checks in this run look for something newer than
        // 9.0.3.
        installedVersion_ = update_.version;
        showMessage("Update_InstallSuccessfulRelaunchAiStrKey");
    } else {
        showError("Update_ErrorInstallingStrKey");
    }
}

void PluginNetworking::updateDownloadFailed() { showError(tryAgainLater); }

}  // namespace kel::dv
