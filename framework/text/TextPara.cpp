/*
 * Leads from a paragraph to its words, story and ranges. Each method passes the engine's reference
 * to the matching wrapper class, so a null reference comes back as null, while words leaves out
 * items that get no wrapper.
 */
#include "framework/text/TextPara.h"

#include "framework/text/TextRangeSet.h"
#include "framework/text/TextStory.h"
#include "framework/text/TextWord.h"

namespace kel::plugin {

std::vector<Ref<TextWord>> TextPara::words() const { return TextWord::acquireAll(engine_.GetWordsIterator()); }

Ref<TextStory> TextPara::story() const { return TextStory::acquire(engine_.GetStory().GetRef()); }

Ref<TextRange> TextPara::textRange() const { return TextRange::acquire(engine_.GetTextRange().GetRef()); }

Ref<TextRangeSet> TextPara::textRangeSet() const { return TextRangeSet::acquire(engine_.GetTextRanges().GetRef()); }

Ref<TextRangeSet> TextPara::selections() const { return TextRangeSet::acquire(engine_.GetTextSelection().GetRef()); }

}  // namespace kel::plugin
