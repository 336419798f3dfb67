#include "product/live/CommonMatrix.h"

#include "framework/host/values/Transformations.h"
#include "product/live/RedrawPass.h"
#include "product/markup/BareText.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/RowAxes.h"
#include "product/tools/base/NewMarkup.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <iterator>

namespace kel::dv {

namespace {

using plugin::transformedOnPage;
using plugin::TransformMatrix;
using Points = std::vector<ArtboardPoint>;
using Triangle = std::array<ArtboardPoint, 3>;

/// The matrix that takes (0, 0), (1, 0) and (0, 1) to the corners.
TransformMatrix toCorners(const Triangle& corners) {
    const ArtboardPoint &origin = corners[0], first = corners[1] - origin, second = corners[2] - origin;
    return {first.x, -first.y, second.x, -second.y, origin.x, -origin.y};
}

/// Adds the matrix that takes one triangle to the other, unless one of them is flat.
void addMatrix(const Triangle& from, const Triangle& to, std::vector<TransformMatrix>& matrices) {
    TransformMatrix matrix;
    if (!toCorners(from).invert(matrix)) return;
    matrix *= toCorners(to);
    if (plugin::isReversible(matrix)) matrices.push_back(matrix);
}

double doubleArea(const Triangle& corners) { return std::abs(toCorners(corners).determinant()); }

/// The matrices by which the points may have gone, the simplest first. Points on one line cannot tell whether they were
/// mirrored.
std::vector<TransformMatrix> matricesBetween(const Points& from, const Points& to) {
    const auto farthest = [&](const auto& distance) {
        return std::ranges::max_element(from, std::ranges::less(), distance) - from.begin();
    };
    const ArtboardPoint &start = from.front(), &startNow = to.front();
    const auto end = farthest([&](const ArtboardPoint& point) { return start | point; });
    const auto aside = farthest([&](const ArtboardPoint& point) { return doubleArea({start, from[end], point}); });
    const auto besideStart = [](const ArtboardPoint& start, const ArtboardPoint& end, int side) {
        return start.offset((end.y - start.y) * side, (start.x - end.x) * side);
    };

    std::vector<TransformMatrix> matrices{plugin::placement(start, startNow)};
    for (const int side : {1, -1})
        addMatrix({start, from[end], besideStart(start, from[end], 1)},
                  {startNow, to[end], besideStart(startNow, to[end], side)}, matrices);
    addMatrix({start, from[end], from[aside]}, {startNow, to[end], to[aside]}, matrices);
    return matrices;
}

bool allHaveGone(const Points& from, const Points& to, const TransformMatrix& matrix, double tolerance) {
    return std::ranges::equal(from, to, [&](const ArtboardPoint& before, const ArtboardPoint& now) {
        return transformedOnPage(before, matrix).closeTo(now, tolerance);
    });
}

constexpr double rounding = 1e-6;

bool onlyMoves(const TransformMatrix& m) {
    return std::abs(m.a - 1) < rounding && std::abs(m.b) < rounding && std::abs(m.c) < rounding &&
           std::abs(m.d - 1) < rounding;
}

/// Whether the box of art has gone by the matrix. Once the art is turned, its box is that of another shape.
bool boxHasGone(const SourceArt& art, const TransformMatrix& matrix) {
    if (std::abs(matrix.b) > rounding || std::abs(matrix.c) > rounding) return true;
    const plugin::ArtboardRect& before = art.originalBounds();
    const ArtboardPoint from = transformedOnPage(before.topLeft(), matrix),
                        to = transformedOnPage(before.bottomRight(), matrix);
    const auto box = plugin::ArtboardRect::LeftTopRightBottom(std::min(from.x, to.x), std::min(from.y, to.y),
                                                              std::max(from.x, to.x), std::max(from.y, to.y));
    return box.equalWithinTol(art.noStrokeBounds(), 0.1);
}

bool hasGone(const SourceArtData& click, const TransformMatrix& matrix) {
    if (!click.artWasClicked()) return true;
    SourceArt* art = click.sourceArt();
    if (!art || !art->valid()) return false;
    // A new centre line starts where the mouse was, a little beside its art. If that is stretched, the line alone does
    // not tell exactly where the art went.
    const double tolerance =
        onlyMoves(matrix) ? 0.1 : hitTolerance * std::max(1.0, std::sqrt(std::abs(matrix.determinant())));
    if (click.segWasClicked() && !click.pathHasOtherSegments())
        return transformedOnPage(click.point(), matrix).closeTo(click.ptOnSegAtTValue(), tolerance);
    const auto [before, now] = art->anchorsThenAndNow();
    // Symbols and pictures have no anchors, and may have been resized about their middle.
    return allHaveGone(before, now, matrix, 0.1) && (art->artType() == kPathArt || boxHasGone(*art, matrix));
}

bool measuredArtHasGone(const MarkupArt& markup, const TransformMatrix& matrix) {
    return std::ranges::all_of(markup.sourceArtData(), [&](const auto& click) { return hasGone(*click, matrix); });
}

/// Markup that the user has turned alone about the very place that it measures seems to have gone with its art. But
/// that art is as it was, and would not be if it had gone along.
bool hasLeftArtBehind(const MarkupArt& markup, const TransformMatrix& matrix) {
    return std::ranges::any_of(markup.sourceArtData(), [&](const auto& click) {
        SourceArt* art = click->sourceArt();
        if (!art || click->hasMoved() || art->reshaped()) return false;
        const auto [before, now] = art->anchorsThenAndNow();
        return !allHaveGone(before, now, matrix, 0.1);
    });
}

/// The matrices by which the measured art may have gone.
std::vector<TransformMatrix> matricesOfArt(const MarkupArt& markup) {
    std::vector<TransformMatrix> matrices;
    for (const auto& click : markup.sourceArtData()) {
        SourceArt* art = click->sourceArt();
        if (!art || !art->valid()) continue;
        const auto [before, now] = art->anchorsThenAndNow();
        if (before.size() == now.size()) std::ranges::copy(matricesBetween(before, now), std::back_inserter(matrices));
    }
    return matrices;
}

/// Whether no anchor of the markup is where it was recorded. Of a bare text on art, the ends of its line count as
/// anchors. One on no art has none, so the ends and the middle of the upper edge of its box count. A text that was
/// typed over keeps one of them.
bool wasMoved(const MarkupArt& markup) {
    Points before = markup.recordedAnchors(), now = markup.anchors();
    if (now.empty()) {
        const auto upperEdge = [](const plugin::ArtboardRect& box) {
            return Points{box.topLeft(), box.topCenter(), box.topRight()};
        };
        before = upperEdge(markup.markupData()->originalBounds());
        now = upperEdge(markup.noStrokeBounds());
    }
    constexpr double tolerance = 1;
    const auto hasStayed = [](const auto& from, const auto& to) { return to.closeTo(from, tolerance); };
    return !before.empty() && std::ranges::mismatch(before, now, std::not_fn(hasStayed)).in1 == before.end();
}

/// Whether a level or upright row finds its art by itself once both were transformed. If they were mirrored, or turned
/// by 90° or 180°, the line has to come to another side. On a face of the cube, any turn may take it to another axis.
bool findsArtByItself(const MarkupArt& markup, const TransformMatrix& m) {
    const RowAxes axes(markup);
    if (!axes.measured || m.determinant() < 0) return false;
    const double slight = 0.01 * std::sqrt(m.determinant());
    const bool isLevel = std::abs(m.b) < slight && std::abs(m.c) < slight,
               isUpright = std::abs(m.a) < slight && std::abs(m.d) < slight;
    return isLevel ? m.a > 0 : !isUpright && !axes.face;
}

}  // namespace

std::optional<TransformMatrix> commonMatrix(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    const Points& before = markup.recordedAnchors();
    if (!kind || before.empty() || markup.sourceArtData().empty()) return {};
    const Points now = markup.anchors();
    if (now.size() != before.size()) return {};
    const auto isCommon = [&](const TransformMatrix& matrix) {
        return allHaveGone(before, now, matrix, 0.01) && measuredArtHasGone(markup, matrix);
    };
    std::vector<TransformMatrix> matrices = matricesBetween(before, now);
    const bool liesOnArt = !markup.hasFreePoints();
    // What has only moved finds its art by itself.
    if (liesOnArt && allHaveGone(before, now, matrices.front(), 0.01)) return {};
    auto common = std::ranges::find_if(matrices, isCommon);
    if (common == matrices.end()) {
        // A line of text does not tell whether it was stretched across, but the art does.
        matrices = matricesOfArt(markup);
        common = std::ranges::find_if(matrices, isCommon);
    }
    if (common == matrices.end()) return {};
    if (liesOnArt && (hasLeftArtBehind(markup, *common) || findsArtByItself(markup, *common))) return {};
    return kind->uprightMatrix ? kind->uprightMatrix(markup, *common) : *common;
}

void resizeWithArt(MarkupArt& markup, const TransformMatrix& matrix) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    // Other markup may measure from a free point to a centre mark.
    const bool isMeasuredMark = kind && kind->marksMiddle && markup.markupData()->mightBeOrHaveSourceArt();
    if (!kind || !markup.markupData()->live() || markup.sourceArtData().empty()) return;
    if (!markup.hasFreePoints() && !isMeasuredMark) return;
    // What no longer stands where it was recorded has gone along already, as markup in a group with its art does.
    if (wasMoved(markup)) return;
    if (!measuredArtHasGone(markup, matrix)) return;

    // What has to wait until it is drawn anew only moves, and keeps its size on paper.
    const ArtboardPoint middle = markup.noStrokeBounds().midCenter();
    markup.transform(hasToWait(markup) ? plugin::placement(middle, transformedOnPage(middle, matrix)) : matrix, true);
    for (const auto& click : markup.sourceArtData()) click->setMatrix(matrix);
    const std::optional<ArtboardPoint> end = kind->endsInTheOpen ? kind->gestureEnd(markup) : std::nullopt;
    for (const auto& click : markup.sourceArtData()) {
        click->setPoint(click->clickedPoint());
        click->setMatrix({});
        if (end) recordWay(*click, click->point(), *end);
    }
    markup.saveSourceArtData();
    saveAsItStands(markup);
    if (end && isBareText(*markup.markupData())) moveBareText(*markup.markupData(), *end);
}

}  // namespace kel::dv
