#pragma once

#include <cstdint>
#include <string>

namespace platform::host {

struct FlyoutItem {
    std::int32_t identifier = 0;
    std::u16string text = {};
    bool separator = false;
    /// The mark is 0 for none and 1 for a check mark.
    std::int32_t mark = 0;
};

}  // namespace platform::host
