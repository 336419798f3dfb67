#pragma once

#include "platform/host/document/Document.h"

#include <memory>
#include <vector>

namespace platform::host {

/// Copied art, in a document that nobody sees.
class Clipboard {
public:
    /// Front first; nothing leaves it as it is.
    void copy(const std::vector<Art*>&);
    bool empty() const { return !kept_ || !kept_->currentLayer().group().firstChild(); }
    /// Puts copies there, in the same order, moved by so much. Front first.
    std::vector<Art*> paste(Document&, Place, AIRealPoint distance) const;

private:
    std::unique_ptr<Document> kept_;
};

}  // namespace platform::host
