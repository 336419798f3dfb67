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
    /// The parameter is 0 on the point itself.
    double t = 0;

    auto operator<=>(const PathPlace&) const = default;
};

/// Decides whether a search skips a path. An empty function skips nothing.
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

    // The crossings come in order along the path, each place once. Art that is locked or hidden is ignored.
    std::vector<Crossing> withDocument(const PassOver& = {});
    std::vector<Crossing> with(const Art& other);

private:
    struct Segment {
        Segment(const Bezier& curve, std::size_t index, bool own, bool beyondEnd = false)
            : curve(curve), hull(curve), index(index), own(own), beyondEnd(beyondEnd) {}

        Bezier curve;
        Hull hull;
        /// This is the segment's index in its path; for a line beyond an end, the index of the end point.
        std::size_t index;
        bool own;
        /// Such a segment is a short line that continues an open path past its end.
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
