/*
 * Sets up a white image to draw on and turns host matrices, glyph outlines and text into cairo
 * calls. addText looks up each glyph and hands it to addGlyph, which only extends the current
 * path, so the caller has to fill it.
 */
#include "platform/host/picture/Canvas.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

// Rounds up, but forgives tiny excesses: 100.2 gives 101, 100.0000001 gives 100 and 0 gives 1.
int pixels(double length) { return static_cast<int>(std::clamp(std::ceil(length - 1e-6), 1.0, 16384.0)); }

}  // namespace

Canvas::Canvas(double width, double height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_RGB24, pixels(width), pixels(height)), &cairo_surface_destroy),
      context_(cairo_create(surface_.get()), &cairo_destroy) {
    // A new image without alpha starts out black.
    cairo_set_source_rgb(*this, 1, 1, 1);
    cairo_paint(*this);
}

bool Canvas::writePNG(const std::string& path) const {
    return cairo_surface_write_to_png(surface_.get(), path.c_str()) == CAIRO_STATUS_SUCCESS;
}

cairo_matrix_t toCairo(const AIRealMatrix& m) { return {m.a, m.b, m.c, m.d, m.tx, m.ty}; }

void addGlyph(cairo_t* context, const FontMeasure& measure, std::uint32_t glyph) {
    for (const GlyphContour& contour : measure.outline(glyph)) {
        cairo_move_to(context, contour.start.h, contour.start.v);
        for (const auto& [first, second, end] : contour.curves)
            cairo_curve_to(context, first.h, first.v, second.h, second.v, end.h, end.v);
        cairo_close_path(context);
    }
}

void addText(cairo_t* context, const FontMeasure& measure, std::u16string_view text, double x, double baseline) {
    for (std::size_t i = 0; i < text.size();) {
        // A character may take two UTF-16 units, so the index moves on by units.
        const auto [character, units] = characterAt(text, i);
        const std::uint32_t glyph = measure.glyph(character);
        // Turns the outline over, as glyphs have y up and this context y down.
        const cairo_matrix_t place{1, 0, 0, -1, x, baseline};
        cairo_matrix_t before;
        cairo_get_matrix(context, &before);
        cairo_transform(context, &place);
        addGlyph(context, measure, glyph);
        cairo_set_matrix(context, &before);
        x += measure.advance(glyph);
        i += units;
    }
}

}  // namespace platform::host
