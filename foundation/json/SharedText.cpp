#include "foundation/json/SharedText.h"

#include <map>

namespace kel::json {

using utils::Ref;

namespace {

std::map<std::string_view, SharedText*> texts;

}  // namespace

Ref<SharedText> SharedText::of(std::string text) {
    if (const auto known = texts.find(text); known != texts.end()) return Ref<SharedText>::share(known->second);
    SharedText* const made = new SharedText(std::move(text));
    texts.emplace(made->text_, made);
    return Ref<SharedText>::adopt(made);
}

Ref<SharedText> SharedText::atStartOf(std::string_view text) {
    // No whole object is the start of another, so only the last one that sorts before the text can be its start.
    auto candidate = texts.upper_bound(text);
    if (candidate == texts.begin() || !text.starts_with((--candidate)->first)) return nullptr;
    return Ref<SharedText>::share(candidate->second);
}

void SharedText::release() {
    if (--holders_ > 0) return;
    texts.erase(text_);
    delete this;
}

}  // namespace kel::json
