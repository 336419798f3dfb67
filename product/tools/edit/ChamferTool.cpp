/*
 * Adds the dialog rows for the two offsets of a chamfer, neither of which may be less than the
 * smallest size that a corner shape allows.
 */
#include "product/tools/edit/ChamferTool.h"

#include "product/forms/FormDialog.h"

namespace kel::dv {

void ChamferTool::addInputRows(FormDialog& dialog) {
    constexpr double labelWidth = 140;
    dialog.row("ChamferTool_FirstClickInputStrKey", Quantity::inputLength, inputFirstClickOffsetSetting(), labelWidth)
        .atLeast(CornerShape::smallestSize);
    dialog.row("ChamferTool_SecondClickInputStrKey", Quantity::inputLength, inputSecondClickOffsetSetting(), labelWidth)
        .atLeast(CornerShape::smallestSize);
}

}  // namespace kel::dv
