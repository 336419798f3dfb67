#pragma once

#include "product/tools/axonometric/AxoTool.h"
#include "product/tools/axonometric/FaceDrawing.h"
#include "product/tools/base/Tool.h"

#include <ctime>
#include <optional>

namespace kel::dv {

/// The three visible faces of a solid meet in a corner. This is the flat way in which one of them reaches from there: 1
/// or -1 to the right and down.
ArtboardPoint wayFromCorner(const FacePlane& front, AxoFace);
/// Where a step from a visible face into the solid leads on the page.
ArtboardPoint depthAxis(const FacePlane& front);

/// The gesture of solids: a drag spans the base, and after its release the moving mouse pulls the depth until the next
/// click. A request of one click draws the base alone, from its press to its release; with a second one, the cursor
/// tells the depth.
class AxoMultiStageTool : public AxoTool<Tool> {
public:
    int mouseDown() override;
    int mouseDrag() override;
    int mouseUp() override;
    int trackCursor() override;
    void resetCursorLocs() override;
    void editTool() override { events::axonometricPanelWanted.announce(); }

protected:
    /// A cursor within the tolerance of the first press, across or down, is nudged away from it.
    AxoMultiStageTool(const ToolPlace&, const plugin::Size& inputDialog, const Readout::Options&,
                      double nudgeTolerance);

    /// Draws the values that the input dialog has stored, from a point.
    virtual void drawInput(const ArtboardPoint&) = 0;

    /// What typed sizes along the level axes are multiplied with, so that a solid leads away from the edge in front: -1
    /// once the view has been turned to the next side of the cube.
    static double levelSense();
    /// Builds both stages of a gesture for a base of a typed size, which starts at the edge in front. The cursor is
    /// still where the base ends.
    static DrawRequest typedGesture(const ArtboardPoint& start, AxoFace, double width, double height);
    /// Returns the base that the first click spans. Its start snaps to `atStart`, its end to outlines.
    static FaceBox baseOf(const DrawRequest&, HitData::HitRequest atStart);
    /// Converts a pull of the mouse into steps along the axis that stands on a face. Only the pull's vertical part
    /// counts for the top face, only its horizontal part for the others. Returns nothing when the view hides that axis.
    static std::optional<double> depthOf(const ArtboardPoint& pull, const ArtboardPoint& axis, AxoFace);

    /// Adds the group of a solid, with a record of that `AxoData::Type`.
    static Art& addSolid(int type, bool foreshortened, DocumentEdit&);
    /// The parts of a preview get no names.
    static void namePart(const Art&, const char* textKey, const DocumentEdit&);

private:
    enum class Stage { base, released, depth };

    /// Returns the part of the gesture that the present stage draws.
    DrawRequest stagedGesture();
    void releaseBase();
    void showInputDialog();

    const double nudgeTolerance_;
    Stage stage_ = Stage::base;
    bool baseDragged_ = false;
    std::time_t releaseTime_ = 0;
    /// The keys choose the face only while the base is dragged.
    AxoFace face_ = AxoFace::left;
};

}  // namespace kel::dv
