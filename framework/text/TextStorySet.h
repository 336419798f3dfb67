#pragma once

#include "framework/text/TextStory.h"

namespace kel::plugin {

/// The stories of a document. At most one has the focus: the user edits it.
class TextStorySet : public TextBody<TextStorySet, ATE::IStories> {
public:
    using TextBody::TextBody;

    ATE::IStories iStories() const { return engine_; }

    int size() const { return engine_.GetSize(); }
    /// Returns null for an index outside the set.
    Ref<TextStory> story(int index) const;
    /// The set has one range over each story.
    Ref<TextRangeSet> textRanges() const;

    bool hasFocus() const { return engine_.HasFocus(); }
    /// Returns null when no story has the focus.
    Ref<TextStory> focusedStory() const;
    /// A null story changes nothing.
    void setFocusedStory(const TextStory*);
    void loseFocus() { engine_.LoseFocus(); }

    void suspendReflow() { engine_.SuspendReflow(); }
    void resumeReflow() { engine_.ResumeReflow(); }
};

}  // namespace kel::plugin
