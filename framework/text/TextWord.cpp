#include "framework/text/TextWord.h"

#include "framework/text/TextRange.h"

namespace kel::plugin {

std::vector<Ref<TextWord>> TextWord::acquireAll(const ATE::IWordsIterator& words) {
    std::vector<Ref<TextWord>> wrappers;
    for (; !words.IsNull() && words.IsNotDone(); words.Next()) {
        const ATE::ITextRange word = words.Item();
        if (word.IsNull()) continue;
        const ATE::ITextRanges alone;
        if (alone.IsNull()) continue;
        alone.Add(word);
        if (auto wrapper = acquire(ATE::IWordsIterator(alone, ATE::forwardDirection).GetRef()))
            wrappers.push_back(std::move(wrapper));
    }
    return wrappers;
}

Ref<TextRange> TextWord::range() const { return TextRange::acquire(engine_.Item().GetRef()); }

}  // namespace kel::plugin
