/*
 * Draws a box as a group of its visible faces. The first click of a gesture spans the front face;
 * with a second one, the cursor's way from the release becomes the depth. In between, a Cuboid
 * holds the shape: it begins without depth, takes the pull, and then yields the plane and the
 * reach of each face from the shared corner. Typed sizes are built into the same two-stage
 * gesture.
 */
#include "product/tools/axonometric/solids/AxoCubeTool.h"

#include "framework/art/Draw.h"
#include "product/axonometric/AxoData.h"
#include "product/forms/FormDialog.h"
#include "product/markup/DocumentData.h"

#include <cmath>

namespace kel::dv {

namespace {

// The perimeter is left out because draw adds it only while the base alone is drawn.
constexpr Readout::Options cubeReadout = Readout::pointX | Readout::pointY | Readout::width | Readout::height |
                                         Readout::angle | Readout::area | Readout::layerScale;

/// A box, given by the corner where its three visible faces meet, and by the flat lengths of the edges at that corner.
struct Cuboid {
    FacePlane front;
    ArtboardPoint corner;
    double left = 0, right = 0, height = 0;

    /// The box of no depth whose front face is given.
    static Cuboid on(const FaceBox& base) {
        const AxoFace face = base.plane.face();
        const double across = std::abs(base.flat.size.width), down = std::abs(base.flat.size.height);
        // The side faces use one level edge and the height, the top face uses both level edges;
        // the third edge stays 0 until pull sets it. A left face of 40 by 30 whose way is (-1, 1)
        // reaches (-40, 30), so its corner is the middle minus (-20, 15).
        Cuboid box{base.plane, {}};
        (face == AxoFace::right ? box.right : box.left) = across;
        (face == AxoFace::top ? box.right : box.height) = down;
        // On the flat face, the way from the corner to the middle is half of the face's reach.
        box.corner = base.onPage(base.flat.midCenter() - box.reach(face) / 2);
        return box;
    }

    FacePlane plane(AxoFace face) const { return {front.view(), face, front.foreshortened()}; }

    /// The flat step from the corner across a face.
    ArtboardPoint reach(AxoFace face) const {
        const ArtboardPoint way = wayFromCorner(front, face);
        return {way.x * (face == AxoFace::right ? right : left), way.y * (face == AxoFace::top ? right : height)};
    }

    /// A box that is pulled towards the eye takes its front face along.
    void pull(double depth) {
        // A depth of -20 moves the corner 20 steps against the depth axis while the edge gets the
        // length 20, so the far side of the box stays where the base was dragged.
        if (depth < 0) corner += depthAxis(front) * depth;
        (front.face() == AxoFace::left ? right : front.face() == AxoFace::right ? left : height) = std::abs(depth);
    }

    const char* nameKey(AxoFace face) const {
        if (face == AxoFace::top) return front.view().above() ? "Dovaxo_CubeFaceTopStrKey" : "Dovaxo_CubeFaceBtmStrKey";
        return face == AxoFace::left ? "Dovaxo_CubeFaceLeftStrKey" : "Dovaxo_CubeFaceRightStrKey";
    }
};

}  // namespace

AxoCubeTool::AxoCubeTool(const ToolPlace& place) : Single(place, plugin::Size(240, 110), cubeReadout, 0.001) {}

Outcome AxoCubeTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const FaceBox base = baseOf(request, HitData::anchorsAndSegments);
    const AxoFace front = base.plane.face();
    const bool pulled = request.clicks.size() > 1;
    const ArtboardPoint released = request.clicks.front().up;
    Cuboid box = Cuboid::on(base);
    // The pull counts from the release, so the depth does not depend on the size of the base.
    // There is no depth before the second click or when the view hides the axis, and then only the
    // front face is drawn.
    const std::optional<double> depth =
        pulled ? depthOf(request.cursor - released, depthAxis(base.plane), front) : std::nullopt;
    if (depth) box.pull(*depth);

    const Art& group = addSolid(AxoData::projected | AxoData::ofMembers, base.plane.foreshortened(), edit);
    const auto drawFace = [&](AxoFace face) {
        // The corner is both the pivot and the flat start of every face, which makes the faces
        // meet there on the page.
        const FaceBox side{box.plane(face), box.corner, {box.corner, box.corner + box.reach(face)}};
        const auto path = plugin::draw::rect(side.flat, &group);
        side.lay(*path, AxoData::projected);
        namePart(*path, box.nameKey(face), edit);
    };
    drawFace(front);
    for (const AxoFace face : {AxoFace::left, AxoFace::right, AxoFace::top})
        if (depth && face != front) drawFace(face);

    // The readout follows the stage: it measures the depth from the release, but the base from its
    // pivot to its far corner.
    if (pulled) return drawn([released](Readout& readout) { readout.from = released; });
    return drawn([from = base.pivot, to = base.onPage(base.flat.bottomRight())](Readout& readout) {
        readout.options = readout.options | Readout::perimeter;
        readout.from = from;
        readout.to = to;
    });
}

// Typed sizes

void AxoCubeTool::addInputRows(FormDialog& dialog) {
    dialog.row("AxoCubeTool_WidthInputStrKey", Quantity::inputLength, inputWidthSetting());
    dialog.row("AxoCubeTool_HeightInputStrKey", Quantity::inputLength, inputHeightSetting());
    dialog.row("AxoCubeTool_DepthInputStrKey", Quantity::inputLength, inputDepthSetting());
}

void AxoCubeTool::drawInput(const ArtboardPoint& start) {
    const double scale = scaleOfLayer();
    // Width and depth go on without the level sense, because drawCube brings it in. Applied twice,
    // a sense of -1 would cancel itself.
    drawCube(start, inputWidth() * scale, inputHeight() * scale * verticalSense(), inputDepth() * scale);
}

void AxoCubeTool::drawCube(const ArtboardPoint& start, double width, double height, double depth) {
    if (!DocumentData::instance()) return;
    const DrawRequest request = typedGesture(start, AxoFace::left, width, height);
    // The cursor still lies where the base ends, so the added step alone is what draw reads as the
    // pull.
    drawFinal(request.draggedTo(request.cursor + stepAlongAxes(AxoFace::right, depth * levelSense(), 0)));
}

}  // namespace kel::dv
