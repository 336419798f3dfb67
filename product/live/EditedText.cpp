#include "product/live/EditedText.h"

#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"

#include <algorithm>
#include <vector>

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
    return (mark + click.originalText() + mark).find(mark + text + mark) != std::string::npos;
}

/// In the order in which the pieces were drawn.
std::vector<std::string> textsOfPieces(const MarkupArt& markup) {
    std::vector<std::string> texts;
    for (std::unique_ptr<Art> piece = markup.lastChild(); piece; piece = piece->priorSibling()) {
        const std::unique_ptr<Art> text =
            piece->artType() == kTextFrameArt ? piece->clone() : MarkupArt(piece.get()).firstTextChild();
        if (text) texts.push_back(contents(*text));
    }
    return texts;
}

void keepPieces(Redrawing& old, DimensionStyle& style) {
    const std::vector<std::string> texts = textsOfPieces(old.markupArt());
    const auto clicks = std::min<std::size_t>(texts.size(), old.clickCount());
    bool edited = false;
    for (unsigned i = 0; i < clicks; ++i) edited |= texts[i] != old.click(i)->originalText();
    if (!edited) return;

    style.setFormat(DimensionStyle::Format::custom);
    old.markupData().dimensionStyle()->setFormat(DimensionStyle::Format::custom);
    for (unsigned i = 0; i < clicks; ++i) old.click(i)->setOriginalText(texts[i]);
}

}  // namespace

void keepEditedText(Redrawing& old, DimensionStyle& style, bool inPieces) {
    if (inPieces) return keepPieces(old, style);
    const std::unique_ptr<Art> art = old.markupArt().firstTextChild();
    const std::string text = art ? contents(*art) : std::string();
    if (!art || wasDrawn(text, *old.click(0))) return;
    style.setFormat(DimensionStyle::Format::custom);
    style.setCustomText(text);
}

void keepEditedText(const Redrawing& old, LabelStyle& style) {
    const std::unique_ptr<Art> art = old.markupArt().lastTextChild();
    if (!art) return;
    std::string text = contents(*art);
    const MarkupData::Type type = old.markupArt().markupData()->markupType();
    if (type == MarkupData::DatumTarget || type == MarkupData::SectionLine) {
        std::unique_ptr<Art> other = art->priorSibling();
        while (other && other->artType() != kTextFrameArt) other = other->priorSibling();
        if (other) text += markupOriginalTextDelimiter + contents(*other);
    }
    if (text == old.click(0)->originalText()) return;
    style.setFormat(LabelStyle::Format::custom);
    style.setCustomText(text);
}

}  // namespace kel::dv
