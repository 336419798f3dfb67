#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/edit/geometry/Outline.h"

#include <optional>

namespace kel::dv {

// These convert between paths of the document and outlines.

Outline outlineOf(const plugin::Art& path);
/// Adds a path directly above another one, in its style, and records the face of a cube that it lies on, if any.
void addPathAbove(const plugin::Art& source, const Outline&, const std::optional<FacePlane>&, DocumentEdit&,
                  const Treatment&);

}  // namespace kel::dv
