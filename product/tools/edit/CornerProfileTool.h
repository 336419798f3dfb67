#pragma once

#include "product/tools/edit/CornerTool.h"

namespace kel::dv {

/// Gives a corner one of eight shapes: a chamfer, a step, or a round or hollow arc with up to two notches.
class CornerProfileTool : public Single<CornerProfileTool, CornerTool> {
public:
    using CornerType = dv::CornerType;

    explicit CornerProfileTool(const ToolPlace& place) : Single(place, plugin::Size(430, 250)) {}

    KEL_PREFERENCE(CornerType, inputCornerStyle, setInputCornerStyle, "CornerProfile_CornerStyle", CornerType::Round);
    KEL_PREFERENCE(double, inputFirstClickOffset, setInputFirstClickOffset, "CornerProfile_Offset1", 72);
    KEL_PREFERENCE(double, inputSecondClickOffset, setInputSecondClickOffset, "CornerProfile_Offset2", 72);
    KEL_PREFERENCE(double, inputNotch, setInputNotch, "CornerProfile_Notch", 9);

protected:
    void addInputRows(FormDialog&) override;
    CornerShape shape() const override {
        return {inputCornerStyle(), inputFirstClickOffset(), inputSecondClickOffset(), inputNotch()};
    }

private:
    /// Tells the user if the notch does not fit.
    bool notchFits(double notch) const;
};

}  // namespace kel::dv
