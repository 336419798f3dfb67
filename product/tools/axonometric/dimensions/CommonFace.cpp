#include "product/tools/axonometric/dimensions/CommonFace.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <compare>
#include <iterator>

namespace kel::dv {

using plugin::Bezier;

namespace {

/// How near art has to pass to a point to lie there.
constexpr double exactly = 0.01;

/// How surely something lies on a face.
enum class Footing : int {
    none,
    /// An edge of another face runs along an axis of this one, or an upright edge stands on it.
    touching,
    /// A line was drawn along an axis of the face. It lies on another face as well.
    line,
    /// It was laid or drawn on this face.
    whole
};

/// Whether both are the same face in the picture, however long a unit appears on them.
bool areOneFace(const FacePlane& one, const FacePlane& other) {
    using enum FacePlane::Along;
    return one.face() == other.face() && other.axisAlong(one.toPage({1, 0})) == across &&
           other.axisAlong(one.toPage({0, 1})) == up;
}

/// The one or two segments of a path that meet where it was hit.
std::vector<Bezier> edgesAt(const HitData& hit) {
    const plugin::PathArt& path = *hit.art()->path();
    const int count = path.segCount(), next = hit.segPointIndex();
    std::vector<Bezier> edges;
    const auto add = [&](int segment) {
        if (const auto edge = path.bezier(static_cast<short>(segment))) edges.push_back(*edge);
    };
    if (next < count) add(next);
    if (hit.hitType() == HitData::AnchorHit && count > 0 && (next > 0 || path.closed()))
        add((next + count - 1) % count);
    return edges;
}

/// Art on a face whose outline passes through a click.
class Thing {
public:
    Thing(const HitData& hit, const FacePlane& plane) : hit_(hit), plane_(plane), edges_(edgesAt(hit)) {}

    const HitData& hit() const { return hit_; }
    const FacePlane& plane() const { return plane_; }
    const Art& art() const { return *hit_.art(); }
    bool isDrawnLine() const { return plane_.keepsToAxis() || plane_.axis() == AxoAxis::ofSegment; }

    Footing on(const FacePlane& face) const {
        Footing surest = Footing::none;
        for (const Bezier& edge : edges_) surest = std::max(surest, footing(edge, face));
        return surest;
    }
    Footing footing(const Bezier& edge, const FacePlane& face) const {
        const bool alongAxis = runsAlongAxis(edge);
        if (!(isDrawnLine() && alongAxis) && areOneFace(plane_, face)) return Footing::whole;
        if (!alongAxis) return Footing::none;
        if (face.axisAlong(edge.endPoint() - edge.startPoint()) != FacePlane::Along::none)
            return isDrawnLine() ? Footing::line : Footing::touching;
        return face.face() == AxoFace::top && footOf(edge).closeTo(hit_.point(), exactly) ? Footing::touching
                                                                                          : Footing::none;
    }
    /// Whether an upright edge leads down from the click.
    bool isOnEdgeThatLeadsDown() const {
        return std::ranges::any_of(edges_, [&](const Bezier& edge) {
            const ArtboardPoint& foot = footOf(edge);
            const ArtboardPoint& head = &foot == &edge.startPoint() ? edge.endPoint() : edge.startPoint();
            return runsAlongAxis(edge) && isUpright(edge) && head.closeTo(hit_.point(), exactly);
        });
    }
    ArtboardRect flatBox(const plugin::TransformMatrix& flattening) const {
        return art().transformBounds(&flattening, kNoStrokeBounds);
    }

private:
    /// An edge that slants on its own face may seem to run along an axis of another one.
    bool runsAlongAxis(const Bezier& edge) const {
        if (edge.curved()) return false;
        const ArtboardPoint &start = edge.startPoint(), &end = edge.endPoint();
        return isDrawnLine() ? plane_.view().faceParallelToAngle(start ^ end) != AxoFace::none
                             : plane_.axisAlong(end - start) != FacePlane::Along::none;
    }
    static bool isUpright(const Bezier& edge) {
        const ArtboardPoint way = edge.endPoint() - edge.startPoint();
        return std::abs(way.x) < 1e-3 * std::abs(way.y);
    }
    /// From below, things hang from the bottom face.
    const ArtboardPoint& footOf(const Bezier& edge) const {
        const bool runsDown = edge.startPoint().y < edge.endPoint().y;
        return runsDown == plane_.view().above() ? edge.endPoint() : edge.startPoint();
    }

    HitData hit_;
    FacePlane plane_;
    std::vector<Bezier> edges_;
};

/// A click with all that lies there: first what was clicked, and then the rest, topmost first.
struct Place {
    explicit Place(const HitData& hit) : point(hit.point()) {
        add(hit);
        const double zoom = plugin::currentDocument()->zoom();
        for (const HitData& other : visibleArt(point, HitData::anchorsAndSegments, exactly * zoom, CoveredBy::shapes))
            if (!other.art()->sameAs(hit.art())) add(other);
    }

    /// The thing that lies there most surely.
    const Thing* surestOn(const FacePlane& face) const {
        const auto surest = std::ranges::max_element(things, {}, [&](const Thing& thing) { return thing.on(face); });
        return surest != things.end() && surest->on(face) != Footing::none ? &*surest : nullptr;
    }
    /// What the dimension follows there: the thing that was clicked, unless that is the edge of another face.
    const Thing* measuredOn(const FacePlane& face) const {
        const auto isMeant = [&](const Thing& thing) {
            const Footing footing = thing.on(face);
            return footing == Footing::whole || (thing.isDrawnLine() && footing != Footing::none);
        };
        const auto meant = std::ranges::find_if(things, isMeant);
        return meant != things.end() ? &*meant : surestOn(face);
    }
    bool wasHit(const Art& art) const {
        return std::ranges::any_of(things, [&](const Thing& thing) { return thing.art().sameAs(&art); });
    }

    ArtboardPoint point;
    std::vector<Thing> things;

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
            for (const Thing& thing : place.things)
                if (std::ranges::none_of(faces, [&](const FacePlane& face) { return face.sameAs(thing.plane()); }))
                    std::ranges::copy(thing.plane().facesOfCube(), std::back_inserter(faces));
        return faces;
    }

    /// How well a face suits a dimension between the clicks. What stands first counts most.
    struct Fit {
        bool tellsLength, belong, runsAlongAxis;
        /// The sum of how surely either lies there.
        int footings;

        auto operator<=>(const Fit&) const = default;
    };

    /// Returns nothing when the two do not both lie on the face.
    std::optional<Fit> fit(const FacePlane& face, DimensionType type) {
        const Thing *one = places_[0].surestOn(face), *other = places_[1].surestOn(face);
        if (!one || !other || face.edgeOn() || !holdsLineBetween(face)) return {};
        const Footing least = std::min(one->on(face), other->on(face));
        if (least == Footing::touching && !haveCommonPlate(face)) return {};

        const ArtboardPoint way = places_[1].point - places_[0].point, flat = face.toFlat(way);
        // On the top face, a row takes the axis along which it has a length.
        const bool tells =
            face.face() == AxoFace::top || std::abs(type == DimensionType::vertical ? flat.y : flat.x) > leastLength;
        const bool belong = least == Footing::whole ? anyStartOrEndAtOneLine(face) : haveCommonPlate(face);
        return Fit{tells, belong, face.axisAlong(way) != FacePlane::Along::none,
                   static_cast<int>(one->on(face)) + static_cast<int>(other->on(face))};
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
                               std::ranges::none_of(place.things, &Thing::isOnEdgeThatLeadsDown);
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
            const std::optional<FacePlane> plane = FacePlane::of(&art);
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
        const auto aligned = [&](const Thing& one, const Thing& other) {
            if (one.art().sameAs(&other.art())) return true;
            const ArtboardRect first = one.flatBox(*flattening), second = other.flatBox(*flattening);
            const auto near = [](double a, double b) { return std::abs(a - b) < exactly; };
            return near(first.left(), second.left()) || near(first.right(), second.right()) ||
                   near(first.top(), second.top()) || near(first.bottom(), second.bottom());
        };
        const auto isWhole = [&](const Thing& thing) { return thing.on(face) == Footing::whole; };
        for (const Thing& one : places_[0].things)
            for (const Thing& other : places_[1].things)
                if (isWhole(one) && isWhole(other) && aligned(one, other)) return true;
        return false;
    }

    /// Whether a drawn line that both clicks have hit stays on the face between them.
    bool holdsLineBetween(const FacePlane& face) const {
        for (const Thing& one : places_[0].things)
            for (const Thing& other : places_[1].things)
                if (one.isDrawnLine() && one.art().sameAs(&other.art()) && !holdsLine(face, one, other.hit()))
                    return false;
        return true;
    }
    static bool holdsLine(const FacePlane& face, const Thing& line, const HitData& end) {
        const plugin::PathArt& path = *line.art().path();
        if (path.closed()) return true;
        const auto [first, last] = std::minmax({line.hit().segPointIndex(), end.segPointIndex()});
        const bool endsOnSegment = (last == end.segPointIndex() ? end : line.hit()).hitType() == HitData::SegmentHit;
        for (short segment = first; segment < last + (endsOnSegment ? 1 : 0); ++segment) {
            const auto edge = path.bezier(segment);
            if (edge && line.footing(*edge, face) < Footing::line) return false;
        }
        return true;
    }

    static constexpr double leastLength = 1e-3;
    std::array<Place, 2> places_;
    std::optional<std::vector<Plate>> plates_;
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
        if (const Thing* measured = place.measuredOn(*best)) click = measured->hit();
    };
    moveOver(clicks[0], first);
    moveOver(clicks[1], second);
    for (std::size_t i = 2; i < clicks.size(); ++i)
        if (clicks[i].onOutline()) moveOver(clicks[i], Place(clicks[i]));
    return best;
}

}  // namespace kel::dv
