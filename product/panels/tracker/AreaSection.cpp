/*
 * Shows an area, reads a typed one, and scales the selected art to match it. The number, its text
 * and the field are set together; comparing the field with that text later tells whether the user
 * has typed something. Return in the field presses the button, whose callback measures the
 * selection afresh.
 */
#include "product/panels/tracker/AreaSection.h"

#include "framework/host/values/Transformations.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/TextField.h"
#include "product/panels/tracker/ArtToTransform.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/tools/base/DocumentEdit.h"

#include <cmath>

namespace kel::dv {

namespace {

namespace at {
constexpr Place title{"Dovtracker_AreaTransformSectionStrKey", {2, 354, 236}};
constexpr Place areaLabel{"Dovtracker_AreaLabelStrKey", {2, 378, 48, Align::right}};
constexpr Spot area{52, 378, 80};
constexpr Place transform{"Dovtracker_TransformBtnStrKey", {165, 378, 71}};
}  // namespace at

// Smaller areas are not applied, which also covers unreadable text, since that counts as 0.
constexpr double leastArea = 1e-5;

}  // namespace

AreaSection::AreaSection(Form& form)
    : field_(form.add(plugin::makeOwned<plugin::TextField>(at::area.origin(), at::area.width)).caption(at::areaLabel)),
      transform_(form.button(at::transform, [this] { __areaTransformCallback(); })) {
    form.section(at::title);
    field_.widget().setValueChangedCallback(utils::callback([this] { __areaFldCallback(); }));
}

void AreaSection::show(double area, const std::string& text) {
    area_ = area;
    written_ = text;
    field_.widget().setText(text);
}

void AreaSection::resetToPanelUnits() { show(area_); }

void AreaSection::setEnabled(bool field, bool button) {
    field_.setEnabled(field);
    transform_.setEnabled(button);
}

std::optional<double> AreaSection::read() const {
    const std::string text = field_.widget().text();
    // An untouched text stands for the exact number, not for its rounded or differently labelled
    // form.
    if (text == written_) return area_;
    const std::optional<double> typed = Quantity::panelArea.read(text);
    return typed ? std::optional(std::abs(*typed)) : std::nullopt;
}

void AreaSection::__areaFldCallback() {
    plugin::TextField& field = field_.widget();
    const bool byReturn = field.lastCharTyped() == "\n";
    const std::optional<double> area = read();
    if (!area) return;
    // Only an edited text is rewritten in panel units; leaving an untouched field must not alter
    // it.
    if (field.text() != written_) show(*area);
    if (!byReturn) return;
    transform_.widget().click();
    field.blur();
}

void AreaSection::__areaTransformCallback() const {
    const double wanted = read().value_or(0);
    if (wanted < leastArea) return;
    DocumentEdit edit;
    const auto selected = selectedArtToTransform();
    if (!selected || !selected->measures.hasBounds() || selected->measures.area <= 0) return;

    // Area grows with the square of the factor, hence the root. Wanting 400 where 100 is measured
    // gives 2, and a scale of 0.5 turns that into 1.
    const double factor = std::sqrt(wanted / selected->measures.area) * selected->scale;
    // One pin serves all the art, so the pieces keep their arrangement around it.
    const auto pin = selected->measures.bounds().pointFromPinPoint(userSettings().tracker->moveType());
    for (const auto& art : selected->art)
        transform(edit, *art, plugin::placement(pin, pin, {}, factor, factor), ApplyTo::art);
    edit.commit();
}

}  // namespace kel::dv
