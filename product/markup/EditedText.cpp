#include "product/markup/EditedText.h"

#include "foundation/text/Strings.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"
#include "product/markup/ArtRecord.h"

#include <algorithm>

namespace kel::dv {

using plugin::Art;

namespace {

const std::string numberKey = utils::rot13("KELDVTextNumber");

std::string contents(Art& text) {
    const Ref<plugin::TextRange> range = text.text()->textRange();
    return range ? range->contents("\n") : std::string();
}

/// Whether the text is all of what was drawn, or a piece of that between two delimiters.
bool wasDrawn(const std::string& text, const std::string& drawn) {
    const std::string mark = markupOriginalTextDelimiter;
    return (mark + drawn + mark).find(mark + text + mark) != std::string::npos;
}

/// The texts of markup that has several, from the lowest. They are loose, or each lies in a group of its own.
std::vector<std::unique_ptr<Art>> textsFromLowest(const MarkupArt& markup) {
    std::vector<std::unique_ptr<Art>> texts;
    for (std::unique_ptr<Art> piece = markup.lastChild(); piece; piece = piece->priorSibling()) {
        std::unique_ptr<Art> text =
            piece->artType() == kTextFrameArt ? piece->clone() : MarkupArt(piece.get()).firstTextChild();
        if (text) texts.push_back(std::move(text));
    }
    return texts;
}

/// Replaces each text that was drawn by what the markup shows now. A deleted text does not count as edited.
std::vector<std::string> shownNow(const MarkupArt& markup, std::vector<std::string> drawn) {
    const std::vector<std::unique_ptr<Art>> texts = textsFromLowest(markup);
    // Older versions did not number the texts. Those are told apart by their order, as long as none is missing.
    const bool complete = std::ssize(texts) == std::ssize(drawn) - std::ranges::count(drawn, "");
    for (std::size_t i = 0; i < texts.size(); ++i) {
        const Ref<plugin::IllustratorDictionary> record = dictionaryOf(texts[i]->artHandle());
        long long number = record ? record->getIntEntry(numberKey) : 0;
        if (number == 0 && complete) number = static_cast<long long>(i) + 1;
        if (number > 0 && number <= std::ssize(drawn))
            drawn[static_cast<std::size_t>(number - 1)] = contents(*texts[i]);
    }
    return drawn;
}

}  // namespace

void numberTexts(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    if (kind->texts != MarkupTexts::lowestTwo && kind->texts != MarkupTexts::ofPieces) return;
    long long number = 0;
    for (const auto& text : textsFromLowest(markup))
        if (const auto record = plugin::IllustratorDictionary::acquire(text->artHandle()))
            record->setIntEntry(numberKey, ++number);
}

std::optional<std::string> editedText(const MarkupArt& markup, MarkupTexts where) {
    if (where == MarkupTexts::none) return {};
    const std::string drawn = markup.sourceArtData().front()->originalText();
    if (where == MarkupTexts::lowestTwo) {
        std::vector<std::string> texts;
        if (!utils::stringSplit(drawn, markupOriginalTextDelimiter, texts)) return {};
        texts = shownNow(markup, std::move(texts));
        const std::string shown = texts[0] + markupOriginalTextDelimiter + texts[1];
        return shown == drawn ? std::nullopt : std::optional(shown);
    }
    const std::unique_ptr<Art> art = where == MarkupTexts::topmost ? markup.firstTextChild() : markup.lastTextChild();
    if (!art) return {};
    const std::string text = contents(*art);
    const bool asDrawn = where == MarkupTexts::topmost ? wasDrawn(text, drawn) : text == drawn;
    return asDrawn ? std::nullopt : std::optional(text);
}

bool hasEditedText(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    if (!kind || markup.sourceArtData().empty()) return false;
    if (kind->texts != MarkupTexts::ofPieces) return editedText(markup, kind->texts).has_value();
    return !std::ranges::equal(textsOfPieces(markup), markup.sourceArtData(), {}, {},
                               [](const auto& click) { return click->originalText(); });
}

std::vector<std::string> textsOfPieces(const MarkupArt& markup) {
    std::vector<std::string> drawn;
    for (const auto& click : markup.sourceArtData()) drawn.push_back(click->originalText());
    return shownNow(markup, std::move(drawn));
}

}  // namespace kel::dv
