/*
 * Draws circular arcs from two clicks and a drag, or from values typed into a dialog. Each tool
 * reduces its gesture to a centre, a start and an end, and drawArc() adds the path and fills the
 * read-out. Typed values take the same route: drawInput() rewrites the gesture as if it had been
 * made with those values and passes it to drawFinal().
 */
#include "product/tools/drawing/ArcTools.h"

#include "foundation/containers/Finally.h"
#include "framework/art/Draw.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/base/Replay.h"
#include "product/tools/drawing/SnappedClicks.h"

#include <utility>

namespace kel::dv {

namespace {

constexpr ToolTraits arcTraits(double dialogHeight) {
    return {
        .clicks = 2,
        .aim = Aim::points,
        .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle |
                   Readout::radius | Readout::layerScale,
        .showsDragInfo = true,
        .inputDialog = {220, dialogHeight},
    };
}

/// Both ends lie on the circle.
struct Arc {
    ArtboardPoint center, start, end;

    double radius() const { return center | start; }
    Angle sweep() const { return ((center ^ end) - (center ^ start)).range0To2Pi(); }
};

/// The read-out shows the arc, and the place of `shownPoint`.
Outcome drawArc(Arc arc, const ArtboardPoint& shownPoint, const Keys& keys, DocumentEdit& edit) {
    // Arcs run counter-clockwise, so swapping the ends gives the rest of the circle: a sweep of
    // 90° becomes 270°. The swap comes first so that path and read-out agree.
    if (keys.control) std::swap(arc.start, arc.end);
    const Art& path = edit.add(plugin::draw::arc(arc.center, arc.start, arc.end, &edit.newArtGroup()));
    return drawn([arc, shownPoint, &path](Readout& readout) {
        const plugin::Size size = path.noStrokeBounds().size;
        readout.to = shownPoint;
        readout.values = Readout::Values{.width = size.width,
                                         .height = size.height,
                                         .angle = arc.sweep(),
                                         .length = arc.radius(),
                                         .scaleFactor = scaleOfLayer()};
    });
}

Outcome handOver(Tool* other, const DrawRequest& request, DocumentEdit& edit) {
    // Option is cleared for the other tool, which would otherwise hand the gesture straight back,
    // without end.
    return other ? draw::drawWithTool(*other, request.with(&Keys::option, false), edit) : nothingDrawn();
}

}  // namespace

// By points

ArcByPointsTool::ArcByPointsTool(const ToolPlace& place) : Single(place, arcTraits(80)) {}

Outcome ArcByPointsTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (request.keys.option) return handOver(ArcByRadiusTool::instance(), request, edit);

    const ArtboardPoint start = snappedRelease(request, 0), end = snappedPress(request, 1), middle = (start + end) / 2;
    const ArtboardPoint left = ArtboardPoint::LengthAngle(1, (start ^ end) + Angle::Pi() / 2);
    // This is the signed distance of the centre from the chord's middle, positive to the left. A
    // typed radius gives it by Pythagoras: radius 5 and half a chord of 3 give 5 * cos(asin(0.6))
    // = 4, so the arc is at most a half circle. A drag counts only across the chord, and to the
    // right of it the arc exceeds a half circle.
    const double toCenter = typedRadius_ ? *typedRadius_ * Angle::asin((middle | start) / *typedRadius_).cos()
                                         : (snappedRelease(request, 1) - middle).dotProduct(left);
    return drawArc({middle + left * toCenter, start, end}, request.cursor, request.keys, edit);
}

void ArcByPointsTool::addInputRows(FormDialog& dialog) {
    dialog.row("ArcByPointsTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting());
}

void ArcByPointsTool::drawInput() {
    DrawRequest request = gesture().with(&Keys::option, false);
    const double radius = inputRadius() * scaleOfLayer();
    const ArtboardPoint start = snappedRelease(request, 0), end = snappedPress(request, 1);
    // The arcsine in draw() needs half the chord to be no longer than the radius. With radius 5
    // and clicks 14 apart, the end moves to 10 from the start, and the centre falls on the chord's
    // middle.
    if ((start | end) > 2 * radius) request.clicks.back() = HitData::none(start.move(2 * radius, start ^ end));

    typedRadius_ = radius;
    // The radius must not outlive this drawing, however it ends, or later drags would keep to it
    // instead of following the cursor.
    const utils::Finally forget([this] { typedRadius_.reset(); });
    drawFinal(request);
}

// By radius

ArcByRadiusTool::ArcByRadiusTool(const ToolPlace& place) : Single(place, arcTraits(110)) {}

Outcome ArcByRadiusTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (request.keys.option) return handOver(ArcByPointsTool::instance(), request, edit);

    const ArtboardPoint center = snappedRelease(request, 0), start = snappedPress(request, 1);
    const ArtboardPoint towards = snappedRelease(request, 1), end = center.move(center | start, center ^ towards);
    // The typed angles are equal or whole turns apart, as 0 and 6.2832 rad are.
    if (request.exact && end.closeTo(start, 0.01)) {
        const double diameter = 2 * (center | start);
        edit.add(plugin::draw::ellipse(center, diameter, diameter, true, &edit.newArtGroup()));
        return drawn();
    }
    return drawArc({center, start, end}, request.keys.control ? end : towards, request.keys, edit);
}

void ArcByRadiusTool::addInputRows(FormDialog& dialog) {
    dialog.row("ArcByRadiusTool_RadiusInputStrKey", Quantity::inputLength, inputRadiusSetting());
    dialog.row("ArcByRadiusTool_StartAngleInputStrKey", Quantity::inputAngle, inputStartAngleSetting());
    dialog.row("ArcByRadiusTool_EndAngleInputStrKey", Quantity::inputAngle, inputEndAngleSetting());
}

void ArcByRadiusTool::drawInput() {
    DrawRequest request = gesture().with(&Keys::option, false);
    const double radius = inputRadius() * scaleOfLayer();
    const ArtboardPoint center = snappedRelease(request, 0);
    // The centre was snapped from the original click, which is replaced here. The start angle
    // becomes the second click and the end angle the cursor, both at the typed radius, so 0° and
    // 360° meet in one point and draw() makes a whole circle.
    request.clicks = {HitData::none(center), HitData::none(center.move(radius, inputStartAngle()))};
    drawFinal(request.exactlyTo(center.move(radius, inputEndAngle())));
}

}  // namespace kel::dv
