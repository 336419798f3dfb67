#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/interface/Messages.h"
#include "platform/interface/suites/Plugins.h"

#include <deque>
#include <functional>
#include <string>
#include <vector>

namespace platform::host {

class Host;

struct PlatformFile : Handled<PlatformFile, SPPlatformFileReference> {
    std::string path;
};

struct Plugin : Handled<Plugin, SPPluginRef> {
    std::string name;
    PlatformFile file;
    AIPluginOptions options = 0;
    bool started = false, broken = false;
    /// This is null for the other plug-ins, which return 0 for every message.
    PluginMainFunction main = nullptr;
    /// This pointer is the plug-in's own; the host keeps it between messages.
    void* globals = nullptr;
};

/// The plug-ins that are loaded: the one that this run is about, and three others.
class Plugins {
public:
    explicit Plugins(Host&);

    /// The plug-in that this run is about.
    Plugin& ours() { return all.front(); }
    /// Sets our plug-in's entry point and bundle folder, once its library is loaded.
    void load(PluginMainFunction, const std::string& bundle);

    /// What every message to the plug-in begins with.
    SPMessageData blockFor(const Plugin&) const;
    /// Sends a message in a context of its own.
    Error send(Plugin&, const char* caller, const char* selector, SPMessageData& block);
    Error send(SPPluginRef, const char* caller, const char* selector, SPMessageData& block);
    /// Runs the function inside the n-th coming message with that selector, at the plug-in's first host call in it.
    void during(const std::string& selector, int n, std::function<void()>);

    std::deque<Plugin> all;

private:
    struct Intrusion {
        std::string selector;
        int messagesLeft;
        std::function<void()> run;
    };

    void add(const std::string& name, const std::string& path, bool broken);
    std::function<void()> intrusionFor(const std::string& selector);

    Host& host_;
    std::vector<Intrusion> intrusions_;
};

}  // namespace platform::host
