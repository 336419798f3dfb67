#include "product/axonometric/FacePlane.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovaxonometricSettings.h"

#include <cmath>

namespace kel::dv {

FacePlane::FacePlane(const AxoView& view, AxoFace face, bool foreshortened)
    : view_(std::make_shared<AxoView>(view)), face_(face), foreshortened_(foreshortened) {
    const auto [right, up] = stepsOnFace(view, face, foreshortened);
    right_ = {right.x, -right.y};
    down_ = {-up.x, up.y};
}

FacePlane FacePlane::current(AxoFace face) {
    return {*DocumentData::known()->axoView(), face, userSettings().axonometric->foreshorten()};
}

std::optional<FacePlane> FacePlane::of(const plugin::Art* art) {
    const std::unique_ptr<AxoArt> projected = art ? AxoArt(art).axoArtParent() : nullptr;
    return projected ? of(*art, projected->axoData()) : std::nullopt;
}

std::optional<FacePlane> FacePlane::recordedFor(const plugin::Art& art) {
    const std::unique_ptr<AxoArt> projected = AxoArt(&art).axoArtParent();
    return projected ? of(projected->axoData()) : std::nullopt;
}

std::optional<FacePlane> FacePlane::sharedBy(const plugin::Art& first, const plugin::Art& second) {
    if (first.sameAs(&second)) return of(&first);
    const std::optional<FacePlane> one = recordedFor(first), other = recordedFor(second);
    if (!one || !other) return {};
    if (isUprightLine(first)) return other;
    return one->face() == other->face() || isUprightLine(second) ? one : std::nullopt;
}

std::optional<FacePlane> FacePlane::of(const plugin::Art& art, const AxoData* record) {
    const std::optional<FacePlane> recorded = of(record);
    if (!recorded || !isUprightLine(art)) return recorded;
    const FacePlane left(recorded->view(), AxoFace::left, recorded->foreshortened());
    return left.edgeOn() ? FacePlane(recorded->view(), AxoFace::right, recorded->foreshortened()) : left;
}

std::optional<FacePlane> FacePlane::of(const AxoData* record) {
    if (!record || !(record->axoType() & AxoData::projected)) return {};
    if (record->face() < AxoFace::top || record->face() > AxoFace::right) return {};
    return FacePlane(*record->view(), record->face(), record->foreshortened());
}

bool FacePlane::sameAs(const FacePlane& other) const {
    constexpr geo::Angle tolerance(1e-6);
    return face_ == other.face_ && foreshortened_ == other.foreshortened_ &&
           view_->rotation().equalWithinTol(other.view_->rotation(), tolerance) &&
           view_->tilt().equalWithinTol(other.view_->tilt(), tolerance);
}

bool FacePlane::edgeOn() const { return !(std::abs(cross(right_, down_)) > 1e-10); }

FacePlane::Point FacePlane::toFlat(const Point& step) const {
    return edgeOn() ? step : Point(cross(step, down_), cross(right_, step)) / cross(right_, down_);
}

plugin::TransformMatrix FacePlane::projection(const Point& pivot) const {
    return projectionOnFace(*view_, face_, foreshortened_, pivot);
}

std::optional<plugin::TransformMatrix> FacePlane::flattening(const Point& pivot) const {
    plugin::TransformMatrix matrix;
    return projection(pivot).invert(matrix) ? std::optional(matrix) : std::nullopt;
}

void FacePlane::lay(AxoArt& art, const Point& pivot) const {
    AxoData* record = art.axoData();
    if (!record) return;
    record->setAxoType(record->axoType() | AxoData::projected);
    art.project(view_.get(), face_, foreshortened_);
    art.move(pivot, art.projectedPoint(pivot), true);
}

void FacePlane::claim(AxoArt& art) const {
    AxoData* record = art.axoData();
    if (!record) return;
    record->setAxoType(record->axoType() | AxoData::projected);
    record->setView(view_.get());
    record->setFace(face_);
    record->setForeshortened(foreshortened_);
    art.recordProjection();
}

// A member of projected art may look like one by chance, so only a path with a record of its own counts.
bool isUprightLine(const plugin::Art& art) {
    if (art.artType() != kPathArt || art.noStrokeBounds().size.width >= 1e-3) return false;
    const AxoArt line(&art);
    return line.actuallyAxoArt() && line.axoData()->face() == AxoFace::top;
}

}  // namespace kel::dv
