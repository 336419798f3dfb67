#pragma once

#include "framework/art/paint/ArtColor.h"
#include "framework/art/paint/Font.h"
#include "framework/text/TextObject.h"

#include <vector>

namespace kel::plugin {

// How the values of attributes cross between the engine and the plug-in.

/// Returns whether the attribute has a value. A plain value is written to `out` even if it is not assigned; the other
/// kinds are not.
template <class Plain>
bool fromEngine(bool assigned, const Plain& value, Plain& out) {
    out = value;
    return assigned;
}
/// Returns false also for a paint that is not a colour of the host.
bool fromEngine(bool assigned, const ATE::IApplicationPaint&, ArtColor& out);
/// A font that the host does not know still counts as a value, and reads as null.
bool fromEngine(bool assigned, const ATE::IFont&, Ref<Font>& out);
bool fromEngine(bool assigned, const ATE::IArrayReal&, std::vector<double>& out);

/// Converts the items of an engine's array in order, and leaves out those that have no value.
template <class Value, class Array>
std::vector<Value> valuesOf(const Array& array) {
    std::vector<Value> values;
    for (int i = 0, count = array.IsNull() ? 0 : array.GetSize(); i < count; ++i)
        if (Value value{}; fromEngine(true, array.Item(i), value)) values.push_back(std::move(value));
    return values;
}

template <class Plain>
Plain toEngine(const Plain& value) {
    return value;
}
// These are null for what the host cannot convert.
ATE::IApplicationPaint toEngine(const ArtColor&);
ATE::IFont toEngine(const Ref<Font>&);
ATE::IArrayReal toEngine(const std::vector<double>& dashes);

}  // namespace kel::plugin
