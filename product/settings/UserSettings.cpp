#include "product/settings/UserSettings.h"

#include "framework/persistence/Preferences.h"
#include "product/settings/Languages.h"
#include "product/settings/panels/DovaxonometricSettings.h"
#include "product/settings/panels/DovcontrolSettings.h"
#include "product/settings/panels/DovguidesSettings.h"
#include "product/settings/panels/DovlabelsSettings.h"
#include "product/settings/panels/DovrepeatSettings.h"
#include "product/settings/panels/DovscaleSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/settings/panels/DovwallsSettings.h"
#include "product/settings/panels/RadodedavuruzSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"

namespace kel::dv {

namespace {

UserSettings current;

/// Answers whether the record was missing, so that it may get its first values.
template <class Record>
bool load(std::unique_ptr<Record>& record, json::Node& panels, const char* name, const char* version = recordVersion) {
    const bool missing = !panels.member(name);
    record = Record::getOrCreate(&panels, name, version);
    return missing;
}

void startInInches(MarkupStyle& style, const char* customTextKey) {
    style.setUnits(UnitsStyle::inches().get());
    style.setCustomText(productText(customTextKey));
}

}  // namespace

UserSettings& userSettings() { return current; }

UserSettings::UserSettings() = default;
UserSettings::~UserSettings() = default;
UserSettings& UserSettings::operator=(UserSettings&&) noexcept = default;

void UserSettings::loadRecords(plugin::Preferences& preferences) {
    // The records write to their nodes directly, so a member of another kind would never give way to them.
    json::Node& all = *preferences.dataNode();
    if (!preferences.get<plugin::PersistentDictionary>("Panels")) all.removeMember(all.member("Panels").get());
    const auto section = preferences.getOrCreateDictPref("Panels", nullptr);
    json::Node& panels = *section->dataNode();
    // The units come first: the others format numbers by them.
    load(units, panels, "DovunitsSettings");
    load(axonometric, panels, "DovaxonometricSettings");
    if (load(dimensions, panels, "RadodedavuruzSettings")) {
        startInInches(*dimensions->style(), "Radodedavuruz_CustomDefaultStrKey");
        dimensions->style()->setLowerUnits(dimensions->style()->units());
    }
    if (load(guides, panels, "DovguidesSettings")) guides->setGridsColor(ArtColor(0.31, 0.5, 1, 0));
    if (load(labels, panels, "DovlabelsSettings"))
        startInInches(*labels->style(), "Dovlabels_CustomLabelDefaultStrKey");
    load(repeat, panels, "DovrepeatSettings", "9.0.0");
    load(scale, panels, "DovscaleSettings");
    load(shortcuts, panels, "ZorirorevoraSettings");
    load(tracker, panels, "DovtrackerSettings");
    load(walls, panels, "DovwallsSettings");
    load(controlBar, panels, "DovcontrolSettings", "8.0.6");
}

}  // namespace kel::dv
