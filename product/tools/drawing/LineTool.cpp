#include "product/tools/drawing/LineTool.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/Draw.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/tools/base/TypedValues.h"
#include "product/tools/drawing/PathEnd.h"
#include "product/tools/pieces/Line.h"
#include "product/units/UnitConversion.h"

#include <cmath>

namespace kel::dv {

namespace {

constexpr ToolTraits lineTraits{
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle | Readout::length |
               Readout::layerScale,
    .showsDragInfo = true,
};

/// Along an axis, in the sense that is closer to where the line leads.
ArtboardPoint alongAxis(const ArtboardPoint& from, const ArtboardPoint& to, const Angle& axis) {
    const Angle forwards = axis.constrain0ToPi(), quarterTurn = Angle::Pi() / 2;
    const bool isCloser = (from ^ to).equalWithinTol(forwards, quarterTurn);
    return from.move(from | to, isCloser ? forwards : forwards + Angle::Pi());
}

/// As long as a whole number of the units for input, in reality.
ArtboardPoint atWholeUnits(const ArtboardPoint& from, const ArtboardPoint& to, double scale) {
    const UnitType unit = userSettings().units->input()->units();
    const auto units = static_cast<double>(utils::round(convertPointsToUnits(from | to, unit) / scale));
    return from.move(convertUnitsToPoints(units, unit) * scale, from ^ to);
}

/// Markup is drawn anew at any time, so nothing of the user's may become a part of it.
std::optional<PathEnd> connectable(const HitData& hit) {
    if (!hit.hit()) return {};
    return MarkupArt(hit.art()).isMarkupArtChild() ? std::nullopt : PathEnd::at(hit);
}

/// Adds the line to the paths that end where it does. False when there are none.
bool connect(const HitData& start, const HitData& end, const Line& line, DocumentEdit& edit) {
    const std::optional<PathEnd> first = connectable(start), second = connectable(end);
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
    const HitData start = request.hit(0, HitData::AnchorHitRequest), end = request.cursorHit(HitData::AnchorHitRequest);
    if (hitArtIsMarkupArt(start.art())) return refuse("ClickSourceArtOnlyKey");

    ArtboardPoint from = request.clicks.front().down, to = request.cursor;
    start.snapForHitType(HitData::AnchorHit, from);
    end.snapForHitType(HitData::AnchorHit, to);
    to = constrained(from, to, request.keys);
    if (request.keys.option) to = atWholeUnits(from, to, drawingScale(start.art()));

    if (!connectPaths() || !connect(start, end, {from, to}, edit))
        edit.add(plugin::draw::line(from, to, &edit.newArtGroup()));
    return drawn([to](Readout& readout) { readout.to = to; });
}

ArtboardPoint LineTool::constrained(const ArtboardPoint& from, const ArtboardPoint& to, const Keys& keys) {
    const Angle direction = from ^ to;
    if (keys.shift) return from.move(from | to, direction.nearest45());
    if (constrainAngle()) return keys.control ? to : alongAxis(from, to, constrainAngleValue());
    if (!keys.control) {
        thawDirection();
        return to;
    }
    freezeDirection(direction);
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

// Typed lines

LineTool::Fields LineTool::inputFields() const {
    return {shownLength(inputLength()), shownAngle(inputAngle()), shownLength(inputRise()), shownLength(inputRun())};
}

void LineTool::enterLengthAndAngle(Fields& fields) {
    setInputLength(typedLength(fields.length));
    setInputAngle(typedAngle(fields.angle));
    fields = {shownLength(inputLength()), shownAngle(inputAngle()), shownLength(inputLength() * inputAngle().sin()),
              shownLength(inputLength() * inputAngle().cos())};
}

void LineTool::enterRiseAndRun(Fields& fields) {
    setInputRise(typedLength(fields.rise));
    setInputRun(typedLength(fields.run));
    const double rise = inputRise(), run = inputRun();
    fields = {shownLength(std::hypot(rise, run)), shownAngle(Angle(std::atan2(rise, run))), shownLength(rise),
              shownLength(run)};
}

void LineTool::drawFields(const Fields& fields) {
    setInputLength(typedLength(fields.length));
    setInputAngle(typedAngle(fields.angle));
    setInputRise(typedLength(fields.rise));
    setInputRun(typedLength(fields.run));
    drawInput();
}

void LineTool::drawInput() {
    const DrawRequest request = snappedGesture();
    const double length = inputLength() * drawingScale(request.hit(0, HitData::anchorsAndSegments).art());
    // Option, which rounds lengths, is not meant for a length that was typed.
    drawFinal(request.draggedTo(request.clicks.front().down.move(length, inputAngle())).with(&Keys::option, false));
}

}  // namespace kel::dv
