/*
 * Ties a record to a document through its `Home`; without one, or once the document is closed,
 * there is no journal and changes are not noted.
 */
#include "platform/host/document/Record.h"

#include "platform/host/document/Document.h"

namespace platform::host {

Journal* Record::journal() const { return home() && home()->document ? &home()->document->journal() : nullptr; }

void Record::changing(Aspects aspects) {
    if (home() && home()->document) home()->document->note(aspects);
}

void Record::joinDocument(Home& home, std::uint32_t madeIn) {
    // The first document joined is kept, and later calls change nothing.
    if (home_) return;
    home_ = &home;
    madeIn_ = madeIn;
}

}  // namespace platform::host
