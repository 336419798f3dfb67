/*
 * Settles what a dimension's text says, draws it and makes its fractions and tolerances small.
 * dimensionText formats the length, lets shownText choose between it and a letter, number or
 * custom text, and centres the drawn art on its point. Only a measurement then goes through
 * dimensionTextPostProcess, which splits the text into an upper and a lower line and restyles
 * parts of each. The parts are found in the string but applied to the art by position, so both
 * must hold the same characters.
 */
#include "product/tools/dimensions/DimensionLettering.h"

#include "framework/host/values/TextConversion.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextCharFeatures.h"
#include "framework/text/TextRange.h"
#include "product/tools/pieces/Pieces.h"
#include "product/units/DimensionText.h"
#include "product/units/LabelNumbering.h"

namespace kel::dv::draw {

namespace {

using Format = DimensionStyle::Format;

/// A part of a text, counted in UTF-16 units as the text engine does.
struct Stretch {
    // The end is the first unit after the part, so {2, 3} is one character.
    std::size_t start, end;
    bool empty() const { return start >= end; }
};

/// Shrinks a part of the text to 70% of the size of its first character, as a part with mixed sizes has no size of its
/// own.
void shrink(Art& art, const Stretch& stretch, bool raise) {
    const Ref<plugin::TextRange> range = art.text()->textRange();
    if (!range || stretch.empty()) return;
    const int start = static_cast<int>(stretch.start);
    // The range is narrowed to one character to read its size, and widened to the whole part below
    // before the look is applied.
    range->setRange(start, start + 1);
    const Ref<plugin::TextCharFeatures> look = range->localCharFeatures();
    if (!look) return;
    double size = 0;
    // Used when the character reports no size.
    if (!look->fontSize(size)) size = 12;

    // A size of 12 gives letters of 8.4, raised by 2.4 if asked for.
    look->setFontSize(0.7 * size);
    look->setBaselineShift(raise ? 0.2 * size : 0);
    range->setRange(start, static_cast<int>(stretch.end));
    range->replaceOrAddLocalCharFeatures(look.get());
}

bool isDigit(char16_t c) { return c >= u'0' && c <= u'9'; }

/// Makes the first fraction in the line small, and raises its numerator.
void shrinkFraction(Art& art, const std::u16string& text, const Stretch& line) {
    const std::size_t slash = text.find(u'/', line.start);
    // Covers a line without a slash too: the search runs on into the next line or finds nothing,
    // and either result is at or past the end. A slash at the edge of the line has no digits on
    // one side.
    if (slash >= line.end || slash == line.start || slash + 1 == line.end) return;
    // Both parts begin empty at the slash and grow over the digits around it. In "3 1/2" the slash
    // is at 3, the numerator becomes {2, 3} and the denominator {4, 5}; the slash keeps its size.
    Stretch numerator{slash, slash}, denominator{slash + 1, slash + 1};
    while (numerator.start > line.start && isDigit(text[numerator.start - 1])) --numerator.start;
    while (denominator.end < line.end && isDigit(text[denominator.end])) ++denominator.end;
    shrink(art, numerator, true);
    shrink(art, denominator, false);
}

/// Makes the text from the ± sign to the end of the line small and raises it, except for the parenthesis that closes a
/// reference value.
void raiseTolerance(Art& art, const std::u16string& text, const Stretch& line, bool inParentheses) {
    const std::size_t sign = text.find(u'±', line.start);
    // In "(10±0.5)" the sign is at 3 and the line ends at 8, so {3, 7} is raised and the closing
    // parenthesis stays as it is.
    if (sign < line.end) shrink(art, {sign, line.end - (inParentheses ? 1 : 0)}, true);
}

}  // namespace

std::string shownText(const std::string& measurement, const NewMarkup& markup, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    // The index of the click selects its letter, number and custom text in the markup.
    const auto piece = static_cast<std::size_t>(click.index());
    const long long letter = markup.letter(piece), number = markup.number(piece);
    const auto text = [&]() -> std::string {
        switch (style.format()) {
            case Format::measurement:
                return measurement;
            case Format::letters:
                return formatLabelAlpha(letter, style);
            case Format::numbers:
                return formatLabelNumber(number, style);
            case Format::custom:
                return markup.customText(piece);
        }
        return {};
    }();
    click.setOriginalText(text);
    // Letter and number are recorded in every format, even when the text shows neither.
    click.setOriginalAlphaValue(letter);
    click.setOriginalNumericValue(number);
    return text;
}

std::unique_ptr<Art> dimensionText(const ArtboardPoint& middle, double length, const NewMarkup& markup,
                                   const Art& parent, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    const std::string text = shownText(formatDimension(length, markup.scale(), style), markup, click);
    std::unique_ptr<Art> art = draw::styledText(text, middle, ATE::centreJustified, style, parent);
    // The justification settles only the horizontal place; moving the art by the middle of its box
    // centres it vertically as well. This happens at full letter size, before any part is shrunk.
    art->move(middle, plugin::BoundsPinPointType::midCenter, false);
    if (style.format() == Format::measurement) dimensionTextPostProcess(*art, text, style);
    return art;
}

void dimensionTextPostProcess(Art& art, const std::string& text, const DimensionStyle& style) {
    const std::u16string units = plugin::stdStringToUString(text).units();
    // Without a line break the upper line is the whole text and the lower one is empty: "12" gives
    // {0, 2} and {2, 2}, while "12\n5" gives {0, 2} and {3, 4}.
    const Stretch upper{0, std::min(units.find(u'\n'), units.size())};
    const Stretch lower{std::min(upper.end + 1, units.size()), units.size()};
    const auto fractional = [](const UnitsStyle* shown) { return shown->valueFormat() == ValueFormatType::fractional; };

    if (style.upperUnitsSmallFractions() && fractional(style.units())) shrinkFraction(art, units, upper);
    if (style.lowerUnitsSmallFractions() && fractional(style.lowerUnits())) shrinkFraction(art, units, lower);
    // Tolerances follow fractions, so a fraction inside a tolerance is not shrunk twice: the size
    // is taken from the ± sign, which is still full, and replaces that of the digits.
    if (style.upperUnitsToleranceSuperscript()) raiseTolerance(art, units, upper, style.upperUnitsAddReferenceParens());
    if (style.lowerUnitsToleranceSuperscript()) raiseTolerance(art, units, lower, style.lowerUnitsAddReferenceParens());
}

}  // namespace kel::dv::draw
