#pragma once

#include "platform/host/document/Document.h"
#include "platform/host/picture/Canvas.h"
#include "platform/host/text/TextLayout.h"

namespace platform::host {

/// Draws art in document coordinates. Leaves out what is hidden, and guides.
class ArtPainter {
public:
    explicit ArtPainter(cairo_t* context) : context_(context) {}

    void draw(const Art&);

private:
    void drawInside(const Art& container);
    void drawPath(const Art&);
    void drawText(const Art&);
    void drawPicture(const Art&);
    void drawRun(const GlyphRun&);

    void addPath(const Path&);
    void addPaths(const Art& container);
    /// Fills and strokes the current path.
    void paint(const AIPathStyle&, const Extent&);
    /// Returns false for a colour that shows nothing.
    bool setSource(const AIColor&, const Extent&);
    bool setGradient(const AIGradientStyle&, const Extent&);
    bool setPattern(const AIPatternStyle&);
    void setStroke(const AIStrokeStyle&);

    cairo_t* context_;
    /// Patterns may hold art that is filled with patterns.
    int depth_ = 0;
};

}  // namespace platform::host
