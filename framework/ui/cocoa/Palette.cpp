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
        return toNSColor(host.uiThemeColor(Illustrator::panelWindow, component));
    };
    const bool dark = host.uiThemeDark();
    const SystemColour background = themed(Illustrator::backgroundColor), text = themed(Illustrator::textColor);
    const SystemColour field = themed(Illustrator::textFieldColor);
    Color button = fromNSColor(background), chosen = button;
    button.lighten(0.1);
    chosen.darken(dark ? 0.5 : 0.4);
    // The text of fields is black, unless the theme makes them too dark for that.
    const bool darkField = dark && field.red + field.green + field.blue < 1.5;

    return {.dark = dark,
            .background = background,
            .dialogBackground = toNSColor(host.uiThemeColor(Illustrator::dialogWindow, Illustrator::backgroundColor)),
            .text = text,
            .disabledText = themed(Illustrator::disabledTitleColor),
            .fieldBackground = field,
            .fieldText = darkField ? text : SystemColour::controlText(),
            .focusFrame = themed(Illustrator::textFrameColor),
            .controlFrame = SystemColour::white((dark ? 43 : 88) / 255.0),
            .shadowLine = themed(Illustrator::darkEdgeColor),
            .highlightLine = themed(Illustrator::lightEdgeColor),
            .buttonFace = toNSColor(button),
            .chosenFace = toNSColor(chosen),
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
