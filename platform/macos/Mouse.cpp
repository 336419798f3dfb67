#include "platform/interface/system/Mouse.h"

#include "platform/macos/Services.h"

#include <cstring>

#include <cairo.h>

namespace platform::macos {

namespace {

struct Reader {
    const std::uint8_t* next;
    std::size_t left;

    static cairo_status_t read(void* self, unsigned char* bytes, unsigned count) {
        auto& reader = *static_cast<Reader*>(self);
        if (count > reader.left) return CAIRO_STATUS_READ_ERROR;
        std::memcpy(bytes, reader.next, count);
        reader.next += count;
        reader.left -= count;
        return CAIRO_STATUS_SUCCESS;
    }
};

}  // namespace

bool isPicture(const std::uint8_t* png, std::size_t size) {
    Reader reader{png, size};
    cairo_surface_t* picture = cairo_image_surface_create_from_png_stream(Reader::read, &reader);
    const bool readable = cairo_surface_status(picture) == CAIRO_STATUS_SUCCESS;
    cairo_surface_destroy(picture);
    return readable;
}

}  // namespace platform::macos

namespace platform {

CGPoint mouseLocation() { return macos::services().pointer; }

void postMouse(PostedMouse kind, CGPoint where) { macos::services().posted.push_back({kind, where}); }

CursorRef makeCursor(const std::uint8_t* png, std::size_t size, CGPoint hotSpot) {
    if (!png || !macos::isPicture(png, size)) return nullptr;
    return std::make_shared<CursorImage>(CursorImage{{reinterpret_cast<const char*>(png), size}, hotSpot});
}

void setCursor(const CursorRef& cursor) {
    if (cursor) macos::services().cursor = cursor;
}

}  // namespace platform
