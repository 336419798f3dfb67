#include "product/markup/MarkupData.h"

#include "framework/art/paint/Font.h"
#include "framework/host/HostWatch.h"

namespace kel::dv {

namespace {

/// What the record of new markup depends on.
struct Origin {
    std::string version, dimStyleVersion, labelStyleVersion;
    /// The host's default.
    std::string font;

    bool operator==(const Origin&) const = default;
};

auto withVersion(const std::string& version) {
    return [&version](MarkupStyle& style) { style.setVersionString(version); };
}

/// Copied, since new markup is too common to be made member by member.
Ref<json::Node> newMarkup(Origin origin) {
    static Ref<json::Node> defaults;
    static Origin originOfDefaults;
    const Ref<plugin::Font> font = plugin::Font::acquireDefault();
    if (font) origin.font = font->name();
    if (defaults && origin == originOfDefaults) return defaults->clone();

    const plugin::HostWatch watch;
    MarkupData made{Ref<json::Node>()};
    made.setVersionString(origin.version);
    made.changeDimensionStyle(withVersion(origin.dimStyleVersion));
    made.changeLabelStyle(withVersion(origin.labelStyleVersion));
    // Each style has asked for the font, and the host may have failed to tell one of them.
    if (watch.failed()) return made.dataNode();
    defaults = made.dataNode();
    originOfDefaults = std::move(origin);
    return defaults->clone();
}

}  // namespace

MarkupData::MarkupData(Ref<json::Node> node) : Record(std::move(node), true) {}

MarkupData::MarkupData(const std::string& version, const std::string& dimStyleVersion,
                       const std::string& labelStyleVersion)
    : MarkupData(newMarkup({version, dimStyleVersion, labelStyleVersion, {}})) {}

MarkupData::~MarkupData() = default;

MarkupData::MarkupData(const MarkupData& other)
    : MarkupData(other.versionString(), other.dimensionStyle()->versionString(), other.labelStyle()->versionString()) {
    copyMembers(other);
}

bool MarkupData::isDimensionType() const {
    const Type type = markupType();
    return type != None && type != ChildPiece && !isLabelType();
}

}  // namespace kel::dv
