/*
 * Lays art on the faces of an axonometric cube, takes it back, and keeps the record that makes the
 * return possible. The record is read from the art's dictionary on first use, changed in memory
 * and written by an explicit save. Projecting stores the view, face, matrix and offset. Flattening
 * inverts that matrix and makes up for any move of the art since then. Groups whose members have
 * faces of their own hand the work on to those members.
 */
#include "product/axonometric/AxoArt.h"

#include "foundation/json/JsonReader.h"
#include "foundation/text/Strings.h"
#include "framework/art/ArtIterator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "framework/host/values/Transformations.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/LinkedArt.h"
#include "product/settings/Version.h"

#include <cmath>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::TransformMatrix;

namespace {

const std::string recordKey = utils::rot13("KELDVAxoData");

/// Earlier versions recorded no axis. Lines on the top face that run straight up the page were upright ones.
bool looksUpright(const Art& art, const AxoData& record) {
    // An upright line has a box of practically no width, and the threshold allows for rounding.
    // Only an unknown axis is judged here, so a stored one, even `none`, is not overruled.
    return record.axis() == AxoAxis::unknown && record.face() == AxoFace::top && art.artType() == kPathArt &&
           art.noStrokeBounds().size.width < 1e-3;
}

/// Null for art without a record.
std::unique_ptr<AxoData> storedRecord(const AIArtHandle& art) {
    const auto stored = dictionaryOf(art);
    Ref<json::Node> node = stored ? json::parseObject(stored->getStringEntry(recordKey)) : nullptr;
    if (!node) return nullptr;
    auto record = std::make_unique<AxoData>(std::move(node));
    // This corrects the record in memory alone; the document keeps the old one until the art is
    // saved.
    if (looksUpright(Art(art), *record)) record->setAxis(AxoAxis::c);
    return record;
}

/// The way back from a projection. There is none from a view along the face, nor from a stored matrix that no view
/// gives: it could shrink the art to nothing.
std::optional<TransformMatrix> inverseOf(const TransformMatrix& projection) {
    constexpr double leastShare = 1e-6;
    TransformMatrix inverse;
    const bool exists = projection.invert(inverse) && plugin::isReversible(inverse);
    // The determinant is the factor by which areas change. A matrix that enlarges by 2000 both
    // ways has an inverse with 2.5e-7, which is refused.
    return exists && std::abs(inverse.determinant()) >= leastShare ? std::optional(inverse) : std::nullopt;
}

/// The face from which art is laid flat. Upright lines are recorded on the top face, but lie on the others.
AxoFace flattenedFace(const AxoData& record) {
    // For an upright axis, FacePlane takes the left face, or the right one if the left is seen
    // edge-on. The corner and the matrix both come from this choice, so they belong together.
    return record.axis() == AxoAxis::c ? FacePlane(*record.view(), AxoAxis::c, record.foreshortened()).face()
                                       : record.face();
}

}  // namespace

std::pair<ArtboardPoint, ArtboardPoint> stepsOnFace(const AxoView& view, AxoFace face, bool foreshorten) {
    const AxoView::Axes axes = view.anglesABC();
    const auto [lengthA, lengthB, lengthC] = view.foreshortenABC(foreshorten);
    // Forwards along A, and backwards along B.
    const ArtboardPoint alongA(lengthA * axes.a.cos(), lengthA * axes.a.sin()),
        alongB(-lengthB * axes.b.cos(), -lengthB * axes.b.sin());
    // With A at 30 degrees, B at 150 and lengths of 1, a step to the right is (0.87, 0.5) on the
    // right face and (0.87, -0.5) on the left one. Upwards is (0, 1) on both.
    if (face != AxoFace::top) return {face == AxoFace::right ? alongA : alongB, {0, lengthC}};
    // From below, the far edge of the bottom face is the lower one.
    return {alongB, axes.levelOnesRise() ? alongA : alongA * -1};
}

// These corners are where the three visible faces meet. Seen from above, that point is the top
// right of the left face, the top left of the right one and the bottom right of the top. Flat
// boxes that touch there still touch once they are projected.
std::optional<ArtboardPoint> anchorOnFace(const AxoView& view, AxoFace face, const ArtboardRect& box) {
    switch (face) {
        case AxoFace::top:
            return view.above() ? box.bottomRight() : box.topRight();
        case AxoFace::left:
            return view.above() ? box.topRight() : box.bottomRight();
        case AxoFace::right:
            return view.above() ? box.topLeft() : box.bottomLeft();
        default:
            return {};
    }
}

TransformMatrix projectionOnFace(const AxoView& view, AxoFace face, bool foreshorten, const ArtboardPoint& fixed) {
    const auto [right, up] = stepsOnFace(view, face, foreshorten);
    TransformMatrix matrix;
    // The matrix has no shift of its own, so the fixed point has to be moved to the origin first
    // and back afterwards. If a step to the right is (0.87, 0.5), a point 10 to the right of the
    // fixed one lands 8.7 to its right and 5 above it.
    matrix.setTranslate(-fixed.x, -fixed.y);
    matrix.concat(TransformMatrix(right.x, right.y, up.x, up.y, 0, 0));
    matrix.concatTranslate(fixed.x, fixed.y);
    return matrix;
}

// `Art` is a virtual base. A class derived from this one has to construct it itself, because the
// initialisers for `Art` here are then skipped.
AxoArt::AxoArt(AIArtType type, AIPaintOrder order, const Art* prep) : Art(type, order, prep) {}
AxoArt::AxoArt(const AIArtHandle& art) : Art(art) {}
AxoArt::AxoArt(const Art* art) : Art(*art) {}

std::unique_ptr<Art> AxoArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    if (!copy) return nullptr;
    auto axonometric = std::make_unique<AxoArt>(copy.get());
    axonometric->setAxoData(axoData());
    return axonometric;
}

// Records

bool AxoArt::actuallyAxoArt() const {
    // Plain art has no record to make.
    if (!data_) data_ = storedRecord(artHandle());
    // The substitute that `axoData` makes has type 0, so merely asking for a record does not turn
    // plain art into axonometric art.
    return data_ && data_->axoType() != 0;
}

AxoData* AxoArt::axoData() const {
    if (!artHandle()) return nullptr;
    // The watch has to be there before the read. A failed read gives null just as art without a
    // record does, and only the watch tells them apart.
    const plugin::HostWatch watch;
    if (!data_) data_ = storedRecord(artHandle());
    if (!data_) {
        data_ = std::make_unique<AxoData>(recordVersion, recordVersion);
        standsIn_ = watch.failed();
    }
    return data_.get();
}

void AxoArt::setAxoData(const AxoData* source) {
    if (source && axoData()) axoData()->set(*source);
}

void AxoArt::saveAxoData(bool members) {
    if (!axoData() || !valid()) return;
    const plugin::HostWatch watch;
    // A substitute may be written only once a new read succeeds and finds no record. If a record
    // turns up, or the read fails again, nothing is saved, not even the members.
    standsIn_ = standsIn_ && (storedRecord(artHandle()) || watch.failed());
    if (standsIn_) return;
    LinkedArt::drawn(artHandle());
    if (const auto stored = dictionary()) stored->setStringEntry(recordKey, data_->serialize());
    if (members && artType() == kGroupArt) {
        forEachProjectedMember([](AxoArt& member) { member.saveAxoData(true); });
    }
}

std::unique_ptr<AxoArt> AxoArt::axoArtParent() const {
    if (actuallyAxoArt()) {
        auto same = std::make_unique<AxoArt>(this);
        same->setAxoData(axoData());
        return same;
    }
    for (std::unique_ptr<Art> art = parent(); art; art = art->parent()) {
        auto axonometric = std::make_unique<AxoArt>(art.get());
        if (axonometric->actuallyAxoArt()) return axonometric;
    }
    return nullptr;
}

bool AxoArt::hasProjectedMembers() const {
    constexpr int both = AxoData::projected | AxoData::ofMembers;
    // The record is used without being loaded, so callers have to ask for `axoData` first.
    return (data_->axoType() & both) == both && artType() == kGroupArt;
}

template <class Function>
void AxoArt::forEachProjectedMember(const Function& function) const {
    const std::unique_ptr<Art> first = firstChild();
    for (plugin::ArtIterator child(first.get()); !child.atEnd(); ++child) {
        // Each member gets a new object that lasts for one call. Changes to its record are lost
        // unless the function saves them.
        AxoArt member(child.art());
        if (member.actuallyAxoArt() && member.data_->axoType() & AxoData::projected) function(member);
    }
}

// Projection

void AxoArt::project(const AxoView* view, AxoData::Face face, bool foreshorten) {
    if (!view || !axoData()) return;
    data_->setView(view);
    data_->setForeshortened(foreshorten);
    if (hasProjectedMembers()) {
        forEachProjectedMember([&](AxoArt& member) {
            const AxoData::Face own = member.data_->face();
            member.project(view, own == AxoData::Face::none ? face : own, foreshorten);
            member.saveAxoData(false);
        });
        return;
    }
    // The face and axis have to be in the record before the corner and the matrix are worked out
    // from it. Clearing the axis makes the given face count; `FacePlane::lay` puts an axis back
    // afterwards.
    data_->setFace(face);
    data_->setAxis(AxoAxis::none);
    const ArtboardPoint fixed = anchor(noStrokeBounds()).value_or(ArtboardPoint());
    const TransformMatrix matrix = projection();
    data_->setMatrix(matrix);
    transform(matrix, true);
    // The corner was taken before the transformation, the box after it. A corner at (100, 50) and
    // a new box that starts at (40, 20) give an offset of (60, 30).
    const ArtboardPoint offset = fixed - noStrokeBounds().origin;
    data_->setOffset({offset.x, offset.y});
}

void AxoArt::recordProjection() {
    if (!axoData()) return;
    const TransformMatrix matrix = projection();
    data_->setMatrix(matrix);
    data_->setOffset(offsetFor(matrix));
}

bool AxoArt::hasRecordedShape() const {
    constexpr double tolerance = 0.01;
    const plugin::Size recorded = axoData()->offset(), now = offsetFor(projection());
    // The offset is measured from the art's own box, so a move leaves it unchanged, while
    // mirroring or stretching usually does not.
    return ArtboardPoint(recorded.width, recorded.height).closeTo({now.width, now.height}, tolerance);
}

void AxoArt::flatten() {
    if (!axoData()) return;
    if (hasProjectedMembers()) {
        forEachProjectedMember([](AxoArt& member) { member.flatten(); });
    } else if (const auto matrix = wayBack()) {
        transform(*matrix, true);
    }
}

ArtboardPoint AxoArt::flattenCursorPt(const ArtboardPoint& point) const {
    const auto matrix = axoData() && !hasProjectedMembers() ? wayBack() : std::nullopt;
    return matrix ? transformedOnPage(point, *matrix) : point;
}

std::vector<plugin::Bezier> AxoArt::flatSegments() const {
    const std::optional<FacePlane> plane = FacePlane::of(this);
    std::vector<plugin::PathSegPoint> points = path()->segPoints();
    for (plugin::PathSegPoint& point : points)
        for (ArtboardPoint* place : {&point.anchor, &point.in, &point.out})
            if (plane) *place = plane->toFlat(*place);
    return plugin::PathArt::beziers(points, path()->closed());
}

std::optional<plugin::Circle> AxoArt::flatCircle() const {
    return artType() == kPathArt ? plugin::drawnCircle(flatSegments(), path()->closed()) : std::nullopt;
}

ArtboardPoint AxoArt::projectedPoint(const ArtboardPoint& point) const {
    return axoData() ? transformedOnPage(point, data_->matrix()) : point;
}

plugin::Size AxoArt::flatSize() const {
    const std::optional<FacePlane> plane = FacePlane::of(this);
    const auto matrix = plane ? plane->flattening({}) : std::nullopt;
    return matrix ? transformBounds(&*matrix, kNoStrokeBounds).size : noStrokeBounds().size;
}

std::optional<ArtboardPoint> AxoArt::anchor(const ArtboardRect& box) const {
    return anchorOnFace(*data_->view(), flattenedFace(*data_), box);
}

TransformMatrix AxoArt::projection() const {
    const auto fixed = anchor(noStrokeBounds());
    return fixed ? projectionOnFace(*data_->view(), flattenedFace(*data_), data_->foreshortened(), *fixed)
                 : TransformMatrix();
}

plugin::Size AxoArt::offsetFor(const TransformMatrix& projection) const {
    const auto inverse = inverseOf(projection);
    // The present box is flattened, its fixed corner is found there, and that corner is projected
    // again. Without an inverse or a face, the offset is zero.
    const auto flat = inverse ? anchor(transformBounds(&*inverse, kNoStrokeBounds)) : std::nullopt;
    if (!flat) return {};
    const ArtboardPoint offset = transformedOnPage(*flat, projection) - noStrokeBounds().origin;
    return {offset.x, offset.y};
}

std::optional<TransformMatrix> AxoArt::wayBack() const {
    std::optional<TransformMatrix> matrix = inverseOf(data_->matrix());
    if (!matrix) return {};
    // The stored matrix knows the old place only.
    if (const auto flat = anchor(transformBounds(&*matrix, kNoStrokeBounds))) {
        // Projecting the flat corner again gives its present place on the page. The difference is
        // added to the inverse, so that the art is flattened around that corner where it is now.
        // For art that was not moved, both places are the same and the difference is zero.
        const ArtboardPoint now = transformedOnPage(*flat, data_->matrix());
        matrix->concatTranslate(now.x - flat->x, now.y - flat->y);
    }
    return matrix;
}

}  // namespace kel::dv
