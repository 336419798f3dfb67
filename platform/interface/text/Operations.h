/*
 * Applies macros to rows: each list takes other macros as parameters and calls them once per row.
 * EngineSuites.h turns an operation list into function pointers and Wrappers.h turns the same list
 * into methods, so a row's name and types reach both at once. In a table the rows follow
 * `addReference` and `release` in list order, which makes that order binary layout: inserting or
 * removing a row shifts every slot behind it. Lists nest, so a change to ATE_TEXT_PARTS moves
 * slots in the tables of ranges, stories and story collections alike.
 */
#pragma once

// What the text engine can do, as data: its suites and, for each kind of object, its operations and attributes. The
// suites' tables, the wrapper classes and the stand-in engine are all generated from these lists.

// clang-format off

/// Each row has the kind, its version in host 15 and its version in the later hosts. The plug-in asks for the suites in
/// this order.
#define ATE_SUITES(SUITE) \
    SUITE(ApplicationPaint, 1, 1) \
    SUITE(ApplicationTextResources, 1, 1) \
    SUITE(ArrayApplicationPaintRef, 1, 1) \
    SUITE(ArrayArrayReal, 1, 1) \
    SUITE(ArrayAutoKernType, 1, 1) \
    SUITE(ArrayBaselineDirection, 1, 1) \
    SUITE(ArrayBool, 1, 1) \
    SUITE(ArrayBurasagariType, 1, 1) \
    SUITE(ArrayFigureStyle, 1, 1) \
    SUITE(ArrayFontBaselineOption, 1, 1) \
    SUITE(ArrayFontCapsOption, 1, 1) \
    SUITE(ArrayFontOpenTypePositionOption, 1, 1) \
    SUITE(ArrayFontRef, 1, 1) \
    SUITE(ArrayGlyphID, 1, 1) \
    SUITE(ArrayInteger, 1, 1) \
    SUITE(ArrayKinsokuRef, 1, 1) \
    SUITE(ArrayLanguage, 1, 1) \
    SUITE(ArrayLeadingType, 1, 1) \
    SUITE(ArrayLineCapType, 1, 1) \
    SUITE(ArrayLineJoinType, 1, 1) \
    SUITE(ArrayMojiKumiRef, 1, 1) \
    SUITE(ArrayMojiKumiSetRef, 1, 1) \
    SUITE(ArrayParagraphJustification, 1, 1) \
    SUITE(ArrayPreferredKinsokuOrder, 1, 1) \
    SUITE(ArrayReal, 1, 1) \
    SUITE(ArrayRealMatrix, 1, 1) \
    SUITE(ArrayRealPoint, 1, 1) \
    SUITE(ArrayStrikethroughPosition, 1, 1) \
    SUITE(ArrayStyleRunAlignment, 1, 1) \
    SUITE(ArrayTabStopsRef, 1, 1) \
    SUITE(ArrayUnderlinePosition, 1, 1) \
    SUITE(ArrayWariChuJustification, 1, 1) \
    SUITE(CharFeatures, 101, 101) \
    SUITE(CharInspector, 101, 101) \
    SUITE(CharStyle, 1, 1) \
    SUITE(CharStyles, 1, 1) \
    SUITE(CharStylesIterator, 1, 1) \
    SUITE(CompFont, 1, 1) \
    SUITE(CompFontClass, 1, 1) \
    SUITE(CompFontClassSet, 1, 1) \
    SUITE(CompFontComponent, 1, 1) \
    SUITE(CompFontSet, 1, 1) \
    SUITE(DocumentTextResources, 101, 101) \
    SUITE(Find, 101, 101) \
    SUITE(Font, 1, 1) \
    SUITE(Glyph, 1, 1) \
    SUITE(GlyphRun, 1, 1) \
    SUITE(GlyphRunsIterator, 1, 1) \
    SUITE(Glyphs, 1, 1) \
    SUITE(GlyphsIterator, 1, 1) \
    SUITE(Kinsoku, 1, 1) \
    SUITE(KinsokuSet, 1, 1) \
    SUITE(MojiKumi, 1, 1) \
    SUITE(MojiKumiSet, 1, 1) \
    SUITE(ParaFeatures, 101, 101) \
    SUITE(ParaInspector, 101, 101) \
    SUITE(ParaStyle, 1, 1) \
    SUITE(ParaStyles, 1, 1) \
    SUITE(ParaStylesIterator, 1, 1) \
    SUITE(Paragraph, 1, 1) \
    SUITE(ParagraphsIterator, 1, 1) \
    SUITE(Spell, 101, 101) \
    SUITE(Stories, 1, 1) \
    SUITE(Story, 1, 1) \
    SUITE(TabStop, 1, 1) \
    SUITE(TabStops, 1, 1) \
    SUITE(TabStopsIterator, 1, 1) \
    SUITE(TextFrame, 101, 101) \
    SUITE(TextFramesIterator, 1, 1) \
    SUITE(TextLine, 1, 1) \
    SUITE(TextLinesIterator, 1, 1) \
    SUITE(TextRange, 1, 1) \
    SUITE(TextRanges, 1, 1) \
    SUITE(TextRangesIterator, 1, 1) \
    SUITE(TextResources, 1, 1) \
    SUITE(TextRunsIterator, 1, 1) \
    SUITE(VersionInfo, 1, 1) \
    SUITE(WordsIterator, 1, 1) \
    SUITE(ArrayComposerEngine, 1, 1) \
    SUITE(ArrayDiacVPos, 1, 1) \
    SUITE(ArrayDigitSet, 1, 1) \
    SUITE(ArrayDirOverride, 1, 1) \
    SUITE(ArrayJustificationMethod, 1, 1) \
    SUITE(ArrayKashidas, 1, 1) \
    SUITE(ArrayLine, 1, 1) \
    SUITE(ArrayParagraphDirection, 1, 1) \
    SUITE(ArrayKashidaWidth, 0, 1)

/// Arrays and what they hold: values of attributes.
#define ATE_VALUE_ARRAYS(ARRAY) \
    ARRAY(ArrayApplicationPaintRef, IApplicationPaint) \
    ARRAY(ArrayArrayReal, IArrayReal) \
    ARRAY(ArrayBool, bool) \
    ARRAY(ArrayComposerEngine, ComposerEngine) \
    ARRAY(ArrayFigureStyle, FigureStyle) \
    ARRAY(ArrayFontBaselineOption, FontBaselineOption) \
    ARRAY(ArrayFontCapsOption, FontCapsOption) \
    ARRAY(ArrayFontOpenTypePositionOption, FontOpenTypePositionOption) \
    ARRAY(ArrayFontRef, IFont) \
    ARRAY(ArrayInteger, int) \
    ARRAY(ArrayLeadingType, LeadingType) \
    ARRAY(ArrayLineCapType, LineCapType) \
    ARRAY(ArrayLineJoinType, LineJoinType) \
    ARRAY(ArrayParagraphJustification, ParagraphJustification) \
    ARRAY(ArrayReal, double) \
    ARRAY(ArrayStrikethroughPosition, StrikethroughPosition) \
    ARRAY(ArrayUnderlinePosition, UnderlinePosition)

// An element type may appear in one row only, because each row also specialises
// `ArrayFor<Element>`, which leads from a value's type to its array: `double` gives `IArrayReal`.
// A second row for `double` would define that specialisation twice. Each kind must also have a row
// in ATE_SUITES, which declares its `_` and `I` types.
#define ATE_ARRAYS(ARRAY) \
    ATE_VALUE_ARRAYS(ARRAY) \
    ARRAY(ArrayGlyphID, GlyphID) \
    ARRAY(ArrayRealPoint, AIRealPoint)

/// Iterators and their items.
#define ATE_ITERATORS(ITERATOR) \
    ITERATOR(GlyphRunsIterator, IGlyphRun) \
    ITERATOR(ParagraphsIterator, IParagraph) \
    ITERATOR(TextFramesIterator, ITextFrame) \
    ITERATOR(TextLinesIterator, ITextLine) \
    ITERATOR(TextRunsIterator, ITextRange)

// Attributes of text: type, name.
#define ATE_CHAR_ATTRIBUTES_INSPECTED(ATTRIBUTE) \
    ATTRIBUTE(IArrayReal, LineDashArray) \
    ATTRIBUTE(double, LineDashOffset) \
    ATTRIBUTE(double, MiterLimit) \
    ATTRIBUTE(double, LineWidth) \
    ATTRIBUTE(LineJoinType, LineJoin) \
    ATTRIBUTE(LineCapType, LineCap) \
    ATTRIBUTE(bool, FillBackground) \
    ATTRIBUTE(IApplicationPaint, FillBackgroundColor) \
    ATTRIBUTE(bool, StrokeOverPrint) \
    ATTRIBUTE(bool, FillOverPrint) \
    ATTRIBUTE(bool, FillFirst) \
    ATTRIBUTE(bool, StrokeVisible) \
    ATTRIBUTE(bool, Stroke) \
    ATTRIBUTE(bool, FillVisible) \
    ATTRIBUTE(bool, Fill) \
    ATTRIBUTE(IApplicationPaint, StrokeColor) \
    ATTRIBUTE(IApplicationPaint, FillColor) \
    ATTRIBUTE(bool, NoBreak) \
    ATTRIBUTE(FigureStyle, FigureStyle) \
    ATTRIBUTE(bool, Ornaments) \
    ATTRIBUTE(bool, StylisticAlternates) \
    ATTRIBUTE(bool, ConnectionForms) \
    ATTRIBUTE(bool, Titling) \
    ATTRIBUTE(bool, Swash) \
    ATTRIBUTE(bool, Ordinals) \
    ATTRIBUTE(bool, Fractions) \
    ATTRIBUTE(bool, OldStyle) \
    ATTRIBUTE(bool, AlternateLigatures) \
    ATTRIBUTE(bool, ContextualLigatures) \
    ATTRIBUTE(bool, DiscretionaryLigatures) \
    ATTRIBUTE(bool, Ligature) \
    ATTRIBUTE(double, UnderlineOffset) \
    ATTRIBUTE(UnderlinePosition, UnderlinePosition) \
    ATTRIBUTE(StrikethroughPosition, StrikethroughPosition) \
    ATTRIBUTE(FontOpenTypePositionOption, FontOpenTypePositionOption) \
    ATTRIBUTE(FontBaselineOption, FontBaselineOption) \
    ATTRIBUTE(FontCapsOption, FontCapsOption) \
    ATTRIBUTE(double, CharacterRotation) \
    ATTRIBUTE(double, BaselineShift) \
    ATTRIBUTE(int, Tracking) \
    ATTRIBUTE(double, Leading) \
    ATTRIBUTE(bool, AutoLeading) \
    ATTRIBUTE(double, VerticalScale) \
    ATTRIBUTE(double, HorizontalScale) \
    ATTRIBUTE(double, FontSize) \
    ATTRIBUTE(IFont, Font)

// In the features' table each row takes three slots: get, set, clear. After `addReference`,
// `release` and `Clone`, LineDashArray therefore fills slots 4 to 6 and LineDashOffset 7 to 9.
// AutoKernType stands apart because inspectors answer with arrays and ATE_ARRAYS has none for that
// type; in the inspected list it would not compile.
#define ATE_CHAR_ATTRIBUTES(ATTRIBUTE) \
    ATE_CHAR_ATTRIBUTES_INSPECTED(ATTRIBUTE) \
    ATTRIBUTE(AutoKernType, AutoKernType)

/// These attributes follow from the font and cannot be set.
#define ATE_CHAR_ATTRIBUTES_DERIVED(ATTRIBUTE) \
    ATTRIBUTE(bool, SyntheticBold) \
    ATTRIBUTE(bool, SyntheticItalic)

// Feeds two tables with different strides. The inspector has one getter per row, so Justification
// is its slot 3; the features have three slots per row behind four operations of their own, so
// there it fills slots 7 to 9. Every type used here needs a row in ATE_ARRAYS.
#define ATE_PARA_ATTRIBUTES_INSPECTED(ATTRIBUTE) \
    ATTRIBUTE(ParagraphJustification, Justification) \
    ATTRIBUTE(double, FirstLineIndent) \
    ATTRIBUTE(double, StartIndent) \
    ATTRIBUTE(double, EndIndent) \
    ATTRIBUTE(double, SpaceBefore) \
    ATTRIBUTE(double, SpaceAfter) \
    ATTRIBUTE(bool, AutoHyphenate) \
    ATTRIBUTE(int, HyphenatedWordSize) \
    ATTRIBUTE(int, PreHyphenSize) \
    ATTRIBUTE(int, PostHyphenSize) \
    ATTRIBUTE(int, ConsecutiveHyphenLimit) \
    ATTRIBUTE(double, HyphenationZone) \
    ATTRIBUTE(bool, HyphenateCapitalized) \
    ATTRIBUTE(double, HyphenationPreference) \
    ATTRIBUTE(double, DesiredWordSpacing) \
    ATTRIBUTE(double, MaxWordSpacing) \
    ATTRIBUTE(double, MinWordSpacing) \
    ATTRIBUTE(double, DesiredLetterSpacing) \
    ATTRIBUTE(double, MaxLetterSpacing) \
    ATTRIBUTE(double, MinLetterSpacing) \
    ATTRIBUTE(double, DesiredGlyphScaling) \
    ATTRIBUTE(double, MaxGlyphScaling) \
    ATTRIBUTE(double, MinGlyphScaling) \
    ATTRIBUTE(ParagraphJustification, SingleWordJustification) \
    ATTRIBUTE(double, AutoLeadingPercentage) \
    ATTRIBUTE(LeadingType, LeadingType) \
    ATTRIBUTE(double, DefaultTabWidth) \
    ATTRIBUTE(bool, EveryLineComposer) \
    ATTRIBUTE(ComposerEngine, ComposerEngine)

// The two added rows hold engine objects, which cross as `_TabStops*` and `_CharFeatures*`.
// Neither type has an array in ATE_ARRAYS, so they can be read, set and cleared on features but
// not inspected.
#define ATE_PARA_ATTRIBUTES(ATTRIBUTE) \
    ATE_PARA_ATTRIBUTES_INSPECTED(ATTRIBUTE) \
    ATTRIBUTE(ITabStops, TabStops) \
    ATTRIBUTE(ICharFeatures, DefaultCharFeatures)

// Operations by kind of object. CALL0, CALL1 and CALL2 take result, name and so many types of arguments.
#define ATE_PROPERTY(CALL0, CALL1, Type, Name) CALL0(Type, Get##Name) CALL1(void, Set##Name, Type)

/// Everything that holds text can list it.
#define ATE_TEXT_PARTS(CALL0) \
    CALL0(ITextRanges, GetTextSelection) \
    CALL0(IWordsIterator, GetWordsIterator) \
    CALL0(IParagraphsIterator, GetParagraphsIterator) \
    CALL0(ITextRunsIterator, GetTextRunsIterator)

/// One range and a collection of ranges share these operations.
#define ATE_RANGE_EDITING(CALL0, CALL1, CALL2) \
    ATE_TEXT_PARTS(CALL0) \
    CALL0(int, GetSize) \
    CALL2(int, GetContents, char16_t*, int) \
    CALL1(void, Select, bool) \
    CALL0(void, DeSelect) \
    CALL1(void, ChangeCase, CaseChangeType) \
    CALL0(bool, HasLocalCharFeatures) \
    CALL0(bool, HasLocalParaFeatures) \
    CALL0(ICharFeatures, GetUniqueLocalCharFeatures) \
    CALL0(IParaFeatures, GetUniqueLocalParaFeatures) \
    CALL0(ICharFeatures, GetUniqueCharFeatures) \
    CALL0(IParaFeatures, GetUniqueParaFeatures) \
    CALL1(void, SetLocalCharFeatures, ICharFeatures) \
    CALL1(void, SetLocalParaFeatures, IParaFeatures) \
    CALL1(void, ReplaceOrAddLocalCharFeatures, ICharFeatures) \
    CALL1(void, ReplaceOrAddLocalParaFeatures, IParaFeatures) \
    CALL0(void, ClearLocalCharFeatures) \
    CALL0(void, ClearLocalParaFeatures) \
    CALL0(void, ClearNamedCharStyle) \
    CALL0(void, ClearNamedParaStyle) \
    CALL0(ICharInspector, GetCharInspector) \
    CALL0(IParaInspector, GetParaInspector)

// Names must be unique within a list, since a table cannot have two members of one name. That is
// why inserting a range is called InsertRangeAfter beside InsertAfter for characters; the wrapper
// adds the overload. Copies of an `ITextRange` share one engine object, so SetRange, Move or
// Collapse through one copy shows in the others, whereas Clone asks the engine for a range.
#define ATE_TEXT_RANGE(CALL0, CALL1, CALL2) \
    ATE_RANGE_EDITING(CALL0, CALL1, CALL2) \
    ATE_PROPERTY(CALL0, CALL1, int, Start) \
    ATE_PROPERTY(CALL0, CALL1, int, End) \
    ATE_PROPERTY(CALL0, CALL1, IStory, Story) \
    CALL2(void, SetRange, int, int) \
    CALL1(int, Move, int) \
    CALL1(void, Collapse, CollapseDirection) \
    CALL2(void, InsertAfter, const char16_t*, int) \
    CALL2(void, InsertBefore, const char16_t*, int) \
    CALL1(void, InsertRangeAfter, ITextRange) \
    CALL1(void, InsertRangeBefore, ITextRange) \
    CALL0(void, Remove) \
    CALL0(void, FitHeadlines) \
    CALL1(bool, SetNamedCharStyle, const char16_t*) \
    CALL1(bool, SetNamedParaStyle, const char16_t*) \
    CALL0(ICharStyles, GetNamedCharStyles) \
    CALL0(IParaStyles, GetNamedParaStyles) \
    CALL0(ITextFramesIterator, GetTextFramesIterator) \
    CALL0(ITextRange, Clone)

// The table puts its `create` slot directly behind these rows, so even a row added at the end
// moves it. Remove takes an index here, while the operation of that name on a single range takes
// nothing.
#define ATE_TEXT_RANGES(CALL0, CALL1, CALL2) \
    ATE_RANGE_EDITING(CALL0, CALL1, CALL2) \
    CALL1(ITextRange, Item, int) \
    CALL1(void, Add, ITextRange) \
    CALL1(void, Remove, int) \
    CALL0(void, RemoveAll)

// ATE_PROPERTY yields two neighbouring slots, getter first: GetRowCount is slot 3, SetRowCount 4,
// GetColumnCount 5. The rows from GetSelected on are written with CALL0 or CALL1 directly because
// they have no setter.
#define ATE_TEXT_FRAME(CALL0, CALL1, CALL2) \
    ATE_PROPERTY(CALL0, CALL1, int, RowCount) \
    ATE_PROPERTY(CALL0, CALL1, int, ColumnCount) \
    ATE_PROPERTY(CALL0, CALL1, bool, RowMajorOrder) \
    ATE_PROPERTY(CALL0, CALL1, double, RowGutter) \
    ATE_PROPERTY(CALL0, CALL1, double, ColumnGutter) \
    ATE_PROPERTY(CALL0, CALL1, double, Spacing) \
    ATE_PROPERTY(CALL0, CALL1, bool, OpticalAlignment) \
    ATE_PROPERTY(CALL0, CALL1, LineOrientation, LineOrientation) \
    CALL0(bool, GetSelected) \
    CALL0(int, GetType) \
    CALL1(ITextRange, GetTextRange, bool) \
    CALL0(IStory, GetStory) \
    CALL0(ITextLinesIterator, GetTextLinesIterator)

// GetKernOfRange and GetModelKernAtChar give two answers. The `int*` is an ordinary argument and
// the address for the AutoKernType follows it, so the first has the slot (`_Story*`,
// `_TextRange*`, `int*`, `AutoKernType*`). GetWholeTextRange has its own name because GetTextRange
// already takes two positions. Nothing here pairs SuspendReflow with ResumeReflow: a caller that
// suspends must also resume when a call in between throws.
#define ATE_STORY(CALL0, CALL1, CALL2) \
    ATE_TEXT_PARTS(CALL0) \
    CALL0(int, GetIndex) \
    CALL0(int, GetSize) \
    CALL0(IStories, GetStories) \
    CALL0(ITextRange, GetWholeTextRange) \
    CALL2(ITextRange, GetTextRange, int, int) \
    CALL0(ITextFramesIterator, GetTextFramesIterator) \
    CALL1(ITextFrame, GetFrame, int) \
    CALL0(IStory, Duplicate) \
    CALL2(void, SetKernForSelection, ITextRange, AutoKernType) \
    CALL2(AutoKernType, GetKernOfRange, ITextRange, int*) \
    CALL2(void, SetKernAtChar, int, int) \
    CALL2(AutoKernType, GetModelKernAtChar, int, int*) \
    CALL0(void, SuspendReflow) \
    CALL0(void, ResumeReflow)

// Focus is a property that holds a story, so SetFocus takes an `IStory`; giving the focus up is
// the separate LoseFocus, which takes none. SuspendReflow and ResumeReflow are left to the caller
// to pair, as on a single story.
#define ATE_STORIES(CALL0, CALL1, CALL2) \
    ATE_TEXT_PARTS(CALL0) \
    CALL0(int, GetSize) \
    CALL1(IStory, Item, int) \
    CALL0(ITextRanges, GetTextRanges) \
    ATE_PROPERTY(CALL0, CALL1, IStory, Focus) \
    CALL0(bool, HasFocus) \
    CALL0(void, LoseFocus) \
    CALL0(void, SuspendReflow) \
    CALL0(void, ResumeReflow)

// Does not use ATE_TEXT_PARTS although some names agree: the iterators over paragraphs and runs
// are absent and the order differs. GetTextSelection is slot 9 here, but slot 3 where
// ATE_TEXT_PARTS comes first.
#define ATE_PARAGRAPH(CALL0, CALL1, CALL2) \
    CALL0(int, GetLength) \
    CALL2(int, GetContents, char16_t*, int) \
    CALL0(IWordsIterator, GetWordsIterator) \
    CALL0(IStory, GetStory) \
    CALL0(ITextRange, GetTextRange) \
    CALL0(ITextRanges, GetTextRanges) \
    CALL0(ITextRanges, GetTextSelection)

// A middle step on the way down from frame to glyphs: a frame's GetTextLinesIterator yields lines,
// and a line's GetGlyphRunsIterator yields runs. GetTextFrame leads back up.
#define ATE_TEXT_LINE(CALL0, CALL1, CALL2) \
    CALL0(ITextRange, GetTextRange) \
    CALL0(ITextFrame, GetTextFrame) \
    CALL0(IGlyphRunsIterator, GetGlyphRunsIterator) \
    CALL0(IArrayLine, GetBaselines)

// Glyphs and characters are counted apart, since a ligature draws several characters with one
// glyph. Some names recur from the character attributes with other types: GetTracking is a
// `double` here and an `int` there, and GetUnderlinePosition is a measure here and an enumeration
// there.
#define ATE_GLYPH_RUN(CALL0, CALL1, CALL2) \
    CALL0(int, GetSize) \
    CALL0(int, GetCharacterCount) \
    CALL2(int, GetContents, char16_t*, int) \
    CALL0(IArrayRealPoint, GetOrigins) \
    CALL0(IArrayGlyphID, GetGlyphIDs) \
    CALL0(ITextLine, GetTextLine) \
    CALL0(ICharFeatures, GetCharFeatures) \
    CALL0(IFont, GetFlattenedFont) \
    CALL0(int, GetGlyphOrientation) \
    CALL0(double, GetAscent) \
    CALL0(double, GetDescent) \
    CALL0(double, GetTracking) \
    CALL0(double, GetSpaceGlyphWidth) \
    CALL0(double, GetDistanceToBaseline) \
    CALL0(double, GetUnderlinePosition) \
    CALL0(double, GetUnderlineThickness) \
    CALL0(double, GetMinCapHeight) \
    CALL0(double, GetMaxCapHeight)

// Meant for a loop that tests IsNotDone, reads Item and then calls Next, which returns nothing.
// The position belongs to the engine's object, so copies of a wrapper advance together. `Element`
// comes in as the extra argument of ATE_SUITE or ATE_WRAPPER.
#define ATE_ITERATOR(CALL0, CALL1, CALL2, Element) \
    CALL0(bool, IsNotDone) \
    CALL0(bool, IsEmpty) \
    CALL0(Element, Item) \
    CALL0(void, Next)

// Kept out of ATE_ITERATORS because it has rows beyond the common four and its table ends in a
// `create` slot. The shared rows fill slots 3 to 6, the three counts 7 to 9 and `create` 10.
#define ATE_WORDS_ITERATOR(CALL0, CALL1, CALL2) \
    ATE_ITERATOR(CALL0, CALL1, CALL2, ITextRange) \
    CALL0(int, GetTrailingCount) \
    CALL0(int, GetTrailingSpaceCount) \
    CALL0(int, GetTrailingTerminatingPunctuationCount)

// Read-only: no row changes an array. Item's slot takes the index and then an address of the
// element's crossed type, so `double*` for ArrayReal but `_Font**` for ArrayFontRef.
#define ATE_ARRAY(CALL0, CALL1, CALL2, Element) \
    CALL0(int, GetSize) \
    CALL1(Element, Item, int)

// Character and paragraph styles share these rows and differ only in `Style` and `Attributes`.
// SetName and SetParent answer with a bool besides the error code: an error becomes an exception,
// while false is returned and has to be tested by the caller. SetName passes no length, so the
// text itself must mark its end.
#define ATE_STYLE(CALL0, CALL1, CALL2, Style, Attributes) \
    CALL2(int, GetName, char16_t*, int) \
    CALL1(bool, SetName, const char16_t*) \
    CALL0(bool, HasParent) \
    CALL0(Style, GetParent) \
    CALL1(bool, SetParent, Style) \
    ATE_PROPERTY(CALL0, CALL1, Attributes, Features) \
    CALL1(void, ReplaceOrAddFeatures, Attributes)

// Has no Item row, so a style cannot be fetched by index through this list. `Style` keeps the two
// collections apart: MoveStyleTo of `ICharStyles` does not accept an `IParaStyle`.
#define ATE_STYLES(CALL0, CALL1, CALL2, Style) \
    CALL0(int, GetSize) \
    CALL2(void, MoveStyleTo, Style, int) \
    CALL0(void, ShowAllStyles) \
    CALL0(void, ShowOnlyUnreferencedStyles) \
    CALL1(void, ShowOnlyStylesReferencedIn, ITextRange)

// The leader is text, not a property: reading it needs a buffer with its size, and HasLeader tells
// separately whether there is one. SetLeader passes no length, so its text must be terminated.
#define ATE_TAB_STOP(CALL0, CALL1, CALL2) \
    ATE_PROPERTY(CALL0, CALL1, TabType, TabType) \
    ATE_PROPERTY(CALL0, CALL1, double, Position) \
    CALL0(bool, HasLeader) \
    CALL2(int, GetLeader, char16_t*, int) \
    CALL1(void, SetLeader, const char16_t*) \
    ATE_PROPERTY(CALL0, CALL1, char16_t, DecimalCharacter)

// ReplaceOrAdd takes no index, so the engine decides where the tab stop goes; Item and Remove do
// go by index.
#define ATE_TAB_STOPS(CALL0, CALL1, CALL2) \
    CALL0(int, GetSize) \
    CALL1(ITabStop, Item, int) \
    CALL1(void, ReplaceOrAdd, ITabStop) \
    CALL1(void, Remove, int) \
    CALL0(void, RemoveAll)

// Holds just what is not an attribute; the table appends ATE_CHAR_ATTRIBUTES behind it. CALL1 and
// CALL2 stay as parameters so that it is called like the other lists.
#define ATE_CHAR_FEATURES(CALL0, CALL1, CALL2) \
    CALL0(ICharFeatures, Clone)

// The three Clear operations stand beside those generated for single attributes, such as
// ClearDesiredWordSpacing. The names must stay distinct, as both sets land in one table. A row
// added here moves all attribute slots behind it.
#define ATE_PARA_FEATURES(CALL0, CALL1, CALL2) \
    CALL0(IParaFeatures, Clone) \
    CALL0(void, ClearWordSpacing) \
    CALL0(void, ClearLetterSpacing) \
    CALL0(void, ClearGlyphScaling)

// clang-format on
