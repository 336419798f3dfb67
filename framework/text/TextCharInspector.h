#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// The values that character attributes take in a text.
class TextCharInspector : public TextObject<TextCharInspector, ATE::ICharInspector> {
public:
    using TextObject::TextObject;

    ATE::ICharInspector iCharInspector() const { return engine_; }
};

}  // namespace kel::plugin
