#pragma once

#include "product/markup/MarkupData.h"

namespace kel::dv {

class MarkupTool;

/// Where the recorded clicks of a markup go when its tool draws it again.
enum class RedrawClicks {
    onSegments,  ///< On the segments that were clicked, of art that still exists.
    onArt,       ///< In art that still exists.
    anywhere
};

/// The tool that draws a kind of markup again. It is given as many clicks as its gesture has.
struct RedrawKind {
    MarkupTool* tool = nullptr;
    RedrawClicks clicks = RedrawClicks::onSegments;
};

/// Every markup tool enters here what it can redraw, and leaves as it goes.
namespace redrawKinds {

void add(MarkupData::Type type, const RedrawKind& kind);
void remove(const MarkupTool* tool);
/// Null for kinds that no tool knows: such markup stays as it is.
const RedrawKind* find(MarkupData::Type type);

}  // namespace redrawKinds

}  // namespace kel::dv
