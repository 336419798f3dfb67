#pragma once

#include "foundation/json/SharedText.h"

#include <string>
#include <vector>

namespace kel::json {

/// A written text that is kept for long. It does not hold a copy of the shared texts in it, which are most of it.
class PackedText {
public:
    PackedText() = default;
    PackedText(const std::string& text);

    std::string text() const;
    bool empty() const { return own_.empty() && shared_.empty(); }

    bool operator==(const PackedText& other) const;

private:
    struct Insertion {
        /// In the text that is its own.
        std::size_t place;
        utils::Ref<SharedText> text;
        bool operator==(const Insertion&) const = default;
    };

    std::string own_;
    std::vector<Insertion> shared_;
};

}  // namespace kel::json
