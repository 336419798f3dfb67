/*
 * Picks the group members that walkArt descends into; the host's area search only narrows them
 * down, as walkArt tests each member's box again.
 */
#include "framework/art/ArtWalk.h"

namespace kel::plugin {

bool meetsArea(AIArtHandle art, const AIRealRect& area) {
    AIRealRect box;
    host::art()->bounds(art, nullptr, 64 | kNoStrokeBounds, &box);
    // Top is the larger value here. Touching edges count as meeting.
    return box.left <= area.right && area.left <= box.right && box.bottom <= area.top && area.bottom <= box.top;
}

AIArtHandle nextMember(AIArtHandle group, const AIRealRect& area, AIArtHandle above) {
    AIArtHandle next = nullptr;
    if (host::art()->nextInArea(group, &area, above, &next) == error::none) return next;
    // A host that can't tell has all of them looked at.
    if (above)
        host::art()->nextSibling(above, &next);
    else
        host::art()->firstChild(group, &next);
    return next;
}

}  // namespace kel::plugin
