/*
 * Draws a cylinder as a group of an elliptical end and one outline for its side. The first click
 * spans the box of the ellipse on a face; with a second one, the cursor's distance from
 * startOfLength along the depth axis gives the length. The body is built from the end's own path,
 * so the end has to be laid on its face and moved before that. Typed sizes become a gesture whose
 * cursor is placed so that draw measures the typed length again.
 */
#include "product/tools/axonometric/solids/AxoCylinderTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/axonometric/solids/CylinderBody.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

// The second column is what the preference stores, so a changed name there would no longer match
// choices that were saved before.
constexpr Choice<RectangleSide> sides[] = {
    {RectangleSide::left, "LeftSide", "AxoCylinderTool_LeftInputStrKey"},
    {RectangleSide::right, "RightSide", "AxoCylinderTool_RightInputStrKey"},
    {RectangleSide::top, "TopSide", "AxoCylinderTool_TopInputStrKey"},
    {RectangleSide::bottom, "BottomSide", "AxoCylinderTool_BtmInputStrKey"},
};

// Top and bottom both give the top face. Only the direction of the pull in drawCylinder tells them
// apart.
AxoFace faceOf(RectangleSide side) {
    if (side == RectangleSide::top || side == RectangleSide::bottom) return AxoFace::top;
    return side == RectangleSide::left ? AxoFace::left : side == RectangleSide::right ? AxoFace::right : AxoFace::none;
}

/// An ellipse that shows as a line has no two tangents to span a body between.
bool hasArea(const FaceBox& end) {
    return !end.plane.edgeOn() && std::min(std::abs(end.flat.size.width), std::abs(end.flat.size.height)) > 1e-6;
}

/// The point of the end that the length counts from. On a side face, that lies straight above the centre, so the centre
/// serves; on the top face it is where the right side of the body starts.
ArtboardPoint startOfLength(const FaceBox& end) {
    const ArtboardPoint center = end.onPage(end.flat.midCenter());
    if (end.plane.face() != AxoFace::top || !hasArea(end)) return center;
    // These are the half axes of the ellipse on the page, and the sum below is its rightmost
    // point. With a = (3, 1) and b = (-4, 2), the root is 5 and the step from the centre is (25,
    // -5) / 5 = (5, -1). The area test above also keeps the root from being 0, as both half axes
    // would then be upright and the ellipse a line.
    const ArtboardPoint a = end.plane.toPage({end.flat.size.width / 2, 0}),
                        b = end.plane.toPage({0, end.flat.size.height / 2});
    return center + (a * a.x + b * b.x) / std::hypot(a.x, b.x);
}

/// The body lies on no face. Its record stores its flat length as the width of the offset.
void recordBody(const Art& path, double length, bool foreshortened) {
    AxoArt body(&path);
    if (!body.axoData()) return;
    body.axoData()->setAxoType(AxoData::projected | AxoData::cylinderBody);
    body.axoData()->setOffsetWidth(length);
    body.axoData()->setForeshortened(foreshortened);
    body.saveAxoData(false);
}

}  // namespace

AxoCylinderTool::AxoCylinderTool(const ToolPlace& place)
    : Single(place, plugin::Size(240, 150), Readout::nothing, 1e-5) {}

Outcome AxoCylinderTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const FaceBox box = baseOf(request, HitData::allButGuides);
    // Only a final drawing is refused. A preview of a flat ellipse goes on and shows the end
    // without a body.
    if (!hasArea(box) && !request.preview) return refuse("AxoCylinderToolBadEllipseKey");
    const ArtboardPoint axis = depthAxis(box.plane);
    const std::optional<double> length = request.clicks.size() > 1 && hasArea(box)
                                             ? depthOf(request.cursor - startOfLength(box), axis, box.plane.face())
                                             : std::nullopt;

    const Art& group = addSolid(AxoData::projected | AxoData::cylinder, false, edit);
    // The ellipse is drawn upright in the flat box first; lay then brings it onto the face.
    const auto end = plugin::draw::ellipse(box.flat.origin, box.flat.size.width, box.flat.size.height, false, &group);
    box.lay(*end, AxoData::projected | AxoData::cylinderEnd);
    namePart(*end, "Dovaxo_CylinderFaceStrKey", edit);
    if (!length) return drawn();

    // A cylinder that is pulled towards the eye takes its end along.
    if (*length < 0) end->offset(axis.x * *length, axis.y * *length, false);
    // The points are read after the end has moved. For a length of -30, the end goes 30 steps
    // against the axis and the body runs 30 steps back along it, to where the base was dragged.
    const auto body =
        plugin::draw::path(cylinderBody({end->path()->segPoints(), true}, axis, std::abs(*length)), true, &group);
    namePart(*body, "Dovaxo_CylinderBodyStrKey", edit);
    if (!request.preview) recordBody(*body, std::abs(*length), box.plane.foreshortened());
    return drawn();
}

// Typed sizes

RectangleSide AxoCylinderTool::inputFace() const {
    for (const auto& side : sides)
        if (side.entryID == inputFaceEntryKey()) return side.value;
    return {};
}

// A side that is not in the table leaves the stored name as it is.
void AxoCylinderTool::setInputFace(RectangleSide face) {
    for (const auto& side : sides)
        if (side.value == face) setInputFaceEntryKey(side.entryID);
}

void AxoCylinderTool::addInputRows(FormDialog& dialog) {
    dialog.row("AxoCylinderTool_WidthInputStrKey", Quantity::inputLength, inputWidthSetting());
    dialog.row("AxoCylinderTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting());
    dialog.row("AxoCylinderTool_LengthInputStrKey", Quantity::inputLength, inputLengthSetting());
    const double y = dialog.nextRow();
    // The preference holds a name, not a side, so the popup is bound to the pair of methods that
    // translate between the two.
    const Bound<RectangleSide> face = bound(*this, &AxoCylinderTool::inputFace, &AxoCylinderTool::setInputFace);
    dialog.popup({100, y, modalWidgetPopupWidth}, sides, face)
        .caption({"AxoCylinderTool_FaceInputStrKey", {modalWidgetStartX, y, modalWidgetLabelWidth, Align::right}});
}

void AxoCylinderTool::drawInput(const ArtboardPoint& start) {
    // The vertical sense belongs to the one size that runs up and down: the height for a side
    // face, the length for an upright cylinder. With a scale of 1 and a sense of -1, typed 72s
    // give an upright one a height of 72 and a length of -72.
    const double scale = scaleOfLayer(), vertically = scale * verticalSense();
    const bool upright = faceOf(inputFace()) == AxoFace::top;
    drawCylinder(start, inputWidth() * scale, inputHeight() * (upright ? scale : vertically),
                 inputLength() * (upright ? vertically : scale), inputFace());
}

void AxoCylinderTool::drawCylinder(const ArtboardPoint& start, double width, double height, double length,
                                   RectangleSide side) {
    const AxoFace face = faceOf(side);
    if (face == AxoFace::none || !DocumentData::instance()) return;
    const DrawRequest request = typedGesture(start, face, width, height);
    // The pull runs along an edge that the end's own face lacks: the vertical one for the top
    // face, and for a side face the level one of the other side.
    const ArtboardPoint pull =
        face == AxoFace::top
            ? stepAlongAxes(AxoFace::left, 0, side == RectangleSide::top ? length : -length)
            : stepAlongAxes(face == AxoFace::left ? AxoFace::right : AxoFace::left, length * levelSense(), 0);
    // The base is worked out with the same snapping as in draw. With another hit request the two
    // starts could differ, and the typed length would come out wrong.
    drawFinal(request.draggedTo(startOfLength(baseOf(request, HitData::allButGuides)) + pull));
}

}  // namespace kel::dv
