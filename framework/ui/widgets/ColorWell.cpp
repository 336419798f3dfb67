#include "framework/ui/widgets/ColorWell.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/documents/Illustrator.h"

#include <optional>

namespace kel::plugin {

namespace {

bool hasEqualChannels(const ArtColor& color) {
    constexpr double tolerance = 0.11 / 255;
    const auto [red, green, blue] = color.toAIThreeColor();
    return utils::equalWithinTol(red, green, tolerance) && utils::equalWithinTol(green, blue, tolerance);
}

/// The picker gives -1 as well as 0 for the middle of the two colour axes.
bool isNeutralLab(const ArtColor& color) {
    const AILabColorStyle lab = color.toAILabColor();
    const auto bothAre = [&](double middle) {
        return utils::equalWithinTol(lab.a, middle, 1e-4) && utils::equalWithinTol(lab.b, middle, 1e-4);
    };
    return bothAre(0) || bothAre(-1);
}

/// None for no paint, patterns and gradients.
std::optional<ArtColor> processColor(const ArtColor& color) {
    switch (color.colorType()) {
        case ArtColor::kGray:
            return color.asGray();
        case ArtColor::kRGB:
        case ArtColor::kCustomRGB:
            return hasEqualChannels(color) ? color.asGray() : color.asRGB();
        case ArtColor::kCMYK:
        case ArtColor::kCustomCMYK:
            return hasEqualChannels(color) ? color.asGray() : color.asCMYK();
        case ArtColor::kLab:
        case ArtColor::kCustomLab:
            return isNeutralLab(color) ? color.asGray() : color.asLab();
        default:
            return {};
    }
}

}  // namespace

ColorWell::ColorWell(const Rect& frame, const ArtColor& color) : Widget(Type::colorWell, frame), color_(color) {
    createPeer();
}

ColorWell::ColorWell(const ColorWell& other) : Widget(other), ValueChangedWidget(other), color_(other.color_) {
    createPeer();
}

Owned<Widget> ColorWell::clone() const { return makeOwned<ColorWell>(*this); }

void ColorWell::setCurrentColor(const ArtColor& color) {
    const bool isShown = color_ == color;
    color_ = color;
    if (!isShown) push(Aspect::value);
}

void ColorWell::__showPickerCallback() {
    if (!enabled()) return;
    const EventScope event;
    const ContextScope context;
    // Opened on a gray, the picker would offer nothing else.
    AIColor picked = (color_.colorType() == ArtColor::kGray ? color_.asRGB() : color_).toAIColor();
    AIBoolean accepted = false;
    if (host::paintStyle()->pickColour(&picked, &accepted) != error::none || !accepted) return;
    if (const auto color = processColor(picked)) setCurrentColor(*color);
    valueChanged();
}

}  // namespace kel::plugin
