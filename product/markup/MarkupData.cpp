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

/// Copies a record of default values, since it takes too long to make each new one member by member.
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
    // Both styles have asked the host for the font. If it has failed to answer one of them, do not keep this record for
    // copies.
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
