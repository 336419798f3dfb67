#include "platform/macos/Services.h"

#include "platform/macos/Threads.h"

#include <memory>

namespace platform::macos {

namespace {

std::unique_ptr<Services>& current() {
    static auto current = std::make_unique<Services>();
    return current;
}

}  // namespace

Services& services() { return *current(); }

void renewServices() { current() = std::make_unique<Services>(); }

bool Services::refuses(const std::string& service) {
    const std::lock_guard lock(threads().mutex());
    const auto found = failures.find(service);
    if (found == failures.end() || found->second.failing == 0) return false;
    ServiceFailure& failure = found->second;
    if (failure.passing > 0) {
        --failure.passing;
        return false;
    }
    if (failure.failing > 0) --failure.failing;
    return true;
}

}  // namespace platform::macos
