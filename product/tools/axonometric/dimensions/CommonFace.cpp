#include "product/tools/axonometric/dimensions/CommonFace.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/axonometric/dimensions/DrawnLines.h"
#include "product/tools/axonometric/dimensions/MeasurableArt.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <compare>
#include <iterator>
#include <numeric>

namespace kel::dv {

namespace {

constexpr double exactly = MeasurableArt::exactly;

/// A click with all that lies there: first what was clicked, and then the rest, topmost first.
struct Place {
    explicit Place(const HitData& hit) : point(hit.point()) {
        add(hit);
        const double zoom = plugin::currentDocument()->zoom();
        for (const HitData& other : visibleArt(point, HitData::anchorsAndSegments, exactly * zoom, CoveredBy::shapes))
            if (!other.art()->sameAs(hit.art())) add(other);
    }

    /// The thing that lies there most surely.
    const MeasurableArt* surestOn(const FacePlane& face) const {
        const auto surest =
            std::ranges::max_element(things, {}, [&](const MeasurableArt& thing) { return thing.on(face); });
        return surest != things.end() && surest->on(face) != Footing::none ? &*surest : nullptr;
    }
    /// What the dimension follows there: the thing that was clicked, unless that is the edge of another face.
    const MeasurableArt* measuredOn(const FacePlane& face) const {
        const auto isMeant = [&](const MeasurableArt& thing) {
            const Footing footing = thing.on(face);
            return footing == Footing::whole || (thing.isDrawnLine() && footing != Footing::none);
        };
        const auto meant = std::ranges::find_if(things, isMeant);
        return meant != things.end() ? &*meant : surestOn(face);
    }
    bool isOnDrawnLine() const { return std::ranges::any_of(things, &MeasurableArt::isDrawnLine); }
    bool wasHit(const Art& art) const {
        return std::ranges::any_of(things, [&](const MeasurableArt& thing) { return thing.art().sameAs(&art); });
    }
    int countEdges(const FacePlane& face) const {
        return std::accumulate(things.begin(), things.end(), 0,
                               [&](int sum, const MeasurableArt& thing) { return sum + thing.edgesAlong(face); });
    }

    ArtboardPoint point;
    std::vector<MeasurableArt> things;

private:
    /// Dimensions lie on faces too, but are not measured.
    void add(const HitData& hit) {
        if (hitArtIsMarkupArt(hit.art())) return;
        if (const std::optional<FacePlane> plane = FacePlane::of(hit.art())) things.emplace_back(hit, *plane);
    }
};

/// Two clicks, and the closed shapes that lie under both.
class Pair {
public:
    Pair(const HitData& one, const HitData& other) : places_{Place(one), Place(other)} {}

    const std::array<Place, 2>& places() const { return places_; }

    /// The faces of all cubes to which the things belong. There is one, unless the view has changed in between, or some
    /// of the things were mirrored.
    std::vector<FacePlane> faces() const {
        std::vector<FacePlane> faces;
        for (const Place& place : places_)
            for (const MeasurableArt& thing : place.things)
                if (std::ranges::none_of(faces, [&](const FacePlane& face) { return face.sameAs(thing.plane()); }))
                    std::ranges::copy(thing.plane().facesOfCube(), std::back_inserter(faces));
        return faces;
    }

    /// How well a face suits a dimension between the clicks. What stands first counts most.
    struct Fit {
        bool tellsLength, belong;
        int edgesAlong;
        bool runsAlongAxis;

        auto operator<=>(const Fit&) const = default;
    };

    /// Returns nothing when the two do not both lie on the face.
    std::optional<Fit> fit(const FacePlane& face, DimensionType type) {
        const MeasurableArt *one = places_[0].surestOn(face), *other = places_[1].surestOn(face);
        if (!one || !other || face.edgeOn()) return {};
        const Footing least = std::min(one->on(face), other->on(face));
        if (least == Footing::touching && !haveCommonPlate(face)) return {};
        const bool joined = std::ranges::all_of(places_, &Place::isOnDrawnLine) &&
                            lines_.join(places_[0].point, places_[1].point, face);
        if (!joined && hitOneLine()) return {};

        const ArtboardPoint way = places_[1].point - places_[0].point, flat = face.toFlat(way);
        // On the top face, a row takes the axis along which it has a length.
        const bool tells =
            face.face() == AxoFace::top || std::abs(type == DimensionType::vertical ? flat.y : flat.x) > leastLength;
        const bool belong = joined || (least == Footing::whole ? anyStartOrEndAtOneLine(face) : haveCommonPlate(face));
        return Fit{tells, belong, countEdges(face), face.axisAlong(way) != FacePlane::Along::none};
    }

private:
    struct Plate {
        Art art;
        FacePlane plane;
    };

    /// Whether one closed shape of the face lies under both clicks. What has an upright edge below it does not lie on
    /// the floor that is seen beneath it.
    bool haveCommonPlate(const FacePlane& face) {
        if (!plates_) findPlates();
        return std::ranges::any_of(*plates_, [&](const Plate& plate) {
            return areOneFace(plate.plane, face) &&
                   (face.face() != AxoFace::top || std::ranges::all_of(places_, [&](const Place& place) {
                        return place.wasHit(plate.art) ||
                               std::ranges::none_of(place.things, &MeasurableArt::isOnEdgeThatLeadsDown);
                    }));
        });
    }

    void findPlates() {
        plates_.emplace();
        const ArtboardPoint &one = places_[0].point, &other = places_[1].point;
        const AIRealRect area = ArtboardRect(one, plugin::Size()).inset(-exactly, -exactly).toAIRealRect(),
                         otherArea = ArtboardRect(other, plugin::Size()).inset(-exactly, -exactly).toAIRealRect();
        plugin::walkArt(*plugin::currentDocument(), area, [&](AIArtHandle handle, AIArtType type) {
            // Reading a record takes longer than asking for a box.
            if (type != kPathArt || !plugin::meetsArea(handle, otherArea)) return false;
            const Art art(handle);
            if (!art.path()->closed() || !contains(art, one) || !contains(art, other)) return false;
            // A closed line that runs round the cube is none.
            const std::unique_ptr<AxoArt> projected = AxoArt(&art).axoArtParent();
            const auto plane = projected ? FacePlane::ofWhole(*projected) : std::nullopt;
            if (plane && !MarkupArt(&art).isMarkupArtChild()) plates_->push_back({art, *plane});
            return false;
        });
    }
    static bool contains(const Art& shape, const ArtboardPoint& point) {
        return shape.path()->containsPoint(point) ||
               HitData(&shape, point, HitData::anchorsAndSegments, exactly, false).hit();
    }

    /// Whether two things that lie there as a whole have a side in line, as what stands on one floor has. One plate
    /// under both would prove nothing: in the picture, the nose of a step lies over the step below.
    bool anyStartOrEndAtOneLine(const FacePlane& face) const {
        const auto flattening = face.flattening(places_[0].point);
        if (!flattening) return false;
        const auto aligned = [&](const MeasurableArt& one, const MeasurableArt& other) {
            if (one.art().sameAs(&other.art())) return true;
            const ArtboardRect first = one.art().transformBounds(&*flattening, kNoStrokeBounds),
                               second = other.art().transformBounds(&*flattening, kNoStrokeBounds);
            const auto near = [](double a, double b) { return std::abs(a - b) < exactly; };
            return near(first.left(), second.left()) || near(first.right(), second.right()) ||
                   near(first.top(), second.top()) || near(first.bottom(), second.bottom());
        };
        const auto isWhole = [&](const MeasurableArt& thing) { return thing.on(face) == Footing::whole; };
        for (const MeasurableArt& one : places_[0].things)
            for (const MeasurableArt& other : places_[1].things)
                if (isWhole(one) && isWhole(other) && aligned(one, other)) return true;
        return false;
    }

    bool hitOneLine() const {
        return std::ranges::any_of(places_[0].things, [&](const MeasurableArt& thing) {
            return thing.isDrawnLine() && places_[1].wasHit(thing.art());
        });
    }
    /// How many edges that meet at the clicks run along the face. At the far end of an edge they count twice, since
    /// fewer faces meet there.
    int countEdges(const FacePlane& face) const {
        const ArtboardPoint &one = places_[0].point, &other = places_[1].point;
        const int sum = places_[0].countEdges(face) + places_[1].countEdges(face);
        const AxoAxis axis = axisNaming(face.view().faceParallelToAngle(one ^ other));
        if (axis == AxoAxis::none) return sum;
        // Seen from above, level edges rise on the page as they lead away, and upright ones as they come nearer.
        const bool rises = other.y < one.y, leadsAway = (rises != (axis == AxoAxis::c)) == face.view().above();
        return sum + places_[leadsAway ? 1 : 0].countEdges(face);
    }

    static constexpr double leastLength = 1e-3;
    std::array<Place, 2> places_;
    std::optional<std::vector<Plate>> plates_;
    DrawnLines lines_;
};

}  // namespace

std::optional<FacePlane> commonFace(std::vector<HitData>& clicks, DimensionType type) {
    Pair pair(clicks[0], clicks[1]);
    const auto& [first, second] = pair.places();

    std::optional<FacePlane> best;
    std::optional<Pair::Fit> bestFit;
    for (const FacePlane& face : pair.faces()) {
        const std::optional<Pair::Fit> fit = pair.fit(face, type);
        if (!fit || (bestFit && !(*bestFit < *fit))) continue;
        best = face;
        bestFit = fit;
    }
    if (!best) return {};

    const auto moveOver = [&](HitData& click, const Place& place) {
        if (const MeasurableArt* measured = place.measuredOn(*best)) click = measured->hit();
    };
    moveOver(clicks[0], first);
    moveOver(clicks[1], second);
    for (std::size_t i = 2; i < clicks.size(); ++i)
        if (clicks[i].onOutline()) moveOver(clicks[i], Place(clicks[i]));
    return best;
}

}  // namespace kel::dv
