/*
 * Lists the parts of a text: each method asks the engine for an iterator or a set of ranges and
 * hands it to the matching wrapper class. One set of definitions serves ranges, range sets,
 * stories and story sets.
 */
#include "framework/text/TextBody.h"

#include "framework/text/TextPara.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextRangeSet.h"
#include "framework/text/TextStorySet.h"
#include "framework/text/TextWord.h"

namespace kel::plugin {

template <class Wrapper, class Engine>
Ref<TextRangeSet> TextBody<Wrapper, Engine>::selections() const {
    return TextRangeSet::acquire(engine_.GetTextSelection().GetRef());
}

template <class Wrapper, class Engine>
std::vector<Ref<TextWord>> TextBody<Wrapper, Engine>::words() const {
    return TextWord::acquireAll(engine_.GetWordsIterator());
}

template <class Wrapper, class Engine>
std::vector<Ref<TextPara>> TextBody<Wrapper, Engine>::paragraphs() const {
    return TextPara::acquireAll(engine_.GetParagraphsIterator());
}

template <class Wrapper, class Engine>
std::vector<Ref<TextRange>> TextBody<Wrapper, Engine>::runs() const {
    return TextRange::acquireAll(engine_.GetTextRunsIterator());
}

// The method bodies are in this file and not in the header, so a further kind of text links only
// after it is instantiated here too.
template class TextBody<TextRange, ATE::ITextRange>;
template class TextBody<TextRangeSet, ATE::ITextRanges>;
template class TextBody<TextStory, ATE::IStory>;
template class TextBody<TextStorySet, ATE::IStories>;

}  // namespace kel::plugin
