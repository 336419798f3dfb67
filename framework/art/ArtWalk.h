#pragma once

#include "framework/art/CurrentDocument.h"

namespace kel::plugin {

/// Calls the function with the art, or each art in it, that is no group and whose box without strokes meets the area:
/// front to back, nothing that is locked or hidden. Whole groups are passed over by their boxes. Ends as soon as the
/// function answers true, and then answers true itself.
template <class Function>
bool walkArt(AIArtHandle art, const AIRealRect& area, const Function& function) {
    if (!art) return false;
    AIRealRect box;
    host::art()->bounds(art, nullptr, 64 | kNoStrokeBounds, &box);
    const bool meets =
        box.left <= area.right && area.left <= box.right && box.bottom <= area.top && area.bottom <= box.top;
    if (!meets) return false;
    std::int32_t refusals = 0;
    host::art()->attributes(art, kArtLocked | kArtHidden, &refusals);
    if (refusals) return false;

    AIArtType type = kAnyArt;
    host::art()->type(art, &type);
    if (type == kPluginArt) {
        AIArtHandle result = nullptr;
        host::pluginGroup()->resultArt(art, &result);
        return walkArt(result, area, function);
    }
    if (type != kGroupArt && type != kCompoundPathArt && type != kMeshArt) return function(art, type);
    AIArtHandle member = nullptr;
    host::art()->firstChild(art, &member);
    while (member) {
        if (walkArt(member, area, function)) return true;
        AIArtHandle next = nullptr;
        host::art()->nextSibling(member, &next);
        member = next;
    }
    return false;
}

/// The same for all layers of a document.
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
