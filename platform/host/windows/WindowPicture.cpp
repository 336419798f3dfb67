/*
 * Paints a window with cairo from the recorded drawing steps of its controls and writes the result
 * as a PNG. writePicture sets scale and background, moves the origin to each control in turn and
 * gives its steps to paintStep, which clips and then paints according to the step's kind. The
 * title bar follows when the controls are done. Text is laid out by TextLines, so that the picture
 * breaks and places lines by the same rules as the layout check.
 */
#include "platform/host/windows/WindowPicture.h"

#include "platform/host/picture/Canvas.h"
#include "platform/host/windows/Bezel.h"
#include "platform/host/windows/SystemImage.h"
#include "platform/host/windows/TextLines.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

void fill(cairo_t* context, const CGRect& rect, const SystemColour& colour) {
    setColour(context, colour);
    addRectangle(context, rect);
    cairo_fill(context);
}

/// The selected part of one line, or the caret.
void paintSelection(cairo_t* context, const TextLines& text, std::size_t index, const CGRect& place,
                    TextSelection selection, const SystemColour& caret) {
    const TextLines::Line& line = text.lines()[index];
    const std::size_t lineEnd = line.start + line.text.size(), end = selection.start + selection.length;
    // Offsets count from the start of the whole text. Both ends of the line are included, so a
    // caret behind its last character is still painted.
    if (selection.start > lineEnd || end < line.start) return;
    const auto xOf = [&](std::size_t offset) {
        // Clamping cuts a selection to this line: 3 to 12 on a line from 5 to 10 becomes 0 to 5,
        // the whole line.
        const std::size_t length = std::clamp(offset, line.start, lineEnd) - line.start;
        return std::round(place.origin.x + text.measure().width(line.text.substr(0, length)));
    };
    // An empty selection is a caret, one unit wide and in the colour passed for it.
    const double left = xOf(selection.start), width = selection.length ? xOf(end) - left : 1;
    const SystemColour tint{Palette::accent.red, Palette::accent.green, Palette::accent.blue, 0.38};
    fill(context, {{left, place.origin.y}, {width, place.size.height}}, selection.length ? tint : caret);
}

void paintText(cairo_t* context, const DrawingStep& step, std::optional<TextSelection> selection = {}) {
    const TextLines text(step);
    for (std::size_t i = 0; i < text.lines().size(); ++i) {
        const CGRect place = text.place(step, i);
        if (place.size.width > 0) fill(context, inset(place, -cellMargin, 0), step.look.background);
        // The selection goes over the background and under the letters. It changes the context's
        // colour, so the text colour is set only after it.
        if (selection) paintSelection(context, text, i, place, *selection, step.look.colour);
        // Puts the baseline 0.35 of the font size below the middle of the line: with size 13 and
        // the middle at 10, 14.55 becomes 15.
        const double baseline = std::round(centre(place).y + 0.35 * step.look.font.size);
        setColour(context, step.look.colour);
        addText(context, text.measure(), text.lines()[i].text, std::round(place.origin.x), baseline);
        cairo_fill(context);
    }
}

void paintImage(cairo_t* context, const DrawingStep& step) {
    const CGSize size = imageSize(step.picture);
    // A scale of zero would put the cairo context into an error state, and nothing more would be
    // painted. Written this way round, the test also turns away sizes that are not numbers.
    if (!(step.rect.size.width > 0 && step.rect.size.height > 0)) return;
    cairo_translate(context, step.rect.origin.x, step.rect.origin.y);
    // After moving and scaling, the picture is painted at 0, 0 in its own size: one 32 wide in a
    // rectangle of 16 is scaled by 0.5. Of the step's colour only alpha counts.
    cairo_scale(context, step.rect.size.width / size.width, step.rect.size.height / size.height);
    cairo_set_source_surface(context, step.picture->surface.get(), 0, 0);
    cairo_paint_with_alpha(context, step.colour.alpha);
}

void paintStep(cairo_t* context, const DrawingStep& step, const Control& control, const Palette& palette) {
    // Clips in cairo only ever get narrower, so each step needs a state of its own.
    const CanvasState state(context);
    addRectangle(context, step.clip.value_or(control.bounds()));
    // cairo_clip uses up the current path, so the points may be added only afterwards. The first
    // cairo_line_to then acts as a move.
    cairo_clip(context);
    setColour(context, step.colour);
    for (const CGPoint point : step.points) cairo_line_to(context, point.x, point.y);
    switch (step.kind) {
        case DrawingStep::polygon:
            cairo_close_path(context);
            [[fallthrough]];
        case DrawingStep::line:
            return cairo_stroke(context);
        case DrawingStep::filledPolygon:
            return cairo_fill(context);
        case DrawingStep::frame:
            // A stroke lies half on either side of its path. Half a unit inwards, a frame from 0
            // to 10 is stroked at 0.5 and 9.5 and fills whole units.
            addRectangle(context, inset(step.rect, 0.5, 0.5));
            return cairo_stroke(context);
        case DrawingStep::filledRect:
            return fill(context, step.rect, step.colour);
        case DrawingStep::image:
            return paintImage(context, step);
        case DrawingStep::text: {
            // Only the text control that has the focus shows its selection or caret.
            const bool edited = control.takesText() && control.hasFocus();
            return paintText(context, step, edited ? std::optional(control.selection) : std::nullopt);
        }
        case DrawingStep::bezel:
            return paintBezel(context, control, palette);
    }
}

SystemColour shaded(const SystemColour& colour, double by) {
    return {colour.red + by, colour.green + by, colour.blue + by};
}

void paintTitleBar(cairo_t* context, const ControlWindow& window, const Palette& palette) {
    const bool dialog = window.kind == ControlWindow::Kind::dialog;
    const CGRect bar{{}, {window.size().width, ControlWindow::titleBarHeight}};
    setGradient(context, bar, shaded(palette.background, dialog ? 0.07 : -0.04),
                shaded(palette.background, dialog ? -0.05 : -0.1));
    addRectangle(context, bar);
    cairo_fill(context);
    fill(context, {{0, bottom(bar) - 1}, {bar.size.width, 1}}, palette.edge);

    const TextLook look{.font = dialog ? SystemFont{13} : SystemFont{11, true},
                        .colour = palette.text,
                        .alignment = dialog ? TextAlignment::centre : TextAlignment::left,
                        .centredLine = true};
    paintText(context, {.kind = DrawingStep::text, .rect = inset(bar, 6, 0), .string = window.title, .look = look});
    if (window.flyout().empty()) return;
    // Three short bars at the right end tell that the window has a flyout.
    for (const double y : {7, 10, 13}) fill(context, {{right(bar) - 18, y}, {10, 1}}, palette.text);
}

}  // namespace

bool writePicture(const ControlWindow& window, const std::string& path, double scale) {
    const double titleBar = window.kind == ControlWindow::Kind::bar ? 0 : ControlWindow::titleBarHeight;
    const Palette palette = Palette::of(&window);
    // The picture is higher than the window by the title bar: 200 by 100 at scale 2 gives 400 by
    // twice the sum of 100 and the bar. From cairo_scale on, all is in window units.
    const Canvas canvas(window.size().width * scale, (window.size().height + titleBar) * scale);
    cairo_scale(canvas, scale, scale);
    cairo_set_line_width(canvas, 1);
    setColour(canvas, palette.background);
    cairo_paint(canvas);
    for (const auto& control : window.controls()) {
        const CanvasState state(canvas);
        const CGPoint origin = control->frameInWindow().origin;
        // Rounded, so that the edges of controls fall on whole units, and moved down to leave room
        // for the title bar.
        cairo_translate(canvas, std::round(origin.x), std::round(origin.y) + titleBar);
        for (const DrawingStep& step : control->drawing()) paintStep(canvas, step, *control, palette);
    }
    // Comes last and so covers any control that reaches up into the bar.
    if (titleBar > 0) paintTitleBar(canvas, window, palette);
    return canvas.writePNG(path);
}

}  // namespace platform::host
