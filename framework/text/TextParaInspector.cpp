/*
 * Generates one list method for each paragraph attribute, from the same attribute list that
 * TextParaFeatures uses.
 */
#include "framework/text/TextParaInspector.h"

#include "framework/text/AttributeValues.h"

namespace kel::plugin {

#define KEL_DEFINE_LIST(name, Name, Value) \
    std::vector<Value> TextParaInspector::name() const { return valuesOf<Value>(engine_.Get##Name()); }

KEL_PARA_ATTRIBUTES(KEL_DEFINE_LIST)

}  // namespace kel::plugin
