#include "product/panels/Panels.h"

#include "product/panels/SelectedStyles.h"
#include "product/panels/axonometric/DovaxonometricPanel.h"
#include "product/panels/control/DovcontrolControlBar.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/repeat/DovrepeatPanel.h"
#include "product/panels/scale/DovscalePanel.h"
#include "product/panels/shortcuts/ZorirorevoraPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/panels/walls/DovwallsPanel.h"

namespace kel::dv {

Panels& panels() {
    static Panels all;
    return all;
}

Panels::Panels() = default;
Panels::~Panels() = default;
Panels& Panels::operator=(Panels&&) noexcept = default;

void Panels::create() {
    const auto make = [](auto&... panels) {
        ((panels = std::make_unique<typename std::decay_t<decltype(panels)>::element_type>()), ...);
    };
    make(units, axonometric, dimensions, guides, labels, repeat, scale, shortcuts, tracker, walls, controlBar);
    events::selectionChanged.subscribe(subscriptions_, [] {
        if (userPrefs().createLiveDims()) updateStyledPanelsFromArt();
    });
}

}  // namespace kel::dv
