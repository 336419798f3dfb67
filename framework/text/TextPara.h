#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// A paragraph, its closing mark included.
class TextPara : public TextObject<TextPara, ATE::IParagraph> {
public:
    using TextObject::TextObject;

    ATE::IParagraph iParagraph() const { return engine_; }
};

}  // namespace kel::plugin
