#include "platform/macos/Pictures.h"

#include <algorithm>

namespace platform::macos {

static cairo_status_t readFrom(void* bytes, unsigned char* data, unsigned count) {
    std::string_view& left = *static_cast<std::string_view*>(bytes);
    if (left.size() < count) return CAIRO_STATUS_READ_ERROR;
    std::copy_n(left.begin(), count, data);
    left.remove_prefix(count);
    return CAIRO_STATUS_SUCCESS;
}

Surface decodePNG(std::string_view bytes) {
    Surface picture(cairo_image_surface_create_from_png_stream(&readFrom, &bytes), &cairo_surface_destroy);
    if (cairo_surface_status(picture.get()) != CAIRO_STATUS_SUCCESS) picture.reset();
    return picture;
}

}  // namespace platform::macos
