/*
 * Works out which coordinate a row of points measures, on the page or on its recorded face, and
 * boxes paths along those axes.
 */
#include "product/markup/RowAxes.h"

#include "product/axonometric/AxoArt.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/Measures.h"
#include "product/markup/RowOnFace.h"

namespace kel::dv {

RowAxes::RowAxes(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    if (!kind || !kind->measured) return;
    face = FacePlane::recorded(AxoArt(&markup).axoData());
    // Only a row on a face can have taken the other axis, so the face must be read first.
    measured = face && tookOtherAxis(markup) ? &Point::y : kind->measured;
    aside = measured == &Point::x ? &Point::y : &Point::x;
}

// Handles are ignored, so curves may bulge beyond the box. Without segments its limits stay
// reversed.
plugin::ArtboardRect RowAxes::boxOf(const std::vector<std::vector<plugin::Bezier>>& paths) const {
    Extent x, y;
    for (const auto& path : paths)
        for (const plugin::Bezier& segment : path)
            for (const Point& anchor : {fromPage(segment.startPoint()), fromPage(segment.endPoint())}) {
                x.enclose(anchor.x, anchor.x);
                y.enclose(anchor.y, anchor.y);
            }
    return plugin::ArtboardRect::LeftTopRightBottom(x.from, y.from, x.to, y.to);
}

}  // namespace kel::dv
