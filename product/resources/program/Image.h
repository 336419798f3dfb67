#pragma once

#include "product/resources/program/Table.h"

#include <memory>

#include <cairo.h>

namespace kel::pictures {

/// An image, transparent at first. Reading and writing throw on failure.
class Image {
public:
    Image(int width, int height);
    Image(const Motif&, const Look&);

    int width() const { return cairo_image_surface_get_width(surface_.get()); }
    int height() const { return cairo_image_surface_get_height(surface_.get()); }

    /// Fills whole rows with a grey from 0 to 255.
    void fillRows(int top, int count, int grey);
    /// Each of the other's pixels becomes a square, so that an enlarged picture shows what the real one is made of.
    void place(const Image&, int x, int y, int zoom = 1);
    void write(const std::filesystem::path& png) const;

private:
    using Pen = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;
    Pen pen() { return {cairo_create(surface_.get()), cairo_destroy}; }

    static Image ofSource(const std::filesystem::path& svg, const Look&);
    Image posed(const Pose&) const;

    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface_;
};

}  // namespace kel::pictures
