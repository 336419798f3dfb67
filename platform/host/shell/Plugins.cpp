/*
 * Keeps the list of plug-ins and carries messages to their entry points. A send fills in the
 * block, opens a context, sets up a function that is due to run inside the message, and calls the
 * plug-in. Afterwards it restores the outer state and stores the plug-in's globals for the next
 * message. One send can run inside another, which is why that state is saved and put back.
 */
#include "platform/host/shell/Plugins.h"

#include "platform/host/shell/Host.h"

#include <algorithm>
#include <filesystem>
#include <string_view>

namespace platform::host {

namespace {

/// Changes made while these are handled join the newest undo step.
bool joinsNewestStep(std::string_view caller, std::string_view selector) {
    // Other tool messages, such as AI Mouse Down, don't join.
    if (caller == "AI Tool")
        return selector == "AI Track Cursor" || selector == "AI Select" || selector == "AI Deselect" ||
               selector == "AI Reselect";
    return caller == "AI Notifier" || caller == "AI Timer" || caller == "AI Annotation";
}

}  // namespace

Plugins::Plugins(Host& host) : host_(host) {
    // ours() is the front of the deque, so this entry must be added first. It stays without name,
    // path and entry point until load() fills them in.
    add("", "", false);
    add("Shape Library", "/Plug-ins/Shape Library.aip", false);
    add("Shape Library", "/Plug-ins/Extras/Shape Library.aip", false);
    add("Paper Folder", "/Plug-ins/Paper Folder.aip", true);
}

void Plugins::add(const std::string& name, const std::string& path, bool broken) {
    Plugin& plugin = all.emplace_back();
    plugin.name = name;
    plugin.file.path = path.empty() ? path : host_.runFolder() + path;
    plugin.broken = broken;
    // With the calls above, only the two Shape Library entries begin as started.
    plugin.started = !path.empty() && !broken;
}

void Plugins::load(PluginMainFunction main, const std::string& bundle) {
    ours().main = main;
    ours().file.path = bundle;
    ours().name = std::filesystem::path(bundle).stem().string();
}

SPMessageData Plugins::blockFor(const Plugin& plugin) const {
    // The suite is looked up at the first message and kept from then on.
    static const auto* basic = static_cast<const SPBasicSuite*>(findSuite("SP Basic Suite")->table());
    return {kSPValidSPMessageData, plugin.handle(), plugin.globals, basic};
}

Error Plugins::send(Plugin& plugin, const char* caller, const char* selector, SPMessageData& block) {
    if (!plugin.main) return error::none;
    block = blockFor(plugin);

    Contexts& contexts = host_.contexts();
    const std::size_t level = contexts.open(joinsNewestStep(caller, selector));
    // The outer message's function is set aside, so that a host call made during this message
    // can't set it off.
    std::function<void()> outer = std::exchange(host_.failures().atNextCall, intrusionFor(selector));
    const Error answer = plugin.main(caller, selector, &block);
    // A function that is still here was not reached, because the plug-in returned without a host
    // call.
    if (host_.failures().atNextCall)
        host_.complain(std::string("Nothing could run during ") + selector + ": the plug-in made no host call");
    host_.failures().atNextCall = std::move(outer);
    contexts.close(level);
    plugin.globals = block.globals;
    return answer;
}

Error Plugins::send(SPPluginRef handle, const char* caller, const char* selector, SPMessageData& block) {
    Plugin* plugin = nullptr;
    if (const Error refused = Plugin::find(handle, plugin)) return refused;
    return send(*plugin, caller, selector, block);
}

void Plugins::during(const std::string& selector, int n, std::function<void()> run) {
    intrusions_.push_back({selector, n, std::move(run)});
}

std::function<void()> Plugins::intrusionFor(const std::string& selector) {
    // The search does the counting: it takes one off an entry with this selector and stops when
    // that reaches zero. A lone entry with n = 2 goes from 2 to 1 at the first message and is
    // passed over, then from 1 to 0 at the second and is taken.
    const auto next = std::ranges::find_if(intrusions_, [&selector](Intrusion& intrusion) {
        return intrusion.selector == selector && --intrusion.messagesLeft <= 0;
    });
    if (next == intrusions_.end()) return nullptr;
    // No exception may cross the plug-in.
    auto run = [&host = host_, function = std::move(next->run)] {
        try {
            function();
        } catch (...) {
            host.turns().fail(std::current_exception());
        }
    };
    // The function has been moved into run by now, so the entry can go.
    intrusions_.erase(next);
    return run;
}

}  // namespace platform::host
