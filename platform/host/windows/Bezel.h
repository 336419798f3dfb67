#pragma once

#include "platform/host/windows/StandardLook.h"

#include <cairo.h>

namespace platform::host {

void setColour(cairo_t*, const SystemColour&);
/// Sets a source that runs from one colour at the top of the rectangle to the other at its bottom.
void setGradient(cairo_t*, const CGRect&, const SystemColour& top, const SystemColour& bottom);
void addRectangle(cairo_t*, const CGRect&, double radius = 0);

/// Paints what lies behind the texts of a standard control, in the control's own coordinates.
void paintBezel(cairo_t*, const Control&, const Palette&);

}  // namespace platform::host
