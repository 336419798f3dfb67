#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

class TextStorySet;

/// A text from its first to its last character, whatever frames show it.
class TextStory : public TextObject<TextStory, ATE::IStory> {
public:
    using TextObject::TextObject;

    ATE::IStory iStory() const { return engine_; }

    /// All of the document's.
    Ref<TextStorySet> stories() const;
};

}  // namespace kel::plugin
