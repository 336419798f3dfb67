/*
 * Walks a tree of art and adds up its bounds, lengths, perimeters and areas. Groups, meshes and
 * plug-in art are followed down to their members, and the results gather in the extents x and y
 * and in three sums. Paths pass through addPath and addSums, where the options decide how circles
 * and open paths count. A symbol has its definition measured by a second object, whose sums are
 * then scaled to the instance.
 */
#include "product/panels/tracker/Measures.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Symbol.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/Transformations.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/MarkupArt.h"

#include <cmath>
#include <numbers>
#include <vector>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::Bezier;
using plugin::PathArt;
using plugin::TransformMatrix;

struct Measures::PathMeasures {
    double length, area;
    bool closed, circular;
};

namespace {

bool isZero(double extent) { return std::abs(extent) < 1e-5; }

// Such a line is a path of two points whose parent is axonometric art with the grid flag. The
// parent is fetched for two-point paths alone, since others cannot match.
bool isGridLine(const Art& path) {
    const std::unique_ptr<Art> parent = path.path()->segPointCount() == 2 ? path.parent() : nullptr;
    if (!parent) return false;
    const AxoArt group(parent.get());
    return group.actuallyAxoArt() && group.axoData()->axoType() & AxoData::grid;
}

// Maps the handles along with the anchors, because an affine map of a Bezier curve is the curve of
// its mapped control points. The path itself stays unchanged.
std::vector<Bezier> segmentsAfter(const TransformMatrix& matrix, const PathArt& path) {
    std::vector<plugin::PathSegPoint> points = path.segPoints();
    for (plugin::PathSegPoint& point : points) {
        for (ArtboardPoint* place : {&point.anchor, &point.in, &point.out}) *place = transformedOnPage(*place, matrix);
    }
    return PathArt::beziers(points, path.closed());
}

bool isCircle(const std::vector<Bezier>& segments, const ArtboardRect& box) {
    const bool square = std::abs(box.size.width - box.size.height) <= box.size.width / 1000;
    return square && segments.size() == 4 && std::ranges::all_of(segments, &Bezier::isCircularArc);
}

/// How many times longer the lines of an instance are than those of its definition.
double enlargement(const ArtboardRect& instance, const ArtboardRect& definition) {
    const bool hasWidth = !isZero(definition.size.width), hasHeight = !isZero(definition.size.height);
    // Area grows with the square of length, so the root gives a mean factor: a 10 by 10 definition
    // shown at 40 by 10 gives the root of 400 / 100, which is 2.
    if (hasWidth && hasHeight) return std::sqrt(instance.area() / definition.area());
    // A definition with one flat side has no area to divide by, so diagonals are compared. Without
    // any extent the factor is 1.
    const auto diagonal = [](const ArtboardRect& box) { return box.topLeft() | box.bottomRight(); };
    return hasWidth || hasHeight ? diagonal(instance) / diagonal(definition) : 1;
}

}  // namespace

bool Measures::add(Art& art) {
    const AIArtType type = art.artType();
    if (type == kAnyArt) return false;
    if (type == kPathArt) return addPath(art);
    if (MarkupArt::mightBeMarkupArt(&art)) return false;
    if (type == kGroupArt || type == kMeshArt || type == kPluginArt) {
        for (auto member = type == kPluginArt ? art.pluginEditArt() : art.firstChild(); member;
             member = member->sibling())
            add(*member);
        return true;
    }

    const ArtboardRect box = art.bounds(kNoStrokeBounds);
    enclose(box);
    if (type == kSymbolArt) addSymbol(art, box);
    // A compound path counts as one outline here; its parts are not visited.
    if (type == kCompoundPathArt || type == kPlacedArt || type == kRasterArt) {
        anyOutline = true;
        perimeter += art.perimeter();
        area += art.area();
    }
    return true;
}

bool Measures::addPath(Art& art) {
    const AxoArt projected(&art);
    const bool isProjected = projected.actuallyAxoArt();
    if (isProjected && isGridLine(art)) return false;

    const std::optional<TransformMatrix> flatten = isProjected ? projected.wayBack() : std::nullopt;
    const ArtboardRect box = art.transformBounds(flatten ? &*flatten : nullptr, kNoStrokeBounds);
    enclosePath(art, box);

    const PathArt& path = *art.path();
    const bool closed = path.closed();
    const double enclosed = closed ? std::abs(path.area()) : 0;
    if (flatten) {
        const std::vector<Bezier> segments = segmentsAfter(*flatten, path);
        double flatLength = 0;
        for (const Bezier& segment : segments) flatLength += segment.length();
        const bool circular = tellsCircles() && closed && isCircle(segments, box);
        // Flattening multiplies areas by the determinant: with 2, an enclosed 50 counts as 100.
        // The sign would only tell of mirroring, so it is dropped.
        addSums({flatLength, enclosed * std::abs(flatten->determinant()), closed, circular});
    } else {
        addSums({path.length(), enclosed, closed, tellsCircles() && path.isCircular()});
    }
    return true;
}

void Measures::addSums(const PathMeasures& path) {
    anyOutline = true;
    const bool asDiameter = path.circular && options_ & (Readout::radius | Readout::diameter);
    // The length of a circle is its circumference, so one of 31.4 adds about 10, its diameter.
    length += asDiameter ? path.length / std::numbers::pi : path.length;
    const bool hasPerimeter = path.closed || options_ & Readout::openPathsHavePerimeter;
    // With the circumference option, shapes other than circles stay out of the perimeter.
    if (hasPerimeter && (path.circular || !(options_ & Readout::circumference))) perimeter += path.length;
    area += path.area;
}

void Measures::addSymbol(const Art& instance, const ArtboardRect& box) {
    const auto symbol = instance.symbol();
    const auto source = symbol ? symbol->sourceArt() : nullptr;
    if (!source) return;
    // The same options apply inside the definition. Its bounds are not taken over, as add has
    // already enclosed the box of the instance.
    Measures definition(options_);
    definition.add(*source);
    const double times = enlargement(box, source->noStrokeBounds());
    anyOutline = anyOutline || definition.anyOutline;
    length += definition.length * times;
    perimeter += definition.perimeter * times;
    area += definition.area * times * times;
}

void Measures::enclose(const ArtboardRect& box) {
    x.enclose(box.left(), box.right());
    y.enclose(box.top(), box.bottom());
}

void Measures::enclosePath(const Art& art, const ArtboardRect& box) {
    const bool level = isZero(box.size.height), upright = isZero(box.size.width);
    const plugin::CurrentDocument* document =
        (level || upright) && art.path()->isGuide() ? plugin::currentDocument() : nullptr;
    if (document) {
        const plugin::Size canvas = document->maxBounds().size;
        // A level guide across the canvas would stretch x over all of it, so it settles y alone.
        // On a canvas 1000 wide, a guide of 999 already counts as such.
        if (level && box.size.width >= canvas.width - 1) return y.enclose(box.top(), box.top());
        if (upright && box.size.height >= canvas.height - 1) return x.enclose(box.left(), box.left());
    }
    enclose(box);
}

}  // namespace kel::dv
