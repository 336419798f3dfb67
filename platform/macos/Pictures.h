#pragma once

#include <memory>
#include <string_view>

#include <cairo.h>

namespace platform::macos {

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

/// From the bytes of a PNG file; null when they are none.
Surface decodePNG(std::string_view bytes);

}  // namespace platform::macos
