#pragma once

#include <cstdint>
#include <string>

namespace platform::host {

struct FlyoutItem {
    std::int32_t identifier = 0;
    std::u16string text = {};
    bool separator = false;
    /// 0 none, 1 check.
    std::int32_t mark = 0;
};

}  // namespace platform::host
