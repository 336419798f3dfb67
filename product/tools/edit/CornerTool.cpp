/*
 * Cuts the corner between two clicked sides, which may belong to one path or to two. draw() checks
 * the sizes and the clicks, lets cutCorner() work out the new outline, and changes the document
 * only after that has succeeded. The derived tool supplies the sizes through shape(). A drag, or a
 * call for the dialog when a click is not on a path, resets the gesture and asks for two clicks.
 */
#include "product/tools/edit/CornerTool.h"

#include "framework/plugin/Alerts.h"
#include "product/markup/DocumentData.h"
#include "product/settings/Languages.h"
#include "product/tools/edit/EditedPaths.h"
#include "product/tools/edit/geometry/CornerCut.h"

#include <algorithm>

namespace kel::dv {

namespace {

/// Text and images are hit as well, but have no sides.
bool onPath(const HitData& hit) { return hit.hit() && hit.art()->artType() == kPathArt; }

SideClick sideClick(const Outline& path, const HitData& hit) {
    return {path, static_cast<std::size_t>(hit.segIndex()), hit.point()};
}

/// The face on which both lie, if they are seen from one direction.
std::optional<FacePlane> commonFace(const Art& first, const Art& second) {
    const std::optional<FacePlane> one = FacePlane::of(&first), other = FacePlane::of(&second);
    if (!one || !other) return {};
    // `one` can offer several faces; the one taken is that which `other` names first in return, so
    // that both agree.
    for (const FacePlane& face : one->sharedWith(*other))
        if (face.sameAs(other->sharedWith(face).front())) return face;
    return {};
}

}  // namespace

Outcome CornerTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (const char* refusal = refusalOfSizes(shape())) return refuse(refusal);
    const std::vector<HitData> hits = request.hits(HitData::anchorsAndSegments);
    // This must come before the art is read below, as a miss has no path to work on.
    if (!std::ranges::all_of(hits, onPath)) return refuseWithoutArtwork();
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");

    const Art &first = *hits[0].art(), &second = *hits[1].art();
    const bool onOnePath = first.sameAs(&second);
    const Outline firstPath = outlineOf(first), secondPath = onOnePath ? Outline() : outlineOf(second);
    // The sizes follow the layer of the first path, even if the second lies on another.
    const CornerCut cut =
        cutCorner(sideClick(firstPath, hits[0]), sideClick(onOnePath ? firstPath : secondPath, hits[1]),
                  shape().scaled(scaleOfLayer(&first)));
    if (cut.refusal) return refuse(cut.refusal);

    if (onOnePath) {
        edit.reshape(first, cut.path.points, cut.path.closed);
    } else {
        // The new path is placed relative to `first`, so it is added before that one is removed.
        addPathAbove(first, cut.path, commonFace(first, second), edit, DocumentEdit::ofChangedArt);
        edit.remove(first);
        edit.remove(second);
    }
    return drawn();
}

int CornerTool::mouseDrag() {
    const int result = ClickDragTool::mouseDrag();
    if (result == handled && !mouseDownLocs().empty()) askForTwoClicks();
    return result;
}

void CornerTool::showInputDialog() {
    if (std::ranges::all_of(gesture().hits(HitData::anchorsAndSegments), onPath))
        ClickDragTool::showInputDialog();
    else
        askForTwoClicks();
}

void CornerTool::askForTwoClicks() {
    resetCursorLocs();
    plugin::showMessageDialog(productText("CornerProfileToolClickTwoPathsKey"));
}

}  // namespace kel::dv
