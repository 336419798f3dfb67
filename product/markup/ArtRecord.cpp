#include "product/markup/ArtRecord.h"

#include "foundation/text/Strings.h"
#include "framework/host/suites/HostSuites.h"

namespace kel::dv {

using plugin::IllustratorDictionary;
using utils::Ref;

Ref<IllustratorDictionary> dictionaryOf(const AIArtHandle& art) {
    AIBoolean any = false;
    if (!art || plugin::host::art()->hasDictionary(art, &any) != error::none || !any) return nullptr;
    return IllustratorDictionary::acquire(art);
}

ArtRecord::ArtRecord(const char* name) : key_(utils::rot13(name)) {}

Ref<IllustratorDictionary> ArtRecord::find(const AIArtHandle& art) const {
    const Ref<IllustratorDictionary> all = dictionaryOf(art);
    return all ? all->getDictEntry(key_) : nullptr;
}

}  // namespace kel::dv
