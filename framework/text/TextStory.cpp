#include "framework/text/TextStory.h"

#include "framework/text/TextStorySet.h"

namespace kel::plugin {

Ref<TextStorySet> TextStory::stories() const { return TextStorySet::acquire(engine_.GetStories().GetRef()); }

}  // namespace kel::plugin
