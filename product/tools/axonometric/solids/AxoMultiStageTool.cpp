/*
 * Runs the two-stage gesture of solids and gives their tools the geometry for it. The stage goes
 * from base to released when a dragged base is let go, and to depth with a drag that follows soon
 * enough; the next release then draws the final solid, while a click without a drag opens the
 * input dialog. Previews and final drawings take their request from stagedGesture, which fixes the
 * face and cuts the clicks to fit the stage. The static helpers share one idea of a corner from
 * which the visible faces and the depth axis lead away.
 */
#include "product/tools/axonometric/solids/AxoMultiStageTool.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/DocumentView.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/Cursor.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/settings/Languages.h"

#include <cmath>

namespace kel::dv {

namespace {

// Without a document or a view the answer is no, and releaseBase then makes no press.
bool overDocumentView(const ArtboardPoint& point) {
    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    return view && view->bounds().containsPoint(point);
}

}  // namespace

ArtboardPoint wayFromCorner(const FacePlane& front, AxoFace face) {
    const AxoView& view = front.view();
    // Seen from above, the upright edge hangs down from the corner, and the level ones lead up the page; from below, it
    // is the other way round. Once the view has been turned to the next side of the cube, that is against the axes.
    const double down = view.above() ? 1 : -1;
    const bool hangs = down * view.cf(front.foreshortened()) > 0;
    const double along = view.anglesABC().levelOnesRise() == hangs ? 1 : -1;
    // When the upright edge hangs down in a view from above and the level ones rise, the right
    // face reaches (1, 1), the left one (-1, 1) and the top one (-1, -1).
    return {face == AxoFace::right ? along : -along, face != AxoFace::top ? down : hangs ? -1 : 1};
}

// The axis is an edge of a neighbouring face: the level edge of the other side face, or the
// upright edge of the left face when the top is in front. It is one flat unit long, so a quotient
// by it is a flat length.
ArtboardPoint depthAxis(const FacePlane& front) {
    const AxoFace side = front.face() == AxoFace::left ? AxoFace::right : AxoFace::left;
    const ArtboardPoint way = wayFromCorner(front, side);
    return FacePlane(front.view(), side, front.foreshortened())
        .toPage(front.face() == AxoFace::top ? ArtboardPoint(0, way.y) : ArtboardPoint(way.x, 0));
}

AxoMultiStageTool::AxoMultiStageTool(const ToolPlace& place, const plugin::Size& inputDialog,
                                     const Readout::Options& readout, double nudgeTolerance)
    : AxoTool(place, {.clicks = ToolTraits::anyNumber,
                      .aim = Aim::points,
                      .allowsCoincidentClicks = true,
                      .readout = readout,
                      .inputDialog = inputDialog}),
      nudgeTolerance_(nudgeTolerance) {}

// The mouse

int AxoMultiStageTool::mouseDown() {
    // The release of the last press may have been refused, or never have come.
    if (mouseDownLocs().size() != mouseUpLocs().size()) resetCursorLocs();
    // With as many releases as presses the stage is kept, so a press after the base's release
    // carries the gesture on.
    return AxoTool::mouseDown();
}

int AxoMultiStageTool::mouseDrag() {
    if (const int refused = AxoTool::mouseDrag()) return refused;
    if (mouseDownLocs().empty()) return handled;
    showCursor(ToolCursors::Phase::dragging);

    // The depth has to follow within the clock's next second.
    if (stage_ == Stage::released) stage_ = std::time(nullptr) <= releaseTime_ + 1 ? Stage::depth : Stage::base;
    // This is what tells a drag from a plain click when the button comes up.
    baseDragged_ = true;
    drawPreview(stagedGesture());
    return handled;
}

int AxoMultiStageTool::mouseUp() {
    if (const int refused = AxoTool::mouseUp()) return refused;
    if (mouseDownLocs().empty()) return handled;

    if (stage_ == Stage::depth)
        drawFinal(stagedGesture());
    else if (baseDragged_)
        releaseBase();
    else
        showInputDialog();
    return handled;
}

int AxoMultiStageTool::trackCursor() {
    if (const int refused = AxoTool::trackCursor()) return refused;
    showCursor(ToolCursors::Phase::idle);
    announceCursor();
    return handled;
}

void AxoMultiStageTool::resetCursorLocs() {
    // The locations and the stage have to be cleared together. A stage left at depth would make
    // the next release draw at once.
    AxoTool::resetCursorLocs();
    baseDragged_ = false;
    stage_ = Stage::base;
}

DrawRequest AxoMultiStageTool::stagedGesture() {
    // The cursor is moved before the gesture is read. The callers make sure that there is a first
    // press.
    setCursorLoc(nudged(cursorLoc(), mouseDownLocs().front(), nudgeTolerance_));
    DrawRequest request = gesture();
    // In the base stage the keys still choose the face, and later clicks are dropped so that draw
    // sees the base alone.
    if (stage_ == Stage::base) {
        face_ = axoFaceFromKey(request.keys);
        request.clicks.erase(request.clicks.begin() + 1, request.clicks.end());
    }
    // Both keys are overwritten with those of the remembered face, so pressing them during the
    // depth stage does not turn the base. Other keys pass through.
    const Keys ofFace = keysForFace(face_);
    return request.with(&Keys::option, ofFace.option).with(&Keys::control, ofFace.control);
}

void AxoMultiStageTool::releaseBase() {
    stage_ = Stage::released;
    // The clock counts whole seconds: after a release at 100, a drag at 101 still starts the depth
    // and one at 102 does not. The real limit thus lies between one and two seconds.
    releaseTime_ = std::time(nullptr);
    // A press makes the host go on sending drags. Outside the view it would hit some other window.
    if (overDocumentView(cursorLoc())) plugin::Cursor::mouseDown(plugin::Cursor::screenLoc());
}

void AxoMultiStageTool::showInputDialog() {
    // The host may have ended the gesture while the dialog showed.
    if (askForInput() && !mouseDownLocs().empty() && DocumentData::instance())
        drawInput(gesture().hit(0, HitData::anchorsAndSegments).point());
    // The reset comes whether or not anything was typed, so the click is not left over as a begun
    // base.
    resetCursorLocs();
}

// Drawing

double AxoMultiStageTool::levelSense() {
    const FacePlane right = FacePlane::current(AxoFace::right);
    return wayFromCorner(right, AxoFace::right).x;
}

DrawRequest AxoMultiStageTool::typedGesture(const ArtboardPoint& start, AxoFace face, double width, double height) {
    const double sense = levelSense();
    // Both sizes of a top face are level, so both take the sense: at -1, a 40 by 30 becomes -40 by
    // -30. On a side face only the width does, and the caller brings the vertical sense.
    DrawRequest request =
        draw::prepMouseLocsForAxoRect(start, face, width * sense, face == AxoFace::top ? height * sense : height);
    // The second click makes draw read a depth. The caller then moves the cursor on by that depth.
    request.clicks.emplace_back(request.cursor);
    return request;
}

// The cursor is not used, so the base stays put while the depth is pulled.
FaceBox AxoMultiStageTool::baseOf(const DrawRequest& request, HitData::HitRequest atStart) {
    ArtboardPoint from = request.clicks.front().down, to = request.clicks.front().up;
    request.hit(0, atStart).snapForHit(from);
    request.dragHit(to, HitData::anchorsAndSegments).snapForHit(to);
    return FaceBox::dragged(from, to, request.keys);
}

std::optional<double> AxoMultiStageTool::depthOf(const ArtboardPoint& pull, const ArtboardPoint& axis, AxoFace face) {
    const auto coordinate = face == AxoFace::top ? &ArtboardPoint::y : &ArtboardPoint::x;
    if (std::abs(axis.*coordinate) < 1e-10) return {};
    // On a side face, a pull of (40, 5) along an axis of (0.8, -0.4) gives 40 / 0.8 = 50. The
    // check above keeps the divisor away from 0.
    return pull.*coordinate / axis.*coordinate;
}

Art& AxoMultiStageTool::addSolid(int type, bool foreshortened, DocumentEdit& edit) {
    Art& group = addGroup(edit);
    AxoArt solid(&group);
    // A group that has no record is still returned, and the parts are drawn into it all the same.
    if (AxoData* record = solid.axoData()) {
        record->setAxoType(type);
        record->setForeshortened(foreshortened);
        solid.saveAxoData(false);
    }
    return group;
}

void AxoMultiStageTool::namePart(const Art& part, const char* textKey, const DocumentEdit& edit) {
    if (!edit.isPreview()) nameArt(part, productText(textKey));
}

}  // namespace kel::dv
