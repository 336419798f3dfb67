#pragma once

#include "framework/text/FormattedText.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

class TextArt;
class TextCharStyleSet;
class TextParaStyleSet;
class TextStory;

/// A stretch of a story, through which text is read and edited. Offsets and sizes count UTF-16 units.
class TextRange : public FormattedText<TextRange, ATE::ITextRange> {
public:
    using FormattedText::FormattedText;
    static void acquireHostSuite() { host::textFrame(); }

    ATE::ITextRange iTextRange() const { return engine_; }
    /// Makes an independent range over the same text.
    Ref<TextRange> duplicate() const { return acquire(engine_.Clone().GetRef()); }

    int start() const { return engine_.GetStart(); }
    int end() const { return engine_.GetEnd(); }
    int size() const { return engine_.GetSize(); }
    // These change what the range covers, not the text.
    void setStart(int start) { engine_.SetStart(start); }
    void setEnd(int end) { engine_.SetEnd(end); }
    void setRange(int start, int end) { engine_.SetRange(start, end); }
    /// Returns the distance by which the range actually moved.
    int move(int distance) { return engine_.Move(distance); }
    void collapse(ATE::CollapseDirection direction) { engine_.Collapse(direction); }

    /// Every end of a paragraph becomes the given text; line feeds stay.
    std::string contents(const std::string& newline) const;
    // The text is inserted as it is: a line feed breaks the line, a carriage return ends the paragraph. The range grows
    // to include it.
    void insertAfter(const std::string& text);
    void insertBefore(const std::string& text);
    void insertAfter(const TextRange* text);
    void insertBefore(const TextRange* text);
    void remove() { engine_.Remove(); }
    void fitHeadlines() { engine_.FitHeadlines(); }

    Ref<TextStory> story() const;
    /// Moves the range to the same offsets in another story.
    void setStory(const TextStory*);

    /// Returns false when there is no style of that name.
    bool setNamedCharStyle(const std::string& name);
    bool setNamedParaStyle(const std::string& name);
    Ref<TextCharStyleSet> namedCharStyles() const;
    Ref<TextParaStyleSet> namedParaStyles() const;

    std::vector<std::unique_ptr<TextArt>> textFrames() const;
};

}  // namespace kel::plugin
