#pragma once

#include "framework/text/TextObject.h"

#include <string>
#include <vector>

namespace kel::plugin {

class TextRange;
class TextRangeSet;
class TextStory;
class TextWord;

/// A paragraph, its closing mark included.
class TextPara : public TextObject<TextPara, ATE::IParagraph> {
public:
    using TextObject::TextObject;

    ATE::IParagraph iParagraph() const { return engine_; }

    /// The length is in UTF-16 units.
    int length() const { return engine_.GetLength(); }
    /// The closing mark becomes the given text; line feeds stay.
    std::string contents(const std::string& newline) const { return contentsOfSize(length(), newline); }
    /// Each call makes new wrappers.
    std::vector<Ref<TextWord>> words() const;

    Ref<TextStory> story() const;
    Ref<TextRange> textRange() const;
    Ref<TextRangeSet> textRangeSet() const;
    /// Returns the selected parts of this paragraph.
    Ref<TextRangeSet> selections() const;
};

}  // namespace kel::plugin
