/*
 * Finds the controls that a text on the screen refers to, using the texts, tips and frames of the
 * visible controls. A control whose own text matches exactly is taken first; a matching label or
 * box gives way to the controls for which it is the nearest caption. Tips are searched only when
 * no text has led to a control. The list from the window keeps the controls alive during the
 * search alone, so the plain pointers that are returned rely on another owner.
 */
#include "platform/host/windows/Captions.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

namespace {

using Controls = std::vector<std::shared_ptr<Control>>;

bool bearsTitle(const Control& control) {
    using enum ViewKind;
    return control.kind == label || control.kind == button || control.kind == checkbox || control.kind == radioButton ||
           control.kind == box;
}

bool needsCaption(const Control& control) { return !bearsTitle(control) && control.kind != ViewKind::image; }

bool isCaption(const Control& control) {
    return bearsTitle(control) && control.kind != ViewKind::button && !control.text.empty();
}

/// The middle of the first line of text in a frame.
double rowOf(const CGRect& frame) { return frame.origin.y + std::min(frame.size.height, 22.0) / 2; }

/// How far the caption stands to the left of the control; none when it stands elsewhere.
std::optional<double> distanceLeft(const CGRect& caption, const CGRect& control) {
    // Rows up to 9 apart count as one line. Only the left edges are compared, so a caption may
    // reach into the control.
    if (caption.origin.x >= control.origin.x || std::abs(rowOf(caption) - rowOf(control)) > 9) return std::nullopt;
    return control.origin.x - caption.origin.x;
}

std::optional<double> distanceAbove(const CGRect& caption, const CGRect& control) {
    const double gap = rowOf(control) - rowOf(caption);
    if (gap <= 9 || gap > 40 || right(caption) <= control.origin.x || caption.origin.x >= right(control))
        return std::nullopt;
    // A sideways shift counts a tenth as much as height: a caption 25 above and 20 to the left
    // scores 25 + 20 / 10 = 27.
    return gap + std::abs(control.origin.x - caption.origin.x) / 10;
}

using Distance = std::optional<double> (*)(const CGRect& caption, const CGRect& control);

const Control* nearestCaption(const Controls& all, const Control& control, Distance distance) {
    const Control* nearest = nullptr;
    double least = 0;
    for (const auto& caption : all) {
        if (!isCaption(*caption)) continue;
        const std::optional<double> away = distance(caption->frameInWindow(), control.frameInWindow());
        // On a tie the earlier control, which lies further back, is kept.
        if (!away || (nearest && *away >= least)) continue;
        nearest = caption.get();
        least = *away;
    }
    return nearest;
}

std::vector<Control*> captionedBy(const Controls& all, const Control& caption) {
    std::vector<Control*> found;
    // The nearest caption is sought from the control's side, so one label can name several
    // controls. Captions above count only when no control has this one to its left.
    for (const Distance distance : {distanceLeft, distanceAbove}) {
        for (const auto& control : all)
            if (needsCaption(*control) && nearestCaption(all, *control, distance) == &caption)
                found.push_back(control.get());
        if (!found.empty()) break;
    }
    return found;
}

}  // namespace

std::vector<Control*> controlsCalled(const ControlWindow& window, const std::u16string& text) {
    const Controls all = window.controls();
    std::vector<Control*> found;
    for (const auto& control : all) {
        if (!bearsTitle(*control) || control->text != text) continue;
        const bool passive = control->kind == ViewKind::label || control->kind == ViewKind::box;
        const std::vector<Control*> named = passive ? captionedBy(all, *control) : std::vector<Control*>();
        if (named.empty()) found.push_back(control.get());
        found.insert(found.end(), named.begin(), named.end());
    }
    if (!found.empty()) return found;
    for (const auto& control : all)
        if (control->tip == text) found.push_back(control.get());
    return found;
}

}  // namespace platform::host
