#pragma once

#include "framework/text/TextRange.h"

#include <string>

namespace kel::plugin {

/// Several ranges of text, handled as one. An index outside the set gives null and changes nothing.
class TextRangeSet : public FormattedText<TextRangeSet, ATE::ITextRanges> {
public:
    using FormattedText::FormattedText;

    ATE::ITextRanges iTextRanges() const { return engine_; }

    /// Counts ranges, not characters.
    int size() const { return engine_.GetSize(); }
    Ref<TextRange> textRange(int index) const;
    // These change the set, not the text.
    void add(const TextRange*);
    void remove(int index);
    void removeAll() { engine_.RemoveAll(); }

    /// The texts of all ranges, one after the other. Every end of a paragraph becomes the given text.
    std::string contents(const std::string& newline) const;
};

}  // namespace kel::plugin
