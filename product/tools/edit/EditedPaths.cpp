/*
 * Reads a path's points and closedness into an outline, and writes an outline back as new path art
 * next to its source.
 */
#include "product/tools/edit/EditedPaths.h"

#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"

#include <memory>

namespace kel::dv {

using plugin::Art;

Outline outlineOf(const Art& path) { return {path.path()->segPoints(), path.path()->closed()}; }

void addPathAbove(const Art& source, const Outline& outline, const std::optional<FacePlane>& face, DocumentEdit& edit,
                  const Treatment& treatment) {
    Art& added = edit.add(std::make_unique<Art>(kPathArt, kPlaceAbove, &source), treatment);
    plugin::PathArt& path = *added.path();
    // The setters run in this order and stop at the first failure, which abandons the edit rather
    // than keep a half-made path.
    if (!path.setSegPoints(outline.points) || !path.setClosed(outline.closed) || !path.setStyle(source.path()->style()))
        edit.abandon();
    // Inside projected art the new path lies on the face already.
    if (!face || FacePlane::of(&added)) return;
    AxoArt onFace(&added);
    face->claim(onFace);
    onFace.saveAxoData(false);
}

}  // namespace kel::dv
