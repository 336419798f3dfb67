#pragma once

#include "framework/text/TextParaFeatures.h"
#include "framework/text/TextStyle.h"

namespace kel::plugin {

/// A named style for paragraphs.
class TextParaStyle : public TextStyle<TextParaStyle, ATE::IParaStyle, TextParaFeatures> {
public:
    using TextStyle::TextStyle;

    ATE::IParaStyle iParaStyle() const { return engine_; }
};

}  // namespace kel::plugin
