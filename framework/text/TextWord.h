#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

class TextRange;

/// A word with what follows it up to the next one. The engine knows words only as the place of an iterator, so each
/// word has one of its own, which never advances.
class TextWord : public TextObject<TextWord, ATE::IWordsIterator> {
public:
    using TextObject::TextObject;

    static std::vector<Ref<TextWord>> acquireAll(const ATE::IWordsIterator& words);

    Ref<TextRange> range() const;
    int trailingCount() const { return engine_.GetTrailingCount(); }
    int trailingSpaceCount() const { return engine_.GetTrailingSpaceCount(); }
    int trailingTerminatingPunctuationCount() const { return engine_.GetTrailingTerminatingPunctuationCount(); }
};

}  // namespace kel::plugin
