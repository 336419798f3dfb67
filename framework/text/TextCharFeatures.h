#pragma once

#include "foundation/containers/Ref.h"
#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Font.h"
#include "framework/text/TextAttributes.h"
#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

/// A set of character attributes, each assigned or not: `bool fontSize(double&)`, `setFontSize(double)` and
/// `clearFontSize()`, and so for all of `KEL_CHAR_ATTRIBUTES`. It changes a text only when a range takes it.
///
/// Reading answers whether the attribute is assigned. If not, a plain value is overwritten all the same and means
/// nothing; colours, fonts and dashes stay as they were.
class TextCharFeatures : public TextObject<TextCharFeatures, ATE::ICharFeatures> {
public:
    using TextObject::TextObject;
    static void acquireHostSuite() { host::atePaint(); }

    ATE::ICharFeatures iCharFeatures() const { return engine_; }
    /// Makes an independent set with the same values.
    Ref<TextCharFeatures> duplicate() const { return acquire(engine_.Clone().GetRef()); }

    // A value that the host cannot convert is not set. Only the first six dashes count; an empty list of dashes is a
    // value too.
#define KEL_DECLARE_ATTRIBUTE(name, Name, Value) \
    bool name(Value& value) const;               \
    void set##Name(const Value& value);          \
    void clear##Name();
    KEL_CHAR_ATTRIBUTES(KEL_DECLARE_ATTRIBUTE)
#undef KEL_DECLARE_ATTRIBUTE
};

}  // namespace kel::plugin
