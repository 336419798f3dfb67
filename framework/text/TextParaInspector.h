#pragma once

#include "framework/text/TextAttributes.h"
#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

/// The values that paragraph attributes take in a text, in the text's order and with repeats:
/// `std::vector<double> startIndent()`, and so for all of `KEL_PARA_ATTRIBUTES`.
class TextParaInspector : public TextObject<TextParaInspector, ATE::IParaInspector> {
public:
    using TextObject::TextObject;

    ATE::IParaInspector iParaInspector() const { return engine_; }

#define KEL_DECLARE_LIST(name, Name, Value) std::vector<Value> name() const;
    KEL_PARA_ATTRIBUTES(KEL_DECLARE_LIST)
#undef KEL_DECLARE_LIST
};

}  // namespace kel::plugin
