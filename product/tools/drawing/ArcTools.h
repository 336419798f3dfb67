#pragma once

#include "product/tools/base/ClickDragTool.h"

#include <optional>

// Arcs run counter-clockwise. With Control both tools draw the rest of the circle, and with Option each hands its
// gesture to the other.

namespace kel::dv {

/// The clicks are the ends of the arc, and the drag places its centre.
class ArcByPointsTool : public Single<ArcByPointsTool, ClickDragTool> {
public:
    explicit ArcByPointsTool(const ToolPlace&);

    /// This is the radius that was last typed into the dialog, as a real-world length.
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "ArcByPoints_InputRadius", 72);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    /// Ends that lie too far apart for the radius give a half circle from the first.
    void drawInput() override;

private:
    /// While typed values are drawn, this is their radius on the page. Passing the centre as the cursor would let it
    /// snap to a nearby anchor.
    std::optional<double> typedRadius_;
};

/// The clicks are the centre and the start of the arc, and the drag says where it ends. Typed angles that name one
/// direction, such as 0° and 360°, give the whole circle.
class ArcByRadiusTool : public Single<ArcByRadiusTool, ClickDragTool> {
public:
    explicit ArcByRadiusTool(const ToolPlace&);

    // These are the values that were last typed into the dialog. The radius is a real-world length.
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "ArcByRadius_InputRadius", 72);
    KEL_PREFERENCE(Angle, inputStartAngle, setInputStartAngle, "ArcByRadius_InputStartAngle", Angle::Zero());
    KEL_PREFERENCE(Angle, inputEndAngle, setInputEndAngle, "ArcByRadius_InputEndAngle", Angle::Pi() / 2);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void drawInput() override;
};

}  // namespace kel::dv
