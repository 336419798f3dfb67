#pragma once

#include "foundation/containers/Ref.h"

#include <string>
#include <string_view>

namespace kel::json {

/// The written text of an object that many trees have as a member. It exists once, while somebody holds it, so two that
/// are equal are the same.
class SharedText {
public:
    /// The text is that of one whole object, as the writer made it.
    static utils::Ref<SharedText> of(std::string text);
    /// Returns the shared text that the given text starts with, or null when there is none.
    static utils::Ref<SharedText> atStartOf(std::string_view text);

    const std::string& text() const { return text_; }

    void acquire() { ++holders_; }
    void release();

private:
    explicit SharedText(std::string text) : text_(std::move(text)) {}

    const std::string text_;
    int holders_ = 1;
};

}  // namespace kel::json
