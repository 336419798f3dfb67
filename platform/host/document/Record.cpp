#include "platform/host/document/Record.h"

#include "platform/host/document/Document.h"

namespace platform::host {

Journal* Record::journal() const { return home() && home()->document ? &home()->document->journal() : nullptr; }

void Record::changing(Aspects aspects) {
    if (home() && home()->document) home()->document->note(aspects);
}

void Record::joinDocument(Home& home) {
    if (home_) return;
    home_ = &home;
    // Whatever holds it in the document is taken back as a whole.
    madeIn_ = home.document->journal().turn();
}

}  // namespace platform::host
