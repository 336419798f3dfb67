#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "product/panels/tracker/UpdateOptions.h"

#include <algorithm>
#include <limits>

namespace kel::dv {

/// What art covers along one axis.
struct Extent {
    double from = std::numeric_limits<double>::max(), to = std::numeric_limits<double>::lowest();

    bool empty() const { return from > to; }
    /// The size is minus infinity while the extent is empty.
    double size() const { return to - from; }
    void enclose(double low, double high) { *this = {std::min(from, low), std::max(to, high)}; }
};

/// The common bounds of art and the sums of its lengths and areas, in points on the page. Projected paths count as they
/// would be lying flat. Measuring changes nothing in the document.
class Measures {
public:
    /// The options say how circles and open paths count.
    explicit Measures(UpdateOptions options = Readout::nothing) : options_(options) {}

    /// Returns false for what is never measured: markup, and the lines of an axonometric grid.
    bool add(plugin::Art&);

    /// A guide across the whole canvas lies on one axis only.
    bool hasBounds() const { return !x.empty() && !y.empty(); }
    plugin::ArtboardRect bounds() const { return plugin::ArtboardRect::LeftTopRightBottom(x.from, y.from, x.to, y.to); }

    Extent x, y;
    double length = 0, perimeter = 0, area = 0;
    /// This is set when a path or an image was measured. Texts have only bounds.
    bool anyOutline = false;

private:
    struct PathMeasures;

    bool addPath(plugin::Art&);
    void addSums(const PathMeasures&);
    void addSymbol(const plugin::Art& instance, const plugin::ArtboardRect& box);
    void enclose(const plugin::ArtboardRect&);
    void enclosePath(const plugin::Art&, const plugin::ArtboardRect&);
    bool tellsCircles() const { return options_ & (Readout::radius | Readout::diameter | Readout::circumference); }

    UpdateOptions options_;
};

}  // namespace kel::dv
