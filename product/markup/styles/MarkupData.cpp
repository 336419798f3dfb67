/*
 * Builds markup records with two nested styles, each with a version string of its own, and sorts
 * markup types into labels and dimensions.
 */
#include "product/markup/styles/MarkupData.h"

namespace kel::dv {

MarkupData::MarkupData(const std::string& version, const std::string& dimStyleVersion,
                       const std::string& labelStyleVersion)
    : Record(version, true) {
    dimensionStyle()->setVersionString(dimStyleVersion);
    labelStyle()->setVersionString(labelStyleVersion);
}

MarkupData::MarkupData(const MarkupData& other)
    : MarkupData(other.versionString(), other.dimensionStyle()->versionString(), other.labelStyle()->versionString()) {
    copyMembers(other);
}

bool MarkupData::isLabelType() const {
    const Type type = markupType();
    // Within the range only multiples of ten are labels; `isDimensionType` takes all the others
    // except None and ChildPiece.
    return type >= Bubble && type <= SectionLine && type % 10 == 0;
}

bool MarkupData::isDimensionType() const {
    const Type type = markupType();
    return type != None && type != ChildPiece && !isLabelType();
}

}  // namespace kel::dv
