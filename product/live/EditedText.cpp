/*
 * Reads the texts that now stand in a markup and compares them with the text recorded in its first
 * click. Children are walked from the last one upwards, since the last was drawn first.
 */
#include "product/live/EditedText.h"

#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"

namespace kel::dv {

using plugin::Art;

namespace {

std::string contents(Art& text) {
    const Ref<plugin::TextRange> range = text.text()->textRange();
    return range ? range->contents("\n") : std::string();
}

/// Whether it is all of the recorded text, or a piece between two delimiters.
bool wasDrawn(const std::string& text, const SourceArtData& click) {
    const std::string mark = markupOriginalTextDelimiter;
    // Delimiters around both sides let only whole pieces match: with | as delimiter, 12 is not
    // found in |120|8|, but 120 is.
    return (mark + click.originalText() + mark).find(mark + text + mark) != std::string::npos;
}

}  // namespace

std::optional<std::string> editedText(const MarkupArt& markup, MarkupTexts where) {
    if (where == MarkupTexts::none) return {};
    const std::unique_ptr<Art> art = where == MarkupTexts::topmost ? markup.firstTextChild() : markup.lastTextChild();
    if (!art) return {};
    std::string text = contents(*art);
    if (where == MarkupTexts::lowestTwo) {
        std::unique_ptr<Art> other = art->priorSibling();
        while (other && other->artType() != kTextFrameArt) other = other->priorSibling();
        // The lowest text comes first, as the joined string is compared with the record as a
        // whole.
        if (other) text += markupOriginalTextDelimiter + contents(*other);
    }
    // The markup must have at least one click here.
    const SourceArtData& click = *markup.sourceArtData().front();
    const bool asDrawn = where == MarkupTexts::topmost ? wasDrawn(text, click) : text == click.originalText();
    return asDrawn ? std::nullopt : std::optional(text);
}

std::vector<std::string> textsOfPieces(const MarkupArt& markup) {
    std::vector<std::string> texts;
    for (std::unique_ptr<Art> piece = markup.lastChild(); piece; piece = piece->priorSibling()) {
        const std::unique_ptr<Art> text =
            piece->artType() == kTextFrameArt ? piece->clone() : MarkupArt(piece.get()).firstTextChild();
        // Pieces without text are skipped, so an index in the result need not be that of the
        // piece.
        if (text) texts.push_back(contents(*text));
    }
    return texts;
}

}  // namespace kel::dv
