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
    .aim = Aim::points,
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

    static std::optional<FacePlane> recordedFace(const Art& path) {
        const AxoArt art(&path);
        return art.actuallyAxoArt() ? FacePlane::recorded(art.axoData()) : std::nullopt;
    }
    static std::optional<Joint> at(const HitData& hit) {
        std::optional<PathEnd> end = PathEnd::at(hit);
        // A member of projected art lies on the face only together with the others.
        const std::optional<FacePlane> plane = end ? recordedFace(end->path()) : std::nullopt;
        return plane ? std::optional(Joint{std::move(*end), *plane}) : std::nullopt;
    }
};

/// The face of a path that goes on in a direction, perhaps along an axis. A line along another axis lies on two faces,
/// and this tells which. What slants from an upright line lies on the side to which it leans.
FacePlane continued(const FacePlane& path, const Angle& direction, AxoAxis axis) {
    if (!path.keepsToAxis()) return FacePlane::current(path.face());
    if (axis == AxoAxis::none && path.axis() == AxoAxis::c) {
        const AxoView::Axes axes = DocumentData::known()->axoView()->anglesABC();
        const auto apart = [&](const Angle& level) { return std::abs((direction - level).sin()); };
        axis = apart(axes.a) < apart(axes.b) ? AxoAxis::a : AxoAxis::b;
    }
    if (axis == AxoAxis::none) return FacePlane::current(path.face());
    const FacePlane step = FacePlane::current(axis);
    return axis == path.axis() ? step : step.sharedWith(path).front();
}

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
    if (AxoData* data = art.axoData(); data && !plane.keepsToAxis()) data->setAxis(AxoAxis::ofSegment);
    art.saveAxoData(false);
}

/// The line's end after its real length is rounded to whole units. It stays if the view hides that length.
ArtboardPoint rounded(const Line& line, const FacePlane& plane, const Art* art) {
    const double real = ArtboardPoint() | plane.toFlat(line.end - line.start);
    if (plane.edgeOn() || real < 1e-10) return line.end;
    return atWholeUnits(line.start, line.end, scaleOfLayer(art) * line.length() / real);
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

/// Adds the line to the paths that end where it does.
void addTo(const std::optional<Joint>& first, const std::optional<Joint>& second, const Line& line,
           const FacePlane& plane, bool rounds, DocumentEdit& edit) {
    if (first && second)
        connect(*first, *second, plane.face(), edit);
    else if (first)
        extend(*first, line.end - line.start, plane, rounds, edit);
    else
        extend(*second, line.start - line.end, plane, rounds, edit);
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
    if (first && second && first->plane.namedFace() != second->plane.namedFace()) {
        first.reset();
        second.reset();
    }
    // A typed line is as long as it was typed, unless it joins a path.
    if (!request.exact || (connectPaths() && second)) end.snapForHitType(HitData::AnchorHit, line.end);
    const std::optional<Joint>& joint = first ? first : second;
    AxoAxis axis = AxoAxis::none;
    if (request.keys.shift) {
        const AxoView& view = *DocumentData::instance()->axoView();
        const Angle nearest = view.nearestABCAngleForAngle(line.direction());
        line.end = line.start.move(line.length(), nearest);
        axis = axisNaming(view.faceParallelToAngle(nearest));
    }
    const bool connects = joint && connectPaths();
    std::optional<FacePlane> plane;
    if (axis != AxoAxis::none && !connects)
        plane = FacePlane::current(axis);
    else if (joint)
        plane = continued(joint->plane, line.direction(), axis);
    if (request.preview) events::faceHighlighted.announce(plane ? plane->namedFace() : AxoFace::none);
    if (!plane) return drawFlat(request);

    const Line whole{line.start,
                     request.keys.option ? rounded(line, *plane, connects ? &joint->end.path() : nullptr) : line.end};
    // Rounding may leave nothing of a short line.
    if (!(connects && first && second) && whole.length() == 0) return nothingDrawn();

    if (connects)
        addTo(first, second, line, *plane, request.keys.option, edit);
    else
        drawNew(whole, *plane, edit);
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
