#include "product/panels/repeat/Repeat.h"

#include "framework/host/values/Transformations.h"
#include "product/panels/tracker/ArtToTransform.h"
#include "product/tools/base/DocumentEdit.h"

#include <algorithm>
#include <utility>

namespace kel::dv {

using geo::Angle;
using plugin::Art;
using plugin::ArtboardPoint;
using plugin::BoundsPinPointType;
using plugin::TransformMatrix;

namespace {

double countObjects(const std::vector<std::unique_ptr<Art>>& all) {
    double count = 0;
    for (const auto& art : all) count += 1 + (art->isContainer() ? countObjects(art->children()) : 0);
    return count;
}

/// A slip of the keyboard must not freeze the host.
bool isTooMuch(const ArtToTransform& selected, double pieces) {
    constexpr double mostNewObjects = 250'000;
    return (pieces - 1) * countObjects(selected.art) > mostNewObjects;
}

Angle stepOf(const CircleRepeat& circle) {
    const Angle sweep = circle.end - circle.start;
    // On a full turn the last piece would lie on the first.
    if (sweep.equalWithinTol(Angle::TwoPi(), Angle(0.01, Angle::degrees))) return Angle::TwoPi() / circle.count;
    return sweep.range0To2Pi() / std::max(circle.count - 1, 1.0);
}

/// The same, after which the art is turned back around the centre of the box that it then has.
TransformMatrix turnedBack(const TransformMatrix& matrix, const Angle& angle, const Art& art) {
    const auto center = art.transformBounds(&matrix, kNoStrokeBounds).pointFromPinPoint(BoundsPinPointType::midCenter);
    return matrix * plugin::placement(center, center, -angle);
}

}  // namespace

void repeatSelection(const GridRepeat& grid) {
    DocumentEdit edit;
    const auto selected = selectedArtToTransform();
    const double columns = std::max(grid.columns.count, 1.0), rows = std::max(grid.rows.count, 1.0);
    if (!selected || isTooMuch(*selected, columns * rows)) return;

    const auto stepAlong = [&](const GridRepeat::Axis& axis, const Extent& extent) {
        const double size = grid.betweenEdges && !extent.empty() ? extent.size() : 0;
        return (axis.spacing * selected->scale + size) * (axis.forwards ? 1 : -1);
    };
    const ArtboardPoint step(stepAlong(grid.columns, selected->measures.x()),
                             stepAlong(grid.rows, selected->measures.y()));
    for (const auto& art : selected->art)
        for (int column = 0; column < columns; ++column)
            for (int row = column == 0 ? 1 : 0; row < rows; ++row)
                transform(edit, *art, plugin::placement({}, step * ArtboardPoint(column, row)), ApplyTo::copy);
    edit.commit();
}

void repeatSelection(CircleRepeat circle) {
    DocumentEdit edit;
    const auto selected = selectedArtToTransform();
    if (!selected || !selected->measures.hasBounds() || circle.count < 1 || isTooMuch(*selected, circle.count)) return;
    // As typed: -45° comes before 45°, though it is the same direction as 315°.
    if (circle.start.asRadians() > circle.end.asRadians()) std::swap(circle.start, circle.end);

    const double radius = circle.radius * selected->scale;
    const ArtboardPoint middle = selected->measures.bounds().pointFromPinPoint(BoundsPinPointType::midCenter);
    const ArtboardPoint center = middle.move(-radius, circle.start);
    const Angle step = stepOf(circle);
    for (const auto& art : selected->art) {
        // The art itself is the piece at the start. It comes last, so that all copies are taken from it as it was.
        for (int piece = static_cast<int>(circle.count) - 1; piece >= 0; --piece) {
            const Angle angle = circle.start + step * piece;
            const TransformMatrix matrix = plugin::placement(middle, center.move(radius, angle), angle);
            transform(edit, *art, circle.rotate ? matrix : turnedBack(matrix, angle, *art),
                      piece > 0 ? ApplyTo::copy : ApplyTo::art);
        }
    }
    edit.commit();
}

}  // namespace kel::dv
