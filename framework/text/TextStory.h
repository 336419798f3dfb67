#pragma once

#include "framework/text/TextBody.h"

#include <memory>
#include <vector>

namespace kel::plugin {

class TextArt;
class TextStorySet;

/// A text from its first to its last character, whatever frames show it.
class TextStory : public TextBody<TextStory, ATE::IStory> {
public:
    using TextBody::TextBody;
    static void acquireHostSuite() { host::textFrame(); }

    ATE::IStory iStory() const { return engine_; }
    /// A new story with the same text.
    Ref<TextStory> duplicate() { return acquire(engine_.Duplicate().GetRef()); }

    /// Returns all stories of the document.
    Ref<TextStorySet> stories() const;
    /// Returns this story's index among the stories of the document.
    int index() const { return engine_.GetIndex(); }

    int charCount() const { return engine_.GetSize(); }
    Ref<TextRange> textRange() const;
    Ref<TextRange> textRange(int start, int end) const;

    /// Returns null when the story has no such frame, or the frame no art.
    std::unique_ptr<TextArt> textFrame(int index) const;
    std::vector<std::unique_ptr<TextArt>> textFrames() const;
    void suspendReflow() { engine_.SuspendReflow(); }
    void resumeReflow() { engine_.ResumeReflow(); }

    // Without a range, or for an index outside the text, nothing is set, and reading answers false and writes nothing.
    void setAutoKerningForRange(const TextRange*, ATE::AutoKernType);
    bool kerningForRange(const TextRange*, ATE::AutoKernType& kind, int& value) const;
    void setKerningForChar(int index, int value);
    bool getKerningForChar(int index, ATE::AutoKernType& kind, int& value) const;
};

}  // namespace kel::plugin
