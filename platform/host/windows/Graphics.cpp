/*
 * Records what is drawn, measures text cells, and makes colours and images. The line, shape, image
 * and text calls of `Graphics` paint nothing: each goes through `DisplayList::add`, which appends
 * a step with the pen's present colour and clip. A new colour or clip therefore affects later
 * steps only, and `save` and `restore` keep and bring back both together.
 */
#include "platform/interface/system/Graphics.h"

#include "platform/host/windows/StandardLook.h"
#include "platform/host/windows/SystemImage.h"
#include "platform/host/windows/TextLines.h"

#include <algorithm>
#include <cmath>

namespace platform {

using host::DrawingStep;

SystemColour SystemColour::cmyk(double cyan, double magenta, double yellow, double black, double alpha) {
    return {(1 - cyan) * (1 - black), (1 - magenta) * (1 - black), (1 - yellow) * (1 - black), alpha};
}

SystemColour SystemColour::hsb(double hue, double saturation, double brightness, double alpha) {
    // The three channels read one curve at different offsets. At full saturation and brightness, a
    // hue of 0.5 gives turns of 2, 0 and 4, hence red 0, green 1 and blue 1.
    const auto channel = [&](double sector) {
        const double turn = std::fmod(sector + hue * 6, 6);
        return brightness * (1 - saturation * std::clamp(std::min(turn, 4 - turn), 0.0, 1.0));
    };
    return {channel(5), channel(3), channel(1), alpha};
}

CGSize textCellSize(const std::string& text, const SystemFont& font, double width) {
    // The given width includes both margins, so the text wraps within what they leave.
    const CGSize size = host::TextLines(host::toUnits(text), font, width - 2 * host::cellMargin).size();
    return {std::ceil(size.width) + 2 * host::cellMargin, size.height};
}

CGSize buttonCellSize(const std::string& title, const SystemFont& font, double width) {
    const CGSize size = textCellSize(title, font, width);
    return {size.width, size.height + 6};
}

ImageRef makeImage(const std::uint8_t* png, std::size_t size) {
    // A null pointer counts as empty data. Data that yields no surface gives a null image, which
    // `imageSize` and `drawImage` accept.
    macos::Surface surface = macos::decodePNG({reinterpret_cast<const char*>(png), png ? size : 0});
    return surface ? std::make_shared<SystemImage>(SystemImage{std::move(surface)}) : nullptr;
}

CGSize imageSize(const ImageRef& image) {
    if (!image) return {};
    cairo_surface_t* surface = image->surface.get();
    return {double(cairo_image_surface_get_width(surface)), double(cairo_image_surface_get_height(surface))};
}

void DisplayList::add(DrawingStep step) {
    // This overwrites the colour and clip that the step came with, so a step that needs its own
    // must be changed after it is added.
    step.colour = pen.colour;
    step.clip = pen.clip;
    steps.push_back(std::move(step));
}

void Graphics::setColour(const SystemColour& colour) { list_.pen.colour = colour; }
void Graphics::setClip(const CGRect& rect) { list_.pen.clip = rect; }
void Graphics::save() { list_.saved.push_back(list_.pen); }

void Graphics::restore() {
    // A call without a matching `save` leaves the pen as it is.
    if (list_.saved.empty()) return;
    list_.pen = list_.saved.back();
    list_.saved.pop_back();
}

void Graphics::strokeLine(CGPoint from, CGPoint to) { list_.add({.kind = DrawingStep::line, .points = {from, to}}); }

void Graphics::strokePolygon(std::span<const CGPoint> points) {
    if (!points.empty()) list_.add({.kind = DrawingStep::polygon, .points = {points.begin(), points.end()}});
}

void Graphics::fillPolygon(std::span<const CGPoint> points) {
    if (!points.empty()) list_.add({.kind = DrawingStep::filledPolygon, .points = {points.begin(), points.end()}});
}

void Graphics::fillRect(const CGRect& rect) { list_.add({DrawingStep::filledRect, rect}); }
void Graphics::frameRect(const CGRect& rect) { list_.add({DrawingStep::frame, rect}); }

void Graphics::drawImage(const ImageRef& image, const CGRect& rect, double opacity) {
    if (!image) return;
    list_.add({.kind = DrawingStep::image, .rect = rect, .picture = image});
    // The opacity replaces the alpha that `add` took from the pen; the pen itself keeps its colour
    // for the next step.
    list_.steps.back().colour.alpha = opacity;
}

void Graphics::drawText(const std::string& text, const CGRect& rect, const TextLook& look) {
    list_.add({.kind = DrawingStep::text, .rect = rect, .string = host::toUnits(text), .look = look});
}

void Graphics::drawStandardLook() {
    // A list for an image off the screen has no control whose look could be added.
    if (list_.control) host::addStandardLook(*list_.control, list_);
}

}  // namespace platform
