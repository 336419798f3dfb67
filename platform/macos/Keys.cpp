#include "platform/macos/Keys.h"

#include "platform/interface/Messages.h"
#include "platform/macos/Services.h"
#include "platform/macos/Threads.h"

#include <charconv>
#include <deque>
#include <map>
#include <set>
#include <utility>

namespace platform {

/// Guarded by the lock of the threads.
struct KeyQueue {
    std::deque<KeyChange> keys;
    bool open = false, stopped = false;
};

namespace {

std::set<int> held;

/// Of the monitors that run.
std::set<KeyQueue*>& queues() {
    static std::set<KeyQueue*> queues;
    return queues;
}

}  // namespace

KeyboardMonitor::KeyboardMonitor() : queue_(std::make_unique<KeyQueue>()) {}
KeyboardMonitor::~KeyboardMonitor() = default;

bool KeyboardMonitor::open() {
    ++macos::services().keyboardsOpened;
    if (macos::services().refuses("hid")) return false;
    const std::lock_guard lock(macos::threads().mutex());
    return queue_->open = true;
}

void KeyboardMonitor::close() {
    const std::lock_guard lock(macos::threads().mutex());
    queue_->open = false;
    queue_->keys.clear();
}

void KeyboardMonitor::run(const std::function<void(const KeyChange&)>& handler) {
    KeyQueue& queue = *queue_;
    std::unique_lock lock(macos::threads().mutex());
    queues().insert(&queue);
    while (!queue.stopped) {
        const bool idle = queue.keys.empty();
        const KeyChange key = idle ? KeyChange{} : queue.keys.front();
        if (!idle) queue.keys.pop_front();
        lock.unlock();
        if (idle)
            macos::threads().park([&queue] { return queue.stopped || !queue.keys.empty(); });
        else
            handler(key);
        lock.lock();
    }
    queues().erase(&queue);
}

void KeyboardMonitor::stop() {
    {
        const std::lock_guard lock(macos::threads().mutex());
        queue_->stopped = true;
    }
    macos::threads().wake();
}

namespace macos {

const std::set<int>& keysHeld() { return held; }

void deliverKey(const KeyChange& key) {
    if (key.value)
        held.insert(key.usage);
    else
        held.erase(key.usage);
    const std::lock_guard lock(threads().mutex());
    for (KeyQueue* queue : queues())
        if (queue->open) queue->keys.push_back(key);
}

std::size_t stopKeyboardMonitors() {
    const std::lock_guard lock(threads().mutex());
    std::size_t running = 0;
    for (KeyQueue* queue : queues()) running += !std::exchange(queue->stopped, true);
    return running;
}

int keyUsage(const std::string& name) {
    static const std::map<std::string, int> named = {
        {"return", 40}, {"escape", 41},    {"delete", 42},   {"tab", 43},     {"space", 44},
        {"-", 45},      {"=", 46},         {"[", 47},        {"]", 48},       {"\\", 49},
        {";", 51},      {"'", 52},         {"`", 53},        {",", 54},       {".", 55},
        {"/", 56},      {"caps lock", 57}, {"home", 74},     {"page up", 75}, {"forward delete", 76},
        {"end", 77},    {"page down", 78}, {"right", 79},    {"left", 80},    {"down", 81},
        {"up", 82},     {"clear", 83},     {"enter", 88},    {"help", 117},   {"control", 224},
        {"shift", 225}, {"option", 226},   {"command", 227},
    };
    if (const auto found = named.find(name); found != named.end()) return found->second;
    int number = 0;
    const char* end = name.data() + name.size();
    const bool function = name.size() > 1 && name[0] == 'f';
    if (name.size() == 1 && name[0] >= 'a' && name[0] <= 'z') return 4 + name[0] - 'a';
    if (name.size() == 1 && name[0] >= '0' && name[0] <= '9') return name[0] == '0' ? 39 : 30 + name[0] - '1';
    if (std::from_chars(name.data() + function, end, number).ptr != end || number < 1) return 0;
    if (!function) return number;
    return number <= 12 ? 57 + number : number <= 24 ? 91 + number : 0;
}

std::vector<int> modifierUsages(std::uint16_t modifiers) {
    std::vector<int> usages;
    constexpr std::pair<std::uint16_t, int> keys[] = {
        {modifier::control, 224}, {modifier::shift, 225}, {modifier::option, 226}, {modifier::command, 227}};
    for (const auto& [bit, usage] : keys)
        if (modifiers & bit) usages.push_back(usage);
    return usages;
}

}  // namespace macos

}  // namespace platform
