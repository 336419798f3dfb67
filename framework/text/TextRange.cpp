/*
 * Reads and edits a stretch of text through the engine. Strings are converted to the engine's
 * UTF-16 on the way in, while ranges and stories are handed over as engine objects, and a null one
 * changes nothing.
 */
#include "framework/text/TextRange.h"

#include "framework/host/values/TextConversion.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharStyleSet.h"
#include "framework/text/TextParaStyleSet.h"
#include "framework/text/TextStory.h"

namespace kel::plugin {

// The size counts the same UTF-16 units as the buffer it sets the limit for. For an empty range
// the engine is not asked for contents.
std::string TextRange::contents(const std::string& newline) const { return contentsOfSize(size(), newline); }

void TextRange::insertAfter(const std::string& text) {
    // The converted string is a temporary that lives until the whole statement ends, so its
    // pointer must be used within this call and not stored.
    engine_.InsertAfter(stdStringToUString(text).as_ASUnicode(), -1);
}

void TextRange::insertBefore(const std::string& text) {
    engine_.InsertBefore(stdStringToUString(text).as_ASUnicode(), -1);
}

void TextRange::insertAfter(const TextRange* text) {
    if (text) engine_.InsertAfter(text->engine_);
}

void TextRange::insertBefore(const TextRange* text) {
    if (text) engine_.InsertBefore(text->engine_);
}

Ref<TextStory> TextRange::story() const { return TextStory::acquire(engine_.GetStory().GetRef()); }

void TextRange::setStory(const TextStory* story) {
    if (story) engine_.SetStory(story->iStory());
}

// The result is the engine's own answer, so a caller must check it to learn whether the style was
// applied.
bool TextRange::setNamedCharStyle(const std::string& name) {
    return engine_.SetNamedCharStyle(stdStringToUString(name).as_ASUnicode());
}

bool TextRange::setNamedParaStyle(const std::string& name) {
    return engine_.SetNamedParaStyle(stdStringToUString(name).as_ASUnicode());
}

Ref<TextCharStyleSet> TextRange::namedCharStyles() const {
    return TextCharStyleSet::acquire(engine_.GetNamedCharStyles().GetRef());
}

Ref<TextParaStyleSet> TextRange::namedParaStyles() const {
    return TextParaStyleSet::acquire(engine_.GetNamedParaStyles().GetRef());
}

std::vector<std::unique_ptr<TextArt>> TextRange::textFrames() const {
    return TextArt::ofFrames(engine_.GetTextFramesIterator());
}

}  // namespace kel::plugin
