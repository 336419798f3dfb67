/*
 * Leads from a story to its set, ranges and frames, and reads and sets kerning for a range or a
 * single character. A null range or an index outside the story ends a kerning call before the
 * engine's kerning is touched.
 */
#include "framework/text/TextStory.h"

#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextStorySet.h"

namespace kel::plugin {

Ref<TextStorySet> TextStory::stories() const { return TextStorySet::acquire(engine_.GetStories().GetRef()); }

Ref<TextRange> TextStory::textRange() const { return TextRange::acquire(engine_.GetTextRange().GetRef()); }

Ref<TextRange> TextStory::textRange(int start, int end) const {
    return TextRange::acquire(engine_.GetTextRange(start, end).GetRef());
}

std::unique_ptr<TextArt> TextStory::textFrame(int index) const {
    // Only a negative index is answered here; a larger one goes on to the engine.
    return index < 0 ? nullptr : TextArt::ofFrame(engine_.GetFrame(index));
}

std::vector<std::unique_ptr<TextArt>> TextStory::textFrames() const {
    return TextArt::ofFrames(engine_.GetTextFramesIterator());
}

void TextStory::setAutoKerningForRange(const TextRange* range, ATE::AutoKernType kind) {
    if (range) engine_.SetKernForSelection(range->iTextRange(), kind);
}

bool TextStory::kerningForRange(const TextRange* range, ATE::AutoKernType& kind, int& value) const {
    if (!range) return false;
    int kerning = 0;
    engine_.GetKern(range->iTextRange(), &kind, &kerning);
    // Copied only after the engine has returned, so an exception leaves the caller's value as it
    // was.
    value = kerning;
    return true;
}

void TextStory::setKerningForChar(int index, int value) {
    // In a story of size 10, indices 0 to 9 pass and 10 does nothing.
    if (hasItem(engine_, index)) engine_.SetKernAtChar(index, value);
}

bool TextStory::getKerningForChar(int index, ATE::AutoKernType& kind, int& value) const {
    if (!hasItem(engine_, index)) return false;
    int kerning = 0;
    // Here the kind is the result and the amount comes through the pointer, whereas GetKern above
    // fills both through pointers.
    kind = engine_.GetModelKernAtChar(index, &kerning);
    value = kerning;
    return true;
}

}  // namespace kel::plugin
