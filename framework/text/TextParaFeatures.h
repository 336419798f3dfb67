#pragma once

#include "framework/text/TextAttributes.h"
#include "framework/text/TextObject.h"

namespace kel::plugin {

class TextCharFeatures;
class TextTabStopSet;

/// A set of paragraph attributes, each assigned or not: `bool startIndent(double&)` and `setStartIndent(double)`, and
/// so for all of `KEL_PARA_ATTRIBUTES`. It changes a text only when a range takes it.
///
/// Reading answers whether the attribute is assigned. If not, a plain value is overwritten all the same and means
/// nothing; tab stops and character features stay as they were.
class TextParaFeatures : public TextObject<TextParaFeatures, ATE::IParaFeatures> {
public:
    using TextObject::TextObject;

    ATE::IParaFeatures iParaFeatures() const { return engine_; }
    /// Makes an independent set with the same values.
    Ref<TextParaFeatures> duplicate() const { return acquire(engine_.Clone().GetRef()); }

#define KEL_DECLARE_ATTRIBUTE(name, Name, Value) \
    bool name(Value& value) const;               \
    void set##Name(Value value);
    KEL_PARA_ATTRIBUTES(KEL_DECLARE_ATTRIBUTE)
#undef KEL_DECLARE_ATTRIBUTE

#define KEL_DECLARE_CLEARER(name, Name, Value) void clear##Name();
    KEL_PARA_ATTRIBUTES_CLEARED_ALONE(KEL_DECLARE_CLEARER)
#undef KEL_DECLARE_CLEARER
    // Each clears the desired value together with its minimum and maximum. The default tab width cannot be cleared.
    void clearWordSpacing() { engine_.ClearWordSpacing(); }
    void clearLetterSpacing() { engine_.ClearLetterSpacing(); }
    void clearGlyphScaling() { engine_.ClearGlyphScaling(); }

    // Setting null changes nothing; it does not clear.
    bool tabStops(Ref<TextTabStopSet>& stops) const;
    void setTabStops(const TextTabStopSet*);
    void clearTabStops() { engine_.ClearTabStops(); }
    bool defaultCharFeatures(Ref<TextCharFeatures>& features) const;
    void setDefaultCharFeatures(const TextCharFeatures*);
    void clearDefaultCharFeatures() { engine_.ClearDefaultCharFeatures(); }
};

}  // namespace kel::plugin
