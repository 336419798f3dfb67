#include "product/tools/dimensions/AutoDimensions.h"

#include "foundation/numbers/Numbers.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/base/Replay.h"
#include "product/tools/dimensions/OverallBounds.h"

#include <cmath>

namespace kel::dv::draw {

namespace {

constexpr Angle right, up(90, Angle::degrees), left(180, Angle::degrees), down(270, Angle::degrees);

bool same(double a, double b) { return utils::equalWithinTol(a, b, 0.00001); }

/// No key is held, whatever the user did last, and nothing is selected.
void replay(MarkupData::Type type, std::vector<Click> clicks, const ArtboardPoint& release) {
    MarkupTool* tool = MarkupTool::forType(type);
    if (tool) drawWithTool(*tool, DrawRequest{.cursor = release, .selects = false}.withClicks(std::move(clicks)));
}

/// Works out the gestures that dimension one path after the other.
class Dimensioner {
public:
    void dimension(Art& art) const {
        const plugin::PathArt& path = *art.path();
        const std::vector<PathSegPoint> points = path.segPoints();
        if (points.size() < 2) return;
        if (points.size() == 4 && path.isRectangular()) return rectangle(points, art.noStrokeBounds());
        if (path.isCircular()) return circle(points.front().anchor, art.noStrokeBounds());
        const std::size_t count = points.size(), segments = path.closed() ? count : count - 1;
        for (std::size_t i = 0; i < segments; ++i)
            segment({points[i], points[(i + 1) % count]}, points[(i + 2) % count].anchor);
    }

    /// The width stands above all art, and the height to the right of it.
    void dimension(const OverallBounds::Extremes& at) const {
        replay(MarkupData::HorizDimByPoints, {at.left, at.right},
               {(at.left.point().x + at.right.point().x) / 2, at.top.point().y - step_});
        replay(MarkupData::VertDimByPoints, {at.top, at.bottom},
               {at.right.point().x + step_, (at.top.point().y + at.bottom.point().y) / 2});
    }

private:
    void byLine(MarkupData::Type type, const ArtboardPoint& click, const Angle& side) const {
        replay(type, {click}, click.move(step_, side));
    }

    /// The first two edges get a dimension each. One that would lie inside goes to the other side of its edge.
    void rectangle(const std::vector<PathSegPoint>& points, const ArtboardRect& bounds) const {
        const ArtboardPoint &a = points[0].anchor, &b = points[1].anchor, &c = points[2].anchor;
        const bool levelFirst = same(a.y, b.y), turnsBack = levelFirst ? c.y < b.y : c.x < b.x;
        const auto beside = [&](MarkupData::Type type, const ArtboardPoint& middle, const Angle& side) {
            byLine(type, middle, bounds.containsPoint(middle.move(step_, side)) ? side + Angle::Pi() : side);
        };
        if (options_.autoDimensionHorizontal())
            beside(MarkupData::HorizDim, (b + (levelFirst ? a : c)) / 2, turnsBack ? down : up);
        if (options_.autoDimensionVertical())
            beside(MarkupData::VertDim, (b + (levelFirst ? c : a)) / 2, turnsBack ? right : left);
    }

    void circle(const ArtboardPoint& anchor, const ArtboardRect& bounds) const {
        using Radial = ZorirorevoraSettings::AutoDimensionRadial;
        if (const Radial radial = options_.autoDimensionRadialStyle(); radial != Radial::none)
            replay(radial == Radial::radius ? MarkupData::RadiusDim : MarkupData::DiameterDim, {anchor},
                   bounds.midCenter().move(0.75 * std::abs(bounds.size.width), Angle(45, Angle::degrees)));
        if (options_.autoDimensionRadialCrosshairs()) replay(MarkupData::CenterPoint, {anchor}, anchor);
    }

    /// The anchor that follows the segment decides about the side.
    void segment(const plugin::Bezier& curve, const ArtboardPoint& next) const {
        const ArtboardPoint &from = curve.startPoint(), &to = curve.endPoint(), middle = (from + to) / 2;
        if (same(from.y, to.y)) {
            if (options_.autoDimensionHorizontal()) byLine(MarkupData::HorizDim, middle, next.y < to.y ? up : down);
        } else if (same(from.x, to.x)) {
            if (options_.autoDimensionVertical()) byLine(MarkupData::VertDim, middle, next.x < to.x ? right : left);
        } else if (options_.autoDimensionUnconstrained() && !curve.curved()) {
            byLine(MarkupData::UnconstDim, curve.evaluate(0.5), curve.normalAngle(0.5));
        }
    }

    const ZorirorevoraSettings& options_ = *userSettings().shortcuts;
    /// Between a path and its dimension lines.
    const double step_ = currentDimensionStyle().lineSnapOffset();
};

bool isDrawing(const Art* art) {
    return art && !art->hidden() && !MarkupArt(art).isMarkupArtChild() && !AxoArt(art).isAxoArtChild();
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
        // The new layer does not stay current.
        events::redrawBegins.announce();
        data->createDimLayer();
        data->reloadLayerData();
        events::redrawEnded.announce(true);
    }

    const Dimensioner dimensioner;
    OverallBounds overall;
    for (const std::unique_ptr<Art>& path : paths) {
        if (!isDrawing(path.get())) continue;
        if (userSettings().shortcuts->autoDimensionBounds()) overall.add(*path);
        dimensioner.dimension(*path);
    }
    if (const auto extremes = overall.extremes()) dimensioner.dimension(*extremes);
}

}  // namespace kel::dv::draw
