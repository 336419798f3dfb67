#include "framework/text/TextRange.h"

#include "framework/art/Art.h"
#include "framework/host/values/TextConversion.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextCharInspector.h"
#include "framework/text/TextCharStyleSet.h"
#include "framework/text/TextPara.h"
#include "framework/text/TextParaFeatures.h"
#include "framework/text/TextParaInspector.h"
#include "framework/text/TextParaStyleSet.h"
#include "framework/text/TextRangeSet.h"
#include "framework/text/TextStory.h"
#include "framework/text/TextWord.h"

namespace kel::plugin {

std::string TextRange::contents(const std::string& newline) const { return contentsOfSize(size(), newline); }

void TextRange::insertAfter(const std::string& text) {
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

Ref<TextRangeSet> TextRange::selections() const { return TextRangeSet::acquire(engine_.GetTextSelection().GetRef()); }

// Attributes

Ref<TextCharFeatures> TextRange::localCharFeatures() const {
    return TextCharFeatures::acquire(engine_.GetUniqueLocalCharFeatures().GetRef());
}

Ref<TextParaFeatures> TextRange::localParaFeatures() const {
    return TextParaFeatures::acquire(engine_.GetUniqueLocalParaFeatures().GetRef());
}

Ref<TextCharFeatures> TextRange::uniqueCharFeatures() const {
    return TextCharFeatures::acquire(engine_.GetUniqueCharFeatures().GetRef());
}

Ref<TextParaFeatures> TextRange::uniqueParaFeatures() const {
    return TextParaFeatures::acquire(engine_.GetUniqueParaFeatures().GetRef());
}

void TextRange::setLocalCharFeatures(const TextCharFeatures* features) {
    if (features) engine_.SetLocalCharFeatures(features->iCharFeatures());
}

void TextRange::setLocalParaFeatures(const TextParaFeatures* features) {
    if (features) engine_.SetLocalParaFeatures(features->iParaFeatures());
}

void TextRange::replaceOrAddLocalCharFeatures(const TextCharFeatures* features) {
    if (features) engine_.ReplaceOrAddLocalCharFeatures(features->iCharFeatures());
}

void TextRange::replaceOrAddLocalParaFeatures(const TextParaFeatures* features) {
    if (features) engine_.ReplaceOrAddLocalParaFeatures(features->iParaFeatures());
}

Ref<TextCharInspector> TextRange::charInspector() const {
    return TextCharInspector::acquire(engine_.GetCharInspector().GetRef());
}

Ref<TextParaInspector> TextRange::paraInspector() const {
    return TextParaInspector::acquire(engine_.GetParaInspector().GetRef());
}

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

// Parts

std::vector<Ref<TextWord>> TextRange::words() const { return TextWord::acquireAll(engine_.GetWordsIterator()); }

std::vector<Ref<TextPara>> TextRange::paragraphs() const {
    return TextPara::acquireAll(engine_.GetParagraphsIterator());
}

std::vector<Ref<TextRange>> TextRange::runs() const { return acquireAll(engine_.GetTextRunsIterator()); }

std::vector<std::unique_ptr<TextArt>> TextRange::textFrames() const {
    std::vector<std::unique_ptr<TextArt>> views;
    const ATE::ITextFramesIterator frames = engine_.GetTextFramesIterator();
    for (; !frames.IsNull() && frames.IsNotDone(); frames.Next())
        if (auto view = TextArt::ofFrame(frames.Item())) views.push_back(std::move(view));
    return views;
}

}  // namespace kel::plugin
