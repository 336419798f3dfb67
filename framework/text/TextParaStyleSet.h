/*
 * Binds the shared style set template to the engine's paragraph styles, with TextParaStyle as the
 * type of its items.
 */
#pragma once

#include "framework/text/TextParaStyle.h"
#include "framework/text/TextStyleSet.h"

namespace kel::plugin {

/// Named styles for paragraphs.
class TextParaStyleSet : public TextStyleSet<TextParaStyleSet, ATE::IParaStyles, TextParaStyle> {
public:
    using TextStyleSet::TextStyleSet;

    ATE::IParaStyles iParaStyles() const { return engine_; }
};

}  // namespace kel::plugin
