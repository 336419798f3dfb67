#include "product/markup/RowAxes.h"

#include "product/axonometric/AxoArt.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/Measures.h"

namespace kel::dv {

RowAxes::RowAxes(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    measured_ = kind ? kind->measured : nullptr;
    if (measured_) face_ = FacePlane::recorded(AxoArt(&markup).axoData());
}

plugin::ArtboardRect RowAxes::boxOf(const std::vector<std::vector<plugin::Bezier>>& paths) const {
    Extent x, y;
    for (const auto& path : paths)
        for (const plugin::Bezier& segment : path) {
            const Point start = fromPage(segment.startPoint()), end = fromPage(segment.endPoint());
            x.enclose(std::min(start.x, end.x), std::max(start.x, end.x));
            y.enclose(std::min(start.y, end.y), std::max(start.y, end.y));
        }
    return plugin::ArtboardRect::LeftTopRightBottom(x.from, y.from, x.to, y.to);
}

}  // namespace kel::dv
