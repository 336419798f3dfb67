#pragma once

#include "platform/interface/system/Export.h"

#include <atomic>
#include <string>

namespace platform {

struct UrlAnswer {
    /// True as soon as there is an answer with a body, whatever its status.
    bool answered = false;
    int status = 0;
    std::string body;
    /// Localised description, where the system has one.
    std::string error;
};

PLATFORM_API bool canLoad(const std::string& url);
/// A plain GET past all local caches, certificates checked. Blocks the calling thread; a transfer under way ends early
/// when `cancelled` turns true.
PLATFORM_API UrlAnswer load(const std::string& url, const std::atomic<bool>* cancelled = nullptr);

}  // namespace platform
