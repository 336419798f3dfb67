#pragma once

#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextStyle.h"

namespace kel::plugin {

/// A named style for characters.
class TextCharStyle : public TextStyle<TextCharStyle, ATE::ICharStyle, TextCharFeatures> {
public:
    using TextStyle::TextStyle;

    ATE::ICharStyle iCharStyle() const { return engine_; }
};

}  // namespace kel::plugin
