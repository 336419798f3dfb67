#include "product/panels/Panels.h"

#include "product/panels/DovaxonometricPanel.h"
#include "product/panels/DovcontrolControlBar.h"
#include "product/panels/DovguidesPanel.h"
#include "product/panels/DovlabelsPanel.h"
#include "product/panels/DovrepeatPanel.h"
#include "product/panels/DovscalePanel.h"
#include "product/panels/DovtrackerPanel.h"
#include "product/panels/DovunitsPanel.h"
#include "product/panels/DovwallsPanel.h"
#include "product/panels/RadodedavuruzPanel.h"
#include "product/panels/ZorirorevoraPanel.h"

namespace kel::dv {

Panels::Panels() = default;
Panels::~Panels() = default;
Panels& Panels::operator=(Panels&&) noexcept = default;

void Panels::create() {
    const auto make = [](auto&... panels) {
        ((panels = std::make_unique<typename std::decay_t<decltype(panels)>::element_type>()), ...);
    };
    make(units, axonometric, dimensions, guides, labels, repeat, scale, shortcuts, tracker, walls, controlBar);
}

}  // namespace kel::dv
