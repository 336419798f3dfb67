#pragma once

#include "framework/text/TextRange.h"

namespace kel::plugin {

/// A list of named styles, of characters or of paragraphs. The engine filters it; the size counts what is shown.
template <class Set, class Engine, class Style>
class TextStyleSet : public TextObject<Set, Engine> {
public:
    using TextObject<Set, Engine>::TextObject;

    int size() const { return engine_.GetSize(); }
    /// Does nothing without a style, or for a position outside the list.
    void moveStyleTo(const Style* style, int position) {
        if (style && hasItem(engine_, position)) engine_.MoveStyleTo(style->engineObject(), position);
    }

    void showAllStyles() const { engine_.ShowAllStyles(); }
    void showOnlyUnreferencedStyles() const { engine_.ShowOnlyUnreferencedStyles(); }
    void showOnlyStylesReferencedIn(const TextRange* range) {
        if (range) engine_.ShowOnlyStylesReferencedIn(range->iTextRange());
    }

protected:
    using TextObject<Set, Engine>::engine_;
};

}  // namespace kel::plugin
