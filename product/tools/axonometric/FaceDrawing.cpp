/*
 * Turns drags and typed sizes into shapes on a face of the cube. A page drag is flattened about
 * its first point into a box, and art drawn flat in that box is projected about the same pivot. A
 * typed size goes the opposite way: it becomes a step on the page and then a drag, with keys that
 * name the face.
 */
#include "product/tools/axonometric/FaceDrawing.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/axonometric/AxoArt.h"
#include "product/forms/FormDialog.h"
#include "product/settings/UserSettings.h"
#include "product/tools/axonometric/AxoTool.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

/// The flat size whose sides both appear on the page as long as the longer one does.
ArtboardPoint squared(const ArtboardPoint& size, const FacePlane& plane) {
    // Page length of one flat unit along each axis. With across 0.5 and down 1, a size of (10, -3)
    // shows as 5 by 3, so the longer side is 5 and the result is (10, -5); the signs keep the
    // direction of the drag.
    const double across = ArtboardPoint() | plane.toPage({1, 0}), down = ArtboardPoint() | plane.toPage({0, 1});
    const double side = std::max(std::abs(size.x) * across, std::abs(size.y) * down);
    return {std::copysign(side / across, size.x), std::copysign(side / down, size.y)};
}

}  // namespace

FaceBox FaceBox::dragged(const ArtboardPoint& from, const ArtboardPoint& to, const Keys& keys) {
    const FacePlane plane = FacePlane::current(axoFaceFromKey(keys));
    ArtboardPoint size = plane.toFlat(to - from);
    // An axis of a face seen edge-on may have no length on the page, and `squared` divides by both
    // lengths.
    if (keys.shift && !plane.edgeOn()) size = squared(size, plane);
    return {plane, from, {from, from + size}};
}

void FaceBox::lay(const Art& flatArt, int type) const {
    AxoArt art(&flatArt);
    if (!art.axoData()) return;
    art.axoData()->setAxoType(type);
    plane.lay(art, pivot);
    art.saveAxoData(false);
}

ArtboardPoint nudged(const ArtboardPoint& end, const ArtboardPoint& start, double tolerance) {
    // Each axis is tested alone: from (5, 5) to (5, 9) only x moves, giving (5.01, 9). The nudge
    // is positive whichever way the drag went.
    const auto nudge = [tolerance](double apart) { return std::abs(apart) < tolerance ? 0.01 : 0; };
    return end.offset(nudge(end.x - start.x), nudge(end.y - start.y));
}

ArtboardPoint stepAlongAxes(AxoFace face, double width, double height) {
    const FacePlane plane = FacePlane::current(face);
    const AxoView::Axes axis = plane.view().anglesABC();
    const AxoView::Lengths unit = plane.view().foreshortenABC(plane.foreshortened());
    const ArtboardPoint a = ArtboardPoint::LengthAngle(unit.a, axis.a), b = ArtboardPoint::LengthAngle(unit.b, axis.b),
                        c = ArtboardPoint::LengthAngle(unit.c, axis.c);
    // Width and height follow a and c on the right face, b and a on the top, and b and c
    // otherwise.
    return (face == AxoFace::right ? a : b) * width + (face == AxoFace::top ? a : c) * height;
}

DrawRequest draw::prepMouseLocsForAxoRect(const ArtboardPoint& corner, AxoFace face, double width, double height) {
    const DrawRequest click{.clicks = {HitData::none(corner)}, .keys = keysForFace(face)};
    return click.exactlyTo(corner + stepAlongAxes(face, width, height));
}

double verticalSense() { return userPrefs().positiveYGoesUp() ? -1 : 1; }

void addFaceRow(FormDialog& dialog, const std::string& toolName, Bound<AxoFace> face) {
    const std::string left = toolName + "_LeftInputStrKey", right = toolName + "_RightInputStrKey",
                      top = toolName + "_TopBtmInputStrKey";
    const double y = dialog.nextRow();
    // The buttons hold pointers into the three strings above, which therefore have to outlive the
    // call to `radios`.
    const Radio<AxoFace> buttons[] = {{AxoFace::left, {left.c_str(), {10, y, 50}}},
                                      {AxoFace::right, {right.c_str(), {62, y, 60}}},
                                      {AxoFace::top, {top.c_str(), {124, y, 100}}}};
    dialog.radios(buttons, std::move(face));
}

Art& addGroup(DocumentEdit& edit) {
    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::Layer* layer = document ? document->currentLayer() : nullptr;
    const Art* parent = layer ? layer->group() : nullptr;
    // Without a document, layer or layer group, `add` receives null instead of a group.
    return edit.add(parent ? std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, parent) : nullptr);
}

void nameArt(const Art& art, const std::string& name) {
    if (const auto identifier = art.uid()) identifier->setName(name);
}

}  // namespace kel::dv
