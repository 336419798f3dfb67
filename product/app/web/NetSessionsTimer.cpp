/*
 * Polls the networking object from a repeating timer until its key request has completed or the
 * wait runs out, then stops the timer and starts the follow-up requests. Without a key by then, it
 * sends neither.
 */
#include "product/app/web/NetSessionsTimer.h"

#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/SystemServices.h"
#include "framework/plugin/registrations/Timer.h"
#include "product/app/web/PluginNetworking.h"
#include "product/settings/PluginPrefs.h"
#include "product/settings/UserSettings.h"

#include <ctime>
#include <memory>
#include <utility>

namespace kel::dv {

namespace {

constexpr int longestWait = 30;

}

NetSessionsTimer::NetSessionsTimer(PluginNetworking& networking) : networking_(networking) {
    timer_ = plugin::addTimer("KELDVNetSessionsTimer", 1.0, true,
                              utils::callback(this, &NetSessionsTimer::__runNetSessionClients));
}

NetSessionsTimer::~NetSessionsTimer() {
    // The timer outlives this object and its callback points here, so both are undone.
    if (!timer_) return;
    timer_->deactivate();
    timer_->setCallback(nullptr);
}

void NetSessionsTimer::__runNetSessionClients() {
    // Ticks count only while the request is pending: 30 of them return here, the 31st goes on.
    if (!networking_.pubKeyClientCompleted() && ticksWaited_++ < longestWait) return;
    timer_->deactivate();
    if (!networking_.pubKeyReceived()) return;
    if (!networking_.metricsSessionStarted()) networking_.runMetricsStartupClient();

    PluginPrefs& prefs = userPrefs();
    const long long now = std::time(nullptr);
    if (!prefs.autoCheckUpdates() || now - prefs.autoUpdateCheckIntervalValue() < prefs.autoUpdateLastTimestamp())
        return;
    // Stored before sending, so a failed check also waits for the next interval.
    prefs.setAutoUpdateLastTimestamp(now);
    networking_.runUpdateCheckClient(/*userStarted=*/false);
}

}  // namespace kel::dv
