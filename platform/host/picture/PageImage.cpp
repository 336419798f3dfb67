/*
 * Renders a document's art into a canvas, optionally lays recorded drawing calls over it, and
 * writes the result as a PNG. drawPicture chooses the area and scale and lets ArtPainter draw
 * under a flipped transform. Once that transform has ended, drawOverlay works in canvas pixels
 * with y downwards. It sets the colour and an empty path before it hands a call to drawImage,
 * drawText or drawShape.
 */
#include "platform/host/picture/PageImage.h"

#include "platform/host/picture/ArtPainter.h"
#include "platform/host/text/Font.h"
#include "platform/interface/UnicodeString.h"
#include "platform/macos/Pictures.h"

#include <cmath>
#include <numbers>

namespace platform::host {

namespace {

// The PNG bytes travel in call.text, and bytes that do not decode draw nothing. The image replaces
// the colour source, so the opacity must be given again when painting.
void drawImage(cairo_t* context, const DrawingCall& call) {
    const macos::Surface image = macos::decodePNG(call.text);
    if (!image) return;
    cairo_set_source_surface(context, image.get(), call.points[0].h, call.points[0].v);
    cairo_paint_with_alpha(context, call.opacity);
}

void drawText(cairo_t* context, const DrawingCall& call) {
    Font* font = nullptr;
    if (Font::find(call.font, font)) return;
    const FontMeasure measure = font->measure(call.fontSize);
    const std::u16string text = ai::UnicodeString(call.text).units();
    // In a box from 10 to 110, a text 40 wide leaves 60 free: centred it starts at 40,
    // right-aligned at 70. A text wider than the box makes this negative and sticks out.
    const double free = call.points[1].h - call.points[0].h - measure.width(text);
    const double share = call.horizontal == 1 ? 0.5 : call.horizontal == 2 ? 1 : 0;
    // The box gives the top of the text, and the ascender leads from there down to the baseline.
    addText(context, measure, text, call.points[0].h + free * share, call.points[0].v + measure.ascender());
    cairo_fill(context);
}

/// Whole pixels lie at half coordinates, so that lines of one pixel are sharp.
void drawShape(cairo_t* context, const DrawingCall& call) {
    // A stroke of one pixel around 3.5 covers pixel 3 alone, while around 3 it would straddle
    // pixels 2 and 3. Fills keep whole coordinates, as their edges already lie between pixels.
    const double shift = call.filled ? 0 : 0.5;
    const std::vector<AIPoint>& points = call.points;
    if (call.operation == "line" || call.operation == "polygon") {
        // On an empty path the first cairo_line_to acts as a move, which relies on the
        // cairo_new_path in drawOverlay.
        for (const AIPoint& point : points) cairo_line_to(context, point.h + shift, point.v + shift);
        if (call.operation == "polygon") cairo_close_path(context);
    } else {
        const double x = points[0].h + shift, y = points[0].v + shift;
        const double width = points[1].h - points[0].h, height = points[1].v - points[0].v;
        // A factor of zero in cairo_scale would put the context into an error state, so a flat
        // ellipse is drawn as a rectangle.
        if (call.operation == "ellipse" && width > 0 && height > 0) {
            // The arc is built under the scale but stroked after this block, so the pen keeps its
            // width instead of being stretched with the circle.
            const CanvasState state(context);
            cairo_translate(context, x + width / 2, y + height / 2);
            cairo_scale(context, width / 2, height / 2);
            cairo_arc(context, 0, 0, 1, 0, 2 * std::numbers::pi);
        } else {
            cairo_rectangle(context, x, y, width, height);
        }
    }
    call.filled ? cairo_fill(context) : cairo_stroke(context);
}

void drawOverlay(cairo_t* context, const std::vector<DrawingCall>& calls) {
    cairo_set_line_width(context, 1);
    for (const DrawingCall& call : calls) {
        if (call.points.empty()) continue;
        const auto part = [](std::uint16_t value) { return value / 65535.0; };
        setColour(context, {part(call.colour.red), part(call.colour.green), part(call.colour.blue)}, call.opacity);
        cairo_new_path(context);
        if (call.operation == "png" || call.operation == "icon") {
            drawImage(context, call);
        } else if (call.operation == "text") {
            drawText(context, call);
        } else {
            drawShape(context, call);
        }
    }
}

}  // namespace

Error drawPicture(Document& document, const std::string& path, const PictureOptions& options) {
    const View& view = document.view();
    // An overlay overrides both the area and the scale of the options.
    const AIRealRect page =
        options.overlay ? view.visible() : options.area.value_or(document.resources().artboards().list[0].position);
    const double scale = options.overlay ? view.state().zoom : options.scale;
    // Written as !(scale > 0), the test refuses NaN too, which scale <= 0 would let through.
    if (!isFinite(page) || !(scale > 0) || !std::isfinite(scale)) return error::badArgument;

    const Canvas canvas((page.right - page.left) * scale, (page.top - page.bottom) * scale);
    {
        const CanvasState state(canvas);
        // Points are translated first and scaled second. With left 100, top 700 and scale 2, the
        // point 110, 690 becomes 10, -10 and then 20, 20.
        cairo_scale(canvas, scale, -scale);
        cairo_translate(canvas, -page.left, -page.top);
        ArtPainter(canvas).draw(document.root());
    }
    if (options.overlay) drawOverlay(canvas, *options.overlay);
    return canvas.writePNG(path) ? error::none : error::notFound;
}

}  // namespace platform::host
