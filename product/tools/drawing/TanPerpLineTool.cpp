/*
 * Draws a line from a clicked path in one of four directions, a whole number of quarter turns from
 * the path's direction of travel. draw() picks the one nearest to the drag and keeps the full
 * distance to the cursor as the length. For the dialog, drawInput() turns the typed length and
 * direction into a cursor position and hands that over as the end of the drag.
 */
#include "product/tools/drawing/TanPerpLineTool.h"

#include "framework/art/Draw.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/pieces/PathDirection.h"

#include <cmath>
#include <optional>

namespace kel::dv {

namespace {

using LineDirection = TanPerpLineTool::LineDirection;

constexpr Angle quarterTurn = Angle::Pi() / 2;

constexpr ToolTraits tanPerpTraits{
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle | Readout::length |
               Readout::layerScale,
    .showsDragInfo = true,
    .inputDialog = {240, 110},
};

constexpr Radio<LineDirection> directions[] = {
    {LineDirection::tangent, {"TanPerpTool_TangentInputStrKey", {10, 40, 90}}},
    {LineDirection::perpendicular, {"TanPerpTool_PerpendicularInputStrKey", {102, 40, 110}}},
};

/// The nearest whole number of quarter turns; half-way between two, the lower.
int quarterTurns(const Angle& turn) {
    // A turn of 100 degrees gives ceil(1.11 - 0.5) = 1, and one of 350 gives 4, which is a full
    // turn and still even. `rounding` keeps a turn of 45 degrees at 0 when the arithmetic comes
    // out slightly above a half.
    constexpr double rounding = 1e-9;
    return static_cast<int>(std::ceil(turn.range0To2Pi().asTurns() * 4 - 0.5 - rounding));
}

}  // namespace

TanPerpLineTool::TanPerpLineTool(const ToolPlace& place) : Single(place, tanPerpTraits) {}

Outcome TanPerpLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    const std::optional<Angle> tangent = directionOfTravel(hit);
    if (!tangent) return refuseWithoutArtwork();

    const ArtboardPoint& start = hit.point();
    const int turns = quarterTurns((start ^ request.cursor) - *tangent);
    const ArtboardPoint end = start.move(start | request.cursor, *tangent + quarterTurn * turns);
    // An odd number of quarter turns is square to the path.
    edit.nameNewArt(productText(turns % 2 ? "PerpLineArtStrKey" : "TanLineArtStrKey"));
    edit.add(plugin::draw::line(start, end, &edit.newArtGroup()));
    // The readout gets the ends of the line as drawn, not the cursor.
    return drawn([start, end](Readout& readout) {
        readout.from = start;
        readout.to = end;
    });
}

void TanPerpLineTool::addInputRows(FormDialog& dialog) {
    dialog.row("TanPerpTool_LengthInputStrKey", Quantity::inputLength, inputLengthSetting());
    dialog.radios(directions, inputLineDirectionSetting());
    dialog.check({"TanPerpTool_ReverseDirectionInputStrKey", {10, 70, 130}}, inputLineDirectionReversedSetting());
}

void TanPerpLineTool::drawInput() {
    const DrawRequest request = gesture();
    const HitData hit = request.hit(0);
    // If the click missed all art, any direction will do, as the drawing is refused anyway.
    Angle direction = directionOfTravel(hit).value_or(Angle::Zero());
    if (inputLineDirection() == LineDirection::perpendicular) direction += quarterTurn;
    if (inputLineDirectionReversed()) direction += Angle::Pi();
    // A reversed perpendicular lies at 90 + 180 = 270 degrees, which quarterTurns() finds again as
    // 3.
    drawFinal(request.draggedTo(hit.point().move(inputLength() * scaleOfLayer(), direction)));
}

}  // namespace kel::dv
