/*
 * Reads and changes a set of ranges by index, with hasItem checking the index before the engine is
 * asked for the item or its removal.
 */
#include "framework/text/TextRangeSet.h"

namespace kel::plugin {

Ref<TextRange> TextRangeSet::textRange(int index) const {
    return hasItem(engine_, index) ? TextRange::acquire(engine_.Item(index).GetRef()) : nullptr;
}

void TextRangeSet::add(const TextRange* range) {
    if (range) engine_.Add(range->iTextRange());
}

void TextRangeSet::remove(int index) {
    if (hasItem(engine_, index)) engine_.Remove(index);
}

std::string TextRangeSet::contents(const std::string& newline) const {
    // The engine does not tell the length of the whole.
    int length = 0;
    // The sum becomes the buffer limit: ranges of 3 and 5 units give 8, and a smaller number would
    // cut the text short. Null ranges add nothing.
    for (int i = 0, count = size(); i < count; ++i)
        if (const ATE::ITextRange range = engine_.Item(i); !range.IsNull()) length += range.GetSize();
    return contentsOfSize(length, newline);
}

}  // namespace kel::plugin
