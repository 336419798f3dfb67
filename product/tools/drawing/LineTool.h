#pragma once

#include "product/tools/base/ClickDragTool.h"

#include <optional>

namespace kel::dv {

class PathEnd;

/// A straight line. From or to the end of an open path it becomes a part of that path; between two ends it joins or
/// closes them.
class LineTool : public Single<LineTool, ClickDragTool> {
public:
    explicit LineTool(const ToolPlace& place);

    KEL_PREFERENCE(bool, connectPaths, setConnectPaths, "Line_ConnectPaths", true);
    /// If this is set, lines run only in the given direction or against it.
    KEL_PREFERENCE(bool, constrainAngle, setConstrainAngle, "Line_ConstrainAngle", false);
    KEL_PREFERENCE(Angle, constrainAngleValue, setConstrainAngleValue, "Line_ConstrainAngleValue", diagonal);
    // These are the values that were last typed into the dialog. Lengths are real-world lengths.
    KEL_PREFERENCE(double, inputLength, setInputLength, "Line_InputLength", 72);
    KEL_PREFERENCE(Angle, inputAngle, setInputAngle, "Line_InputAngle", diagonal);
    KEL_PREFERENCE(double, inputRise, setInputRise, "Line_InputRise", 72);
    KEL_PREFERENCE(double, inputRun, setInputRun, "Line_InputRun", 72);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;
    void addOptionRows(FormDialog&) override;
    /// Draws the typed length and angle from the place that was clicked.
    void drawInput() override;

private:
    static constexpr Angle diagonal{45, Angle::degrees};

    /// The end of a path that goes on in the line; nothing when lines are not to be connected.
    std::optional<PathEnd> pathEndAt(const HitData&) const;
    /// Where the keys and the options let a line end.
    ArtboardPoint constrained(const ArtboardPoint& from, const ArtboardPoint& to, const Keys&);
    void freezeDirection(const Angle& direction);
    void thawDirection();

    /// While Control freezes the direction of lines, that direction is the input angle. This keeps the angle that was
    /// typed there before.
    std::optional<Angle> typedAngle_;
};

}  // namespace kel::dv
