#pragma once

#include "foundation/containers/Ref.h"
#include "framework/host/values/Color.h"
#include "framework/host/values/Rect.h"
#include "platform/interface/text/Values.h"

#include <string>

namespace kel::plugin {
class Font;
}

/// These functions draw over the document view, in view pixels. They work only while the host is calling an annotator;
/// font, size and colour last until that call ends.
namespace kel::plugin::annotate {

/// A font type stands for a font and its size.
using FontType = int;
inline constexpr FontType ordinaryFont = 0, boldItalicFont = 4, smallFont = 5;

// These return whether the host has drawn.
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

// Outside an annotator's call the colour is black, the font null and its size 0.
Color color();
void setColor(const Color&);
utils::Ref<Font> font();
void setFont(const Font*);
double fontSize();
/// Sizes run from 0.1 to 1296 points.
void setFontSize(double);
void setFontType(FontType);

/// Asks the host to redraw the annotations in every view of the current document. This works outside an annotator's
/// call too.
void invalidateAll();

}  // namespace kel::plugin::annotate
