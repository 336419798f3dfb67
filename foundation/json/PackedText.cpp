/*
 * Splits a text into the shared texts found in it and the remainder, and joins them again on
 * demand. Insertions are kept in ascending order of place, which both directions rely on.
 */
#include "foundation/json/PackedText.h"

#include <string_view>

namespace kel::json {

PackedText::PackedText(const std::string& text) {
    std::size_t size = text.size();
    for (std::size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) {
        utils::Ref<SharedText> shared = SharedText::atStartOf(std::string_view(text).substr(at));
        if (!shared) continue;
        const std::size_t length = shared->text().size();
        // The place does not count shared texts already taken out. With two of length 30 at 10 and
        // 50, the places are 10 and 50 - 30 = 20.
        shared_.push_back({at - (text.size() - size), std::move(shared)});
        size -= length;
        // The search goes on right behind the shared text, so objects inside it are not looked up.
        at += length - 1;
    }

    own_.reserve(size);
    std::string_view rest = text;
    for (const auto& [place, shared] : shared_) {
        const std::size_t before = place - own_.size();
        own_ += rest.substr(0, before);
        rest.remove_prefix(before + shared->text().size());
    }
    own_ += rest;
}

std::string PackedText::text() const {
    std::string text;
    std::size_t done = 0;
    for (const auto& [place, shared] : shared_) {
        text.append(own_, done, place - done).append(shared->text());
        done = place;
    }
    text.append(own_, done);
    return text;
}

bool PackedText::operator==(const PackedText& other) const {
    // Other texts may have been shared when the other one was packed.
    return shared_ == other.shared_ ? own_ == other.own_ : text() == other.text();
}

}  // namespace kel::json
