/*
 * Keeps one set of control colours, read from the host's theme at the first request and reused
 * until it is dropped. palette() fills the cache through askHost() when it is empty, and
 * forgetPalette() empties it, so the next request sees the theme of that moment. The reference
 * that palette() returns points into the cache and must not be kept across forgetPalette().
 */
#include "framework/ui/cocoa/Palette.h"

#include "framework/art/documents/Illustrator.h"

#include <optional>

namespace kel::plugin::cocoa {

using platform::SystemColour;

namespace {

std::optional<Palette> current;

Palette askHost() {
    const Illustrator& host = *Illustrator::instance();
    const auto themed = [&host](Illustrator::ThemeComponentType component) {
        return host.uiThemeColor(Illustrator::PanelWindow, component).toNSColor();
    };
    const bool dark = host.uiThemeDark();
    const SystemColour background = themed(Illustrator::BackgroundComponent), text = themed(Illustrator::TextComponent);
    const SystemColour field = themed(Illustrator::FieldBackgroundComponent);
    Color button = background, chosen = button;
    button.lighten(0.1);
    // chosen was copied before button was lightened, so both shades start from the plain panel
    // background.
    chosen.darken(dark ? 0.5 : 0.4);
    // The text of fields is black, unless the theme makes them too dark for that.
    const bool darkField = dark && field.red + field.green + field.blue < 1.5;

    return {
        .dark = dark,
        .background = background,
        .dialogBackground = host.uiThemeColor(Illustrator::DialogWindow, Illustrator::BackgroundComponent).toNSColor(),
        .text = text,
        .disabledText = themed(Illustrator::DisabledTextComponent),
        .fieldBackground = field,
        .fieldText = darkField ? text : SystemColour::controlText(),
        .focusFrame = themed(Illustrator::FocusFrameComponent),
        .controlFrame = SystemColour::white((dark ? 43 : 88) / 255.0),
        .shadowLine = themed(Illustrator::ShadowLineComponent),
        .highlightLine = themed(Illustrator::HighlightLineComponent),
        .buttonFace = button.toNSColor(),
        .chosenFace = chosen.toNSColor(),
        .selectedRow = SystemColour::hsb(215 / 360.0, dark ? 0.4 : 0.3, 1, dark ? 0.25 : 0.6),
        .sliderBar = SystemColour::white(dark ? 0.14 : 0.6)};
}

}  // namespace

const Palette& palette() {
    if (!current) current = askHost();
    return *current;
}

void forgetPalette() { current.reset(); }

}  // namespace kel::plugin::cocoa
