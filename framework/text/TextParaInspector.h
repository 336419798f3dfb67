#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// The values that paragraph attributes take in a text.
class TextParaInspector : public TextObject<TextParaInspector, ATE::IParaInspector> {
public:
    using TextObject::TextObject;

    ATE::IParaInspector iParaInspector() const { return engine_; }
};

}  // namespace kel::plugin
