#pragma once

#include "framework/art/CurrentDocument.h"

#include <unordered_map>
#include <vector>

namespace kel::plugin {

/// A piece of art and its box without strokes.
struct ArtBox {
    explicit ArtBox(AIArtHandle art);

    bool meets(const AIRealRect& area) const {
        return box.left <= area.right && area.left <= box.right && box.bottom <= area.top && area.bottom <= box.top;
    }

    AIArtHandle art;
    AIRealRect box;
};

/// The members of groups, front to back. They are asked for once and kept until the document changes: most of a page
/// with thousands of paths stays as it is from one hit test to the next.
class ArtBoxes {
public:
    /// For a walk during which nothing changes.
    static ArtBoxes& current();
    /// A step of a gesture begins. With `takenBack` the document is again as it was when the step before began, so what
    /// was read then still holds, whatever was drawn in between.
    static void beginStep(bool takenBack);

    struct Range {
        std::size_t first = 0, end = 0;
    };
    Range membersOf(AIArtHandle group);
    const ArtBox& operator[](std::size_t index) const { return boxes_[index]; }

private:
    static ArtBoxes& shared();

    AIDocumentHandle document_ = nullptr;
    std::uint64_t changes_ = 0, changesAtStep_ = 0;
    /// Of all groups, one behind the other.
    std::vector<ArtBox> boxes_;
    std::unordered_map<AIArtHandle, Range> members_;
};

/// Calls the function with each art that is no group and whose box meets the area: front to back, nothing that is
/// locked or hidden. Whole groups are passed over by their boxes. Ends as soon as the function answers true, and then
/// answers true itself.
template <class Function>
bool walkArt(ArtBoxes& boxes, const ArtBox& place, const AIRealRect& area, const Function& function) {
    if (!place.meets(area)) return false;
    std::int32_t refusals = 0;
    host::art()->attributes(place.art, kArtLocked | kArtHidden, &refusals);
    if (refusals) return false;

    AIArtType type = kAnyArt;
    host::art()->type(place.art, &type);
    if (type == kPluginArt) {
        AIArtHandle result = nullptr;
        host::pluginGroup()->resultArt(place.art, &result);
        return result && walkArt(boxes, ArtBox(result), area, function);
    }
    if (type != kGroupArt && type != kCompoundPathArt && type != kMeshArt) return function(place.art, type);
    const auto [first, end] = boxes.membersOf(place.art);
    for (std::size_t i = first; i < end; ++i)
        if (boxes[i].meets(area) && walkArt(boxes, ArtBox(boxes[i]), area, function)) return true;
    return false;
}

/// The same for one art with all that is in it.
template <class Function>
bool walkArt(AIArtHandle art, const AIRealRect& area, const Function& function) {
    return walkArt(ArtBoxes::current(), ArtBox(art), area, function);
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
