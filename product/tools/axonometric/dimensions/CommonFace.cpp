#include "product/tools/axonometric/dimensions/CommonFace.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/ClickScale.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/axonometric/dimensions/EdgeWalk.h"
#include "product/tools/axonometric/dimensions/MeasurableArt.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>
#include <numeric>
#include <utility>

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
    Footing footing(const FacePlane& face) const {
        const MeasurableArt* surest = surestOn(face);
        return surest ? surest->on(face) : Footing::none;
    }
    /// What the dimension follows there: the thing that was clicked, unless that is the edge of another face.
    const MeasurableArt* measuredOn(const FacePlane& face) const {
        const auto meant =
            std::ranges::find_if(things, [&](const MeasurableArt& thing) { return isMeant(thing, face); });
        return meant != things.end() ? &*meant : surestOn(face);
    }
    /// What has a corner here, and lies on the face.
    std::vector<HitData> cornersOn(const FacePlane& face) const {
        std::vector<HitData> corners;
        for (const MeasurableArt& thing : things)
            if (thing.hit().hitType() == HitData::AnchorHit && isMeant(thing, face)) corners.push_back(thing.hit());
        return corners;
    }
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
    static bool isMeant(const MeasurableArt& thing, const FacePlane& face) {
        const Footing footing = thing.on(face);
        return footing == Footing::whole || (thing.isDrawnLine() && footing != Footing::none);
    }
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

    /// Whether both places lie on the face.
    bool holdsBoth(const FacePlane& face) {
        if (leastFooting(face) == Footing::none || face.edgeOn()) return false;
        if (leastFooting(face) == Footing::touching && !haveCommonPlate(face)) return false;
        return !hitOneLine() || areJoined(face, EdgeWalk::Turns::atCorners);
    }
    bool tellsLength(const FacePlane& face, DimensionType type) const {
        constexpr double leastLength = 1e-3;
        const ArtboardPoint flat = face.toFlat(way());
        // On the top face, a row takes the axis along which it has a length.
        return face.face() == AxoFace::top || std::abs(type == DimensionType::vertical ? flat.y : flat.x) > leastLength;
    }
    bool belongTogether(const FacePlane& face) {
        return (leastFooting(face) == Footing::whole ? anyStartOrEndAtOneLine(face) : haveCommonPlate(face)) ||
               areJoined(face, EdgeWalk::Turns::atCorners);
    }
    /// How many edges that meet at the clicks run along the face. At the far end of an edge they count twice, since
    /// fewer faces meet there.
    int countEdges(const FacePlane& face) const {
        const int sum = places_[0].countEdges(face) + places_[1].countEdges(face);
        const AxoAxis axis = axisNaming(face.view().faceParallelToAngle(ArtboardPoint() ^ way()));
        if (axis == AxoAxis::none) return sum;
        // Seen from above, level edges rise on the page as they lead away, and upright ones as they come nearer.
        const bool rises = way().y < 0, leadsAway = (rises != (axis == AxoAxis::c)) == face.view().above();
        return sum + places_[leadsAway ? 1 : 0].countEdges(face);
    }
    bool runsAlongAxis(const FacePlane& face) const { return face.axisAlong(way()) != FacePlane::Along::none; }
    /// Whether one can walk from the one place to the other along edges of the face.
    bool areJoined(const FacePlane& face, EdgeWalk::Turns turns) {
        return walk_.joins(places_[0].point, places_[1].point, face, turns);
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
    ArtboardPoint way() const { return places_[1].point - places_[0].point; }
    /// How surely both lie there.
    Footing leastFooting(const FacePlane& face) const {
        return std::min(places_[0].footing(face), places_[1].footing(face));
    }

    std::array<Place, 2> places_;
    std::optional<std::vector<Plate>> plates_;
    EdgeWalk walk_;
};

/// Leaves the faces for which the rule answers most. A single one is not asked about.
template <class Rule>
void keepBest(std::vector<FacePlane>& faces, const Rule& rule) {
    if (faces.size() < 2) return;
    std::vector<FacePlane> best;
    int most = 0;
    for (const FacePlane& face : faces) {
        const int answer = rule(face);
        if (answer > most) best.clear();
        most = std::max(most, answer);
        if (answer == most) best.push_back(face);
    }
    faces = std::move(best);
}

/// If one part has the corners at both ends of a row, both ends mean it. But it has to lie at the scale of what was
/// clicked.
void takeEndsOfOnePart(const Place& start, const Place& end, const FacePlane& face, std::vector<HitData>& clicks) {
    const AIArtHandle clicked[] = {clicks.front().art()->artHandle(), clicks.back().art()->artHandle()};
    for (const HitData& first : start.cornersOn(face))
        for (const HitData& last : end.cornersOn(face)) {
            if (!first.art()->sameAs(last.art())) continue;
            if (!layerOfScale({first.art()->artHandle(), clicked[0], clicked[1]})) continue;
            clicks.front() = first;
            clicks.back() = last;
            return;
        }
}

}  // namespace

std::optional<FacePlane> commonFace(std::vector<HitData>& clicks, DimensionType type) {
    Pair pair(clicks[0], clicks[1]);
    const auto& [first, second] = pair.places();

    std::vector<FacePlane> faces = pair.faces();
    std::erase_if(faces, [&](const FacePlane& face) { return !pair.holdsBoth(face); });
    keepBest(faces, [&](const FacePlane& face) { return pair.tellsLength(face, type); });
    keepBest(faces, [&](const FacePlane& face) { return pair.belongTogether(face); });
    keepBest(faces, [&](const FacePlane& face) { return pair.countEdges(face); });
    keepBest(faces, [&](const FacePlane& face) { return pair.runsAlongAxis(face); });
    keepBest(faces, [&](const FacePlane& face) { return pair.areJoined(face, EdgeWalk::Turns::anywhere); });
    if (faces.empty()) return {};
    const FacePlane& best = faces.front();

    const auto moveOver = [&](HitData& click, const Place& place) {
        if (const MeasurableArt* measured = place.measuredOn(best)) click = measured->hit();
    };
    moveOver(clicks[0], first);
    moveOver(clicks[1], second);
    for (std::size_t i = 2; i < clicks.size(); ++i)
        if (clicks[i].onOutline()) moveOver(clicks[i], Place(clicks[i]));
    if (clicks.back().onOutline())
        takeEndsOfOnePart(first, clicks.size() > 2 ? Place(clicks.back()) : second, best, clicks);
    return best;
}

}  // namespace kel::dv
