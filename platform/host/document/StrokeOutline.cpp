/*
 * Turns a stroked path into closed outlines. Curves without length are dropped, the rest is cut
 * into dashes if there are any, and each chain of curves is drawn as two `Side` objects, half the
 * width to the left and to the right. A side first cuts its parallels where they cross at inner
 * corners, then draws them with joins at the outer ones. An open chain becomes one ring with caps
 * between its sides, a closed chain two rings.
 */
#include "platform/host/document/StrokeOutline.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace platform::host {

namespace {

using Points = std::vector<AIPathSegment>;
using Curves = std::vector<AIRealBezier>;

/// Across the parallel; along it points may lie differently.
constexpr double tolerance = 0.02;

AIRealPoint unit(const AIRealPoint& v) {
    const double size = length(v);
    // A vector without length is returned as it is, which avoids dividing by zero.
    return size > 0 ? v * (1 / size) : v;
}
AIRealPoint turnedLeft(const AIRealPoint& v) { return {-v.v, v.h}; }

/// Grows point by point.
class Outline {
public:
    void lineTo(const AIRealPoint& p) {
        if (points.empty() || length(p - points.back().p) > 1e-9) points.push_back({p, p, p, 1});
    }
    void curveTo(const AIRealPoint& out, const AIRealPoint& in, const AIRealPoint& p) {
        // There must be a point already, since the curve starts at the last one and sets its
        // handle.
        points.back().out = out;
        points.push_back({p, in, p, 1});
    }
    /// From the last point round a centre, counter-clockwise for positive angles.
    void arc(const AIRealPoint& centre, double angle) {
        // No part exceeds a quarter turn. The small amount taken off keeps rounding from adding a
        // part: half a turn gives exactly 2.
        const int parts = std::max(1, static_cast<int>(std::ceil(std::abs(angle) / (std::numbers::pi / 2) - 1e-9)));
        // This is the usual handle length for an arc as a share of its radius, about 0.552 for a
        // quarter turn. It is negative for clockwise angles, which turns the handles round as
        // well.
        const double part = angle / parts, handle = 4.0 / 3 * std::tan(part / 4);
        for (int i = 0; i < parts; ++i) {
            const AIRealPoint from = points.back().p, radius = from - centre;
            const AIRealPoint turned = radius * std::cos(part) + turnedLeft(radius) * std::sin(part);
            curveTo(from + turnedLeft(radius) * handle, centre + turned - turnedLeft(turned) * handle, centre + turned);
        }
    }
    void append(const Points& more) {
        for (const AIPathSegment& point : more) {
            lineTo(point.p);
            // If the first point coincides with the last one here, `lineTo` adds nothing, and a
            // handle that already leads into that point is kept.
            if (!same(point.in, point.p)) points.back().in = point.in;
            points.back().out = point.out;
        }
    }
    Path closed() {
        // When the ring ends where it began, the two points become one, and the handle leading
        // into the last must pass to the first.
        if (points.size() > 1 && length(points.front().p - points.back().p) < 1e-9) {
            points.front().in = points.back().in;
            points.pop_back();
        }
        for (AIPathSegment& point : points) {
            // A missing handle gives a zero vector and so a corner. Otherwise the point is smooth
            // if the directions differ by less than about a quarter of a degree.
            const AIRealPoint in = unit(point.p - point.in), out = unit(point.out - point.p);
            point.corner = dot(in, out) < 0.99999;
        }
        return {std::move(points), true, false};
    }

    Points points;
};

/// One curve of the path, moved to its left by a distance.
class Parallel {
public:
    Parallel(const AIRealBezier& points, double distance) : curve_(points), distance_(distance) {
        if (!curve_.isStraight()) return;
        // With handles at the thirds, the parameter of a line runs evenly with distance.
        const AIRealPoint third = (points.p3 - points.p0) * (1.0 / 3);
        curve_ = Curve({points.p0, points.p0 + third, points.p3 - third, points.p3});
        straight = true;
    }

    AIRealPoint at(double t) const { return curve_.at(t) + turnedLeft(direction(t)) * distance_; }
    AIRealPoint direction(double t) const { return unit(curve_.tangent(t)); }
    const AIRealBezier& source() const { return curve_.points(); }

    void draw(Outline& outline) const {
        // The line from the last point drawn to this start also forms the bevel wherever `join`
        // has added nothing.
        outline.lineTo(at(from));
        if (straight) {
            outline.lineTo(at(to));
        } else {
            fit(outline, from, to, 0);
        }
    }

    bool straight = false;
    /// What is left of it between its corners; beyond its ends where lines meet there.
    double from = 0, to = 1;

private:
    AIRealPoint velocity(double t) const {
        constexpr double h = 1e-4;
        // Near the ends the slope is taken from three points on one side, so that the curve is not
        // evaluated outside 0 to 1.
        if (t < h) return (at(t) * -3 + at(t + h) * 4 - at(t + 2 * h)) * (0.5 / h);
        if (t > 1 - h) return (at(t) * 3 - at(t - h) * 4 + at(t - 2 * h)) * (0.5 / h);
        return (at(t + h) - at(t - h)) * (0.5 / h);
    }

    /// A cubic that leaves and arrives like the parallel and meets it halfway.
    Curve fitted(double start, double end) const {
        const AIRealPoint a = at(start), b = at(end), in = direction(start), out = direction(end);
        const double third = (end - start) / 3, area = cross(in, out);
        AIRealBezier cubic{a, a + velocity(start) * third, b - velocity(end) * third, b};
        if (std::abs(area) > 0.05) {
            // Moving the two handles shifts the middle of a cubic by 3/8 of their sum, hence the
            // factor 8/3. The shift is split along the two end directions, so the tangents stay as
            // they are.
            const AIRealPoint missing = (at((start + end) / 2) - Curve(cubic).at(0.5)) * (8.0 / 3);
            cubic.p1 = cubic.p1 + in * (cross(missing, out) / area);
            cubic.p2 = cubic.p2 + out * (cross(in, missing) / area);
        }
        return Curve(cubic);
    }

    /// Halves the parallel until cubics lie on it.
    void fit(Outline& outline, double start, double end, int depth) const {
        // The outline must already end at `start`; `draw` sees to that for the first piece, and
        // each piece ends where the next begins.
        const Curve cubic = fitted(start, end);
        const bool close = std::ranges::all_of(std::initializer_list<double>{0.25, 0.5, 0.75}, [&](double share) {
            const double t = start + (end - start) * share;
            const AIRealPoint away = cubic.at(share) - at(t);
            return std::abs(cross(direction(t), away)) < tolerance && length(away) < 10 * tolerance;
        });
        // The depth limit ends the halving even where no cubic comes close, so one curve gives at
        // most 256 pieces.
        if (close || depth == 8) return outline.curveTo(cubic.points().p1, cubic.points().p2, at(end));
        const double middle = (start + end) / 2;
        fit(outline, start, middle, depth + 1);
        fit(outline, middle, end, depth + 1);
    }

    Curve curve_;
    double distance_;
};

/// Where the lines a + s u and b + t v meet; false when they are parallel.
bool meet(const AIRealPoint& a, const AIRealPoint& u, const AIRealPoint& b, const AIRealPoint& v, double& s,
          double& t) {
    const double area = cross(u, v);
    // The limit scales with both lengths, so the size of the drawing does not matter, and a vector
    // of length zero counts as parallel.
    if (std::abs(area) <= 1e-12 * length(u) * length(v)) return false;
    // Crossing both sides of a + s u = b + t v with v removes t. For a = (0, 0), u = (2, 0), b =
    // (1, -1), v = (0, 2) this gives 2 / 4, so s = 0.5.
    s = cross(b - a, v) / area;
    t = cross(b - a, u) / area;
    return true;
}

/// Where two parallels cross nearest to the corner between them, as parameters of both.
bool findCrossing(const Parallel& before, const Parallel& after, double& s, double& t) {
    if (before.straight && after.straight)
        return meet(before.at(0), before.at(1) - before.at(0), after.at(0), after.at(1) - after.at(0), s, t) &&
               s >= 0 && t <= 1;
    constexpr int steps = 48;
    AIRealPoint a[steps + 1], b[steps + 1];
    for (int i = 0; i <= steps; ++i) {
        // Both rows of points start at the corner: `before` is walked backwards and `after`
        // forwards.
        a[i] = before.at(1 - double(i) / steps);
        b[i] = after.at(double(i) / steps);
    }
    const auto crosses = [&](int i, int j) {
        double u = 0, v = 0;
        if (!meet(a[i], a[i + 1] - a[i], b[j], b[j + 1] - b[j], u, v) || u < 0 || u > 1 || v < 0 || v > 1) return false;
        // Steps are turned back into parameters: a crossing at the start of step 12 of 48 gives s
        // = 0.75 on `before` and would give t = 0.25 on `after`.
        s = 1 - (i + u) / steps;
        t = (j + v) / steps;
        return true;
    };
    // Pairs are tried in growing distance from the corner, so the first crossing found is the
    // nearest in steps.
    for (int reach = 0; reach < steps; ++reach)
        for (int other = 0; other <= reach; ++other)
            if (crosses(reach, other) || crosses(other, reach)) return true;
    return false;
}

/// Lets two parallels end where they cross on the inner side of a corner.
void cutAtCrossing(Parallel& before, Parallel& after) {
    double s = 1, t = 0;
    if (!findCrossing(before, after, s, t)) return;
    // Closer and closer secants.
    for (double h = 0.005; h > 1e-7; h /= 4) {
        // Each secant spans 2h and is kept within 0 to 1, also when the crossing lies at an end.
        // The span shrinks to a quarter each time, from 0.01 downwards.
        const double s0 = std::clamp(s - h, 0.0, 1 - 2 * h), t0 = std::clamp(t - h, 0.0, 1 - 2 * h);
        const AIRealPoint a = before.at(s0), b = after.at(t0);
        double u = 0, v = 0;
        if (!meet(a, before.at(s0 + 2 * h) - a, b, after.at(t0 + 2 * h) - b, u, v)) break;
        s = std::clamp(s0 + u * 2 * h, 0.0, 1.0);
        t = std::clamp(t0 + v * 2 * h, 0.0, 1.0);
    }
    before.to = s;
    after.from = t;
}

/// One side of a chain of curves.
class Side {
public:
    Side(const Curves& curves, bool closed, double distance, const AIStrokeStyle& style)
        : closed_(closed), distance_(distance), style_(style) {
        for (const AIRealBezier& curve : curves) parallels_.emplace_back(curve, distance);
        // In a closed chain the last curve also meets the first, so the pairs start at index 0
        // there.
        for (std::size_t i = closed ? 0 : 1; i < parallels_.size(); ++i) {
            Parallel& before = parallels_[i ? i - 1 : parallels_.size() - 1];
            // A turn towards this side makes it the inner one, where the parallels overlap and
            // have to be cut. On the other side they leave a gap for `join`.
            if (angle(before, parallels_[i]) * distance > 0) cutAtCrossing(before, parallels_[i]);
        }
    }

    Outline drawn() const {
        Outline outline;
        for (std::size_t i = 0; i < parallels_.size(); ++i) {
            if (i) join(outline, parallels_[i - 1], parallels_[i]);
            parallels_[i].draw(outline);
        }
        if (closed_) join(outline, parallels_.back(), parallels_.front());
        return outline;
    }

private:
    /// By which the path turns, positive to the left; 0 where it goes on smoothly.
    static double angle(const Parallel& before, const Parallel& after) {
        // The directions are those at the full ends of the curves, so the angle stays the same
        // after parallels have been cut.
        const AIRealPoint in = before.direction(1), out = after.direction(0);
        const double turn = std::atan2(cross(in, out), dot(in, out));
        return std::abs(turn) < 1e-3 ? 0 : turn;
    }

    void join(Outline& outline, const Parallel& before, const Parallel& after) const {
        const double turn = angle(before, after);
        if (turn * distance_ >= 0) return;
        const AIRealPoint corner = after.source().p0;
        if (style_.join == kAIRoundJoin) {
            // The outline ends at the offset point of `before`, and turning it round the corner by
            // the angle of the path leads to the start of `after`.
            outline.arc(corner, turn);
        } else if (style_.join == kAIMiterJoin && 1 <= style_.miterLimit * std::cos(turn / 2)) {
            const AIRealPoint middle = turnedLeft(unit(before.direction(1) + after.direction(0)));
            // The tip lies on the line that halves the corner. For a width of 10 and a right angle
            // it is 5 / cos 45°, about 7.07, from the corner; when the miter limit rules this out,
            // a bevel remains.
            outline.lineTo(corner + middle * (distance_ / std::cos(turn / 2)));
        }
    }

    std::vector<Parallel> parallels_;
    bool closed_;
    double distance_;
    const AIStrokeStyle& style_;
};

void drawCap(Outline& outline, const AIRealPoint& end, const AIRealPoint& outwards, const AIStrokeStyle& style) {
    const AIRealPoint reach = outwards * (style.width / 2), side = turnedLeft(reach);
    // The outline stands on the left of the end, so a clockwise half turn passes over the outward
    // side and reaches the right.
    if (style.cap == kAIRoundCap) outline.arc(end, -std::numbers::pi);
    if (style.cap != kAIProjectingCap) return;
    outline.lineTo(end + side + reach);
    outline.lineTo(end - side + reach);
}

std::vector<Path> outlineOf(const Curves& curves, bool closed, const AIStrokeStyle& style) {
    const double half = style.width / 2;
    Outline left = Side(curves, closed, half, style).drawn(), right = Side(curves, closed, -half, style).drawn();
    if (closed) return {right.closed(), left.closed()};
    const Curve first(curves.front()), last(curves.back());
    drawCap(left, last.points().p3, unit(last.tangent(1)), style);
    // The right side was drawn along the path. Reversed, it leads back from the end cap to the
    // start, so that both sides form one ring.
    Path back{std::move(right.points), false, false};
    back.reverse();
    left.append(back.points);
    drawCap(left, first.points().p0, unit(first.tangent(0)) * -1, style);
    return {left.closed()};
}

Curves curvesOf(const Path& path) {
    Curves curves;
    for (std::size_t i = 0; i < path.curveCount(); ++i)
        if (Curve(path.curve(i)).length() > 0) curves.push_back(path.curve(i));
    return curves;
}

/// What lies between two distances along the curves.
Curves stretch(const Curves& curves, double from, double to) {
    Curves found;
    for (const AIRealBezier& points : curves) {
        const Curve curve(points);
        const double size = curve.length(), begin = std::max(from, 0.0), end = std::min(to, size);
        // Slivers at the borders between curves are left out.
        if (end - begin > 1e-6) {
            const double t = curve.parameterAt(end);
            const Curve upToEnd(end < size ? curve.divided(t).first : points);
            // The curve has already been cut at `end`, so the parameter of `begin` is rescaled to
            // what is left: 0.25 on a curve cut at 0.5 becomes 0.5.
            found.push_back(begin > 0 ? upToEnd.divided(curve.parameterAt(begin) / (end < size ? t : 1)).second
                                      : upToEnd.points());
        }
        // Both distances now count from the start of the next curve. For two curves of length 10,
        // the stretch from 8 to 13 takes 8 to 10 of the first and, as -2 to 3, 0 to 3 of the
        // second.
        from -= size;
        to -= size;
        if (to <= 0) break;
    }
    return found;
}

std::vector<Curves> dashesOf(const Curves& curves, const AIDashStyle& dash) {
    double total = 0, period = 0;
    for (const AIRealBezier& curve : curves) total += Curve(curve).length();
    const std::size_t count = static_cast<std::size_t>(std::clamp<int>(dash.length, 0, 6));
    // An odd pattern changes dashes and gaps the second time round.
    std::vector<double> pattern;
    // Going round twice makes the pattern even in length, so even places are dashes and odd ones
    // gaps: a single 3 becomes a dash of 3 and a gap of 3.
    for (std::size_t i = 0; i < 2 * count; ++i) {
        pattern.push_back(std::max(0.0, static_cast<double>(dash.array[i % count])));
        period += pattern.back();
    }
    // Dashes too fine to be seen make a line.
    if (!(total / period < 10'000)) return {curves};
    std::vector<Curves> dashes;
    double place = -std::fmod(static_cast<double>(dash.offset), period);
    // The pattern must begin at or before the start of the path. With a period of 10, an offset of
    // 4 begins at -4, and one of -4 gives 4 and then -6.
    if (place > 0) place -= period;
    for (std::size_t i = 0; place < total; place += pattern[i++ % pattern.size()]) {
        if (i % 2) continue;
        Curves cut = stretch(curves, place, place + pattern[i % pattern.size()]);
        if (!cut.empty()) dashes.push_back(std::move(cut));
    }
    return dashes;
}

}  // namespace

StrokeOutline::StrokeOutline(const Path& path, const AIStrokeStyle& style) {
    const Curves curves = curvesOf(path);
    // The negated comparison also refuses a width that is not a number. No pieces are made then.
    if (curves.empty() || !(style.width > 0)) return;
    if (style.dash.length <= 0) {
        pieces_.push_back(outlineOf(curves, path.closed, style));
    } else {
        // Each dash is drawn as an open chain, so it gets caps at both ends even on a closed path.
        for (const Curves& dash : dashesOf(curves, style.dash)) pieces_.push_back(outlineOf(dash, false, style));
    }
}

}  // namespace platform::host
