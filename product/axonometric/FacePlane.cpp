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
    if (!art) return {};
    const AxoArt projected(art);
    const AxoData* record = projected.actuallyAxoArt() ? projected.axoData() : nullptr;
    if (!record || !(record->axoType() & AxoData::projected) || record->face() == AxoFace::none) return {};
    return FacePlane(*record->view(), record->face(), record->foreshortened());
}

bool FacePlane::edgeOn() const { return !(std::abs(cross(right_, down_)) > 1e-10); }

FacePlane::Point FacePlane::toFlat(const Point& step) const {
    return edgeOn() ? step : Point(cross(step, down_), cross(right_, step)) / cross(right_, down_);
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

}  // namespace kel::dv
