#pragma once

#include "foundation/containers/Ref.h"

#include <string>
#include <string_view>

namespace kel::json {

/// The name of a node. Records have the same few hundred names over and over, so most that are equal share one text.
class Name {
public:
    Name(std::string_view text = {});

    const std::string& text() const { return shared_->text; }

    friend bool operator==(const Name& a, const Name& b) { return a.shared_ == b.shared_ || a.text() == b.text(); }
    friend bool operator<(const Name& a, const Name& b) { return a.text() < b.text(); }

private:
    struct Shared {
        void acquire() { ++holders; }
        void release() {
            if (--holders == 0) delete this;
        }

        const std::string text;
        int holders = 1;
    };

    utils::Ref<Shared> shared_;
};

}  // namespace kel::json
