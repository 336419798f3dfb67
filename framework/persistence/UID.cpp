#include "framework/persistence/UID.h"

#include "framework/art/Art.h"
#include "framework/host/values/TextConversion.h"
#include "framework/persistence/IdentifierNames.h"

namespace kel::plugin {

Ref<UID> UID::acquire(const AIUID& adopted) {
    const OpenDocument document;
    return document ? DocumentRecord::acquire(adopted) : nullptr;
}

Ref<UID> UID::acquire(const AIArtHandle& art) {
    const OpenDocument document;
    AIUID uid = nullptr;
    return art && document && host::uidUtils()->artUID(art, &uid) == error::none ? adopt(uid) : nullptr;
}

Ref<UID> UID::acquire(const AIUIDREF& reference) {
    const OpenDocument document;
    AIUID uid = nullptr;
    return reference && document && host::uidref()->identifier(reference, &uid) == error::none ? adopt(uid) : nullptr;
}

UIDReference UID::uidREFRef() const {
    const OpenDocument document;
    AIUIDREF reference = nullptr;
    const bool made = document && host::uid()->makeReference(handle(), &reference) == error::none;
    return UIDReference(made ? reference : nullptr);
}

AIArtHandle UID::artHandle() const {
    const OpenDocument document;
    const UIDReference reference = uidREFRef();
    AIArtHandle art = nullptr;
    return reference && host::uidUtils()->artOfReference(reference.get(), &art) == error::none ? art : nullptr;
}

std::unique_ptr<Art> UID::art() const {
    const AIArtHandle art = artHandle();
    return art ? std::make_unique<Art>(art) : nullptr;
}

std::string UID::name() const {
    ai::UnicodeString name;
    if (host::uid()->name(handle(), &name) != error::none) return {};
    return unescapedIdentifierName(uStringToStdString(name));
}

void UID::setName(const std::string& name) {
    const OpenDocument document;
    const AIArtHandle art = name.empty() ? nullptr : artHandle();
    if (!art) return;
    const ai::UnicodeString wished = stdStringToUString(escapedIdentifierName(name));
    ai::UnicodeString free;
    if (host::uidUtils()->makeUniqueName(art, &wished, &free) == error::none) host::uidUtils()->setArtName(art, &free);
}

}  // namespace kel::plugin
