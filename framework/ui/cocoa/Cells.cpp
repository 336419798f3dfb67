#include "framework/ui/cocoa/Cells.h"

#include "framework/ui/cocoa/Palette.h"
#include "framework/ui/theme/Images.h"

#include <algorithm>
#include <cmath>

namespace kel::plugin::cocoa {

using platform::ButtonState;
using platform::SystemColour;
using platform::TextAlignment;

void Cell::fill(const Rect& rect, const SystemColour& colour) const {
    graphics_.setColour(colour);
    graphics_.fillRect(rect.toNSRect());
}

void Cell::frame(const Rect& rect, const SystemColour& colour) const {
    graphics_.setColour(colour);
    graphics_.frameRect(rect.toNSRect());
}

void Cell::frameAround(const Rect& rect, const SystemColour& colour) const {
    const Rect around = rect.inset(-1, -1);
    graphics_.save();
    graphics_.setClip(around.toNSRect());
    frame(around, colour);
    graphics_.restore();
}

void Cell::drawTitle(const std::string& title, const Rect& rect, TextAlignment alignment) const {
    graphics_.drawText(title, rect.toNSRect(),
                       {.font = view_.font(),
                        .colour = palette().title(view_.enabled()),
                        .alignment = alignment,
                        .centredLine = true});
}

Rect Cell::imageFrame() const {
    const Size size = platform::imageSize(view_.image()), room = bounds().size - size;
    return {{std::floor(room.width / 2), std::floor(room.height / 2)}, size};
}

void Cell::drawImage() const {
    if (view_.image()) graphics_.drawImage(view_.image(), imageFrame().toNSRect(), view_.enabled() ? 1 : 0.5);
}

void kelpluginCocoaButtonCell::draw(bool isDefault) const {
    const Rect bezel = bounds().inset(2, 0);
    fill(bezel, palette().buttonFace);
    if (view_.image()) fill(imageFrame(), palette().background);
    frame(bezel, palette().controlFrame);
    if (isDefault) frameAround(bezel, palette().controlFrame);
    if (!view_.enabled()) {
        SystemColour veil = palette().buttonFace;
        veil.alpha = 0.75;
        fill(bezel, veil);
    }
    view_.image() ? drawImage() : drawTitle(view_.text(), bounds().inset(1, 1), TextAlignment::centre);
}

void SwitchCell::drawSwitch(const Pictures& pictures) const {
    constexpr double pictureCentre = 10, titleStart = 18;
    const int step = view_.state() == ButtonState::on ? 10 : view_.state() == ButtonState::mixed ? 5 : 0;
    const auto id = static_cast<std::int16_t>((palette().dark ? pictures.darkOff : pictures.lightOff) + step);
    // A picture is centred as if it were square.
    const double half = pictures.size.width / 2;
    const Size size = bounds().size;
    graphics_.drawImage(resourceImage(id),
                        Rect({pictureCentre - half, size.height / 2 - half}, pictures.size).toNSRect());
    drawTitle(view_.text(), {titleStart, 0, size.width - titleStart, size.height}, TextAlignment::left);
}

void kelpluginCocoaCheckboxCell::draw() const { drawSwitch({5220, 5240, {14, 14}}); }
void kelpluginCocoaRadioButtonCell::draw() const { drawSwitch({5260, 5280, {12, 13}}); }

void kelpluginCocoaRadioButtonCell::drawWithImage(bool hasBorders) const {
    fill(bounds(), view_.state() == ButtonState::on ? palette().chosenFace : palette().background);
    if (hasBorders) frame(bounds(), palette().shadowLine);
    drawImage();
}

void kelpluginCocoaColorWellCell::draw(const SystemColour& colour) const {
    fill(bounds(), colour);
    frame(bounds(), SystemColour::black());
}

void kelpluginCocoaSliderCell::draw() const {
    constexpr std::int16_t lightKnob = 5200, darkKnob = 5210;
    constexpr Size knob{9, 11};
    const Rect bar(0, 5, bounds().size.width - 12, 4);
    fill(bar, palette().sliderBar);
    frame(bar, palette().shadowLine);
    const double x = std::round(view_.value() * (bar.size.width - knob.width));
    graphics_.drawImage(resourceImage(palette().dark ? darkKnob : lightKnob), Rect({x, 3}, knob).toNSRect());
}

void kelpluginCocoaTextFieldCell::draw(const SystemColour& text, TextAlignment alignment) const {
    fill(bounds(), palette().fieldBackground);
    frame(bounds(), palette().controlFrame);
    graphics_.drawText(view_.text(), Rect(bounds().inset(1, 0)).toNSRect(),
                       {.font = view_.font(), .colour = text, .alignment = alignment, .centredLine = true});
    if (view_.isFirstResponder()) frameAround(bounds(), palette().focusFrame);
}

void kelpluginCocoaTextViewCell::draw(const SystemColour& windowBackground) const {
    graphics_.drawStandardLook();
    frameAround(bounds(), view_.isFirstResponder() ? palette().focusFrame : windowBackground);
}

void kelpluginCocoaListViewCell::draw(std::size_t row, const Rect& frame, bool selected) const {
    if (selected) fill(frame, palette().selectedRow);
    drawTitle(view_.itemTitle(row), frame.inset(4, 0), TextAlignment::left);
}

void kelpluginCocoaBoxCell::draw(const SystemColour& windowBackground) const {
    // The top edge runs through the middle of the title. Of a separator that leaves one line.
    const Size size = bounds().size;
    const double top = std::min(view_.font().size / 2 + 2, size.height - 1);
    const Rect outer(0, top, size.width, size.height - top);
    Rect inner = outer.inset(1, 0);
    inner.offset(0, -1);
    frame(outer, palette().highlightLine);
    frame(inner, palette().shadowLine);

    constexpr double indent = 8;
    if (view_.text().empty()) return;
    graphics_.drawText(view_.text(), Rect(indent, 0, size.width - indent, size.height).toNSRect(),
                       {.font = view_.font(), .colour = palette().text, .background = windowBackground});
}

}  // namespace kel::plugin::cocoa
