/*
 * Draws walls from a drag or from typed values. A drag that starts on a wall adds a run to that
 * wall, and one that starts elsewhere makes a new wall. In draw, the settings and modifier keys
 * are gathered into one WallDrag, which goes to continueWall or startWall, and both report through
 * drawnRun.
 */
#include "product/tools/walls/WallAddTool.h"

#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/markup/LayerData.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/tools/walls/geometry/WallAdditions.h"
#include "product/units/Scale.h"

namespace kel::dv {

namespace {

constexpr ToolTraits addTraits{
    .readout = Readout::pointX | Readout::pointY | Readout::angle | Readout::length,
    .showsDragInfo = true,
    .inputDialog = {220, 80},
};

// Measured on the artboard, before any scale is applied.
constexpr double shortestDrag = 2;

/// The read-out shows the size of the run, and not that of the whole outline.
Outcome drawnRun(const Angle& direction, double length, const Art& wall) {
    // The values are captured by copy, since the function is handed on and may run after this one
    // has returned.
    return drawn([direction, length, wall](Readout& readout) {
        readout.values = {.angle = direction, .length = length};
        const LayerData* layer = DocumentData::instance()->dataForLayer(wall.layer().get());
        // Without data for the layer, the angle and length are still shown, but no scale.
        if (!layer) return;
        readout.values->scaleText = layer->scale()->nameAndDescription();
        readout.values->scaleFactor = layer->scaler();
    });
}

Outcome startWall(const WallDrag& drag, DocumentEdit& edit) {
    const WallDrag line = centreLine(drag);
    // Typed input skips the check for short drags in draw, so a length of zero has to be caught
    // here.
    if (line.length() == 0) return nothingDrawn();
    // The name is set before the art is added.
    edit.nameNewArt(productText("Dovwalls_WallArtStrKey"));
    const Art& wall = edit.add(draw::newWall(line.from, line.to, &edit.newArtGroup(), line.thickness));
    return drawnRun(line.direction(), line.length(), wall);
}

Outcome continueWall(const WallHit& wall, const WallDrag& drag, DocumentEdit& edit) {
    // The segment number means nothing for a path that its record no longer describes.
    if (!wall.art->recordFitsPath()) return nothingDrawn();
    const WallAddition addition = addToWall(wall.outline, wall.segment, drag, wall.point);
    wall.apply(addition.edit, edit);
    return drawnRun(addition.direction, addition.length, *wall.art);
}

}  // namespace

WallAddTool::WallAddTool(const ToolPlace& place) : Single(place, addTraits) {}

Outcome WallAddTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const ArtboardPoint start = request.clicks.front().down;
    if (!request.exact && (start | request.cursor) < shortestDrag) return nothingDrawn();
    // The click decides which wall is continued, and not the place where the drag ends.
    const std::optional<WallHit> wall = WallHit::atClick(request);
    // The scale comes from the layer of the clicked wall, so that the thickness of an added run is
    // worked out in that scale.
    const double scale = scaleOfLayer(wall ? wall->art.get() : nullptr);
    const WallDrag drag{.from = start,
                        .to = request.cursor,
                        .thickness = wallThickness(scale),
                        .datum = userSettings().walls->wallDatum(),
                        .scale = scale,
                        .constrained = request.keys.shift,
                        .rounded = request.keys.option,
                        .typed = request.exact};
    return wall ? continueWall(*wall, drag, edit) : startWall(drag, edit);
}

void WallAddTool::addInputRows(FormDialog& dialog) {
    dialog.row("WallTool_LengthInputStrKey", Quantity::inputLength, inputLengthSetting());
    dialog.row("WallTool_AngleInputStrKey", Quantity::inputAngle, inputAngleSetting());
}

void WallAddTool::drawInput() {
    const std::optional<WallHit> wall = WallHit::atClick(gesture());
    // The clicked wall is looked up here as well, and null is passed when the line starts on none.
    drawTypedLine(gesture(), inputLength(), inputAngle(), wall ? wall->art.get() : nullptr);
}

}  // namespace kel::dv
