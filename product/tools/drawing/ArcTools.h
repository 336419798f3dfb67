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

    /// Typed last; a length in reality.
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "ArcByPoints_InputRadius", 72);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    /// Ends that lie too far apart for the radius give a half circle from the first.
    void drawInput() override;

private:
    /// On the page, while typed values are drawn. A cursor in its place would snap to an anchor near the centre.
    std::optional<double> typedRadius_;
};

/// The clicks are the centre and the start of the arc, and the drag says where it ends.
class ArcByRadiusTool : public Single<ArcByRadiusTool, ClickDragTool> {
public:
    explicit ArcByRadiusTool(const ToolPlace&);

    // Typed last; the radius in reality.
    KEL_PREFERENCE(double, inputRadius, setInputRadius, "ArcByRadius_InputRadius", 72);
    KEL_PREFERENCE(Angle, inputStartAngle, setInputStartAngle, "ArcByRadius_InputStartAngle", Angle::Zero());
    KEL_PREFERENCE(Angle, inputEndAngle, setInputEndAngle, "ArcByRadius_InputEndAngle", Angle::Pi() / 2);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void drawInput() override;
};

}  // namespace kel::dv
