#include "product/panels/axonometric/SelectionOnFaces.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/base/DocumentEdit.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::TransformMatrix;

namespace {

/// Pieces of art that are each handled as a whole.
using Units = std::vector<std::unique_ptr<AxoArt>>;

/// A line that was drawn round a corner of the cube lies on no face as a whole, so it cannot be laid on another one.
bool runsRoundCorner(const AxoArt& unit) {
    return unit.actuallyAxoArt() && FacePlane::of(unit) && !FacePlane::ofWhole(unit);
}

/// The host lists the selection with every container before its members, and a container is listed as soon as anything
/// in it is selected.
Units selectedUnits() {
    Units units;
    const plugin::CurrentDocument* document = plugin::currentDocument();
    if (!document) return units;
    // Whether the members of a container have nothing to be done to them one by one.
    std::unordered_map<AIArtHandle, bool> settled;
    for (const auto& art : document->selectedArt()) {
        const std::unique_ptr<Art> parent = art->parent();
        if (!parent || art->isLayerGroup()) continue;
        const bool inSettled = settled[parent->artHandle()];
        bool& settlesMembers = settled[art->artHandle()] = true;
        if (inSettled || MarkupArt(art.get()).actuallyMarkupArt()) continue;

        auto unit = std::make_unique<AxoArt>(art.get());
        const bool isGroup = art->artType() == kGroupArt;
        const int type = isGroup && unit->actuallyAxoArt() ? unit->axoData()->axoType() : 0;
        if (isGroup && !(type & AxoData::grid))
            settlesMembers = type & (AxoData::ofMembers | AxoData::cylinder);
        else if (!runsRoundCorner(*unit))
            units.push_back(std::move(unit));
    }
    return units;
}

/// The box that the units, at least one, would have together after the transformation.
ArtboardRect commonBounds(const auto& units, const TransformMatrix* matrix = nullptr) {
    ArtboardRect box = units.front()->transformBounds(matrix, kNoStrokeBounds);
    for (const auto& unit : units) box = box.unionRects(unit->transformBounds(matrix, kNoStrokeBounds));
    return box;
}

/// Stores the record of a unit after a change, and puts the old one back with the edit.
void changeRecord(DocumentEdit& edit, AxoArt& unit, const auto& change) {
    const auto former = std::make_shared<const AxoData>(*unit.axoData());
    if (edit.hostFailed()) return;
    edit.onTakeBack([former, handle = unit.artHandle()] {
        AxoArt restored(handle);
        restored.setAxoData(former.get());
        restored.saveAxoData(false);
    });
    change(*unit.axoData());
    unit.saveAxoData(false);
}

// Flattening

/// Art that lies on one face, seen in the same way. It is flattened as a whole.
struct Picture {
    FacePlane plane;
    std::vector<AxoArt*> units = {};

    /// Whether art on the other face belongs to the picture. A line along an axis lies on two faces.
    bool holds(const FacePlane& other) const {
        return std::ranges::any_of(other.facesOfCube(), [&](const FacePlane& face) {
            return other.liesOn(face.face()) && face.sameAs(plane);
        });
    }
};

std::vector<Picture> picturesOf(const Units& units) {
    std::vector<std::pair<FacePlane, AxoArt*>> projected;
    for (const auto& unit : units)
        if (const auto plane = unit->actuallyAxoArt() ? FacePlane::ofWhole(*unit) : std::nullopt)
            projected.emplace_back(*plane, unit.get());
    // Lines join the pictures of other art.
    std::stable_partition(projected.begin(), projected.end(),
                          [](const auto& each) { return !each.first.keepsToAxis(); });

    std::vector<Picture> pictures;
    for (const auto& each : projected) {
        const auto known = std::ranges::find_if(pictures, [&](const Picture& one) { return one.holds(each.first); });
        Picture& picture = known != pictures.end() ? *known : pictures.emplace_back(Picture{each.first});
        picture.units.push_back(each.second);
    }
    return pictures;
}

/// From the leftmost point on the top edge of the box to the rightmost one on its bottom edge. A slight shear lets just
/// these two stand out, and how far each edge moves tells where its point is. That holds for art of any kind.
ArtboardPoint fromTopToBottom(const std::vector<AxoArt*>& units, const ArtboardRect& box) {
    constexpr double slope = 1e-6;
    const TransformMatrix shear(1, -slope, 0, 1, 0, 0);
    return {(commonBounds(units, &shear).size.height - box.size.height) / slope, box.size.height};
}

/// The diagonal, on the page, of the projected rectangle that the picture is taken to fill.
ArtboardPoint frameDiagonal(const Picture& picture, const ArtboardRect& box) {
    if (picture.plane.face() == AxoFace::top) return fromTopToBottom(picture.units, box);
    const ArtboardPoint level = picture.plane.toPage({1, 0});
    const bool fallsToTheRight = level.x * level.y > 0;
    return {fallsToTheRight ? box.size.width : -box.size.width, box.size.height};
}

/// Where the corner of that rectangle lies that its projection left in its place.
ArtboardPoint frameAnchor(const Picture& picture) {
    const FacePlane& plane = picture.plane;
    const ArtboardRect box = commonBounds(picture.units);
    const ArtboardPoint diagonal = plane.toFlat(frameDiagonal(picture, box));
    const auto frame = ArtboardRect::XYWidthHeight(0, 0, std::abs(diagonal.x), std::abs(diagonal.y));
    const ArtboardPoint anchor = *anchorOnFace(plane.view(), plane.face(), frame);

    ArtboardPoint topLeft;
    for (const ArtboardPoint& corner : {frame.topLeft(), frame.topRight(), frame.bottomLeft(), frame.bottomRight()}) {
        const ArtboardPoint projected = plane.toPage(corner - anchor);
        topLeft = {std::min(topLeft.x, projected.x), std::min(topLeft.y, projected.y)};
    }
    return box.origin - topLeft;
}

void flatten(DocumentEdit& edit, const Picture& picture) {
    const FacePlane& plane = picture.plane;
    const ArtboardPoint anchor = frameAnchor(picture);
    std::optional<TransformMatrix> matrix = plane.flattening(anchor);
    if (!matrix) return;
    const ArtboardPoint shift =
        anchor - *anchorOnFace(plane.view(), plane.face(), commonBounds(picture.units, &*matrix));
    matrix->concatTranslate(shift.x, shift.y);
    for (AxoArt* unit : picture.units) {
        changeRecord(edit, *unit, [](AxoData& record) { record.setAxoType(0); });
        edit.transform(*unit, *matrix);
    }
}

/// Flattens a picture that is to be laid elsewhere, about the corner that its projection has left in its place. That
/// way it returns to where it was.
void flattenInPlace(DocumentEdit& edit, const Picture& picture) {
    const FacePlane& plane = picture.plane;
    const auto aboutOrigin = plane.flattening({});
    if (!aboutOrigin) return;
    const ArtboardRect flat = commonBounds(picture.units, &*aboutOrigin);
    const auto matrix = plane.flattening(plane.toPage(*anchorOnFace(plane.view(), plane.face(), flat)));
    for (AxoArt* unit : picture.units) edit.transform(*unit, *matrix);
}

}  // namespace

void flattenSelection() {
    DocumentEdit edit;
    const Units units = selectedUnits();
    for (const Picture& picture : picturesOf(units)) flatten(edit, picture);
    edit.commit();
}

void projectSelection(const FacePlane& plane, bool expand) {
    DocumentEdit edit;
    const Units units = selectedUnits();
    if (units.empty() || plane.edgeOn()) return;
    for (const Picture& picture : picturesOf(units)) flattenInPlace(edit, picture);

    const ArtboardPoint anchor = *anchorOnFace(plane.view(), plane.face(), commonBounds(units));
    const TransformMatrix matrix = plane.projection(anchor);
    for (const auto& unit : units) {
        edit.transform(*unit, matrix);
        // The record is that of the unit alone, so that it can be flattened without the others.
        changeRecord(edit, *unit, [&](AxoData& record) {
            record.setAxoType(expand ? 0 : record.axoType() & AxoData::grid);
            if (!expand) plane.claim(*unit);
        });
    }
    edit.commit();
}

}  // namespace kel::dv
