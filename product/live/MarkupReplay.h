#pragma once

#include "product/markup/MarkupArt.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/base/DrawRequest.h"
#include "product/tools/base/Outcome.h"

#include <optional>

namespace kel::dv {

class MarkupTool;

/// How a gesture ends: where, and with which keys held.
struct GestureEnding {
    ArtboardPoint cursor;
    Keys keys;
    /// The records tell it, and not the user's hand.
    bool recorded = false;
};

/// Returns the ending that redraws a markup where it stands, with the keys that it was drawn with; nothing when the
/// records cannot tell.
std::optional<GestureEnding> recordedEnding(const MarkupArt&);

/// Draws a markup again with the tool of its kind: at the recorded clicks, in its own style and on its own layer, with
/// its number and with the texts that the user has edited. The old markup stays as it is. The document's linked art has
/// to be loaded.
class MarkupReplay {
public:
    MarkupReplay(const MarkupArt&, const GestureEnding&);
    MarkupReplay(const MarkupReplay&) = delete;
    MarkupReplay& operator=(const MarkupReplay&) = delete;

    Outcome preview(DocumentEdit&);
    /// Returns the new markup; null when the tool refused, or the art that it needs is gone.
    AIArtHandle draw(bool selected);

private:
    bool readClicks();
    void keepEditedText();
    void keepEditedPieces();
    /// Switches to the custom format, in a copy of the markup's style.
    MarkupStyle& customStyle();

    const MarkupArt& markup_;
    /// The tool is null when the markup cannot be drawn again.
    MarkupTool* tool_;
    DrawRequest request_;
    std::optional<DimensionStyle> dimensionStyle_;
    std::optional<LabelStyle> labelStyle_;
};

}  // namespace kel::dv
