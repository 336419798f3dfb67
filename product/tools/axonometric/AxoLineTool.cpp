#include "product/tools/axonometric/AxoLineTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/events/FaceHighlight.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"
#include "product/tools/axonometric/FaceDrawing.h"
#include "product/tools/base/Replay.h"
#include "product/tools/drawing/LineTool.h"
#include "product/tools/drawing/PathEnd.h"
#include "product/tools/drawing/WholeUnits.h"
#include "product/tools/pieces/Line.h"

#include <cmath>
#include <numeric>

namespace kel::dv {

namespace {

constexpr ToolTraits axoLineTraits{
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle | Readout::length |
               Readout::layerScale,
    .showsDragInfo = true,
    .inputDialog = {220, 90},
    .optionsDialog = {220, 24},
};

/// An end of an open path that lies on a face.
struct Joint {
    PathEnd end;
    FacePlane plane;
    /// This differs from the face of the plane for an upright line.
    AxoFace recorded;

    static std::optional<Joint> at(const HitData& hit) {
        std::optional<PathEnd> end = PathEnd::at(hit);
        // A member of projected art lies on the face only together with the others.
        const bool liesAlone = end && AxoArt(&end->path()).actuallyAxoArt();
        const std::optional<FacePlane> plane = liesAlone ? FacePlane::of(&end->path()) : std::nullopt;
        if (!plane) return {};
        const AxoFace recorded = AxoArt(&end->path()).axoData()->face();
        return Joint{std::move(*end), *plane, recorded};
    }
};

/// Records that a new or changed path lies on the plane as it is now.
void record(const Art& path, const FacePlane& plane, DocumentEdit& edit) {
    AxoArt art(&path);
    if (art.actuallyAxoArt()) {
        edit.onTakeBack([handle = path.artHandle(), old = std::make_shared<AxoData>(*art.axoData())] {
            AxoArt restored(handle);
            restored.setAxoData(old.get());
            restored.saveAxoData(false);
        });
    }
    plane.claim(art);
    art.saveAxoData(false);
}

/// The line's end after its real length is rounded to whole units. It stays if the view hides the face's axis.
ArtboardPoint rounded(const Line& line, const FacePlane& plane, const Art* art) {
    const AxoView::Lengths unit = plane.view().foreshortenABC(plane.foreshortened());
    const double factor = plane.face() == AxoFace::top ? unit.c : plane.face() == AxoFace::right ? unit.a : unit.b;
    return std::abs(factor) < 1e-10 ? line.end : atWholeUnits(line.start, line.end, scaleOfLayer(art) * factor);
}

void drawNew(const Line& line, const FacePlane& plane, DocumentEdit& edit) {
    record(edit.add(plugin::draw::line(line.start, line.end, &edit.newArtGroup())), plane, edit);
}

/// Adds a step to the end of a path. A path from another view is turned into the plane, about that end.
void extend(const Joint& joint, const ArtboardPoint& step, const FacePlane& plane, bool rounds, DocumentEdit& edit) {
    const Art& path = joint.end.path();
    const bool atLast = joint.end.isLast();
    std::vector<PathSegPoint> points = path.path()->segPoints();
    if (points.empty()) return edit.abandon();
    PathSegPoint& old = atLast ? points.back() : points.front();
    const ArtboardPoint pivot = old.anchor;
    (atLast ? old.out : old.in) = pivot;
    const FacePlane turned(plane.view(), joint.plane.face(), plane.foreshortened());
    if (!joint.plane.edgeOn() && !turned.edgeOn()) {
        for (PathSegPoint& point : points)
            for (ArtboardPoint* place : {&point.anchor, &point.in, &point.out})
                *place = pivot + turned.toPage(joint.plane.toFlat(*place - pivot));
    }

    std::vector<int> newIndices(points.size() - 1);
    std::iota(newIndices.begin(), newIndices.end(), atLast ? 0 : 1);
    points.insert(atLast ? points.end() : points.begin(), PathSegPoint(pivot + step, false));
    if (rounds) {
        // Rounding the length of the new segment moves its later anchor, in the order of the path.
        const std::size_t later = atLast ? points.size() - 1 : 1;
        points[later] = {rounded({points[later - 1].anchor, points[later].anchor}, plane, &path), points[later].corner};
    }
    record(edit.reshape(path, points, false), plane, edit);
    edit.segmentsBecome(path, std::move(newIndices));
}

/// Joins two paths, or closes one. The result keeps the view of the first.
void connect(const Joint& first, const Joint& second, AxoFace face, DocumentEdit& edit) {
    const FacePlane plane(first.plane.view(), face, first.plane.foreshortened());
    if (!first.end.onSamePath(second.end))
        record(first.end.join(second.end, edit), plane, edit);
    else if (first.end.isLast() != second.end.isLast())
        record(first.end.close(edit), plane, edit);
}

/// The flat line is not selected, and has no read-out.
Outcome drawFlat(DrawRequest request) {
    request.selects = false;
    draw::drawWithTool(*LineTool::instance(), request);
    return drawn([](Readout& readout) { readout.options = Readout::nothing; });
}

}  // namespace

AxoLineTool::AxoLineTool(const ToolPlace& place) : Single(place, axoLineTraits) {}

// Drawing

Outcome AxoLineTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData start = request.hit(0, HitData::AnchorHitRequest),
                  end = request.hitAt(request.cursor, HitData::AnchorHitRequest);
    if (hitArtIsMarkupArt(start.art())) return refuse("ClickSourceArtOnlyKey");
    Line line{request.clicks.front().down, request.cursor};
    start.snapForHitType(HitData::AnchorHit, line.start);

    std::optional<Joint> first = Joint::at(start), second = Joint::at(end);
    if (first && second && first->recorded != second->recorded) {
        first.reset();
        second.reset();
    }
    // A typed line is as long as it was typed, unless it joins a path.
    if (!request.exact || (connectPaths() && second)) end.snapForHitType(HitData::AnchorHit, line.end);
    const std::optional<Joint>& joint = first ? first : second;
    AxoFace face = joint ? joint->recorded : AxoFace::none;
    if (request.keys.shift) {
        const AxoView& view = *DocumentData::instance()->axoView();
        const Angle axis = view.nearestABCAngleForAngle(line.direction());
        line.end = line.start.move(line.length(), axis);
        // An upright line takes the face of the level one that continues it.
        if (!joint || joint->recorded != joint->plane.face()) face = view.faceParallelToAngle(axis);
    }
    if (request.preview) events::faceHighlighted.announce(face);
    if (face == AxoFace::none) return drawFlat(request);

    const FacePlane plane = FacePlane::current(face);
    const Art* continued = connectPaths() && joint ? &joint->end.path() : nullptr;
    const Line whole{line.start, request.keys.option ? rounded(line, plane, continued) : line.end};
    const bool connects = continued && first && second;
    // Rounding may leave nothing of a short line.
    if (!connects && whole.length() == 0) return nothingDrawn();

    if (!continued)
        drawNew(whole, plane, edit);
    else if (connects)
        connect(*first, *second, face, edit);
    else if (first)
        extend(*first, line.end - line.start, plane, request.keys.option, edit);
    else
        extend(*second, line.start - line.end, plane, request.keys.option, edit);
    return drawn([to = line.end](Readout& readout) { readout.to = to; });
}

void AxoLineTool::resetCursorLocs() {
    ClickDragTool::resetCursorLocs();
    events::faceHighlighted.announce(AxoFace::none);
}

// Dialogs

void AxoLineTool::addOptionRows(FormDialog& dialog) {
    dialog.row("LineTool_ConnectPathsPrefsStrKey", connectPathsSetting());
}

void AxoLineTool::addInputRows(FormDialog& dialog) {
    dialog.row("LineTool_LengthInputStrKey", Quantity::inputLength, inputLengthSetting());
    addFaceRow(dialog, "AxoRectTool", inputFaceSetting());
}

void AxoLineTool::drawInput() {
    if (!DocumentData::instance()) return resetCursorLocs();
    DrawRequest request = snappedGesture();
    request.keys = {.shift = true};
    const auto continued = connectPaths() ? Joint::at(request.hit(0, HitData::AnchorHitRequest)) : std::nullopt;
    const double length = inputLength() * scaleOfLayer(continued ? &continued->end.path() : nullptr);

    // The top face stands for the vertical.
    const ArtboardPoint step =
        inputFace() == AxoFace::top ? stepAlongAxes(AxoFace::left, 0, length) : stepAlongAxes(inputFace(), length, 0);
    drawFinal(request.exactlyTo(request.clicks.front().down + step));
}

}  // namespace kel::dv
