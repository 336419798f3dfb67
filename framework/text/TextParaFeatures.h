#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// A set of paragraph attributes, each assigned or not. It changes a text only when a range takes it.
class TextParaFeatures : public TextObject<TextParaFeatures, ATE::IParaFeatures> {
public:
    using TextObject::TextObject;

    ATE::IParaFeatures iParaFeatures() const { return engine_; }
};

}  // namespace kel::plugin
