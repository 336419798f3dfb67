/*
 * Holds lists that apply a macro of the caller's choice to one attribute after another. The caller
 * passes the name of a macro with three parameters, and the list expands it once for each row, in
 * order. A macro that puts Get before its second argument would turn the row for tracking into
 * GetTracking, with int as the type. Nothing separates the expansions, so the macro must bring its
 * own semicolons or commas. The types are looked up where a list is expanded, so they must be
 * declared there. A type with a bare comma would be split into two arguments.
 */
#pragma once

// The attributes of text, from which features and inspectors are both made. A row says how the attribute is read here,
// its name in the engine, and the type of its value.

// clang-format off

#define KEL_COMMON_CHAR_ATTRIBUTES(ATTRIBUTE) \
    ATTRIBUTE(lineDashArray, LineDashArray, std::vector<double>) \
    ATTRIBUTE(lineDashOffset, LineDashOffset, double) \
    ATTRIBUTE(miterLimit, MiterLimit, double) \
    ATTRIBUTE(lineWidth, LineWidth, double) \
    ATTRIBUTE(lineJoin, LineJoin, ATE::LineJoinType) \
    ATTRIBUTE(lineCap, LineCap, ATE::LineCapType) \
    ATTRIBUTE(fillBackground, FillBackground, bool) \
    ATTRIBUTE(fillBackgroundColor, FillBackgroundColor, ArtColor) \
    ATTRIBUTE(strokeOverPrint, StrokeOverPrint, bool) \
    ATTRIBUTE(fillOverPrint, FillOverPrint, bool) \
    ATTRIBUTE(fillFirst, FillFirst, bool) \
    ATTRIBUTE(strokeVisible, StrokeVisible, bool) \
    ATTRIBUTE(stroke, Stroke, bool) \
    ATTRIBUTE(fillVisible, FillVisible, bool) \
    ATTRIBUTE(fill, Fill, bool) \
    ATTRIBUTE(strokeColor, StrokeColor, ArtColor) \
    ATTRIBUTE(fillColor, FillColor, ArtColor) \
    ATTRIBUTE(noBreak, NoBreak, bool) \
    ATTRIBUTE(figureStyle, FigureStyle, ATE::FigureStyle) \
    ATTRIBUTE(ornaments, Ornaments, bool) \
    ATTRIBUTE(stylisticAlternates, StylisticAlternates, bool) \
    ATTRIBUTE(connectionForms, ConnectionForms, bool) \
    ATTRIBUTE(titling, Titling, bool) \
    ATTRIBUTE(swash, Swash, bool) \
    ATTRIBUTE(ordinals, Ordinals, bool) \
    ATTRIBUTE(fractions, Fractions, bool) \
    ATTRIBUTE(oldStyle, OldStyle, bool) \
    ATTRIBUTE(alternateLigatures, AlternateLigatures, bool) \
    ATTRIBUTE(contextualLigatures, ContextualLigatures, bool) \
    ATTRIBUTE(discretionaryLigatures, DiscretionaryLigatures, bool) \
    ATTRIBUTE(ligature, Ligature, bool) \
    ATTRIBUTE(underlineOffset, UnderlineOffset, double) \
    ATTRIBUTE(underlinePosition, UnderlinePosition, ATE::UnderlinePosition) \
    ATTRIBUTE(strikethroughPosition, StrikethroughPosition, ATE::StrikethroughPosition) \
    ATTRIBUTE(fontOpenTypePositionOption, FontOpenTypePositionOption, ATE::FontOpenTypePositionOption) \
    ATTRIBUTE(fontBaselineOption, FontBaselineOption, ATE::FontBaselineOption) \
    ATTRIBUTE(fontCapsOption, FontCapsOption, ATE::FontCapsOption) \
    ATTRIBUTE(characterRotation, CharacterRotation, double) \
    ATTRIBUTE(baselineShift, BaselineShift, double) \
    ATTRIBUTE(tracking, Tracking, int) \
    ATTRIBUTE(leading, Leading, double) \
    ATTRIBUTE(autoLeading, AutoLeading, bool) \
    ATTRIBUTE(verticalScale, VerticalScale, double) \
    ATTRIBUTE(horizontalScale, HorizontalScale, double) \
    ATTRIBUTE(fontSize, FontSize, double) \
    ATTRIBUTE(font, Font, Ref<Font>)

/// What character features hold.
#define KEL_CHAR_ATTRIBUTES(ATTRIBUTE) \
    KEL_COMMON_CHAR_ATTRIBUTES(ATTRIBUTE) \
    ATTRIBUTE(autoKernType, AutoKernType, ATE::AutoKernType)

/// What the character inspector lists. Synthetic faces follow from the font and cannot be set.
#define KEL_INSPECTED_CHAR_ATTRIBUTES(ATTRIBUTE) \
    KEL_COMMON_CHAR_ATTRIBUTES(ATTRIBUTE) \
    ATTRIBUTE(syntheticBold, SyntheticBold, bool) \
    ATTRIBUTE(syntheticItalic, SyntheticItalic, bool)

// These rows are also the first part of KEL_PARA_ATTRIBUTES, so a row added here reaches the users
// of both lists, and must not be repeated there or it would expand twice. The word, letter and
// glyph spacing values and the default tab width are only in the longer list, and code that
// expands this one alone passes them by. The type in a row has to match the engine's value: the
// plain fromEngine template deduces a single type from the value and the output, so an int row for
// a double value would not fit it.
#define KEL_PARA_ATTRIBUTES_CLEARED_ALONE(ATTRIBUTE) \
    ATTRIBUTE(justification, Justification, ATE::ParagraphJustification) \
    ATTRIBUTE(firstLineIndent, FirstLineIndent, double) \
    ATTRIBUTE(startIndent, StartIndent, double) \
    ATTRIBUTE(endIndent, EndIndent, double) \
    ATTRIBUTE(spaceBefore, SpaceBefore, double) \
    ATTRIBUTE(spaceAfter, SpaceAfter, double) \
    ATTRIBUTE(autoHyphenate, AutoHyphenate, bool) \
    ATTRIBUTE(hyphenatedWordSize, HyphenatedWordSize, int) \
    ATTRIBUTE(preHyphenSize, PreHyphenSize, int) \
    ATTRIBUTE(postHyphenSize, PostHyphenSize, int) \
    ATTRIBUTE(consecutiveHyphenLimit, ConsecutiveHyphenLimit, int) \
    ATTRIBUTE(hyphenationZone, HyphenationZone, double) \
    ATTRIBUTE(hyphenateCapitalized, HyphenateCapitalized, bool) \
    ATTRIBUTE(hyphenationPreference, HyphenationPreference, double) \
    ATTRIBUTE(singleWordJustification, SingleWordJustification, ATE::ParagraphJustification) \
    ATTRIBUTE(autoLeadingPercentage, AutoLeadingPercentage, double) \
    ATTRIBUTE(leadingType, LeadingType, ATE::LeadingType) \
    ATTRIBUTE(everyLineComposer, EveryLineComposer, bool) \
    ATTRIBUTE(composerEngine, ComposerEngine, ATE::ComposerEngine)

/// The plain values that paragraph features hold and the paragraph inspector lists.
#define KEL_PARA_ATTRIBUTES(ATTRIBUTE) \
    KEL_PARA_ATTRIBUTES_CLEARED_ALONE(ATTRIBUTE) \
    ATTRIBUTE(desiredWordSpacing, DesiredWordSpacing, double) \
    ATTRIBUTE(minWordSpacing, MinWordSpacing, double) \
    ATTRIBUTE(maxWordSpacing, MaxWordSpacing, double) \
    ATTRIBUTE(desiredLetterSpacing, DesiredLetterSpacing, double) \
    ATTRIBUTE(minLetterSpacing, MinLetterSpacing, double) \
    ATTRIBUTE(maxLetterSpacing, MaxLetterSpacing, double) \
    ATTRIBUTE(desiredGlyphScaling, DesiredGlyphScaling, double) \
    ATTRIBUTE(minGlyphScaling, MinGlyphScaling, double) \
    ATTRIBUTE(maxGlyphScaling, MaxGlyphScaling, double) \
    ATTRIBUTE(defaultTabWidth, DefaultTabWidth, double)

// clang-format on
