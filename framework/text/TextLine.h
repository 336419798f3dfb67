#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// A line as the text was composed.
class TextLine : public TextObject<TextLine, ATE::ITextLine> {
public:
    using TextObject::TextObject;

    ATE::ITextLine iTextLine() const { return engine_; }
};

}  // namespace kel::plugin
