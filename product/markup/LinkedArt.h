#pragma once

#include "product/markup/MarkupArt.h"
#include "product/markup/SourceArt.h"

#include <map>
#include <memory>
#include <set>

namespace kel::dv {

// By identifier. To replace an entry assign to it; what is erased is the wrapper, never the art.
using SourceArtMap = std::map<long long, std::unique_ptr<SourceArt>>;
using MarkupArtMap = std::map<long long, std::unique_ptr<MarkupArt>>;

/// The markup of a document and the art that it measures. Copies that the host makes carry the identifiers of their
/// originals; loading gives them their own, and links them with one another.
class LinkedArt {
public:
    LinkedArt();
    ~LinkedArt();

    /// Looks at what may have changed since the last pass, and at the whole document when the selection does not
    /// explain why the host tells of a change.
    void load();
    void unload() { loaded_ = false; }
    /// The next pass searches the whole document: after undo, redo, and what pastes or copies art.
    void forget() { searched_ = false; }

    // Null but during a pass.
    SourceArtMap* sourceArt() { return loaded_ ? &sourceArt_ : nullptr; }
    MarkupArtMap* markupArt() { return loaded_ ? &markupArt_ : nullptr; }

    // What may have changed since the last pass, by identifier. All the rest is as it was then.
    const std::set<long long>& touchedSourceArt() const { return touchedSourceArt_; }
    const std::set<long long>& touchedMarkupArt() const { return touchedMarkupArt_; }

private:
    bool loaded_ = false, searched_ = false;
    SourceArtMap sourceArt_;
    MarkupArtMap markupArt_;
    std::set<long long> touchedSourceArt_, touchedMarkupArt_;
};

}  // namespace kel::dv
