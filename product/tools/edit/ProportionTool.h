#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/edit/geometry/Proportion.h"

namespace kel::plugin {
class Label;
}

namespace kel::dv {

/// Resizes the first clicked object to the size of the second. If art is selected, that is resized instead, by the
/// same factors and about the centre of the first object.
class ProportionTool : public Single<ProportionTool, ClickDragTool> {
public:
    explicit ProportionTool(const ToolPlace&);

    KEL_PREFERENCE(bool, inputResizeToWidth, setInputResizeToWidth, "Proportion_ResizeToWidth", true);
    KEL_PREFERENCE(bool, inputResizeToHeight, setInputResizeToHeight, "Proportion_ResizeToHeight", true);
    KEL_PREFERENCE(bool, inputConstrain, setInputConstrain, "Proportion_Constrain", false);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void showInputDialog() override;

private:
    void showRatios() const;

    /// These are the ratios between the two objects that the dialog is about.
    Proportion ratios_;
    /// The labels are null until the dialog is first needed.
    plugin::Label *widthRatio_ = nullptr, *heightRatio_ = nullptr;
    bool copyPressed_ = false;
    /// Whether the dialog was last left by Copy rather than by OK. A dragged click does the same again.
    bool copies_ = false;
};

}  // namespace kel::dv
