#pragma once

#include "platform/host/document/Loans.h"

namespace platform::host {

/// Dictionaries, arrays and identifier references: they may stand alone or belong to a document.
class Record : public Lent {
public:
    Home* home() const override { return home_.get(); }
    Journal* journal() const override;
    void changing(Aspects) override;
    /// Changes are the document's from now on. Those of the running turn need no keeping when undo takes away what
    /// holds it: `madeIn` is the turn in which that was made, 0 for what stays.
    virtual void joinDocument(Home&, std::uint32_t madeIn);

private:
    Ref<Home> home_;
};

}  // namespace platform::host
