#pragma once

#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

class TextPara;
class TextRange;
class TextRangeSet;
class TextWord;

/// What ranges, stories and sets of either have in common: they list the parts of their text.
template <class Wrapper, class Engine>
class TextBody : public TextObject<Wrapper, Engine> {
public:
    using TextObject<Wrapper, Engine>::TextObject;

    /// Returns the selected parts of this text.
    Ref<TextRangeSet> selections() const;
    /// Each call makes new wrappers.
    std::vector<Ref<TextWord>> words() const;
    std::vector<Ref<TextPara>> paragraphs() const;
    /// A run is a stretch of text with equal attributes.
    std::vector<Ref<TextRange>> runs() const;

protected:
    using TextObject<Wrapper, Engine>::engine_;
};

}  // namespace kel::plugin
