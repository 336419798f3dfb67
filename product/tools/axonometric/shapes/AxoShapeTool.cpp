/*
 * Turns a drag, or sizes typed after a click, into a box on one axonometric face, and leaves the
 * shape inside it to the subclass's drawShape. Typed sizes are turned back into a gesture, so both
 * ways go through draw, which snaps the ends and applies the corner or centre start.
 */
#include "product/tools/axonometric/shapes/AxoShapeTool.h"

#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"

namespace kel::dv {

AxoShapeTool::AxoShapeTool(const ToolPlace& place, const ToolTraits& traits, const Inputs& inputs, Start start)
    : AxoTool(place, traits), inputs_(inputs), start_(start) {}

Outcome AxoShapeTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    ArtboardPoint from = request.clicks.front().down, to = request.cursor;
    request.hit(0).snapForHit(from);
    request.cursorHit(HitData::allButGuides).snapForHit(to);

    FaceBox box = FaceBox::dragged(from, to, request.keys);
    // For a press at (10, 10) and a flat bottom right of (14, 13), the opposite corner is (20 -
    // 14, 20 - 13) = (6, 7), which makes the press the middle of an 8 by 6 box.
    if (start_ == Start::center) box.flat = {from * 2 - box.flat.bottomRight(), box.flat.bottomRight()};
    return drawShape(box, edit);
}

// The mouse

int AxoShapeTool::mouseDrag() {
    // The nudge comes first, so that the base class already works with the moved cursor.
    nudgeCursor();
    return AxoTool::mouseDrag();
}

int AxoShapeTool::mouseUp() {
    nudgeCursor();
    return AxoTool::mouseUp();
}

void AxoShapeTool::nudgeCursor() {
    if (!mouseDownLocs().empty()) setCursorLoc(nudged(cursorLoc(), mouseDownLocs().front()));
}

// Typed sizes

void AxoShapeTool::addInputRows(FormDialog& dialog) {
    const std::string tool = inputs_.prefix + std::string("Tool");
    dialog.setTitle(productText(inputs_.titleKey));
    dialog.row((tool + "_WidthInputStrKey").c_str(), Quantity::inputLength, inputWidthSetting());
    dialog.row((tool + "_HeightInputStrKey").c_str(), Quantity::inputLength, inputHeightSetting());
    addShapeRows(dialog);
    addFaceRow(dialog, tool, inputFaceSetting());
}

void AxoShapeTool::drawInput() {
    if (!DocumentData::instance()) return resetCursorLocs();
    // An unknown stored face counts as the left one.
    const AxoFace face = axoFaceFromKey(keysForFace(inputFace()));

    // A centred box is doubled when draw mirrors it about its start, so at a layer scale of 1 a
    // typed 72 goes in as 36.
    const double scale = scaleOfLayer() * (start_ == Start::center ? 0.5 : 1);
    const double width = inputWidth() * scale,
                 height = inputHeight() * scale * (face == AxoFace::top ? 1 : verticalSense());
    const ArtboardPoint from = snappedGesture().clicks.front().down;
    const DrawRequest request = draw::prepMouseLocsForAxoRect(from, face, width, height);
    // Only a shape without width or height is nudged. Any other keeps its typed size exactly.
    drawFinal(width == 0 || height == 0 ? request.draggedTo(nudged(request.cursor, from)) : request);
}

}  // namespace kel::dv
