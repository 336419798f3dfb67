/*
 * Builds the move fields and buttons and carries out the move. An edit of X or Y is carried over
 * to distance and angle, and the other way round, so that X and Y hold the offset when a button is
 * pressed. __moveArt then turns it into a way on the page and applies it to the selected art
 * within one DocumentEdit. The callback runs after a successful commit.
 */
#include "product/panels/tracker/MoveSection.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/Transformations.h"
#include "product/panels/tracker/ArtToTransform.h"
#include "product/panels/tracker/TypedValues.h"
#include "product/tools/base/DocumentEdit.h"

#include <cmath>
#include <utility>
#include <vector>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::PathArt;
using plugin::PathSegPoint;

namespace {

using enum Align;

constexpr Pictures deltaSign(26580, 0, 26570);

namespace at {
constexpr Place title{"Dovtracker_MoveSectionStrKey", {2, 412, 236}};
constexpr Place xIcon{deltaSign, {29, 438, 9, 10}};
constexpr Place xLabel{"Dovtracker_DeltaXLabelStrKey", {2, 436, 48, right}};
constexpr Place x{52, 436, 80};
constexpr Place yIcon{deltaSign, {29, 460, 9, 10}};
constexpr Place yLabel{"Dovtracker_DeltaYLabelStrKey", {2, 460, 48, right}};
constexpr Place y{52, 460, 80};
constexpr Place distanceLabel{"Dovtracker_DistanceLabelStrKey", {134, 436, 32, right}};
constexpr Place distance{168, 436, 68};
constexpr Place angleIcon{angleSign, {149, 460, 15, 10}};
constexpr Place angle{168, 460, 68};
constexpr Place copy{"Dovtracker_CopyBtnStrKey", {88, 484, 71}};
constexpr Place move{"Dovtracker_MoveBtnStrKey", {165, 484, 71}};
}  // namespace at

// Moves the points whose anchor is selected, each with both handles, so the curve keeps its shape
// around them. The points are changed in a copy and written back in one call; if that fails, the
// edit is abandoned.
void moveSelectedPoints(DocumentEdit& edit, Art& art, const ArtboardPoint& way) {
    PathArt& path = *art.path();
    const std::vector<PathSegPoint> before = path.segPoints();
    std::vector<PathSegPoint> after = before;
    const auto count = static_cast<short>(before.size());
    for (short i = 0; i < count; ++i) {
        if (path.segPointSelected(i) != PathArt::anchorSelected) continue;
        for (ArtboardPoint* place : {&after[i].anchor, &after[i].in, &after[i].out}) *place += way;
    }
    if (!path.setSegPoints(0, count, after.data())) return edit.abandon();
    // The lambda keeps the handle and the old points by value, because the Art object belongs to
    // the selection in __moveArt and is gone when that returns.
    edit.onTakeBack(
        [handle = art.artHandle(), before, count] { Art(handle).path()->setSegPoints(0, count, before.data()); });
}

}  // namespace

// The callbacks capture this, so the section must stay at its address for as long as the form can
// call them.
MoveSection::MoveSection(Form& form, Action moved)
    : x_(form.field(at::x, Quantity::panelLength).caption(at::xIcon).caption(at::xLabel)),
      y_(form.field(at::y, Quantity::panelLength).caption(at::yIcon).caption(at::yLabel)),
      distance_(form.field(at::distance, Quantity::panelLength).caption(at::distanceLabel)),
      angle_(form.field(at::angle, Quantity::preciseAngle).caption(at::angleIcon)),
      copy_(form.button(at::copy, [this] { __moveArt(ApplyTo::copy); })),
      move_(form.button(at::move, [this] { __moveArt(ApplyTo::art); })),
      moved_(std::move(moved)) {
    form.section(at::title);
    for (ValueField* field : {&x_, &y_}) field->then([this] { followOffset(); });
    for (ValueField* field : {&distance_, &angle_}) field->then([this] { followDistanceAndAngle(); });
    pressOnReturn({&x_, &y_, &distance_, &angle_}, move_);
    clear();
}

void MoveSection::clear() {
    for (ValueField* field : {&x_, &y_, &distance_, &angle_}) field->show(0.0);
}

void MoveSection::setEnabled(bool fields, bool buttons) {
    for (Row* field : {&x_, &y_, &distance_, &angle_}) field->setEnabled(fields);
    for (Row* button : {&copy_, &move_}) button->setEnabled(buttons);
}

// X and Y are read as a point seen from the origin: 3 and 4 give a distance of 5. While either
// text is unreadable, distance and angle stay as they are.
void MoveSection::followOffset() {
    if (!allReadable({&x_, &y_})) return;
    const ArtboardPoint start, end = withUsersY({x_.value(), y_.value()});
    distance_.follow(start | end);
    angle_.follow((start ^ end).asRadians());
}

void MoveSection::followDistanceAndAngle() {
    if (!allReadable({&distance_, &angle_})) return;
    const ArtboardPoint way = withUsersY(ArtboardPoint::LengthAngle(distance_.value(), angle_.angle()));
    x_.follow(way.x);
    y_.follow(way.y);
}

void MoveSection::__moveArt(ApplyTo target) const {
    // Distance and angle are not checked, as their readable edits have already been written to X
    // and Y.
    if (!allReadable({&x_, &y_})) return;
    DocumentEdit edit;
    const auto selected = selectedArtToTransform();
    if (!selected) return;
    const ArtboardPoint way = withUsersY({x_.value(), y_.value()}) * selected->scale;
    // The sum is infinite or not a number as soon as one part is, so one test covers both axes.
    if (!std::isfinite(way.x + way.y)) return;

    for (const auto& art : selected->art) {
        // Single points cannot be copied, so they move in either case.
        if (art->artType() == kPathArt && !art->path()->allSegPointsSelected())
            moveSelectedPoints(edit, *art, way);
        else
            transform(edit, *art, plugin::placement({}, way), target);
    }
    if (edit.commit()) moved_();
}

}  // namespace kel::dv
