#include "product/tools/edit/EditedPaths.h"

#include "framework/art/paths/PathArt.h"

#include <memory>

namespace kel::dv {

using plugin::Art;

Outline outlineOf(const Art& path) { return {path.path()->segPoints(), path.path()->closed()}; }

void addPathAbove(const Art& source, const Outline& outline, DocumentEdit& edit, const Treatment& treatment) {
    plugin::PathArt& path = *edit.add(std::make_unique<Art>(kPathArt, kPlaceAbove, &source), treatment).path();
    if (!path.setSegPoints(outline.points) || !path.setClosed(outline.closed) || !path.setStyle(source.path()->style()))
        edit.abandon();
}

}  // namespace kel::dv
