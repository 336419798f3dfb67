/*
 * Turns a typed width and height into a diagonal on the page and draws the box from the click.
 */
#include "product/tools/drawing/BoxTool.h"

#include "product/markup/DocumentData.h"
#include "product/settings/UserSettings.h"

namespace kel::dv {

ArtboardPoint typedDiagonal(double width, double height) {
    return ArtboardPoint(width, userPrefs().positiveYGoesUp() ? -height : height) * scaleOfLayer();
}

void BoxTool::drawSize(double width, double height) {
    const DrawRequest request = gesture();
    const ArtboardPoint diagonal = typedDiagonal(width, height);
    // About a centre, the box reaches only half its diagonal from the click.
    drawTypedShape(request, fromCenter(request) ? diagonal / 2 : diagonal);
}

}  // namespace kel::dv
