#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// Named styles for paragraphs.
class TextParaStyleSet : public TextObject<TextParaStyleSet, ATE::IParaStyles> {
public:
    using TextObject::TextObject;

    ATE::IParaStyles iParaStyles() const { return engine_; }
};

}  // namespace kel::plugin
