/*
 * Converts between document points, where v grows upwards, and view pixels, where it grows
 * downwards. Zoom is the number of pixels to a document unit and must not be 0, as sizes are
 * divided by it. The setters change a copy of the state and hand it to set(), which keeps the
 * count of changes.
 */
#include "platform/host/document/View.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

bool View::State::showsSame(const State& other) const {
    return same(origin, other.origin) && zoom == other.zoom && width == other.width && height == other.height;
}

void View::set(const State& state) {
    // This compares with the old state, so it must precede the assignment. Screen mode and grid do
    // not count.
    if (!state_.showsSame(state)) ++changes_;
    state_ = state;
}

AIRealRect View::visible() const {
    const auto& [h, v] = state_.origin;
    return {h, v, h + state_.width / state_.zoom, v - state_.height / state_.zoom};
}

AIRealPoint View::centre() const {
    const AIRealRect shown = visible();
    return {(shown.left + shown.right) / 2, (shown.top + shown.bottom) / 2};
}

void View::setCentre(const AIRealPoint& centre) {
    State state = state_;
    state.origin = {centre.h - state.width / state.zoom / 2, centre.v + state.height / state.zoom / 2};
    set(state);
}

void View::setZoom(double zoom) {
    // The centre is read before the zoom changes. At origin 0, width 800 and zoom 1 it is 400;
    // zoom 2 then puts the origin at 200.
    const AIRealPoint centre = this->centre();
    State state = state_;
    state.zoom = zoom;
    state.origin = {centre.h - state.width / zoom / 2, centre.v + state.height / zoom / 2};
    set(state);
}

AIPoint View::toView(const AIRealPoint& point) const {
    const auto pixel = [this](double distance) {
        // The clamp keeps far points within 32 bits, as converting a larger double would be
        // undefined.
        return static_cast<std::int32_t>(std::clamp(std::round(distance * state_.zoom), -2e9, 2e9));
    };
    return {pixel(point.h - state_.origin.h), pixel(state_.origin.v - point.v)};
}

AIRealPoint View::toDocument(const AIPoint& point) const {
    return {state_.origin.h + point.h / state_.zoom, state_.origin.v - point.v / state_.zoom};
}

}  // namespace platform::host
