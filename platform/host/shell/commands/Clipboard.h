#pragma once

#include "platform/host/document/Document.h"

#include <memory>
#include <vector>

namespace platform::host {

/// Copied art, in a document that nobody sees.
class Clipboard {
public:
    /// The art comes front first. An empty list leaves the clipboard as it is.
    void copy(const std::vector<Art*>&);
    bool empty() const { return !kept_ || !kept_->currentLayer().group().firstChild(); }
    /// Pastes copies at the place, in the same order and moved by the distance. Returns them front first.
    std::vector<Art*> paste(Document&, Place, AIRealPoint distance) const;

private:
    std::unique_ptr<Document> kept_;
};

}  // namespace platform::host
