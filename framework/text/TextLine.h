#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/text/TextObject.h"

#include <memory>
#include <vector>

namespace kel::plugin {

class TextArt;
class TextGlyphRun;
class TextRange;

/// A line as the text was composed.
class TextLine : public TextObject<TextLine, ATE::ITextLine> {
public:
    using TextObject::TextObject;
    static void acquireHostSuite() { host::textFrame(); }

    ATE::ITextLine iTextLine() const { return engine_; }

    Ref<TextRange> textRange() const;
    /// Returns null when no art shows the line.
    std::unique_ptr<TextArt> textFrame() const;
    std::vector<Ref<TextGlyphRun>> glyphRuns() const;

    int baselineCount() const { return engine_.GetBaselines().GetSize(); }
    /// Returns false when there is none at the index; the points then stay as they were.
    bool baseline(int index, ArtboardPoint& start, ArtboardPoint& end) const;
};

}  // namespace kel::plugin
