#pragma once

#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Font.h"
#include "framework/text/TextAttributes.h"
#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

/// The values that character attributes take in a text, in the text's order: `std::vector<double> fontSize()`, and so
/// for all of `KEL_INSPECTED_CHAR_ATTRIBUTES`.
///
/// Where the text has no colour, font or dashes, nothing is listed, so places in these lists do not match those in the
/// others. A font that is none of the host's is listed as null.
class TextCharInspector : public TextObject<TextCharInspector, ATE::ICharInspector> {
public:
    using TextObject::TextObject;
    static void acquireHostSuite() { host::atePaint(); }

    ATE::ICharInspector iCharInspector() const { return engine_; }

#define KEL_DECLARE_LIST(name, Name, Value) std::vector<Value> name() const;
    KEL_INSPECTED_CHAR_ATTRIBUTES(KEL_DECLARE_LIST)
#undef KEL_DECLARE_LIST
};

}  // namespace kel::plugin
