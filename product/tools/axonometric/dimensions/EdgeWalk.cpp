#include "product/tools/axonometric/dimensions/EdgeWalk.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/axonometric/dimensions/MeasurableArt.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::Bezier;

namespace {

constexpr double exactly = MeasurableArt::exactly;

}  // namespace

/// Sets out from one of the places, to meet the walker from the other.
class EdgeWalk::Walker {
public:
    explicit Walker(const ArtboardPoint& start) : start_(start), here_(start), ahead_{start} {}

    const ArtboardPoint& here() const { return here_; }
    bool hasEnded() const { return ahead_.empty(); }
    /// Goes on from the corner that is nearest to the other one.
    void approach(const Walker& other) {
        const auto distance = [&](const ArtboardPoint& corner) { return corner | other.here_; };
        std::iter_swap(std::ranges::min_element(ahead_, {}, distance), ahead_.end() - 1);
        here_ = ahead_.back();
        ahead_.pop_back();
    }

    /// Whether one can turn into an edge that passes the corner.
    bool canEnter(const Edge& edge, Turns turns) const {
        const bool endsHere = isHere(edge.line.startPoint()) || isHere(edge.line.endPoint());
        // A walk may set out in the middle of a drawn line. Any other edge may be covered there by a nearer part.
        return endsHere || turns == Turns::anywhere || (here_ == start_ && isDrawnLine(edge.plane));
    }
    void enter(const Edge& edge) {
        if (!entered_.emplace(edge.path, edge.index).second) return;
        for (const ArtboardPoint& end : {edge.line.startPoint(), edge.line.endPoint()})
            if (!isHere(end)) ahead_.push_back(end);
    }
    bool hasEntered(const Edge& edge) const { return entered_.contains({edge.path, edge.index}); }

private:
    bool isHere(const ArtboardPoint& point) const { return point.closeTo(here_, exactly); }

    ArtboardPoint start_, here_;
    std::vector<ArtboardPoint> ahead_;
    std::set<std::pair<AIArtHandle, std::size_t>> entered_;
};

bool EdgeWalk::joins(const ArtboardPoint& from, const ArtboardPoint& to, const FacePlane& face, Turns turns) {
    if (from.closeTo(to, exactly)) return true;
    Walker one(from), other(to);
    // Every step of a drag asks, so long walks are cut short. Places on such large bodies are taken to be joined.
    constexpr int mostCorners = 250;
    for (int i = 0; i < mostCorners; ++i) {
        // From corner to corner, either of them would find the way alone.
        if (one.hasEnded() && turns == Turns::atCorners) return false;
        if (one.hasEnded()) std::swap(one, other);
        if (one.hasEnded()) return false;
        one.approach(other);
        for (const Edge& edge : edgesAt(one.here())) {
            if (!runsOn(edge.line, edge.plane, face) || !one.canEnter(edge, turns)) continue;
            if (other.hasEntered(edge)) return true;
            one.enter(edge);
        }
        std::swap(one, other);
    }
    return true;
}

const std::vector<EdgeWalk::Edge>& EdgeWalk::edgesAt(const ArtboardPoint& point) {
    const auto [known, isNew] = corners_.try_emplace({std::lround(point.x / exactly), std::lround(point.y / exactly)});
    std::vector<Edge>& edges = known->second;
    if (!isNew) return edges;
    const AIRealRect area = ArtboardRect(point, plugin::Size()).inset(-exactly, -exactly).toAIRealRect();
    plugin::walkArt(*plugin::currentDocument(), area, [&](AIArtHandle path, AIArtType type) {
        if (type != kPathArt) return false;
        const std::vector<Bezier> lines = plugin::Art(path).path()->beziers();
        for (std::size_t i = 0; i < lines.size(); ++i) {
            if (!passes(lines[i], point)) continue;
            if (const std::optional<FacePlane>& plane = planeOf(path)) edges.push_back({path, i, lines[i], *plane});
        }
        return false;
    });
    return edges;
}

const std::optional<FacePlane>& EdgeWalk::planeOf(AIArtHandle path) {
    const auto [known, isNew] = planes_.try_emplace(path);
    const plugin::Art art(path);
    if (isNew && !MarkupArt(&art).isMarkupArtChild()) known->second = FacePlane::of(&art);
    return known->second;
}

}  // namespace kel::dv
