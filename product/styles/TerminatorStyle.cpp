/*
 * Builds the style of a line's end from given values or a stored record, and turns it into a host
 * path style.
 */
#include "product/styles/TerminatorStyle.h"

#include "product/styles/LinePathStyle.h"

namespace kel::dv {

TerminatorStyle::TerminatorStyle(Type type, double length, double weight, const geo::Angle& angle,
                                 const std::string& version)
    : Record(version, false) {
    setTermType(type);
    setLength(length);
    setWeight(weight);
    setAngle(angle);
}

std::unique_ptr<TerminatorStyle> TerminatorStyle::getOrCreate(json::Node* parent, const std::string& key, Type type,
                                                              double length, double weight, const geo::Angle& angle,
                                                              const std::string& version) {
    // The type and measures are used only in the factory, so they do not overwrite a record that
    // is found.
    return findOrMake<TerminatorStyle>(
        parent, key, [&] { return std::make_unique<TerminatorStyle>(type, length, weight, angle, version); });
}

// The stroke width is the terminator's own weight, while the colour must come from the caller
// because this style stores none.
AIPathStyle TerminatorStyle::pathStyle(const ArtColor& color) const {
    AIPathStyle style = linePathStyle(color, weight());
    const Type type = termType();
    // Other types, hollowArrow and whiteDot among them, get the stroke without this fill.
    if (type == Type::filledArrow || type == Type::filledDot || type == Type::halfArrow) fill(style, color);
    return style;
}

}  // namespace kel::dv
