#pragma once

namespace kel::plugin {
class Timer;
}

namespace kel::dv {

class PluginNetworking;

/// Waits for the service's key after launch. Then, once, it sends the start statistics and checks for updates if that
/// is due.
class NetSessionsTimer {
public:
    explicit NetSessionsTimer(PluginNetworking&);
    ~NetSessionsTimer();
    NetSessionsTimer(const NetSessionsTimer&) = delete;
    NetSessionsTimer& operator=(const NetSessionsTimer&) = delete;

private:
    void __runNetSessionClients();

    PluginNetworking& networking_;
    /// The dispatcher owns the timer.
    plugin::Timer* timer_;
    int ticksWaited_ = 0;
};

}  // namespace kel::dv
