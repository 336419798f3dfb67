#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/Hull.h"

#include <compare>
#include <functional>
#include <vector>

namespace kel::plugin {

/// A place on a path: on a point, or inside the segment that starts there.
struct PathPlace {
    std::size_t index = 0;
    /// 0 on the point.
    double t = 0;

    auto operator<=>(const PathPlace&) const = default;
};

/// Answers whether a search passes over a path. The empty one passes over nothing.
using PassOver = std::function<bool(const Art&)>;

/// Finds where a path, which need not be in the document as it is given, crosses the paths that are.
class PathCrossings {
public:
    struct Crossing {
        ArtboardPoint point;
        PathPlace place;
    };

    /// A path does not cross itself at its own points; `itself` tells which art it is.
    PathCrossings(std::vector<PathSegPoint> points, bool closed, const Art& itself, bool includeGuides);

    // In order along the path, each place once. Nothing that is locked or hidden.
    std::vector<Crossing> withDocument(const PassOver& = {});
    std::vector<Crossing> with(const Art& other);

private:
    struct Segment {
        Segment(const Bezier& curve, std::size_t index, bool own, bool beyondEnd = false)
            : curve(curve), hull(curve), index(index), own(own), beyondEnd(beyondEnd) {}

        Bezier curve;
        Hull hull;
        /// In its path; beyond an end that of the end's point.
        std::size_t index;
        bool own;
        /// A short line on from the end of an open path.
        bool beyondEnd;
    };

    static void addSegments(const std::vector<PathSegPoint>&, bool closed, bool own, std::vector<Segment>&);
    template <class Function>
    void forEachMeeting(const Function&);
    AIRealRect area() const;
    void collect(AIArtHandle, AIArtType, const PassOver&);
    std::vector<Crossing> find();
    void add(const CurveCrossing&, const Segment&, bool withItself);

    const std::vector<PathSegPoint> points_;
    const Art& itself_;
    const bool includeGuides_;
    std::vector<Segment> segments_, others_;
    std::vector<Crossing> crossings_;
};

}  // namespace kel::plugin
