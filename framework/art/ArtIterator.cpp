/*
 * Steps through sibling art while holding three host handles: the one before, the present one and
 * the one after. A step shifts these along and asks the host for just one new neighbour, so a step
 * still works after the present art is gone. The starting wrapper is borrowed; visit() makes and
 * owns the later ones.
 */
#include "framework/art/ArtIterator.h"

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

namespace {

AIArtHandle siblingOf(AIArtHandle art, Operation<AIArtHandle, AIArtHandle*> AIArtSuite::*which) {
    AIArtHandle sibling = nullptr;
    return art && (host::art()->*which)(art, &sibling) == error::none ? sibling : nullptr;
}

}  // namespace

ArtIterator::ArtIterator(Art* start)
    : prior_(siblingOf(start ? start->artHandle() : nullptr, &AIArtSuite::previousSibling)),
      here_(start ? start->artHandle() : nullptr),
      next_(siblingOf(here_, &AIArtSuite::nextSibling)),
      art_(start) {}

// A copy owns a clone even of the borrowed starting wrapper, so it can outlive that one. At the
// end there is nothing to clone.
ArtIterator::ArtIterator(const ArtIterator& other) : prior_(other.prior_), here_(other.here_), next_(other.next_) {
    if (!here_) return;
    own_ = other.art_->clone();
    art_ = own_.get();
}

ArtIterator& ArtIterator::operator=(ArtIterator other) {
    std::swap(prior_, other.prior_);
    std::swap(here_, other.here_);
    std::swap(next_, other.next_);
    std::swap(art_, other.art_);
    std::swap(own_, other.own_);
    return *this;
}

void ArtIterator::visit(AIArtHandle art) {
    here_ = art;
    own_ = art ? std::make_unique<Art>(art) : nullptr;
    art_ = own_.get();
}

// The next art is known before it is wanted: by then the present one may have been deleted or moved away.
ArtIterator& ArtIterator::operator++() {
    // Another step past the end would overwrite prior_ with null, and -- could no longer return to
    // the last sibling.
    if (!here_ && !next_) return *this;
    prior_ = here_;
    visit(next_);
    next_ = siblingOf(here_, &AIArtSuite::nextSibling);
    return *this;
}

ArtIterator& ArtIterator::operator--() {
    if (!here_ && !prior_) return *this;
    next_ = here_;
    visit(prior_);
    prior_ = siblingOf(here_, &AIArtSuite::previousSibling);
    return *this;
}

ArtIterator ArtIterator::operator++(int) {
    ArtIterator before = *this;
    ++*this;
    return before;
}

ArtIterator ArtIterator::operator--(int) {
    ArtIterator before = *this;
    --*this;
    return before;
}

}  // namespace kel::plugin
