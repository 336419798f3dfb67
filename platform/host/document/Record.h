#pragma once

#include "platform/host/document/Loans.h"

namespace platform::host {

/// Dictionaries, arrays and identifier references: they may stand alone or belong to a document.
class Record : public Lent {
public:
    Home* home() const override { return home_.get(); }
    Journal* journal() const override;
    void changing(Aspects) override;
    /// Makes the record's changes part of the document's journal. `madeIn` is the turn in which its holder was made, or
    /// 0 for an older one: changes in that turn need no recording, since undo removes the holder.
    virtual void joinDocument(Home&, std::uint32_t madeIn);

private:
    Ref<Home> home_;
};

}  // namespace platform::host
