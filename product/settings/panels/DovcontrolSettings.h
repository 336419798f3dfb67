#pragma once

#include "foundation/text/NumberText.h"
#include "framework/art/documents/Illustrator.h"
#include "product/settings/panels/PanelSettings.h"

namespace kel::dv {

class DovcontrolSettings : public PanelSettings<DovcontrolSettings> {
public:
    using PanelSettings::PanelSettings;
    DovcontrolSettings(const DovcontrolSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    bool visible() const { return visible_.get(); }
    bool setVisible(bool visible) { return visible_.set(visible); }

private:
    static std::string visibleName() {
        return "Visible" + utils::itoa(plugin::Illustrator::instance()->majorVersion());
    }

    /// All versions of the host share the preferences, and each has its own member.
    plugin::Stored<bool> visible_{*this, {visibleName(), {}}, [] { return false; }};
};

}  // namespace kel::dv
