#pragma once

#include "framework/text/TextObject.h"

namespace kel::plugin {

/// A word with what follows it up to the next one.
class TextWord : public TextObject<TextWord, ATE::IWordsIterator> {
public:
    using TextObject::TextObject;

    /// Each word gets an iterator that ends with it.
    static std::vector<Ref<TextWord>> acquireAll(const ATE::IWordsIterator& words);
};

}  // namespace kel::plugin
