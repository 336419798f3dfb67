/*
 * Generates one list method for each inspected character attribute, with valuesOf converting what
 * the engine returns.
 */
#include "framework/text/TextCharInspector.h"

#include "framework/text/AttributeValues.h"

namespace kel::plugin {

#define KEL_DEFINE_LIST(name, Name, Value) \
    std::vector<Value> TextCharInspector::name() const { return valuesOf<Value>(engine_.Get##Name()); }

KEL_INSPECTED_CHAR_ATTRIBUTES(KEL_DEFINE_LIST)

}  // namespace kel::plugin
