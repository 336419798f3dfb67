/*
 * Adds up lengths, areas and bounds piece by piece, going down through groups, plugin art and
 * symbols. A piece that was projected onto a face is measured after the flattening matrix of that
 * face, other art as it lies on the page. The sums grow with each piece, so adding the same art
 * twice counts it twice. Bounds gather separately for the page and for each face, and are joined
 * only when they are asked for.
 */
#include "product/markup/Measures.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paint/Symbol.h"
#include "framework/art/paths/Circles.h"
#include "framework/art/paths/FilledArea.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/Transformations.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/MarkupArt.h"

#include <cmath>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::Bezier;
using plugin::PathArt;
using plugin::TransformMatrix;

namespace {

bool isZero(double extent) { return std::abs(extent) < 1e-5; }

// The handles are points on the page like the anchors, so all three go through the matrix;
// otherwise the curves would change their shape.
std::vector<Bezier> segmentsAfter(const TransformMatrix& matrix, const PathArt& path) {
    std::vector<plugin::PathSegPoint> points = path.segPoints();
    for (plugin::PathSegPoint& point : points) {
        for (ArtboardPoint* place : {&point.anchor, &point.in, &point.out}) *place = transformedOnPage(*place, matrix);
    }
    return PathArt::beziers(points, path.closed());
}

void collectClosedPaths(const Art& container, std::vector<std::vector<Bezier>>& paths) {
    for (const auto& member : container.children()) {
        if (member->artType() != kPathArt)
            collectClosedPaths(*member, paths);
        else if (member->path()->closed())
            paths.push_back(member->path()->beziers());
    }
}

// The paths are taken together under the fill rule of the compound path, so that holes and
// overlaps count as they are painted. Open paths are left out.
double filledArea(const Art& compoundPath) {
    std::vector<std::vector<Bezier>> paths;
    collectClosedPaths(compoundPath, paths);
    const bool evenOdd = compoundPath.path()->style().evenodd;
    return plugin::filledArea(paths, evenOdd ? plugin::FillRule::evenOdd : plugin::FillRule::nonZero);
}

/// How many times longer the lines of an instance are than those of its definition.
double enlargement(const ArtboardRect& instance, const ArtboardRect& definition) {
    const bool hasWidth = !isZero(definition.size.width), hasHeight = !isZero(definition.size.height);
    // One factor stands for both directions: a definition of 20 by 10 placed at 40 by 20 gives the
    // root of 800 / 200, which is 2. Uneven scaling gives a mean, so 40 by 10 yields about 1.41.
    if (hasWidth && hasHeight) return std::sqrt(instance.area() / definition.area());
    const auto diagonal = [](const ArtboardRect& box) { return box.topLeft() | box.bottomRight(); };
    // A level or upright line has no area to divide by, so the diagonals are compared. A mere
    // point counts as not enlarged.
    return hasWidth || hasHeight ? diagonal(instance) / diagonal(definition) : 1;
}

}  // namespace

// Bounds

void Measures::Extents::enclose(const ArtboardRect& box) {
    x.enclose(box.left(), box.right());
    y.enclose(box.top(), box.bottom());
}

ArtboardRect Measures::Extents::box() const { return ArtboardRect::LeftTopRightBottom(x.from, y.from, x.to, y.to); }

ArtboardPoint Measures::Picture::pivot() const {
    return plane.toPage(*anchorOnFace(plane.view(), plane.face(), flat.box()));
}

// Null means that the art is measured on the page. A new face may move the elements of the vector,
// so the pointer holds only until the next call.
Measures::Picture* Measures::pictureOn(const std::optional<FacePlane>& plane) {
    const auto flattening = plane ? plane->flattening({}) : std::nullopt;
    if (!flattening) return nullptr;
    const auto known =
        std::ranges::find_if(pictures_, [&](const Picture& picture) { return picture.plane.sameAs(*plane); });
    return known != pictures_.end() ? &*known : &pictures_.emplace_back(Picture{*plane, *flattening});
}

// A guide across the whole canvas would stretch the bounds to the canvas, so it counts only at its
// own height or its own horizontal place. The other axis stays as it was, perhaps empty. Without a
// current document a guide is enclosed like other art.
void Measures::encloseOnPage(const Art& art, const ArtboardRect& box) {
    const bool level = isZero(box.size.height), upright = isZero(box.size.width);
    const bool isGuide = (level || upright) && art.artType() == kPathArt && art.path()->isGuide();
    const plugin::CurrentDocument* document = isGuide ? plugin::currentDocument() : nullptr;
    if (document) {
        const plugin::Size canvas = document->maxBounds().size;
        if (level && box.size.width >= canvas.width - 1) return onPage_.y.enclose(box.top(), box.top());
        if (upright && box.size.height >= canvas.height - 1) return onPage_.x.enclose(box.left(), box.left());
    }
    onPage_.enclose(box);
}

Measures::Extents Measures::extents() const {
    Extents all = onPage_;
    for (const Picture& picture : pictures_) {
        const ArtboardRect flat = picture.flat.box();
        const ArtboardPoint pivot = picture.pivot();
        // The shift puts the pivot back where it lies on the page. With the pivot at (100, 50) on
        // the page and at (80, 20) when flat, the box moves by (20, 30).
        all.enclose({flat.origin + pivot - picture.plane.toFlat(pivot), flat.size});
    }
    return all;
}

// The pivot follows from the box of all art on the face so far, so it may move when more is added.
std::optional<ArtboardPoint> Measures::pivotOn(const FacePlane& plane) const {
    const auto picture = std::ranges::find_if(pictures_, [&](const Picture& one) { return one.plane.sameAs(plane); });
    return picture != pictures_.end() ? std::optional(picture->pivot()) : std::nullopt;
}

// Measuring

bool Measures::add(const Art& art) {
    // Art inside a projected container may have no record of its own, so the placement is looked
    // up from the container here. Members reached from above inherit it instead.
    const std::unique_ptr<AxoArt> projected = AxoArt(&art).axoArtParent();
    return add(art, projected ? Placement::of(*projected) : Placement());
}

Measures::Placement Measures::Placement::of(const AxoArt& projected) {
    return {FacePlane::ofWhole(projected), (projected.axoData()->axoType() & AxoData::grid) != 0};
}

bool Measures::add(const Art& art, const Placement& placement) {
    const AIArtType type = art.artType();
    if (type == kAnyArt) return false;
    if (type != kPathArt && MarkupArt::mightBeMarkupArt(&art)) return false;
    // Within a grid, a path of two points is taken for a grid line.
    if (type == kPathArt && placement.inGrid && art.path()->segPointCount() == 2) return false;
    // Containers add nothing themselves and count as measured even when all their members are
    // refused.
    if (Art::isContainer(type) || type == kPluginArt) {
        addMembers(art, placement);
        return true;
    }

    Picture* const picture = pictureOn(placement.plane);
    const TransformMatrix* const flattening = picture ? &picture->flattening : nullptr;
    const ArtboardRect box = art.transformBounds(flattening, kNoStrokeBounds);
    if (picture)
        picture->flat.enclose(box);
    else
        encloseOnPage(art, box);
    if (type == kPathArt) addPath(*art.path(), flattening);
    if (type == kSymbolArt) addSymbol(art, box);
    anyOutline |= type == kPathArt || type == kPlacedArt || type == kRasterArt;
    if (type == kPlacedArt) {
        perimeter += box.perimeter();
        area += box.area();
    }
    return true;
}

// A member with its own projection record lies by that one; others keep the placement of the
// container. Refused members are skipped without ending the loop.
void Measures::addMembers(const Art& container, const Placement& placement) {
    const double areaBefore = area;
    for (auto member = container.artType() == kPluginArt ? container.pluginEditArt() : container.firstChild(); member;
         member = member->sibling()) {
        const AxoArt own(member.get());
        add(*member, own.actuallyAxoArt() ? Placement::of(own) : placement);
    }
    if (container.artType() != kCompoundPathArt) return;
    const auto flattening = placement.plane ? placement.plane->flattening({}) : std::nullopt;
    // The members have already added their areas one by one, which would count a hole as extra.
    // This replaces them: an outline of 100 with a hole of 20 gives 80, not 120. The lengths of
    // both outlines stay. The paths were read as they lie on the page, so the determinant converts
    // the area to the flat face.
    area = areaBefore + filledArea(container) * (flattening ? std::abs(flattening->determinant()) : 1);
}

void Measures::addPath(const PathArt& path, const TransformMatrix* flattening) {
    const bool closed = path.closed();
    double outline = 0, enclosed = closed ? std::abs(path.area()) : 0;
    bool isCircle = false;
    // Flattening stretches directions differently, so lengths must be taken anew from the
    // transformed segments, whereas one factor converts the area. An ellipse on the page may prove
    // to be a circle on its face.
    if (flattening) {
        const std::vector<Bezier> segments = segmentsAfter(*flattening, path);
        for (const Bezier& segment : segments) outline += segment.length();
        enclosed *= std::abs(flattening->determinant());
        isCircle = closed && plugin::formCircle(segments);
    } else {
        outline = path.length();
        isCircle = path.isCircular();
    }
    length += outline;
    (closed ? perimeter : openLength) += outline;
    // A circle counts here in addition to the perimeter, not instead of it.
    if (isCircle) circumference += outline;
    area += enclosed;
}

// The definition is measured on its own, so that its place does not enter the bounds; the caller
// has already enclosed the instance. Without a definition only those bounds count.
void Measures::addSymbol(const Art& instance, const ArtboardRect& box) {
    const auto symbol = instance.symbol();
    const auto source = symbol ? symbol->sourceArt() : nullptr;
    if (!source) return;
    Measures definition;
    definition.add(*source);
    const double times = enlargement(box, source->noStrokeBounds());
    for (const auto sum : {&Measures::length, &Measures::openLength, &Measures::perimeter, &Measures::circumference})
        this->*sum += definition.*sum * times;
    // Areas grow with the square: an instance twice as large adds twice the lengths but four times
    // the area.
    area += definition.area * times * times;
    anyOutline |= definition.anyOutline;
}

}  // namespace kel::dv
