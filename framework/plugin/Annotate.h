#pragma once

#include "framework/host/values/Color.h"
#include "framework/host/values/Rect.h"

#include <string>

namespace kel::plugin {
class Font;
}

/// Drawing over the document view, in view pixels. Works only while an annotator is called; font, size and colour last
/// until then.
namespace kel::plugin::annotate {

/// Chooses font and size: 0 is the ordinary one.
using FontType = int;

// These answer whether the host has drawn.
bool line(const Point& from, const Point& to);
bool rect(const Rect&, bool filled);
/// From its top left corner, in one line or several.
bool text(const std::string&, const Point&);
/// Of a single line drawn there; empty when nothing can be drawn.
Rect textBounds(const std::string&, const Point&);

void setColor(const Color&);
void setFont(const Font*);
/// 0.1 to 1296 points.
void setFontSize(double);
void setFontType(FontType);

/// Every view of the current document is drawn over anew. Works at any time.
void invalidateAll();

}  // namespace kel::plugin::annotate
