#pragma once

#include "platform/host/picture/ScreenColour.h"
#include "platform/host/text/FontMeasure.h"

#include <memory>
#include <string>
#include <string_view>

#include <cairo.h>

namespace platform::host {

/// A white picture that is drawn on with cairo.
class Canvas {
public:
    /// The size is in pixels. It is clamped between one pixel and the most that a picture can have.
    Canvas(double width, double height);

    operator cairo_t*() const { return context_.get(); }
    bool writePNG(const std::string& path) const;

private:
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface_;
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context_;
};

/// Undoes what was set in the meantime: matrix, clipping, colour, line.
class CanvasState {
public:
    explicit CanvasState(cairo_t* context) : context_(context) { cairo_save(context); }
    ~CanvasState() { cairo_restore(context_); }
    CanvasState(const CanvasState&) = delete;
    CanvasState& operator=(const CanvasState&) = delete;

private:
    cairo_t* context_;
};

cairo_matrix_t toCairo(const AIRealMatrix&);
inline void setColour(cairo_t* context, const RGB& colour, double opacity = 1) {
    cairo_set_source_rgba(context, colour[0], colour[1], colour[2], opacity);
}
/// Adds a glyph to the current path, its origin at (0, 0), y up.
void addGlyph(cairo_t*, const FontMeasure&, std::uint32_t glyph);
/// Adds a line of text whose baseline begins there, for contexts with y down.
void addText(cairo_t*, const FontMeasure&, std::u16string_view, double x, double baseline);

}  // namespace platform::host
