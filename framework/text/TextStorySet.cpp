#include "framework/text/TextStorySet.h"

#include "framework/text/TextRangeSet.h"

namespace kel::plugin {

Ref<TextStory> TextStorySet::story(int index) const {
    return hasItem(engine_, index) ? TextStory::acquire(engine_.Item(index).GetRef()) : nullptr;
}

Ref<TextRangeSet> TextStorySet::textRanges() const { return TextRangeSet::acquire(engine_.GetTextRanges().GetRef()); }

Ref<TextStory> TextStorySet::focusedStory() const { return TextStory::acquire(engine_.GetFocus().GetRef()); }

void TextStorySet::setFocusedStory(const TextStory* story) {
    if (story) engine_.SetFocus(story->iStory());
}

}  // namespace kel::plugin
