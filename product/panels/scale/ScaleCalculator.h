#pragma once

#include "product/forms/FormDialog.h"
#include "product/panels/scale/ScaleList.h"
#include "product/settings/panels/DovscaleSettings.h"

#include <optional>

namespace kel::dv {

class ArtToResize;
struct FitTarget;
struct ScaleEquation;

/// Finds the scale of the document from the real size of the selected object, and resizes all art to it.
class ScaleCalculator : public FormDialog {
public:
    explicit ScaleCalculator(DovscaleSettings&);

    /// Measures the selection, shows the dialog and applies the result. Returns whether the document got a scale.
    bool calculate();

private:
    void addEquation();
    void addActions();

    bool apply(const plugin::Size& object);
    ScaleEquation equation(const plugin::Size& object) const;
    /// Returns null when none can be determined.
    std::unique_ptr<Scale> findScale(const plugin::Size& object, const plugin::Size& area, const ArtToResize&);
    FitTarget fitTarget(const plugin::Size& object, const plugin::Size& area);

    DovscaleSettings& settings_;
    plugin::Label *objectWidth_ = nullptr, *objectHeight_ = nullptr;
    std::optional<ScaleList> scales_;
};

}  // namespace kel::dv
