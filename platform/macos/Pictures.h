#pragma once

#include <memory>
#include <string_view>

#include <cairo.h>

namespace platform::macos {

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

/// Decodes the bytes of a PNG file. Returns null when they are not one.
Surface decodePNG(std::string_view bytes);

}  // namespace platform::macos
