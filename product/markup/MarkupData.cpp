#include "product/markup/MarkupData.h"

#include "framework/art/paint/Font.h"

namespace kel::dv {

namespace {

/// Copied, since new markup is too common to be made member by member. The host's font is one of the defaults.
Ref<json::Node> newMarkup() {
    static Ref<json::Node> defaults;
    static std::string defaultFont;
    const Ref<plugin::Font> font = plugin::Font::acquireDefault();
    const std::string name = font ? font->name() : "";
    if (!defaults || defaultFont != name) {
        const MarkupData made{Ref<json::Node>()};
        // Each style has asked for the font, and the host may have failed to tell one of them.
        made.dimensionStyle()->font()->setFaceOf(*made.labelStyle()->font());
        defaultFont = made.labelStyle()->font()->faceName();
        defaults = made.dataNode();
    }
    return defaults->clone();
}

}  // namespace

MarkupData::MarkupData(const std::string& version, const std::string& dimStyleVersion,
                       const std::string& labelStyleVersion)
    : MarkupData(newMarkup()) {
    setVersionString(version);
    // Without reading the styles.
    plugin::PersistentVersionedData(dimensionStyle_.node()).setVersionString(dimStyleVersion);
    plugin::PersistentVersionedData(labelStyle_.node()).setVersionString(labelStyleVersion);
}

MarkupData::MarkupData(const MarkupData& other)
    : MarkupData(other.versionString(), other.dimensionStyle()->versionString(), other.labelStyle()->versionString()) {
    copyMembers(other);
}

bool MarkupData::isLabelType() const {
    const Type type = markupType();
    return type >= Bubble && type <= SectionLine && type % 10 == 0;
}

bool MarkupData::isDimensionType() const {
    const Type type = markupType();
    return type != None && type != ChildPiece && !isLabelType();
}

}  // namespace kel::dv
