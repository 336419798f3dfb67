#pragma once

#include "foundation/containers/Ref.h"
#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Font.h"
#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

// Attributes: how they are read here, their name in the engine, and their value.
// clang-format off
#define KEL_CHAR_ATTRIBUTES(ATTRIBUTE) \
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
    ATTRIBUTE(autoKernType, AutoKernType, ATE::AutoKernType) \
    ATTRIBUTE(characterRotation, CharacterRotation, double) \
    ATTRIBUTE(baselineShift, BaselineShift, double) \
    ATTRIBUTE(tracking, Tracking, int) \
    ATTRIBUTE(leading, Leading, double) \
    ATTRIBUTE(autoLeading, AutoLeading, bool) \
    ATTRIBUTE(verticalScale, VerticalScale, double) \
    ATTRIBUTE(horizontalScale, HorizontalScale, double) \
    ATTRIBUTE(fontSize, FontSize, double) \
    ATTRIBUTE(font, Font, Ref<Font>)
// clang-format on

/// A set of character attributes, each assigned or not: `bool fontSize(double&)`, `setFontSize(double)` and
/// `clearFontSize()`, and so for all of the list. It changes a text only when a range takes it.
///
/// Reading answers whether the attribute is assigned. If not, a plain value is overwritten all the same and means
/// nothing; colours, fonts and dashes stay as they were.
class TextCharFeatures : public TextObject<TextCharFeatures, ATE::ICharFeatures> {
public:
    using TextObject::TextObject;

    ATE::ICharFeatures iCharFeatures() const { return engine_; }
    /// A set of its own with the same values.
    Ref<TextCharFeatures> duplicate() const { return acquire(engine_.Clone().GetRef()); }

    // What the host cannot convert is not set. Of dashes the first six count; none at all is a value, too.
#define KEL_DECLARE_ATTRIBUTE(name, Name, Value) \
    bool name(Value& value) const;               \
    void set##Name(const Value& value);          \
    void clear##Name();
    KEL_CHAR_ATTRIBUTES(KEL_DECLARE_ATTRIBUTE)
#undef KEL_DECLARE_ATTRIBUTE
};

}  // namespace kel::plugin
