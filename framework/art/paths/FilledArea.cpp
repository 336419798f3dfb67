#include "framework/art/paths/FilledArea.h"

#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/CurveWinding.h"
#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::plugin {

namespace {

/// The area between a fixed point and a part of a curve. Three places give the exact integral of a cubic curve.
double sweptArea(const ArtboardPoint& around, const Cubic& curve, double from, double to) {
    const double middle = (from + to) / 2, half = (to - from) / 2, apart = half * std::sqrt(0.6);
    const auto at = [&](double t) { return cross(curve.at(t) - around, curve.firstDerivative(t)); };
    return half * (5 * at(middle - apart) + 8 * at(middle) + 5 * at(middle + apart)) / 18;
}

class Fill {
public:
    Fill(const std::vector<std::vector<Bezier>>& paths, FillRule rule) : rule_(rule) {
        for (const std::vector<Bezier>& path : paths) {
            const std::size_t first = edges_.size();
            for (const Bezier& curve : path) edges_.push_back({curve, Hull(curve), edges_.size() + 1});
            if (!path.empty()) edges_.back().next = first;
        }
        if (edges_.empty()) return;
        cutAtCrossings();
        sortIntoBands();
    }

    double area() const {
        double sum = 0;
        Run run;
        for (std::size_t i = 0; i < edges_.size(); ++i) {
            const Edge& edge = edges_[i];
            const bool goesOn = i > 0 && edges_[i - 1].next == i && !edges_[i - 1].isCrossed() && !edge.isCrossed();
            double from = 0;
            for (const double to : edge.ends) {
                if (!goesOn) sum += filledBeside(std::exchange(run, {}));
                add(edge.curve, from, to, run);
                from = to;
            }
        }
        return std::abs(sum + filledBeside(run));
    }

private:
    struct Edge {
        Bezier curve;
        Hull hull;
        /// The index of the next edge of the same path.
        std::size_t next;
        /// The edge is cut where others cross it. These are the ends of its parts.
        std::vector<double> ends = {1};

        bool isCrossed() const { return ends.size() > 1; }
        void cutAt(const Edge& other) {
            std::vector<CurveCrossing> crossings;
            findCrossings(curve, other.curve, crossings);
            for (const CurveCrossing& crossing : crossings) ends.push_back(crossing.t);
        }
    };
    /// A stretch of a path that no other crosses, so that the fill is on the same side all along.
    struct Run {
        double swept = 0;
        /// The middle of the longest part tells the sides best.
        double longest = 0;
        ArtboardPoint middle = {};
        Angle normal = {};
    };

    void cutAtCrossings() {
        std::vector<Edge*> fromLeft;
        for (Edge& edge : edges_) fromLeft.push_back(&edge);
        std::ranges::sort(fromLeft, {}, [](const Edge* edge) { return edge->hull.left; });
        for (auto a = fromLeft.begin(); a != fromLeft.end(); ++a) {
            for (auto b = a + 1; b != fromLeft.end() && (*b)->hull.left <= (*a)->hull.right; ++b) {
                const bool areNeighbours = &edges_[(*a)->next] == *b || &edges_[(*b)->next] == *a;
                if (areNeighbours || !(*a)->hull.meets((*b)->hull)) continue;
                (*a)->cutAt(**b);
                (*b)->cutAt(**a);
            }
        }
        for (Edge& edge : edges_) std::ranges::sort(edge.ends);
    }

    void sortIntoBands() {
        Hull all = edges_.front().hull;
        for (const Edge& edge : edges_) all.include(edge.hull);
        bands_.resize(static_cast<std::size_t>(std::sqrt(edges_.size())) + 1);
        top_ = all.top;
        bandHeight_ = (all.bottom - all.top) / static_cast<double>(bands_.size());
        for (const Edge& edge : edges_)
            for (std::size_t band = bandAt(edge.hull.top), last = bandAt(edge.hull.bottom); band <= last; ++band)
                bands_[band].push_back(&edge);
    }

    std::size_t bandAt(double y) const {
        const double band = (y - top_) / bandHeight_, last = static_cast<double>(bands_.size() - 1);
        return band > 0 ? static_cast<std::size_t>(std::min(band, last)) : 0;
    }

    void add(const Bezier& edge, double from, double to, Run& run) const {
        const Cubic curve = edge.cubic();
        run.swept += sweptArea(edges_.front().curve.startPoint(), curve, from, to);
        const double t = (from + to) / 2, length = curve.at(from) | curve.at(t);
        if (length > run.longest) run = {run.swept, length, curve.at(t), edge.normalAngle(t)};
    }

    /// A run counts by its direction where it parts the fill from what is not filled, and not at all elsewhere. Runs
    /// that lie on each other share the count.
    double filledBeside(const Run& run) const {
        constexpr double aside = 0.01;
        if (run.longest == 0) return 0;
        const int left = windingAround(run.middle.move(aside, run.normal)),
                  right = windingAround(run.middle.move(-aside, run.normal));
        return left == right ? 0 : run.swept * (isFilled(left) - isFilled(right)) / (left - right);
    }

    int windingAround(const ArtboardPoint& point) const {
        int halves = 0;
        for (const Edge* edge : bands_[bandAt(point.y)]) halves += halfCrossingsLeftOf(point, edge->curve);
        return halves / 2;
    }

    int isFilled(int winding) const { return rule_ == FillRule::evenOdd ? winding % 2 != 0 : winding != 0; }

    const FillRule rule_;
    std::vector<Edge> edges_;
    /// The edges at each level, so that not all need be asked for the winding around a point.
    std::vector<std::vector<const Edge*>> bands_;
    double top_ = 0, bandHeight_ = 0;
};

}  // namespace

double filledArea(const std::vector<std::vector<Bezier>>& paths, FillRule rule) { return Fill(paths, rule).area(); }

}  // namespace kel::plugin
