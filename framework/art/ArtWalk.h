#pragma once

#include "framework/art/documents/CurrentDocument.h"

namespace kel::plugin {

/// Tells whether the art's box without strokes meets the area.
bool meetsArea(AIArtHandle art, const AIRealRect& area);
/// The first member of a group that may meet the area, or the next one below another member.
AIArtHandle nextMember(AIArtHandle group, const AIRealRect& area, AIArtHandle above);

/// Calls the function with each art that is no group and whose box meets the area: front to back, nothing that is
/// locked or hidden. Whole groups are passed over by their boxes. Ends as soon as the function answers true, and then
/// answers true itself.
template <class Function>
bool walkArt(AIArtHandle art, const AIRealRect& area, const Function& function) {
    if (!meetsArea(art, area)) return false;
    std::int32_t refusals = 0;
    host::art()->attributes(art, kArtLocked | kArtHidden, &refusals);
    if (refusals) return false;

    AIArtType type = kAnyArt;
    host::art()->type(art, &type);
    if (type == kPluginArt) {
        AIArtHandle result = nullptr;
        host::pluginGroup()->resultArt(art, &result);
        return result && walkArt(result, area, function);
    }
    if (type != kGroupArt && type != kCompoundPathArt && type != kMeshArt) return function(art, type);
    for (AIArtHandle member = nullptr; (member = nextMember(art, area, member));)
        if (walkArt(member, area, function)) return true;
    return false;
}

/// Walks all layers of a document in the same way.
template <class Function>
bool walkArt(const CurrentDocument& document, const AIRealRect& area, const Function& function) {
    const int layers = document.layerCount();
    for (int i = 0; i < layers; ++i) {
        const auto layer = document.layerAtIndex(static_cast<unsigned int>(i));
        if (layer && layer->group() && walkArt(layer->group()->artHandle(), area, function)) return true;
    }
    return false;
}

}  // namespace kel::plugin
