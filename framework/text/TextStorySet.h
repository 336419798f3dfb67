#pragma once

#include "framework/text/TextStory.h"

namespace kel::plugin {

/// The stories of a document. At most one has the focus: the user edits it.
class TextStorySet : public TextObject<TextStorySet, ATE::IStories> {
public:
    using TextObject::TextObject;

    ATE::IStories iStories() const { return engine_; }

    /// Null for none.
    Ref<TextStory> focusedStory() const { return TextStory::acquire(engine_.GetFocus().GetRef()); }
    void setFocusedStory(const TextStory* story) {
        if (story) engine_.SetFocus(story->iStory());
    }
};

}  // namespace kel::plugin
