/*
 * Finds symbols and patterns by handle, renames them and tells whether art shows a symbol.
 */
#include "platform/host/document/Definition.h"

#include "platform/host/document/Art.h"

namespace platform::host {

Error Definition::find(AIPatternHandle handle, Definition*& found) {
    Definition* known = nullptr;
    if (const Error refused = Handled::find(handle, known)) return refused;
    if (!known->group_.alive()) return error::objectGone;
    found = known;
    return error::none;
}

void Definition::setName(std::u16string name) { name_.set(group_, aspect::resources, std::move(name)); }

// Follows each symbol into its own group, so it ends only while no symbol shows itself;
// Document::redefine refuses art that would cause this.
bool Definition::isShownBy(const Art& art) const {
    for (const Art* each = &art; each; each = each->nextInside(art))
        if (each->symbol() && isShownBy(*each->symbol())) return true;
    return false;
}

}  // namespace platform::host
