/*
 * Compares the rectangles that a window's controls really paint with one another and with the
 * window's bounds, and the size of their texts with the room those have. layoutFaults gets the
 * rectangles of a control from inkOf, in window coordinates, and passes them to sticksOut and,
 * together with those of the controls before it, to overlaps. cutOff works apart from that, on the
 * recorded drawing steps in the control's own coordinates. Nothing is drawn here, so the answer
 * depends on what control.drawing() holds.
 */
#include "platform/host/windows/LayoutCheck.h"

#include "platform/host/windows/ControlWindow.h"
#include "platform/host/windows/TextLines.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

/// Frames of neighbours may touch, and have a margin that shows nothing.
constexpr double slack = 1.5;

// Rounds up, so that a lack of 0.2 is reported as 1 and not as 0.
std::string whole(double number) { return std::to_string(std::lround(std::ceil(number))); }

std::string nameOf(const Control& control) {
    const CGPoint origin = control.frameInWindow().origin;
    std::u16string text = control.text;
    // A control without a text of its own goes by the first string that it draws.
    for (const DrawingStep& step : control.drawing())
        if (text.empty()) text = step.string;
    return (text.empty() ? "The control" : '"' + toBytes(text) + '"') + " at " + whole(origin.x) + ", " +
           whole(origin.y);
}

// A gap comes out negative: 0 to 10 against 15 to 20 gives 10 - 15 = -5. Callers therefore compare
// each side and never multiply them.
CGSize overlap(const CGRect& a, const CGRect& b) {
    return {std::min(right(a), right(b)) - std::max(a.origin.x, b.origin.x),
            std::min(bottom(a), bottom(b)) - std::max(a.origin.y, b.origin.y)};
}

bool showsTextAlone(const Control& control) {
    using enum ViewKind;
    return !control.image &&
           (control.kind == label || control.kind == box || control.kind == checkbox || control.kind == radioButton);
}

/// The parts of the window that the control really covers.
std::vector<CGRect> inkOf(const Control& control) {
    const CGRect frame = control.frameInWindow();
    std::vector<CGRect> ink;
    if (control.kind == ViewKind::slider) return {{frame.origin, {frame.size.width - 12, 14}}};
    // A label with an image fails showsTextAlone, but still goes on to its drawing steps, where
    // the picture counts as ink. Other kinds that get past the slider are taken as their whole
    // frame, less a thin rim.
    if (!showsTextAlone(control) && control.kind != ViewKind::image && control.kind != ViewKind::label)
        return {inset(frame, control.takesText() || control.kind == ViewKind::list ? 0 : 1, 1)};
    // The mark is no text step, so it is added by hand: in a frame from 10 to 28 in height, the
    // centre is 19 and the square reaches from 13 to 25.
    if (control.kind == ViewKind::checkbox || control.kind == ViewKind::radioButton)
        ink.push_back({{frame.origin.x + 2, centre(frame).y - 6}, {12, 12}});
    for (const DrawingStep& step : control.drawing()) {
        if (step.kind == DrawingStep::image && !showsTextAlone(control)) ink.push_back(moved(step.rect, frame.origin));
        if (step.kind != DrawingStep::text) continue;
        const TextLines text(step);
        for (std::size_t i = 0; i < text.lines().size(); ++i)
            if (text.lines()[i].width > 0) ink.push_back(moved(inset(text.place(step, i), -1, 1), frame.origin));
    }
    return ink;
}

std::optional<std::string> cutOff(const Control& control) {
    // These scroll.
    if (control.kind == ViewKind::list || control.kind == ViewKind::textView) return std::nullopt;
    for (const DrawingStep& step : control.drawing()) {
        if (step.kind != DrawingStep::text || step.string.empty()) continue;
        const TextLines text(step);
        // Without a clip of its own, a step can show no more than the control's bounds.
        const CGSize room = overlap(step.rect, step.clip.value_or(control.bounds()));
        // The test counts one margin, the message both: a text 50 wide in a room of 51 gives 50 +
        // 2 - 51 = 1, and the sentence asks for 1 + 2 = 3 more.
        const double tooWide = text.size().width + cellMargin - room.width;
        // A separator or box is as high as it likes, and the last line has room below its descenders.
        const double tooHigh =
            text.size().height - 3 - (control.kind == ViewKind::box ? text.lineHeight() : room.height);
        if (tooWide > 0) return " is cut off: it needs " + whole(tooWide + cellMargin) + " more in width";
        if (tooHigh <= 0 || step.look.centredLine) continue;
        // More width is a second remedy only where wrapping made the text high, that is, if it
        // would not fit the room on one line.
        const double oneLine = textCellSize(toBytes(step.string), step.look.font).width;
        return " is cut off: it needs " + whole(tooHigh) + " more in height" +
               (oneLine > room.width ? ", or " + whole(oneLine - room.width) + " more in width" : "");
    }
    return std::nullopt;
}

bool overlaps(const std::vector<CGRect>& one, const std::vector<CGRect>& other) {
    return std::ranges::any_of(one, [&](const CGRect& a) {
        return std::ranges::any_of(other, [&](const CGRect& b) {
            const CGSize common = overlap(a, b);
            return common.width > slack && common.height > slack;
        });
    });
}

bool sticksOut(const std::vector<CGRect>& ink, const ControlWindow& window) {
    return std::ranges::any_of(ink, [&](const CGRect& part) {
        const CGSize inside = overlap(part, window.content().bounds());
        // A panel that is folded up hides its lower controls on purpose.
        if (window.kind == ControlWindow::Kind::panel && inside.height <= slack) return false;
        return inside.width < part.size.width - slack || inside.height < part.size.height - slack;
    });
}

}  // namespace

std::vector<std::string> layoutFaults(const ControlWindow& window) {
    const auto controls = window.controls();
    std::vector<std::vector<CGRect>> inks;
    std::vector<std::string> faults;
    for (const auto& control : controls) {
        const std::vector<CGRect> ink = inkOf(*control);
        if (const auto fault = cutOff(*control)) faults.push_back(nameOf(*control) + *fault);
        if (sticksOut(ink, window)) faults.push_back(nameOf(*control) + " sticks out of the window");
        // Looking only at earlier controls reports each pair once. inks[i] must belong to
        // controls[i], so a control without ink is stored as well.
        for (std::size_t i = 0; i < inks.size(); ++i)
            if (overlaps(ink, inks[i])) faults.push_back(nameOf(*control) + " overlaps: " + nameOf(*controls[i]));
        inks.push_back(ink);
    }
    return faults;
}

}  // namespace platform::host
