#pragma once

#include "platform/interface/system/Graphics.h"

#include <optional>
#include <vector>

namespace platform::host {

class Control;

inline double right(const CGRect& rect) { return rect.origin.x + rect.size.width; }
inline double bottom(const CGRect& rect) { return rect.origin.y + rect.size.height; }
inline CGPoint centre(const CGRect& rect) {
    return {rect.origin.x + rect.size.width / 2, rect.origin.y + rect.size.height / 2};
}
inline bool contains(const CGRect& rect, CGPoint point) {
    return point.x >= rect.origin.x && point.y >= rect.origin.y && point.x < right(rect) && point.y < bottom(rect);
}
inline CGRect inset(const CGRect& rect, double dx, double dy) {
    return {{rect.origin.x + dx, rect.origin.y + dy}, {rect.size.width - 2 * dx, rect.size.height - 2 * dy}};
}
inline CGRect moved(const CGRect& rect, CGPoint by) {
    return {{rect.origin.x + by.x, rect.origin.y + by.y}, rect.size};
}

/// One drawing call, in the coordinates of its control.
struct DrawingStep {
    enum Kind { line, polygon, filledPolygon, frame, filledRect, image, text, bezel };

    Kind kind;
    CGRect rect = {};
    std::vector<CGPoint> points = {};
    /// For an image, only the colour's alpha counts.
    SystemColour colour = {};
    /// Without a clip, the step is clipped to the bounds of the control.
    std::optional<CGRect> clip = {};
    ImageRef picture = {};
    std::u16string string = {};
    TextLook look = {};
};

}  // namespace platform::host

namespace platform {

/// What a control drew. Pixels are made only when a picture is asked for.
struct DisplayList {
    struct Pen {
        SystemColour colour;
        std::optional<CGRect> clip;
    };

    /// Notes the step down with the pen's colour and clip.
    void add(host::DrawingStep);

    /// The control is null for an image off the screen.
    const host::Control* control = nullptr;
    std::vector<host::DrawingStep> steps = {};
    Pen pen = {};
    std::vector<Pen> saved = {};
};

}  // namespace platform
