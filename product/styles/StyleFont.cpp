/*
 * Copies, compares and marks a style's font as two separate attributes, its face and its size.
 * Their flags sit directly in the mask of the whole markup style, so the functions first cast the
 * general member and mask to the concrete types.
 */
#include "product/styles/StyleFont.h"

#include "product/styles/MarkupStyle.h"

namespace kel::dv {

namespace {

// The member must be a StyleFont that holds a font, as the cast checks neither.
plugin::PersistentFont& fontOf(const plugin::StoredMember& member) {
    return *static_cast<const StyleFont&>(member).get();
}
MarkupStyleMap& flagsOf(plugin::ChangeMask& mask) { return static_cast<MarkupStyleMap&>(mask); }
const MarkupStyleMap& flagsOf(const plugin::ChangeMask& mask) { return static_cast<const MarkupStyleMap&>(mask); }

}  // namespace

void StyleFont::copy(const StoredMember& source) {
    get()->setFaceOf(fontOf(source));
    get()->setSize(fontOf(source).size());
}

void StyleFont::copyMarked(const StoredMember& source, const plugin::ChangeMask& marked) {
    if (flagsOf(marked).fontFace) get()->setFaceOf(fontOf(source));
    if (flagsOf(marked).fontSize) get()->setSize(fontOf(source).size());
}

void StyleFont::keepCommon(const StoredMember& other, plugin::ChangeMask& common) const {
    // With &= a flag can be cleared but never set again: comparing size 9 with 12 and then with 9
    // leaves fontSize false.
    flagsOf(common).fontFace &= get()->faceName() == fontOf(other).faceName();
    flagsOf(common).fontSize &= get()->size() == fontOf(other).size();
}

void StyleFont::markAll(plugin::ChangeMask& mask) const { flagsOf(mask).fontFace = flagsOf(mask).fontSize = true; }

bool StyleFont::equals(const StoredMember& other) const {
    return get()->faceName() == fontOf(other).faceName() && get()->size() == fontOf(other).size();
}

}  // namespace kel::dv
