/*
 * Draws a copy of a path at a distance from it, either dragged or typed. draw() refuses art that
 * it can't offset, names the copy after its source, and gets the offset from the cursor. A typed
 * value goes the same way: drawInput() places the cursor at that distance from the path, and
 * typedDistance() reads it back. The read-out leaves the distance in `shownDistance_`, which
 * annotateDrag() shows beside the cursor.
 */
#include "product/tools/drawing/OffsetTool.h"

#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/tools/offset/Offset.h"
#include "product/tools/pieces/PathDirection.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace kel::dv {

namespace {

constexpr ToolTraits offsetTraits{.inputDialog = {240, 110}};

/// The name of art as the layers list shows it. The host tells namesakes apart by a suffix such as "_12_", writes
/// blanks as "_", and calls art without a name "XMLID…".
std::string shownName(const Art& art) {
    const auto identifier = art.uid();
    std::string name = identifier ? identifier->name() : "";
    if (name.starts_with("XMLID")) return {};
    if (name.size() > 2 && name.back() == '_') {
        const std::size_t lastDigit = name.size() - 2, beforeDigits = name.find_last_not_of("0123456789", lastDigit);
        // In "Wall_12_" the last character before the digits is at 4 and the last digit at 6, so
        // "Wall" remains. The first test keeps a name such as "_12_" from becoming empty, and the
        // second asks for at least one digit. A name with nothing but digits before its last "_"
        // finds no position and stays whole.
        if (beforeDigits > 0 && beforeDigits < lastDigit) name.resize(beforeDigits);
    }
    // This must follow the cut, which looks for the underscore at the end.
    std::ranges::replace(name, '_', ' ');
    return name;
}

bool inCompoundPath(const Art& path) {
    const std::unique_ptr<Art> parent = path.parent();
    return parent && parent->artType() == kCompoundPathArt;
}

/// A typed distance counts from the click, positive to the left of the path.
double typedDistance(const HitData& hit, const ArtboardPoint& cursor) {
    const Angle normal = directionOfTravel(hit).value_or(Angle()) + Angle::Pi() / 2;
    const double distance = (cursor - hit.point()).dotProduct(ArtboardPoint::LengthAngle(1, normal));
    // Only the part across the path counts: 5 to the left gives 5, and 5 to the right gives -5.
    // Rounding can leave a trace of a typed 0, which draw() would report as an error if the offset
    // failed.
    return std::abs(distance) < 1e-3 ? 0 : distance;
}

}  // namespace

OffsetTool::OffsetTool(const ToolPlace& place) : Single(place, offsetTraits) {}

Outcome OffsetTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    if (!hit.onOutline()) return refuseWithoutArtwork();
    Art& source = *hit.art();
    if (inCompoundPath(source)) return refuse("OffsetToolCantDealWithCompoundsKey");
    // The copy would lie inside the markup, and be gone when that is drawn anew.
    if (MarkupArt(&source).isMarkupArtChild()) return refuse("ClickSourceArtOnlyKey");

    const std::string name = request.preview ? "" : shownName(source);
    edit.nameNewArt(name.empty() ? name : name + " " + title());
    const Offset offset = request.exact
                              ? offsetBy(typedDistance(hit, request.cursor), OffsetSource::of(source),
                                         static_cast<std::size_t>(hit.segIndex()), request.cursor)
                              : draggedOffset(OffsetSource::of(source), hit.segIndex(), hit.tValue(), request.cursor);
    if (!offset) return request.exact && offset.distance != 0 ? refuse("OffsetToolGeneralErrorKey") : nothingDrawn();

    draw::offset(source, offset, edit);
    return drawn([this, length = std::abs(offset.distance), scale = scaleOfLayer(&source)](Readout& readout) {
        readout.options = Readout::pointX | Readout::pointY | Readout::length;
        readout.values = Readout::Values{.length = length, .scaleFactor = scale};
        // The length is on the page, and dividing by the layer's scale makes it a real-world
        // length: 36 at a scale of 0.5 shows as 72.
        shownDistance_ = length / scale;
    });
}

// Beside the cursor

void OffsetTool::annotateDrag() {
    if (!userSettings().tracker->showCursorInfo()) return;

    std::string text = productText("Dovtracker_DovinfoKey") + "\n";
    if (shownDistance_)
        text += productText("Dovtracker_DistanceLabelStrKey") + " " + Quantity::panelLength.show(*shownDistance_);
    annotateAtCursor(text, 10, -20);
}

void OffsetTool::resetCursorLocs() {
    // Without this the next gesture would start with the distance of the last one.
    shownDistance_.reset();
    ClickDragTool::resetCursorLocs();
}

// The dialog

void OffsetTool::addInputRows(FormDialog& dialog) {
    dialog.row("OffsetTool_OffsetStrKey", Quantity::inputLength, inputOffsetSetting());
    dialog.check({"OffsetTool_ReverseDirectionInputStrKey", {10, 40, 140}}, inputOffsetDirectionReversedSetting());
}

void OffsetTool::showInputDialog() {
    // A distance needs a path to count from, so a click beside any outline ends the gesture
    // without a dialog.
    if (gesture().hit(0).onOutline())
        ClickDragTool::showInputDialog();
    else
        resetCursorLocs();
}

void OffsetTool::drawInput() {
    const DrawRequest request = gesture();
    const HitData hit = request.hit(0, HitData::anchorsAndSegments);
    const std::optional<Angle> tangent = directionOfTravel(hit);
    if (!tangent) return resetCursorLocs();
    const double distance = inputOffset() * scaleOfLayer(hit.art()) * (inputOffsetDirectionReversed() ? -1 : 1);
    // The cursor goes to the left of the path, or to the right for a negative distance. A typed 72
    // at a scale of 0.5, reversed, is -36, so the cursor lies 36 to the right. The click is
    // replaced by the same hit that gave the tangent, so that draw() measures from that point.
    drawFinal(request.withClicks({hit}).exactlyTo(hit.point().move(distance, *tangent + Angle::Pi() / 2)));
}

}  // namespace kel::dv
