#include "product/settings/presets/Preset.h"

#include "foundation/text/Base64.h"

namespace kel::dv {

namespace {

void copyUnits(const UnitsStyle& from, UnitsStyle& to) {
    to.setUnits(from.units());
    to.setUnitLength(from.unitLength());
    to.setValueFormat(from.valueFormat());
    to.setPrecision(from.precision());
}

void dropOtherKinds(json::Node& object, const json::Node& model) {
    for (const auto& [name, expected] : *model.members()) {
        const Ref<json::Node> member = object.member(expected->name());
        if (!member) continue;
        if (member->nodeType() != expected->nodeType())
            object.removeMember(member.get());
        else if (member->members())
            dropOtherKinds(*member, *expected);
    }
}

}  // namespace

void copyPresetMembers(const DovaxonometricSettings& from, DovaxonometricSettings& to) {
    to.setViewLocked(from.viewLocked());
    to.setForeshorten(from.foreshorten());
    to.setAutoExpandArt(from.autoExpandArt());
}

void copyPresetMembers(const RadodedavuruzSettings& from, RadodedavuruzSettings& to) { to.setStyle(from.style()); }

void copyPresetMembers(const DovguidesSettings& from, DovguidesSettings& to) {
    to.setRulersVisible(from.rulersVisible());
    to.setGridsColor(from.gridsColor());
    to.setCursorsShowFullScreen(from.cursorsShowFullScreen());
}

void copyPresetMembers(const DovlabelsSettings& from, DovlabelsSettings& to) { to.setStyle(from.style()); }

void copyPresetMembers(const DovrepeatSettings& from, DovrepeatSettings& to) {
    to.setRepeatType(from.repeatType());
    to.setRepeatRowUp(from.repeatRowUp());
    to.setRepeatColRight(from.repeatColRight());
}

void copyPresetMembers(const DovscaleSettings& from, DovscaleSettings& to) { to.setScaleType(from.scaleType()); }

void copyPresetMembers(const ZorirorevoraSettings& from, ZorirorevoraSettings& to) {
    to.setUpdateWhichArt(from.updateWhichArt());
    to.setAutoDimensionHorizontal(from.autoDimensionHorizontal());
    to.setAutoDimensionVertical(from.autoDimensionVertical());
    to.setAutoDimensionUnconstrained(from.autoDimensionUnconstrained());
    to.setAutoDimensionRadialCrosshairs(from.autoDimensionRadialCrosshairs());
    to.setAutoDimensionRadialStyle(from.autoDimensionRadialStyle());
}

void copyPresetMembers(const DovtrackerSettings& from, DovtrackerSettings& to) {
    to.setMoveType(from.moveType());
    to.setConstrainProportions(from.constrainProportions());
    to.setDisplayAcres(from.displayAcres());
    to.setShowCursorInfo(from.showCursorInfo());
}

void copyPresetMembers(const DovunitsSettings& from, DovunitsSettings& to) {
    to.setAllNonDimensionUnitsFollowDimensionUnits(from.allNonDimensionUnitsFollowDimensionUnits());
    copyUnits(*from.input(), *to.input());
    to.setInputAppendLabels(from.inputAppendLabels());
    copyUnits(*from.ruler(), *to.ruler());
    to.setRulerAppendLabels(from.rulerAppendLabels());
    copyUnits(*from.panels(), *to.panels());
    to.setPanelsAppendLabels(from.panelsAppendLabels());
}

void copyPresetMembers(const DovwallsSettings& from, DovwallsSettings& to) {
    to.setWallThickness(from.wallThickness());
    to.setWallShowInfo(from.wallShowInfo());
    to.setWallDatum(from.wallDatum());
}

std::unique_ptr<Preset> Preset::getOrCreate(json::Node* parent, const std::string& key, const std::string& version) {
    return findOrMake<Preset>(parent, key, [&] { return std::make_unique<Preset>(version); });
}

std::unique_ptr<Preset> Preset::FromForeignNode(Ref<json::Node> node) {
    if (!node || !node->members()) return nullptr;
    dropOtherKinds(*node, *Preset(recordVersion).dataNode());
    return std::make_unique<Preset>(std::move(node));
}

std::string Preset::hash() const { return utils::base64Encode(name()); }

}  // namespace kel::dv
