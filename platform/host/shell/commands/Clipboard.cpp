/*
 * Keeps copied art in a document of its own, replaced by each non-empty copy, so that later
 * changes to the originals don't reach it.
 */
#include "platform/host/shell/commands/Clipboard.h"

namespace platform::host {

void Clipboard::copy(const std::vector<Art*>& items) {
    if (items.empty()) return;
    kept_ = std::make_unique<Document>();
    for (const Art* item : items) kept_->duplicate(*item, kept_->currentLayer().group().bottom());
}

std::vector<Art*> Clipboard::paste(Document& document, Place place, AIRealPoint distance) const {
    std::vector<Art*> pasted;
    // Needs an earlier copy, since `kept_` is null until then; callers ask `empty()` first.
    for (const Art* item = kept_->currentLayer().group().firstChild(); item; item = item->next()) {
        pasted.push_back(&document.duplicate(*item, place));
        pasted.back()->transform({.tx = distance.h, .ty = distance.v});
    }
    return pasted;
}

}  // namespace platform::host
