#pragma once

#include "framework/persistence/records/StoredRecords.h"
#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class AxoView;

class DovaxonometricSettingsMap : public plugin::ChangeMask {
public:
    bool viewLocked = false, foreshorten = false, autoExpandArt = false;
};

class DovaxonometricSettings : public PanelSettings<DovaxonometricSettings> {
public:
    using Mask = DovaxonometricSettingsMap;
    using Views = plugin::StoredRecords<AxoView>::Elements;

    using PanelSettings::PanelSettings;
    DovaxonometricSettings(const DovaxonometricSettings& other) : PanelSettings(other.versionString()) {
        copyMembers(other);
    }

    KEL_MEMBER(bool, viewLocked, setViewLocked, "ViewLocked", true);
    /// The preferences store the opposite: whether foreshortening is off.
    bool foreshorten() const { return !noForeshortening_.get(); }
    bool setForeshorten(bool foreshorten) { return noForeshortening_.set(!foreshorten); }
    KEL_ACCESSORS(bool, foreshorten, setForeshorten);
    KEL_MEMBER(bool, autoExpandArt, setAutoExpandArt, "AutoExpandArt", false);

    /// Returns copies of the user's own views.
    Views customViews() const;
    void setCustomViews(const Views&);

private:
    plugin::Stored<bool> noForeshortening_{*this, plugin::memberName<"NoForeshortening">, [] { return true; }};
    plugin::StoredRecords<AxoView> customViews_{*this, plugin::memberName<"CustomViews">};
};

}  // namespace kel::dv
