#include "product/tools/dimensions/AutoDimensions.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/markup/StraightRun.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/base/Replay.h"
#include "product/tools/dimensions/OverallBounds.h"
#include "product/tools/pieces/Line.h"

#include <algorithm>
#include <cmath>

namespace kel::dv::draw {

namespace {

using plugin::Bezier;

constexpr Angle right, up(90, Angle::degrees), left(180, Angle::degrees), down(270, Angle::degrees);

bool same(double a, double b) { return utils::equalWithinTol(a, b, 0.00001); }

/// Draws a dimension as if no key were held. It is not selected.
void replay(MarkupData::Type type, std::vector<Click> clicks, const ArtboardPoint& release) {
    MarkupTool* tool = MarkupTool::forType(type);
    if (tool) drawWithTool(*tool, DrawRequest{.cursor = release, .selects = false}.withClicks(std::move(clicks)));
}

/// Works out the gestures that dimension one path after the other. Each click brings its hit along: a hit test would
/// find whatever lies on top there.
class Dimensioner {
public:
    void dimension(const Art& art) {
        const plugin::PathArt& path = *art.path();
        const std::vector<PathSegPoint> points = path.segPoints();
        const std::vector<Bezier> segments = plugin::PathArt::beziers(points, path.closed());
        if (segments.empty()) return;
        if (plugin::drawnCircle(segments, path.closed())) return circle(art, points.front().anchor);
        if (path.isRectangular() && std::ranges::none_of(segments, &Bezier::curved)) return rectangle(art, segments);
        for (std::size_t i = 0; i < segments.size(); ++i)
            segment({art, i, segments[i]}, points[(i + 2) % points.size()].anchor);
    }

    /// The width stands above all art, and the height to the right of it. Where an edge has another number there, they
    /// stand one step further out.
    void dimension(const OverallBounds::Extremes& at) const {
        const ArtboardRect box(ArtboardPoint(at.left.point().x, at.top.point().y),
                               ArtboardPoint(at.right.point().x, at.bottom.point().y));
        ArtboardPoint above(box.midCenter().x, box.top() - step_), beside(box.right() + step_, box.midCenter().y);
        if (isTaken({MarkupData::HorizDim, above.y, box.size.width})) above.y -= step_;
        if (isTaken({MarkupData::VertDim, beside.x, box.size.height})) beside.x += step_;
        replay(MarkupData::HorizDimByPoints, {at.left, at.right}, above);
        replay(MarkupData::VertDimByPoints, {at.top, at.bottom}, beside);
    }

private:
    struct Edge {
        const Art& path;
        std::size_t index;
        const Bezier& line;

        ArtboardPoint middle() const { return (line.startPoint() + line.endPoint()) / 2; }
        Click click() const {
            return HitData(true, HitData::SegmentHit, middle(), path.clone(), 0, static_cast<short>(index), 0.5);
        }
    };

    /// A level or upright dimension: the height, or the distance from the left, at which its line lies, and what it
    /// tells.
    struct DimensionLine {
        MarkupData::Type type;
        double place, length;
    };

    /// Whether another number lies so close to this line that they would touch.
    bool isTaken(const DimensionLine& line) const {
        return std::ranges::any_of(ofEdges_, [&](const DimensionLine& other) {
            return other.type == line.type && std::abs(other.place - line.place) < step_ / 2 &&
                   !same(other.length, line.length);
        });
    }

    void dimension(MarkupData::Type type, const Edge& edge, const Line& run, const ArtboardPoint& release) {
        const ArtboardPoint way = run.end - run.start;
        if (type == MarkupData::HorizDim) ofEdges_.push_back({type, release.y, std::abs(way.x)});
        if (type == MarkupData::VertDim) ofEdges_.push_back({type, release.x, std::abs(way.y)});
        replay(type, {edge.click()}, release);
    }

    /// The first two edges get a dimension each. One that would lie inside goes to the other side of its edge.
    void rectangle(const Art& path, const std::vector<Bezier>& lines) {
        const Edge first{path, 0, lines[0]}, second{path, 1, lines[1]};
        const ArtboardPoint &a = lines[0].startPoint(), &b = lines[1].startPoint(), &c = lines[1].endPoint();
        const bool levelFirst = same(a.y, b.y), turnsBack = levelFirst ? c.y < b.y : c.x < b.x;
        const ArtboardRect bounds = path.noStrokeBounds();
        const auto beside = [&](MarkupData::Type type, const Edge& edge, const Angle& side) {
            const bool isInside = bounds.containsPoint(edge.middle().move(step_, side));
            dimension(type, edge, {edge.line.startPoint(), edge.line.endPoint()},
                      edge.middle().move(step_, isInside ? side + Angle::Pi() : side));
        };
        if (options_.autoDimensionHorizontal())
            beside(MarkupData::HorizDim, levelFirst ? first : second, turnsBack ? down : up);
        if (options_.autoDimensionVertical())
            beside(MarkupData::VertDim, levelFirst ? second : first, turnsBack ? right : left);
    }

    void circle(const Art& path, const ArtboardPoint& anchor) const {
        using Radial = ZorirorevoraSettings::AutoDimensionRadial;
        const ArtboardRect bounds = path.noStrokeBounds();
        const HitData hit(true, HitData::AnchorHit, anchor, path.clone(), 0, 0, 0);
        if (const Radial radial = options_.autoDimensionRadialStyle(); radial != Radial::none)
            replay(radial == Radial::radius ? MarkupData::RadiusDim : MarkupData::DiameterDim, {hit},
                   bounds.midCenter().move(0.75 * std::abs(bounds.size.width), Angle(45, Angle::degrees)));
        if (options_.autoDimensionRadialCrosshairs()) replay(MarkupData::CenterPoint, {hit}, anchor);
    }

    /// The anchor after the edge decides on which side the dimension lies. Edges in one straight line share a
    /// dimension, which is drawn with the last of them.
    void segment(const Edge& edge, const ArtboardPoint& next) {
        if (edge.line.curved()) return;
        const StraightRun run = StraightRun::around(*edge.path.path(), static_cast<short>(edge.index), true);
        if (run.end != edge.line.endPoint()) return;
        const auto beside = [&](MarkupData::Type type, const Angle& side) {
            dimension(type, edge, {run.start, run.end}, ((run.start + run.end) / 2).move(step_, side));
        };
        if (same(run.start.y, run.end.y)) {
            if (options_.autoDimensionHorizontal()) beside(MarkupData::HorizDim, next.y < run.end.y ? up : down);
        } else if (same(run.start.x, run.end.x)) {
            if (options_.autoDimensionVertical()) beside(MarkupData::VertDim, next.x < run.end.x ? right : left);
        } else if (options_.autoDimensionUnconstrained()) {
            beside(MarkupData::UnconstDim, edge.line.normalAngle(0.5));
        }
    }

    const ZorirorevoraSettings& options_ = *userSettings().shortcuts;
    /// The distance between a path and its dimension lines.
    const double step_ = currentDimensionStyle().lineSnapOffset();
    std::vector<DimensionLine> ofEdges_;
};

bool isDrawing(const Art* art) {
    return art && !art->hidden() && !art->anyAncestorHidden() && !art->anyAncestorLocked() && !art->path()->isGuide() &&
           !MarkupArt(art).isMarkupArtChild() && !AxoArt(art).isAxoArtChild();
}

/// Tools refuse to work while the current layer is locked or hidden, wherever they draw.
bool toolsWork() {
    const plugin::Layer* layer = plugin::currentDocument()->currentLayer();
    return layer && layer->editable() && layer->visible();
}

}  // namespace

void autoDimensions(bool wholeDocument) {
    const plugin::CurrentDocument* document = plugin::currentDocument();
    if (!document) return;
    const AIMatchingArtSpec unlocked{kPathArt, kArtLocked, 0}, selected{kPathArt, kArtSelected, kArtSelected};
    autoDimensions(document->matchingArt(wholeDocument ? &unlocked : &selected, 1));
}

void autoDimensions(const std::vector<std::unique_ptr<Art>>& paths) {
    DocumentData* data = paths.empty() ? nullptr : DocumentData::instance();
    if (!data || !toolsWork()) return;
    if (userPrefs().useOrCreateDimLayer() && !data->dimLayer()) {
        // These events make the user's layer current again after the new one was created.
        events::redrawBegins.announce();
        data->createDimLayer();
        data->reloadLayerData();
        events::redrawEnded.announce(true);
    }

    Dimensioner dimensioner;
    OverallBounds overall;
    for (const std::unique_ptr<Art>& path : paths) {
        if (!isDrawing(path.get())) continue;
        if (userSettings().shortcuts->autoDimensionBounds()) overall.add(*path);
        dimensioner.dimension(*path);
    }
    if (const auto extremes = overall.extremes()) dimensioner.dimension(*extremes);
}

}  // namespace kel::dv::draw
