#pragma once

#include "framework/art/Art.h"

namespace kel::plugin {

/// Walks over an art and its siblings, downwards:
///
///     const auto first = group->firstChild();
///     for (ArtIterator child(first.get()); !child.atEnd(); ++child) use(child.art());
///
/// The art visited may be deleted or moved away in the meantime.
class ArtIterator {
public:
    /// The wrapper stays the caller's and must outlive the iterator, but not its copies.
    explicit ArtIterator(Art* start);
    ArtIterator(const ArtIterator& other);
    ArtIterator& operator=(ArtIterator other);

    /// An iterator is at its end when it has passed the first or the last sibling.
    bool atEnd() const { return !here_; }
    /// The wrapper belongs to the iterator and lasts until it moves. It is null at the end.
    Art* art() const { return here_ ? art_ : nullptr; }

    ArtIterator& operator++();
    ArtIterator operator++(int);
    ArtIterator& operator--();
    ArtIterator operator--(int);
    bool operator==(const ArtIterator& other) const {
        return prior_ == other.prior_ && here_ == other.here_ && next_ == other.next_;
    }

private:
    void visit(AIArtHandle art);

    AIArtHandle prior_ = nullptr, here_ = nullptr, next_ = nullptr;
    Art* art_ = nullptr;
    /// The iterator owns the wrapper of every art except the one it started from.
    std::unique_ptr<Art> own_;
};

}  // namespace kel::plugin
