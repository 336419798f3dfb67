#pragma once

#include "framework/persistence/DocumentRecord.h"

#include <string>

namespace kel::plugin {

class Art;

struct ReleaseUIDREF {
    void operator()(AIUIDREF reference) const { host::uidref()->release(reference, nullptr); }
};
/// A reference by which dictionaries and arrays name art. It stays valid after the art is deleted.
using UIDReference = std::unique_ptr<AIUIDREFObject, ReleaseUIDREF>;

/// The identifier of a piece of art, which it keeps through saving, moving and undo. Without an open document there are
/// no identifiers: everything answers null or does nothing.
class UID : public DocumentRecord<UID, AIUID, host::uid> {
public:
    explicit UID(const AIUID& adopted) : DocumentRecord(adopted) {}

    using DocumentRecord::acquire;
    static Ref<UID> acquire(const AIUID& adopted);
    /// Creates an identifier when the art has none.
    static Ref<UID> acquire(const AIArtHandle& art);
    /// The caller keeps its reference.
    static Ref<UID> acquire(const AIUIDREF& reference);

    const AIUID& uidRef() const { return handle(); }
    UIDReference uidREFRef() const;

    AIArtHandle artHandle() const;
    std::unique_ptr<Art> art() const;

    /// Spaces come back as "_".
    std::string name() const;
    void setName(const std::string& name);
};

}  // namespace kel::plugin
