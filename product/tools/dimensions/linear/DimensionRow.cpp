#include "product/tools/dimensions/linear/DimensionRow.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/dimensions/linear/LinePlacement.h"
#include "product/tools/dimensions/linear/LinearDimension.h"

#include <cmath>

namespace kel::dv {

namespace {

using draw::DimLineExtension;

LinearDimension between(const DimensionRow& row, std::size_t first, std::size_t second) {
    LinearDimension dimension;
    dimension.type = row.type;
    dimension.first = row.points[first];
    dimension.second = row.points[second];
    dimension.terminatorsOnLine = row.points.size() > 2;
    dimension.uprightReading = row.uprightReading;
    if (row.type == DimensionType::inclined) dimension.direction = row.points[0] ^ row.points[1];
    return dimension;
}

/// Of several texts, each stands as far along its own line as the cursor does along the row.
double textShare(const DimensionRow& row, const LinearDimension& piece) {
    if (row.centersTexts) return 0.5;
    if (row.textShare) return *row.textShare;
    const ArtboardPoint start = piece.line().start;
    const auto foot = [&](const ArtboardPoint& point) { return plugin::triangulate(start, point, piece.along()); };
    const ArtboardPoint first = foot(row.points.front()), last = foot(row.points.back()), cursor = foot(row.cursor);
    return draw::textAlongDimLine(first | cursor, last | cursor, first | last);
}

/// Draws one dimension of the row as a group of its own, and records it with the click of the same number.
void drawPiece(const DimensionRow& row, LinearDimension piece, NewMarkup& markup, std::size_t number) {
    const Line line = piece.line();
    const bool isSingle = row.points.size() == 2;
    const double share = textShare(row, piece);
    // A single text follows the cursor.
    piece.text = isSingle && !row.centersTexts ? plugin::triangulate(line.start, row.cursor, piece.along())
                                               : line.start + (line.end - line.start) * share;
    SourceArtData& click = markup.click(number);
    click.setDistance(piece.offset);
    click.setAngle(piece.side());
    draw::dimension(piece, markup, Art(kGroupArt, kPlaceInsideOnTop, &markup.art()), click);
    // A piece without length does not tell where its text stands, but may get one later.
    if (!isSingle) click.setTextPlacement(2 * share - 1);
}

/// The last click has no dimension of its own. It records where the row's line lies, except in inclined rows.
void finish(const DimensionRow& row, double lastOffset, NewMarkup& markup) {
    const std::size_t pieces = row.points.size() - 1;
    markup.useNumbers(static_cast<long long>(pieces));
    if (row.type == DimensionType::inclined) return;
    markup.click(pieces).setDistance(lastOffset);
    markup.click(pieces).setAngle(row.side());
}

DimLineExtension outerEnds(std::size_t piece, std::size_t pieces) {
    if (pieces == 1) return DimLineExtension::both;
    return piece == 0            ? DimLineExtension::first
           : piece + 1 == pieces ? DimLineExtension::second
                                 : DimLineExtension::none;
}

}  // namespace

Angle DimensionRow::side() const { return between(*this, 0, 1).side(); }

double DimensionRow::offsetFrom(const ArtboardPoint& point, double snapOffset) const {
    if (!snapsFrom || snapOffset == 0) return draw::lineOffset(point, cursor, side(), 0);
    return draw::lineOffset(point, *snapsFrom, side(), 0) + draw::lineOffset(*snapsFrom, cursor, side(), snapOffset);
}

bool DimensionRow::goesBack() const {
    // Projected points that lie in line differ by this much.
    constexpr double rounding = 1e-3;
    double direction = 0;
    for (std::size_t i = 1; i < points.size(); ++i) {
        const double step = along(points[i]) - along(points[i - 1]);
        if (std::abs(step) < rounding) continue;
        if (step * direction < 0) return true;
        direction = step;
    }
    return false;
}

namespace draw {

void datumDimension(const DimensionRow& row, NewMarkup& markup) {
    const double step = markup.dimensionStyle().lineSnapOffset(), nearest = row.offsetFrom(row.points.front(), step);
    const bool toSide = nearest > 0;
    double offset = nearest;
    for (std::size_t i = 0; i + 1 < row.points.size(); ++i) {
        LinearDimension piece = between(row, 0, i + 1);
        piece.offset = offset = nearest + static_cast<double>(i) * (toSide ? step : -step);
        drawPiece(row, piece, markup, i);
        // To the left of an inclined row, documents record the true direction of the line, but still a negative
        // distance.
        if (row.type == DimensionType::inclined && !toSide) markup.click(i).setAngle(row.side() + Angle::Pi());
    }
    finish(row, offset, markup);
}

void dimensionByPoints(const DimensionRow& row, NewMarkup& markup) {
    const double step = markup.dimensionStyle().lineSnapOffset();
    const std::size_t pieces = row.points.size() - 1;
    for (std::size_t i = 0; i < pieces; ++i) {
        LinearDimension piece = between(row, i, i + 1);
        piece.offset = row.offsetFrom(piece.first, step);
        piece.extension = outerEnds(i, pieces);
        drawPiece(row, piece, markup, i);
    }
    finish(row, row.offsetFrom(row.points.back(), step), markup);
}

}  // namespace draw

}  // namespace kel::dv
