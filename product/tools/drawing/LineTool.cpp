#include "product/tools/drawing/LineTool.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/Draw.h"
#include "framework/host/HostWatch.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/tools/base/Measurements.h"
#include "product/tools/base/TypedValues.h"
#include "product/tools/drawing/PathEnd.h"
#include "product/units/UnitConversion.h"

#include <cmath>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::HitData;
using plugin::PathSegPoint;

namespace {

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

/// Lines that were drawn alone have groups of their own.
void removeWithEmptyGroup(plugin::Art& path) {
    const std::unique_ptr<plugin::Art> group = path.parent();
    path.dispose();
    if (group && !group->isLayerGroup() && !group->firstChild()) group->dispose();
}

}  // namespace

LineTool::LineTool(const ToolPlace& place) : Single(place) {
    dragOptions_ = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle |
                   Readout::length | Readout::layerScale;
    showDragInfo_ = true;
}

// Drawing

void LineTool::drawFinal() {
    if (!DocumentData::instance()) return;
    const std::unique_ptr<HitData> start = mouseDownHitData(0, HitData::AnchorHitRequest, hitTolerance);
    if (_hitArtIsMarkupArt(start->art())) return refuse("ClickSourceArtOnlyKey");
    const std::unique_ptr<HitData> end = cursorHitData(HitData::AnchorHitRequest, hitTolerance);

    ArtboardPoint from = mouseDownLocs().front(), to = cursorLoc();
    start->snapForHitType(HitData::AnchorHit, from);
    end->snapForHitType(HitData::AnchorHit, to);
    to = constrained(from, to);
    if (optionKeyDown()) to = atWholeUnits(from, to, drawingScale(start->art()));

    if (!connectPaths() || !connect(*start, *end, from, to)) drawLine(from, to);
    // So that the tracker shows the line as it is.
    setCursorLoc(to);
}

ArtboardPoint LineTool::constrained(const ArtboardPoint& from, const ArtboardPoint& to) {
    const Angle direction = from ^ to;
    if (shiftKeyDown()) return from.move(from | to, direction.nearest45());
    if (constrainAngle()) return controlKeyDown() ? to : alongAxis(from, to, constrainAngleValue());
    if (!controlKeyDown()) {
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

void LineTool::drawLine(const ArtboardPoint& from, const ArtboardPoint& to) {
    const std::unique_ptr<Art> group = _newArtGroup();
    addNewArt(plugin::draw::line(from, to, group.get()));
}

bool LineTool::connect(const HitData& start, const HitData& end, const ArtboardPoint& from, const ArtboardPoint& to) {
    const plugin::HostWatch watch;
    std::optional<PathEnd> first = connectable(start), second = connectable(end);
    if ((!first && !second) || watch.failed()) return false;
    PathEnd& kept = first ? *first : *second;
    if (first && second && first->onSamePath(*second)) {
        if (first->isLast() == second->isLast()) return true;
        first->close();
    } else {
        Measurements measured;
        // A preview is taken back, but not out of the records that markup keeps in memory.
        const bool isPreview = mouseUpLocs().empty();
        for (const auto* joined : {&first, &second})
            if (*joined && !isPreview) measured.add(*(*joined)->path());
        const bool isJoint = first && second;
        const std::vector<PathSegPoint> points =
            isJoint ? second->points() : std::vector{PathSegPoint(first ? to : from, false)};
        if (watch.failed() || !kept.append(points)) return false;
        measured.moveTo(*kept.path());
        if (isJoint) removeWithEmptyGroup(*second->path());
    }
    addChangedArt(kept.path());
    return true;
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
    const std::unique_ptr<HitData> clicked = snapFirstClick();
    if (!clicked) return;
    const double length = inputLength() * drawingScale(clicked->art());
    // Option, which rounds lengths, is not meant for a length that was typed.
    drawTyped(clicked->point().move(length, inputAngle()), {{ModifierKey::option, false}});
}

}  // namespace kel::dv
