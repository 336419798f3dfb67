/*
 * Records how a control looks by default, as steps in a DisplayList, and chooses the colours of a
 * window. The constructor of LookWriter settles palette and text look from the control; write()
 * then adds the bezel and after it either the image or the texts, placed as the kind requires.
 * Palette::of supplies the colours, from the window's own background or else from the theme.
 */
#include "platform/host/windows/StandardLook.h"

#include "platform/host/shell/Host.h"
#include "platform/host/windows/TextLines.h"

#include <cmath>

namespace platform::host {

namespace {

/// The room that check mark, radio circle and popup arrows take beside a title.
constexpr double markWidth = 17;

SystemColour themeBackground(const ControlWindow* window) {
    // The running host may be asked for its build and theme only once isRunning() has said yes, so
    // the order of the two tests matters. The same light grey serves if the theme has no colour
    // under key 0.
    if (!Host::isRunning() || Host::running().build() == 15) return SystemColour::white(0.91);
    const bool dialog = window && window->kind == ControlWindow::Kind::dialog;
    const auto& colours = Host::running().settings().theme.colours[dialog ? 0 : 1];
    const auto found = colours.find(0);
    if (found == colours.end()) return SystemColour::white(0.91);
    return {found->second.red, found->second.green, found->second.blue};
}

CGRect trimmed(const CGRect& rect, double left, double right) {
    return {{rect.origin.x + left, rect.origin.y}, {rect.size.width - left - right, rect.size.height}};
}

class LookWriter {
public:
    // A disabled control gets the palette's colour even if it has a text colour of its own. look_
    // reads palette_, which must therefore stay declared before it.
    LookWriter(const Control& control, DisplayList& list)
        : control_(control),
          list_(list),
          palette_(Palette::of(control.window())),
          look_{.font = control.font,
                .colour = control.enabled ? control.textColour.value_or(palette_.text) : palette_.disabledText,
                .alignment = control.alignment,
                .centredLine = true} {}

    void write() {
        // Steps are painted in the order of the list, so the bezel has to come first to lie
        // beneath image and text. An image replaces the text, whatever the kind.
        list_.add({DrawingStep::bezel});
        if (control_.image) return image();
        const CGRect bounds = control_.bounds();
        switch (control_.kind) {
            case ViewKind::box:
                // The title covers what the bezel step painted beneath it.
                look_.background = palette_.background;
                return paragraph(trimmed(bounds, 8, 0));
            case ViewKind::label:
                return paragraph(bounds);
            case ViewKind::textView:
                return paragraph(inset(bounds, 2, 3));
            case ViewKind::button:
                look_.alignment = TextAlignment::centre;
                return text(control_.text, inset(bounds, 3, 1));
            case ViewKind::checkbox:
            case ViewKind::radioButton:
                return text(control_.text, trimmed(bounds, markWidth, 0));
            case ViewKind::textField:
                return text(control_.text, inset(bounds, 1, 0));
            case ViewKind::comboBox:
                return text(control_.text, trimmed(bounds, 1, markWidth));
            case ViewKind::popup:
                // A negative index means that nothing is selected, and must not reach items.
                if (control_.selected < 0) return;
                return text(toUnits(control_.items[control_.selected].title), trimmed(bounds, 5, markWidth));
            case ViewKind::list:
                return rows();
            default:
                return;
        }
    }

private:
    void text(const std::u16string& string, const CGRect& rect) {
        list_.add({.kind = DrawingStep::text, .rect = rect, .string = string, .look = look_});
    }

    void paragraph(const CGRect& rect) {
        // Without centredLine the text wraps at the width of the rectangle and starts at its top.
        look_.centredLine = false;
        text(control_.text, rect);
    }

    void image() {
        const CGSize size = imageSize(control_.image), room = control_.frame.size;
        // Rounding down keeps the picture on whole units: 16 in a room of 21 starts at 2. A
        // picture larger than the room gets a negative corner and reaches beyond the frame on both
        // sides.
        const CGPoint corner{std::floor((room.width - size.width) / 2), std::floor((room.height - size.height) / 2)};
        Graphics(list_).drawImage(control_.image, {corner, size}, control_.enabled ? 1 : 0.4);
    }

    void rows() {
        // Kept aside because look_.colour changes with each row; a selected row is white on the
        // accent colour.
        const SystemColour plain = look_.colour;
        Graphics graphics(list_);
        graphics.save();
        graphics.setClip(inset(control_.bounds(), 1, 1));
        graphics.setColour(Palette::accent);
        for (std::size_t row = 0; row < visibleRows(control_); ++row) {
            const bool selected = int(row) == control_.selected;
            if (selected) graphics.fillRect(control_.rowFrame(row));
            look_.colour = selected ? SystemColour::white(1) : plain;
            text(toUnits(control_.items[row].title), inset(control_.rowFrame(row), 3, 0));
        }
        graphics.restore();
    }

    const Control& control_;
    DisplayList& list_;
    const Palette palette_;
    TextLook look_;
};

}  // namespace

Palette Palette::of(const ControlWindow* window) {
    const SystemColour back = window && window->background ? *window->background : themeBackground(window);
    const auto grey = [](double level) { return SystemColour::white(level); };
    // Green alone decides between dark and light. The greys follow the order of the fields in
    // Palette: text, disabledText, field, edge, faceTop, faceBottom.
    if (back.green < 0.5) return {back, grey(0.86), grey(0.55), grey(0.22), grey(0.16), grey(0.43), grey(0.36)};
    return {back, grey(0), grey(0.48), grey(1), grey(0.52), grey(1), grey(0.91)};
}

void addStandardLook(const Control& control, DisplayList& list) { LookWriter(control, list).write(); }

std::size_t visibleRows(const Control& list) {
    // Asks for the row 2 units above the lower edge. If there is none, the rows end before it and
    // all of them are visible; row 4 there means 5 rows.
    const int last = list.rowAt({0, list.frame.size.height - 2});
    return last < 0 ? list.items.size() : std::size_t(last) + 1;
}

}  // namespace platform::host
