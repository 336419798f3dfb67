#include "framework/art/paths/FilledArea.h"

#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/CurveWinding.h"
#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace kel::plugin {

namespace {

/// Handles at a third of the way make a straight segment run at even speed.
Bezier atEvenSpeed(const Bezier& segment) {
    const ArtboardPoint &start = segment.startPoint(), &end = segment.endPoint();
    return segment.curved() ? segment : Bezier(start, (start * 2 + end) / 3, (start + end * 2) / 3, end);
}

double bendOf(const Bezier& curve) {
    const ArtboardPoint &p1 = curve.startOutPoint(), &p2 = curve.endInPoint();
    const ArtboardPoint bend1 = curve.startPoint() - p1 * 2 + p2, bend2 = p1 - p2 * 2 + curve.endPoint();
    return 0.75 * std::sqrt(std::max(bend1.dotProduct(bend1), bend2.dotProduct(bend2)));
}

/// Part of a segment, from one t to another.
struct Piece {
    explicit Piece(const Bezier& curve, double from = 0, double to = 1)
        : curve(curve), hull(curve), from(from), to(to), bend(bendOf(curve)) {}

    const ArtboardPoint& start() const { return curve.startPoint(); }
    ArtboardPoint chord() const { return curve.endPoint() - start(); }
    /// These are made when they are first asked for, and kept for the other segments that come near.
    std::array<Piece, 2>& halves() {
        if (!madeHalves) {
            const auto [first, second] = curve.halves();
            const double middle = (from + to) / 2;
            madeHalves.reset(new std::array{Piece(first, from, middle), Piece(second, middle, to)});
        }
        return *madeHalves;
    }

    Bezier curve;
    Hull hull;
    double from, to;
    double length = curve.startPoint() | curve.endPoint();
    /// How far the curve may be from its chord.
    double bend;
    std::unique_ptr<std::array<Piece, 2>> madeHalves;
};

class Fill {
public:
    Fill(const std::vector<std::vector<Bezier>>& paths, FillRule rule) : rule_(rule) {
        for (const std::vector<Bezier>& path : paths) {
            const std::size_t first = edges_.size();
            for (const Bezier& segment : path) edges_.emplace_back(segment, edges_.size() + 1);
            if (!path.empty()) edges_.back().next = first;
        }
        if (edges_.empty()) return;
        origin_ = edges_.front().curve.startPoint();
        sortIntoBands();
    }

    double area() {
        double sum = 0;
        for (std::size_t first = 0, last = 0; first < edges_.size(); first = last + 1) {
            for (last = first; edges_[last].next != first;) ++last;
            sum += filledBeside(first, last);
        }
        return std::abs(sum);
    }

private:
    /// Where another edge meets this one.
    struct Cut {
        double t;
        /// By how much the other edge changes the winding here. It is not known where one of the two ends, or where
        /// they run along each other.
        std::optional<int> turn;
    };

    struct Edge {
        Edge(const Bezier& segment, std::size_t next)
            : curve(atEvenSpeed(segment)), isLine(!segment.curved()), hull(curve), next(next) {}

        ArtboardPoint chord() const { return curve.endPoint() - curve.startPoint(); }
        /// The area between a fixed point and a part of the edge. Three places give the exact integral of a cubic
        /// curve.
        double sweptArea(const ArtboardPoint& around, double from, double to) const {
            if (isLine) return cross(curve.startPoint() - around, chord()) * (to - from) / 2;
            const double middle = (from + to) / 2, half = (to - from) / 2, apart = half * std::sqrt(0.6);
            const auto at = [&](double t) { return cross(cubic.at(t) - around, cubic.firstDerivative(t)); };
            return half * (5 * at(middle - apart) + 8 * at(middle) + 5 * at(middle + apart)) / 18;
        }
        double lengthOf(double from, double to) const {
            return isLine ? (to - from) * length : cubic.at(from) | cubic.at(to);
        }

        Bezier curve;
        Cubic cubic = curve.cubic();
        Piece whole{curve};
        bool isLine;
        double length = curve.startPoint() | curve.endPoint();
        Hull hull;
        /// The index of the next edge of the same path.
        std::size_t next;
        /// Where the edges before this one meet it, and those after it as soon as they have been compared.
        std::vector<Cut> cuts = {};
    };
    /// The edges at one level.
    struct Band {
        std::vector<Edge*> beginning, goingOn;
    };

    /// A part of a path along which the winding on both sides is known but for a constant, so that one look at its
    /// longest piece tells all of them.
    struct Stretch {
        void add(const Edge& edge, const ArtboardPoint& around, double from, double to) {
            // Changes up and down take turns.
            const std::size_t place = turns < 0 ? -2 * turns - 1 : 2 * turns;
            if (place >= swept.size()) swept.resize(place + 1);
            swept[place] += edge.sweptArea(around, from, to);
            const double length = edge.lengthOf(from, to);
            if (length <= longest) return;
            longest = length;
            longestEdge = &edge;
            middle = (from + to) / 2;
            turnsThere = turns;
        }

        int turns = 0, turnsThere = 0;
        std::vector<double> swept = {};
        double longest = 0, middle = 0;
        const Edge* longestEdge = nullptr;
    };

    /// Finds where the later edges meet this one, and sorts all places along it.
    void findCuts(Edge& edge) {
        const auto meet = [&](const std::vector<Edge*>& others) {
            for (Edge* other : others) {
                if (other <= &edge || !edge.hull.meets(other->hull)) continue;
                const bool areNeighbours = &edges_[edge.next] == other || &edges_[other->next] == &edge;
                if (!areNeighbours) cut(edge, *other);
            }
        };
        const std::size_t first = bandAt(edge.hull.top), last = bandAt(edge.hull.bottom);
        meet(bands_[first].goingOn);
        for (std::size_t band = first; band <= last; ++band) meet(bands_[band].beginning);
        std::ranges::sort(edge.cuts, {}, &Cut::t);
    }

    static void addCuts(Edge& edge, double t, Edge& other, double otherT, std::optional<int> turn) {
        edge.cuts.push_back({t, turn});
        other.cuts.push_back({otherT, turn ? std::optional(-*turn) : std::nullopt});
    }

    static void cut(Edge& edge, Edge& other) {
        if (edge.isLine && other.isLine ? cutLine(edge, other) : CurveCut(edge, other).cut()) return;
        std::vector<CurveCrossing> crossings;
        findCrossings(edge.curve, other.curve, crossings);
        for (const CurveCrossing& at : crossings)
            addCuts(edge, at.t, other, at.otherT, at.touches ? std::nullopt : turnAt(edge, at.t, other, at.otherT));
    }

    /// False when two lines take a closer look.
    static bool cutLine(Edge& line, Edge& other) {
        const ArtboardPoint u = line.chord(), v = other.chord(),
                            between = other.curve.startPoint() - line.curve.startPoint();
        const double turn = cross(u, v), start = cross(u, between), end = start + turn;
        const double far = closeToEnd * line.length;
        if ((start > far && end > far) || (start < -far && end < -far)) return true;
        if (std::abs(turn) < leastAngle * line.length * other.length) return false;
        // How far the crossing is from the nearest end; negative beyond it.
        const double t = cross(between, v) / turn, otherT = -start / turn;
        const double inside = std::min(std::min(t, 1 - t) * line.length, std::min(otherT, 1 - otherT) * other.length);
        if (inside > closeToEnd) addCuts(line, t, other, otherT, turn > 0 ? 1 : -1);
        return std::abs(inside) > closeToEnd;
    }

    /// Halves two edges until their pieces bend less than they turn away from each other, so that they cross once at
    /// most. False when they take a closer look.
    class CurveCut {
    public:
        CurveCut(Edge& edge, Edge& other) : edge_(edge), other_(other) {}

        bool cut() {
            if (cut(edge_.whole, other_.whole)) return true;
            edge_.cuts.erase(edge_.cuts.begin() + known_, edge_.cuts.end());
            other_.cuts.erase(other_.cuts.begin() + otherKnown_, other_.cuts.end());
            return false;
        }

    private:
        bool cut(Piece& a, Piece& b) {
            if (!a.hull.meets(b.hull, closeToEnd)) return true;
            const ArtboardPoint u = a.chord(), v = b.chord(), between = b.start() - a.start();
            const double turn = cross(u, v), bend = a.bend + b.bend + closeToEnd;
            const auto areBeside = [&](double start, double end, double length) {
                return (start > bend * length && end > bend * length) ||
                       (start < -bend * length && end < -bend * length);
            };
            const double aside = cross(u, between), otherAside = cross(between, v);
            if (areBeside(aside, aside + turn, a.length) || areBeside(otherAside, otherAside - turn, b.length))
                return true;
            // A tangent may differ from the chord by four times the bend. Twice as much keeps the search on course.
            const double angles = leastAngle * a.length * b.length + 8 * (a.bend * b.length + b.bend * a.length);
            if (std::abs(turn) > angles)
                return cutOnce(a, b, std::lerp(a.from, a.to, otherAside / turn),
                               std::lerp(b.from, b.to, -aside / turn));
            const bool halvesFirst = a.bend * b.length > b.bend * a.length;
            Piece& halved = halvesFirst ? a : b;
            if (halved.bend < leastAngle / 8 * halved.length || halved.length < closeToEnd) return false;
            for (Piece& half : halved.halves())
                if (!(halvesFirst ? cut(half, b) : cut(a, half))) return false;
            return true;
        }

        /// Follows both curves from a place near their crossing.
        bool cutOnce(const Piece& a, const Piece& b, double t, double otherT) {
            constexpr double exact = 1e-9;
            double turn = 0;
            t = utils::checkRange(t, a.from, a.to);
            otherT = utils::checkRange(otherT, b.from, b.to);
            bool found = false;
            for (int step = 0; !found; ++step) {
                if (step == 8) return false;
                const ArtboardPoint gap = other_.cubic.at(otherT) - edge_.cubic.at(t);
                const ArtboardPoint u = edge_.cubic.firstDerivative(t), v = other_.cubic.firstDerivative(otherT);
                turn = cross(u, v);
                const double way = cross(gap, v) / turn, otherWay = cross(gap, u) / turn;
                t += way;
                otherT += otherWay;
                // Each step doubles the number of right digits.
                found = std::abs(way) < 1e-7 && std::abs(otherWay) < 1e-7;
            }
            const auto isOn = [](const Piece& piece, double t, double beyond) {
                return utils::inRange(t, piece.from - beyond, piece.to + beyond);
            };
            if (!isOn(a, t, closeToEnd / a.length) || !isOn(b, otherT, closeToEnd / b.length)) return true;
            if (!isInside(edge_, t) || !isInside(other_, otherT)) return false;
            if (!isOn(a, t, exact) || !isOn(b, otherT, exact)) return true;
            // Two pieces have the place between them in common.
            const bool isKnown = std::any_of(edge_.cuts.begin() + known_, edge_.cuts.end(),
                                             [t](const Cut& cut) { return std::abs(cut.t - t) < 2 * exact; });
            if (!isKnown) addCuts(edge_, t, other_, otherT, turn > 0 ? 1 : -1);
            return true;
        }

        Edge &edge_, &other_;
        /// Those before belong to other edges.
        const std::ptrdiff_t known_ = std::ssize(edge_.cuts), otherKnown_ = std::ssize(other_.cuts);
    };

    static std::optional<int> turnAt(const Edge& a, double t, const Edge& b, double otherT) {
        const ArtboardPoint u = a.cubic.firstDerivative(t), v = b.cubic.firstDerivative(otherT);
        const double turn = cross(u, v), speeds = std::sqrt(u.dotProduct(u) * v.dotProduct(v));
        if (!(std::abs(turn) > leastAngle * speeds) || !isInside(a, t) || !isInside(b, otherT)) return std::nullopt;
        return turn > 0 ? 1 : -1;
    }

    static bool isInside(const Edge& edge, double t) {
        return edge.lengthOf(0, t) > closeToEnd && edge.lengthOf(t, 1) > closeToEnd;
    }

    void sortIntoBands() {
        Hull all = edges_.front().hull;
        for (const Edge& edge : edges_) all.include(edge.hull);
        bands_.resize(static_cast<std::size_t>(std::sqrt(edges_.size())) + 1);
        top_ = all.top;
        bandHeight_ = (all.bottom - all.top) / static_cast<double>(bands_.size());
        for (Edge& edge : edges_) {
            const std::size_t first = bandAt(edge.hull.top), last = bandAt(edge.hull.bottom);
            bands_[first].beginning.push_back(&edge);
            for (std::size_t band = first + 1; band <= last; ++band) bands_[band].goingOn.push_back(&edge);
        }
    }

    std::size_t bandAt(double y) const {
        const double band = (y - top_) / bandHeight_, last = static_cast<double>(bands_.size() - 1);
        return band > 0 ? static_cast<std::size_t>(std::min(band, last)) : 0;
    }

    double filledBeside(std::size_t first, std::size_t last) {
        double sum = 0;
        Stretch stretch;
        for (std::size_t i = first; i <= last; ++i) {
            Edge& edge = edges_[i];
            findCuts(edge);
            double from = 0;
            for (const Cut& cut : edge.cuts) {
                stretch.add(edge, origin_, from, cut.t);
                from = cut.t;
                if (cut.turn)
                    stretch.turns += *cut.turn;
                else
                    sum += filledBeside(std::exchange(stretch, {}));
            }
            stretch.add(edge, origin_, from, 1);
        }
        return sum + filledBeside(stretch);
    }

    /// A piece counts by its direction where it parts the fill from what is not filled, and not at all elsewhere.
    /// Pieces that lie on each other share the count.
    double filledBeside(const Stretch& stretch) const {
        constexpr double aside = 0.01;
        if (stretch.longest == 0) return 0;
        const Bezier& curve = stretch.longestEdge->curve;
        const ArtboardPoint middle = stretch.longestEdge->cubic.at(stretch.middle);
        const Angle normal = curve.normalAngle(stretch.middle);
        const int left = windingAround(middle.move(aside, normal)) - stretch.turnsThere,
                  right = windingAround(middle.move(-aside, normal)) - stretch.turnsThere;
        if (left == right) return 0;
        double sum = 0;
        for (int place = 0; place < std::ssize(stretch.swept); ++place) {
            const int turns = place % 2 ? -(place + 1) / 2 : place / 2;
            sum += stretch.swept[place] * (isFilled(left + turns) - isFilled(right + turns));
        }
        return sum / (left - right);
    }

    int windingAround(const ArtboardPoint& point) const {
        int halves = 0;
        const Band& band = bands_[bandAt(point.y)];
        for (const auto* edges : {&band.beginning, &band.goingOn})
            for (const Edge* edge : *edges)
                if (point.x >= edge->hull.left && utils::inRange(point.y, edge->hull.top, edge->hull.bottom))
                    halves += halfCrossingsLeftOf(point, edge->curve);
        return halves / 2;
    }

    int isFilled(int winding) const { return rule_ == FillRule::evenOdd ? winding % 2 != 0 : winding != 0; }

    /// Edges that meet at a smaller angle, in radians, may do so more than once.
    static constexpr double leastAngle = 0.02;
    /// In points.
    static constexpr double closeToEnd = 0.02;

    const FillRule rule_;
    std::vector<Edge> edges_;
    ArtboardPoint origin_;
    /// From the top, so that a place need not be compared with all edges.
    std::vector<Band> bands_;
    double top_ = 0, bandHeight_ = 0;
};

}  // namespace

double filledArea(const std::vector<std::vector<Bezier>>& paths, FillRule rule) { return Fill(paths, rule).area(); }

}  // namespace kel::plugin
