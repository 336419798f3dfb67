#pragma once

#include "foundation/containers/Ref.h"
#include "framework/host/values/Color.h"
#include "framework/host/values/Rect.h"
#include "platform/interface/text/Values.h"

#include <string>

namespace kel::plugin {
class Font;
}

/// Drawing over the document view, in view pixels. Works only while an annotator is called; font, size and colour last
/// until then.
namespace kel::plugin::annotate {

/// Chooses font and size.
using FontType = int;
inline constexpr FontType ordinaryFont = 0, boldItalicFont = 4, smallFont = 5;

// These answer whether the host has drawn.
bool line(const Point& from, const Point& to);
bool rect(const Rect&, bool filled);
bool ellipse(const Rect&, bool filled);
bool polygon(const Point* corners, unsigned int count, bool filled);
/// Draws one of the plug-in's pictures.
bool image(short imageID, const Point& topLeft);
/// The point is the top left corner, the top centre or the top right corner of the first line.
bool text(const std::string&, const Point&, ATE::ParagraphJustification = ATE::leftJustified);
/// The bounds of a single line drawn at the point; empty when nothing can be drawn.
Rect textBounds(const std::string&, const Point& = {});

// Outside a pass the colour is black, the font null and its size 0.
Color color();
void setColor(const Color&);
utils::Ref<Font> font();
void setFont(const Font*);
double fontSize();
/// 0.1 to 1296 points.
void setFontSize(double);
void setFontType(FontType);

/// Every view of the current document is drawn over anew. Works at any time.
void invalidateAll();

}  // namespace kel::plugin::annotate
