/*
 * Leads from a composed line to its range, frame and glyph runs, and reads its baselines by index.
 */
#include "framework/text/TextLine.h"

#include "framework/text/TextArt.h"
#include "framework/text/TextGlyphRun.h"
#include "framework/text/TextRange.h"

namespace kel::plugin {

Ref<TextRange> TextLine::textRange() const { return TextRange::acquire(engine_.GetTextRange().GetRef()); }

std::unique_ptr<TextArt> TextLine::textFrame() const { return TextArt::ofFrame(engine_.GetTextFrame()); }

std::vector<Ref<TextGlyphRun>> TextLine::glyphRuns() const {
    return TextGlyphRun::acquireAll(engine_.GetGlyphRunsIterator());
}

bool TextLine::baseline(int index, ArtboardPoint& start, ArtboardPoint& end) const {
    if (index < 0 || index >= baselineCount()) return false;
    // The engine fills points of its own type, so they land in locals and are converted
    // afterwards. With two baselines, index 1 is read and index 2 has already returned false.
    ASRealPoint from, to;
    engine_.GetBaselines().Item(index, &from, &to);
    start = ATE::ATEFloatPointToATERealPoint(from);
    end = ATE::ATEFloatPointToATERealPoint(to);
    return true;
}

}  // namespace kel::plugin
