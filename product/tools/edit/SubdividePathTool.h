/*
 * Holds the settings for dividing a path and the gesture that applies them. The increment style
 * decides which values count: the number of sections, or the length together with its start. The
 * cut style and the crosshairs apply to both. Nothing but preferences is kept between gestures.
 */
#pragma once

#include "product/tools/base/ClickDragTool.h"
#include "product/tools/edit/geometry/PathDivision.h"

#include <string>

namespace kel::dv {

/// Divides the clicked path along its length, into equal sections or into pieces of a given length.
class SubdividePathTool : public Single<SubdividePathTool, ClickDragTool> {
public:
    // Numbering starts at 1 in both enums, so a zero matches no style.
    enum class DivisionIncrementStyle : int { equalSections = 1, measuredIncrements };
    enum class DivisionCutStyle : int { addAnchors = 1, separatePaths };
    using DivisionStartStyle = dv::DivisionStartStyle;

    explicit SubdividePathTool(const ToolPlace& place)
        : Single(place, ToolTraits{.previews = false, .inputDialog = {420, 220}}) {}

    KEL_PREFERENCE(DivisionIncrementStyle, inputDivisionIncrementStyle, setInputDivisionIncrementStyle,
                   "PathDivider_DivisionIncrementStyle", DivisionIncrementStyle::equalSections);
    KEL_PREFERENCE(int, inputDivisionIncrementEqualValue, setInputDivisionIncrementEqualValue,
                   "PathDivider_InputDivisionIncrementEqualValue", 2);
    /// The increment is a real-world length.
    KEL_PREFERENCE(double, inputDivisionIncrementMeasuredValue, setInputDivisionIncrementMeasuredValue,
                   "PathDivider_InputDivisionIncrementMeasuredValue", 72);
    // This holds the key of a table entry as text. Use the two accessors below, which convert
    // between it and the enum.
    KEL_PREFERENCE(std::string, __inputDivisionIncrementMeasuredStartEntryKey,
                   __setInputDivisionIncrementMeasuredStartEntryKey, "PathDivider_InputDivisionIncrementMeasuredStart",
                   "DivisionStartAtMiddle");
    KEL_PREFERENCE(DivisionCutStyle, inputDivisionCutStyle, setInputDivisionCutStyle, "PathDivider_DivisionCutStyle",
                   DivisionCutStyle::addAnchors);
    KEL_PREFERENCE(bool, inputCrosshairs, setInputCrosshairs, "PathDivider_UseCrosshairsStyle", false);

    /// An unknown stored key reads as the middle.
    DivisionStartStyle inputDivisionIncrementMeasuredStart() const;
    void setInputDivisionIncrementMeasuredStart(DivisionStartStyle);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    void addInputRows(FormDialog&) override;

private:
    // Fills in the division from the current settings; the caller must check the result before
    // using the pieces or marks.
    PathDivision::Result divide(PathDivision&, double scale) const;
};

}  // namespace kel::dv
