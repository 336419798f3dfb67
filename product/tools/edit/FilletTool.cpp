/*
 * Puts the radius into the dialog and keeps it from going below the smallest corner size.
 */
#include "product/tools/edit/FilletTool.h"

#include "product/forms/FormDialog.h"

namespace kel::dv {

void FilletTool::addInputRows(FormDialog& dialog) {
    dialog.row("FilletTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting())
        .atLeast(CornerShape::smallestSize);
}

}  // namespace kel::dv
