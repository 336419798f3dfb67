#pragma once

#include "platform/interface/UnicodeString.h"

#include <string>
#include <variant>

namespace platform::host {

/// A Unicode text in a dictionary or an array. These are mostly long and all ASCII, and then take a byte for each unit.
class StoredText {
public:
    StoredText(const ai::UnicodeString& text) {
        if (ai::isPlain(text.units())) {
            units_ = std::string(text.units().begin(), text.units().end());
        } else {
            units_ = text.units();
        }
    }

    ai::UnicodeString text() const {
        return std::visit([](const auto& units) { return ai::UnicodeString(units); }, units_);
    }

    bool operator==(const StoredText&) const = default;

private:
    std::variant<std::string, std::u16string> units_;
};

}  // namespace platform::host
