#pragma once

#include "platform/interface/system/Export.h"

#include <atomic>
#include <string>

namespace platform {

struct UrlAnswer {
    /// This is true for any response with a body, whatever its status.
    bool answered = false;
    int status = 0;
    std::string body;
    /// This is the system's localised description of the error, if it has one.
    std::string error;
};

PLATFORM_API bool canLoad(const std::string& url);
/// Sends a plain GET that bypasses all local caches and checks certificates. It blocks the calling thread; a transfer
/// under way ends early when `cancelled` turns true.
PLATFORM_API UrlAnswer load(const std::string& url, const std::atomic<bool>* cancelled = nullptr);

}  // namespace platform
