/*
 * Binds the shared style set template to the engine's character styles, with TextCharStyle as the
 * type of its items.
 */
#pragma once

#include "framework/text/TextCharStyle.h"
#include "framework/text/TextStyleSet.h"

namespace kel::plugin {

/// Named styles for characters.
class TextCharStyleSet : public TextStyleSet<TextCharStyleSet, ATE::ICharStyles, TextCharStyle> {
public:
    using TextStyleSet::TextStyleSet;

    ATE::ICharStyles iCharStyles() const { return engine_; }
};

}  // namespace kel::plugin
