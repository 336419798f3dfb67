/*
 * Turns SVG sources into pixels with librsvg and cairo. The sources of a motif are recoloured,
 * drawn one over the other and then turned or mirrored as a whole. Finished images can be pasted
 * enlarged into a bigger one, which can be written as a PNG.
 */
#include "product/resources/program/Image.h"

#include <fstream>
#include <numbers>
#include <span>

#include <librsvg/rsvg.h>

namespace kel::pictures {

namespace {

namespace fs = std::filesystem;

using Drawing = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

Drawing readDrawing(const fs::path& path, const Look& look) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("cannot be read");
    // The colours are exchanged in the text, before it is parsed, so the drawing knows only those
    // of the look.
    const std::string svg = recoloured(std::string(std::istreambuf_iterator<char>(file), {}), look);
    Drawing drawing(rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), nullptr),
                    g_object_unref);
    if (!drawing) throw std::runtime_error("is no SVG");
    return drawing;
}

}  // namespace

Image::Image(int width, int height)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy) {}

// The first source sets the size, and what later ones draw beyond it is cut off. There must be at
// least one source, which readMotif ensures.
Image::Image(const Motif& motif, const Look& look) : Image(ofSource(motif.sources.front(), look)) {
    for (const fs::path& source : std::span(motif.sources).subspan(1)) place(ofSource(source, look), 0, 0);
    *this = posed(motif.pose);
}

Image Image::ofSource(const fs::path& svg, const Look& look) try {
    const Drawing drawing = readDrawing(svg, look);
    RsvgRectangle frame{};
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &frame.width, &frame.height))
        throw std::runtime_error("has no size in pixels");
    // Fractions of a pixel are dropped: a width of 24.7 gives 24.
    Image image(static_cast<int>(frame.width), static_cast<int>(frame.height));
    if (!rsvg_handle_render_document(drawing.get(), image.pen().get(), &frame, nullptr))
        throw std::runtime_error("cannot be drawn");
    return image;
} catch (const std::runtime_error& mistake) {
    throw std::runtime_error(svg.string() + ": " + mistake.what());
}

Image Image::posed(const Pose& pose) const {
    Image result = pose.quarterTurns % 2 ? Image(height(), width()) : Image(width(), height());
    const Pen pen = result.pen();
    // The turn is made around the centre. An image of 24 by 16 with one quarter turn gets a result
    // of 16 by 24, the origin moves to (8, 12), and the source is laid at (-12, -8), so its top
    // left corner lands at the top right.
    cairo_translate(pen.get(), result.width() / 2.0, result.height() / 2.0);
    cairo_rotate(pen.get(), pose.quarterTurns * std::numbers::pi / 2);
    // Cairo applies the latest transformation first, so the picture is mirrored before it is
    // turned.
    if (pose.mirrored) cairo_scale(pen.get(), -1, 1);
    cairo_set_source_surface(pen.get(), surface_.get(), -width() / 2.0, -height() / 2.0);
    cairo_pattern_set_filter(cairo_get_source(pen.get()), CAIRO_FILTER_NEAREST);
    cairo_paint(pen.get());
    return result;
}

void Image::fillRows(int top, int count, int grey) {
    const Pen pen = this->pen();
    const double level = grey / 255.0;
    cairo_set_source_rgb(pen.get(), level, level, level);
    cairo_rectangle(pen.get(), 0, top, width(), count);
    cairo_fill(pen.get());
}

void Image::place(const Image& other, int x, int y, int zoom) {
    const Pen pen = this->pen();
    // Moving before scaling keeps x and y in pixels of this image, whatever the zoom.
    cairo_translate(pen.get(), x, y);
    cairo_scale(pen.get(), zoom, zoom);
    cairo_set_source_surface(pen.get(), other.surface_.get(), 0, 0);
    // The filter belongs to the current source, so it can only be set after that. Without it,
    // enlarged pixels would blur into each other.
    cairo_pattern_set_filter(cairo_get_source(pen.get()), CAIRO_FILTER_NEAREST);
    cairo_paint(pen.get());
}

void Image::write(const fs::path& png) const {
    if (cairo_surface_write_to_png(surface_.get(), png.c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("Cannot write " + png.string());
}

}  // namespace kel::pictures
