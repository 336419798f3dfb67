/*
 * Resolves handles to gradients and works out the colour at a position on the ramp. The journal
 * comes from the owning Resources, and change notices go back to it. For a colour, the stops are
 * sorted in a copy, the two around the position are picked, and their colours are blended by the
 * adjusted share.
 */
#include "platform/host/document/Resources.h"

#include <algorithm>

namespace platform::host {

bool GradientValues::operator==(const GradientValues& other) const {
    return name == other.name && type == other.type && same(stops, other.stops);
}

static AIColor mixed(const AIColor& from, const AIColor& to, double share) {
    // Different kinds have no common components, so the result switches from one colour to the
    // other at one half.
    if (from.kind != to.kind) return share < 0.5 ? from : to;
    const auto mix = [share](double a, double b) { return a + (b - a) * share; };
    AIColor colour = from;
    auto& c = colour.c;
    c.g = {mix(from.c.g.g, to.c.g.g)};
    c.rgb = {mix(from.c.rgb.r, to.c.rgb.r), mix(from.c.rgb.g, to.c.rgb.g), mix(from.c.rgb.b, to.c.rgb.b)};
    c.f = {mix(from.c.f.c, to.c.f.c), mix(from.c.f.m, to.c.f.m), mix(from.c.f.y, to.c.f.y), mix(from.c.f.k, to.c.f.k)};
    if (from.c.c.color == to.c.c.color) c.c.tint = mix(from.c.c.tint, to.c.c.tint);
    return colour;
}

Error Gradient::find(AIGradientHandle handle, Gradient*& gradient) {
    Gradient* found = nullptr;
    if (const Error refused = Handled::find(handle, found)) return refused;
    // The handle still resolves while the object exists, so membership in the owner's list is
    // checked separately.
    if (std::ranges::find(found->owner_.gradients(), found, &Ref<Gradient>::get) == found->owner_.gradients().end())
        return error::objectGone;
    gradient = found;
    return error::none;
}

Journal* Gradient::journal() const { return owner_.journal(); }
void Gradient::changing(Aspects aspects) { owner_.changing(aspects); }

AIColor Gradient::colourAt(double percent) const {
    std::vector<AIGradientStop> stops = values_->stops;
    std::stable_sort(stops.begin(), stops.end(),
                     [](const auto& a, const auto& b) { return a.rampPoint < b.rampPoint; });
    // This finds the first stop strictly beyond `percent`, so the divisor below is never zero,
    // even where stops coincide.
    const auto above = std::ranges::upper_bound(stops, percent, {}, &AIGradientStop::rampPoint);
    if (above == stops.begin()) return stops.front().color;
    if (above == stops.end()) return stops.back().color;
    const AIGradientStop& below = *(above - 1);
    const double share = (percent - below.rampPoint) / (above->rampPoint - below.rampPoint);
    // The midpoint is where both colours have equal parts.
    const double middle = std::clamp(below.midPoint / 100, 0.001, 0.999);
    // With stops at 0 and 100 and a midpoint of 25, position 25 gives 0.5 and position 62.5 gives
    // 0.75.
    return mixed(below.color, above->color,
                 share < middle ? share / middle / 2 : 0.5 + (share - middle) / (1 - middle) / 2);
}

}  // namespace platform::host
