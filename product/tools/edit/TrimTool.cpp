/*
 * Trims at one clicked point, or at each point where a dragged fence crosses a path. Both ways end
 * in the same trimming step, which finds the piece first and changes the path afterwards. A click
 * reports why it was refused, while a fence ignores the outcome of each single trim.
 */
#include "product/tools/edit/TrimTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/forms/FormDialog.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/edit/DraggedLine.h"

#include <memory>
#include <utility>

namespace kel::dv {

using plugin::PathArt;
using plugin::PathCrossings;

namespace {

constexpr Radio<bool> ways[] = {
    {false, {"TrimTool_AddPointPrefsStrKey", {10, 10, 200}}},
    {true, {"TrimTool_DeleteTrimPrefsStrKey", {10, 40, 200}}},
};

// The search for crossings and the search for the piece share this value, so both treat guides
// alike.
constexpr bool includeGuides = true;

bool isMarkup(const Art& art) { return MarkupArt(&art).isMarkupArtChild(); }

/// The fence lies below all art, so that it hides none of what it crosses.
void drawFence(const Line& fence, DocumentEdit& edit) {
    const Art& group = edit.add(std::make_unique<Art>(kGroupArt, kPlaceBelowAll, nullptr));
    plugin::draw::line(fence.start, fence.end, &group);
}

std::vector<PathCrossings::Crossing> crossingsOf(const Line& fence) {
    const Art none(AIArtHandle{});
    return PathCrossings({{fence.start, true}, {fence.end, true}}, false, none, includeGuides).withDocument(isMarkup);
}

}  // namespace

void TrimTool::addOptionRows(FormDialog& dialog) { dialog.radios(ways, deletesPathsSetting()); }

Outcome TrimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const Line fence = draggedLine(request);
    // A drag that ends within 0.00001 of its start counts as a click, since so short a fence has
    // no useful direction.
    if (!request.dragged || fence.start.closeTo(fence.end, 1e-5)) {
        if (request.preview) return nothingDrawn();
        const HitData hit = request.hitAt(fence.start, HitData::anchorsAndSegments);
        return hit.hit() ? trim(hit, edit) : refuseWithoutArtwork();
    }
    if (request.preview) {
        drawFence(fence, edit);
        return drawn();
    }
    // Each trim sees what those before it have left, and what cannot be trimmed is passed over.
    for (const PathCrossings::Crossing& crossing : crossingsOf(fence))
        trim(request.hitAt(crossing.point, HitData::anchorsAndSegments), edit);
    return drawn();
}

Outcome TrimTool::trim(const HitData& hit, DocumentEdit& edit) const {
    if (!hit.hit() || hit.art()->artType() != kPathArt) return nothingDrawn();
    const Art& path = *hit.art();
    // The piece is worked out before the edit is told of a change, so a refused path is left
    // alone.
    const PathArt::TrimPiece piece =
        path.path()->pieceToTrim(&hit, PathArt::TrimDirectionType::both, includeGuides, isMarkup);
    if (piece.result == PathArt::TrimClosedPath) return refuse("TrimToolNoClosedPathsKey");
    if (piece.result != PathArt::Edited) return refuse("TrimToolAtLeast2PointsInPathKey");

    // With no crossing to stop at, the piece can be the whole path; the art is then removed
    // instead of being cut down to nothing.
    if (deletesPaths() && piece.isWholePath)
        edit.remove(path);
    else if (std::unique_ptr<Art> before = edit.change(path).path()->cutOut(piece, deletesPaths()))
        edit.add(std::move(before), DocumentEdit::ofChangedArt);
    return drawn();
}

}  // namespace kel::dv
