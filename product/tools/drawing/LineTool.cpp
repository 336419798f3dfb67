#include "product/tools/drawing/LineTool.h"

#include "framework/art/Draw.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/drawing/PathEnd.h"
#include "product/tools/drawing/WholeUnits.h"
#include "product/tools/pieces/Line.h"

#include <cmath>

namespace kel::dv {

namespace {

constexpr ToolTraits lineTraits{
    .aim = Aim::points,
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle | Readout::length |
               Readout::layerScale,
    .showsDragInfo = true,
    .inputDialog = {220, 140},
    .optionsDialog = {220, 80},
};

/// The end of a line of the same length along an axis. Of the axis's two directions it takes the one that is closer to
/// the line's.
ArtboardPoint alongAxis(const ArtboardPoint& from, const ArtboardPoint& to, const Angle& axis) {
    const Angle forwards = axis.constrain0ToPi(), quarterTurn = Angle::Pi() / 2;
    const bool isCloser = (from ^ to).equalWithinTol(forwards, quarterTurn);
    return from.move(from | to, isCloser ? forwards : forwards + Angle::Pi());
}

/// Adds the line to the paths that end where it does. False when there are none.
bool connect(const std::optional<PathEnd>& first, const std::optional<PathEnd>& second, const Line& line,
             DocumentEdit& edit) {
    if (first && second) {
        if (!first->onSamePath(*second))
            first->join(*second, edit);
        else if (first->isLast() != second->isLast())
            first->close(edit);
    } else if (first) {
        first->append({{line.end, false}}, edit);
    } else if (second) {
        second->append({{line.start, false}}, edit);
    }
    return first || second;
}

}  // namespace

LineTool::LineTool(const ToolPlace& place) : Single(place, lineTraits) {}

// Drawing

Outcome LineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData start = request.hit(0, HitData::AnchorHitRequest),
                  end = request.hitAt(request.cursor, HitData::AnchorHitRequest);
    if (hitArtIsMarkupArt(start.art())) return refuse("ClickSourceArtOnlyKey");

    ArtboardPoint from = request.clicks.front().down, to = request.cursor;
    start.snapForHitType(HitData::AnchorHit, from);
    const std::optional<PathEnd> first = pathEndAt(start), second = pathEndAt(end);
    // A typed line is as long as it was typed, unless it joins a path.
    if (!request.exact || second) end.snapForHitType(HitData::AnchorHit, to);
    to = constrained(from, to, request.keys);
    if (request.keys.option) to = atWholeUnits(from, to, scaleOfLayer(first ? &first->path() : nullptr));

    // Rounding may leave nothing of a short line.
    if (!second && from == to) return nothingDrawn();

    if (!connect(first, second, {from, to}, edit)) edit.add(plugin::draw::line(from, to, &edit.newArtGroup()));
    return drawn([to](Readout& readout) { readout.to = to; });
}

std::optional<PathEnd> LineTool::pathEndAt(const HitData& hit) const {
    // Markup is drawn anew at any time, so nothing of the user's may become a part of it.
    if (!connectPaths() || !hit.hit() || MarkupArt(hit.art()).isMarkupArtChild()) return {};
    return PathEnd::at(hit);
}

ArtboardPoint LineTool::constrained(const ArtboardPoint& from, const ArtboardPoint& to, const Keys& keys) {
    if (keys.shift) return atNearest45(from, to);
    if (constrainAngle()) return keys.control ? to : alongAxis(from, to, constrainAngleValue());
    if (!keys.control) {
        thawDirection();
        return to;
    }
    freezeDirection(from ^ to);
    return alongAxis(from, to, inputAngle());
}

void LineTool::freezeDirection(const Angle& direction) {
    if (typedAngle_) return;
    typedAngle_ = inputAngle();
    setInputAngle(direction);
}

void LineTool::thawDirection() {
    if (typedAngle_) setInputAngle(*typedAngle_);
    typedAngle_.reset();
}

// Dialogs

void LineTool::addOptionRows(FormDialog& dialog) {
    dialog.row("LineTool_ConnectPathsPrefsStrKey", connectPathsSetting());
    dialog.check({"LineTool_ConstrainAnglePrefsStrKey", {10, 40, 110}}, constrainAngleSetting());
    dialog.field({122, 40, 60}, Quantity::inputAngle, constrainAngleValueSetting());
}

void LineTool::addInputRows(FormDialog& dialog) {
    auto& length = dialog.row("LineTool_LengthInputStrKey", Quantity::inputLength, inputLengthSetting());
    auto& angle = dialog.row("LineTool_AngleInputStrKey", Quantity::inputAngle, inputAngleSetting());
    auto& rise = dialog.row("LineTool_RiseInputStrKey", Quantity::inputLength, inputRiseSetting());
    auto& run = dialog.row("LineTool_RunInputStrKey", Quantity::inputLength, inputRunSetting());

    // Length and angle describe the same line as rise and run. Editing one pair stores it and updates the other.
    const auto fromLengthAndAngle = [&] {
        length.store();
        angle.store();
        rise.show(length.value() * angle.angle().sin());
        run.show(length.value() * angle.angle().cos());
    };
    const auto fromRiseAndRun = [&] {
        rise.store();
        run.store();
        length.show(std::hypot(rise.value(), run.value()));
        angle.show(std::atan2(rise.value(), run.value()));
    };
    length.then(fromLengthAndAngle);
    angle.then(fromLengthAndAngle);
    rise.then(fromRiseAndRun);
    run.then(fromRiseAndRun);
}

void LineTool::drawInput() {
    const DrawRequest request = snappedGesture();
    const std::optional<PathEnd> continued = pathEndAt(request.hit(0, HitData::AnchorHitRequest));
    drawTypedLine(request, inputLength(), inputAngle(), continued ? &continued->path() : nullptr);
}

}  // namespace kel::dv
