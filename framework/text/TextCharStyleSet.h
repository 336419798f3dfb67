#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// Named styles for characters.
class TextCharStyleSet : public TextObject<TextCharStyleSet, ATE::ICharStyles> {
public:
    using TextObject::TextObject;

    ATE::ICharStyles iCharStyles() const { return engine_; }
};

}  // namespace kel::plugin
