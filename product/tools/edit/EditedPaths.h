#pragma once

#include "product/tools/base/DocumentEdit.h"
#include "product/tools/edit/geometry/Outline.h"

namespace kel::dv {

// These convert between paths of the document and outlines.

Outline outlineOf(const plugin::Art& path);
/// Adds a path directly above another one, in its style.
void addPathAbove(const plugin::Art& source, const Outline&, DocumentEdit&, const Treatment&);

}  // namespace kel::dv
