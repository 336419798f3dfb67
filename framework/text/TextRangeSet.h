#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// Several ranges of text, handled as one.
class TextRangeSet : public TextObject<TextRangeSet, ATE::ITextRanges> {
public:
    using TextObject::TextObject;

    ATE::ITextRanges iTextRanges() const { return engine_; }
};

}  // namespace kel::plugin
