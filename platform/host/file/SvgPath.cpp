/*
 * Translates between the text of an SVG path and lists of anchors with handles. PathReader runs
 * through the text once and turns every drawing command into cubic curves, which curve appends to
 * the last path. It carries the current point, the start of the subpath and the last control point
 * from command to command. When the text ends or a mistake stops it, the closed paths are settled
 * and the anchors sorted into smooth and corner ones. Reading keeps the direction of the
 * coordinates in the text, whereas pathData turns the vertical one over while writing.
 */
#include "platform/host/file/SvgPath.h"

#include "platform/host/file/Json.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace platform::host {

namespace {

// Good for one text only, since read moves the paths out at its end.
class PathReader {
public:
    explicit PathReader(std::string_view text) : scanner_(text) {}

    // A number where a letter could stand repeats the last command, so "L 1 1 2 2" draws two
    // lines. Nothing can be repeated after Z, which ends the reading. Text that begins with a
    // number reaches step with command 0 and gives no paths.
    std::vector<Path> read() {
        char command = 0;
        while (!scanner_.atEnd()) {
            const char next = scanner_.next();
            if (std::isalpha(static_cast<unsigned char>(next))) {
                command = next;
                scanner_.skip();
            } else if (command == 'M' || command == 'm') {
                // Further points after the first are lines.
                command = command == 'M' ? 'L' : 'l';
            } else if (command == 'Z' || command == 'z') {
                break;
            }
            if (!step(command)) break;
            previous_ = command;
        }
        for (Path& path : paths_) settle(path);
        return std::move(paths_);
    }

private:
    /// False at a mistake.
    bool step(char command) {
        relative_ = std::islower(static_cast<unsigned char>(command));
        // Everything but a move needs a path to add to, and the other cases rely on there being
        // one.
        if (paths_.empty() && command != 'M' && command != 'm') return false;
        switch (std::toupper(static_cast<unsigned char>(command))) {
            case 'M':
                return with(1, [&](const AIRealPoint* p) { begin(p[0]); });
            case 'L':
                return with(1, [&](const AIRealPoint* p) { line(p[0]); });
            case 'H':
            case 'V':
                return straight(std::toupper(static_cast<unsigned char>(command)) == 'H');
            case 'C':
                return with(3, [&](const AIRealPoint* p) { curve(p[0], p[1], p[2]); });
            case 'S':
                return with(2, [&](const AIRealPoint* p) { curve(mirrored("CcSs"), p[0], p[1]); });
            case 'Q':
                return with(2, [&](const AIRealPoint* p) { quadratic(p[0], p[1]); });
            case 'T':
                return with(1, [&](const AIRealPoint* p) { quadratic(mirrored("QqTt"), p[0]); });
            case 'A':
                return arc();
            case 'Z':
                // A relative command after Z counts from the start of the closed path. The next
                // path is not begun here but in curve, so that a Z at the end leaves no stray
                // anchor.
                current_ = start_;
                paths_.back().closed = true;
                return true;
            default:
                return false;
        }
    }

    // Reads all the points before using any, so an incomplete command draws nothing. In a relative
    // command each point counts from the current point before the command, not from the point
    // ahead of it.
    bool with(int count, auto use) {
        AIRealPoint points[3];
        for (int i = 0; i < count; ++i) {
            const std::optional<double> x = scanner_.number(), y = x ? scanner_.number() : std::nullopt;
            if (!y) return false;
            points[i] = relative_ ? current_ + AIRealPoint{*x, *y} : AIRealPoint{*x, *y};
        }
        use(points);
        return true;
    }

    bool straight(bool horizontal) {
        const std::optional<double> value = scanner_.number();
        if (!value) return false;
        AIRealPoint end = current_;
        double& part = horizontal ? end.h : end.v;
        part = relative_ ? part + *value : *value;
        line(end);
        return true;
    }

    void begin(const AIRealPoint& point) {
        // Both handles lie on the anchor until a curve pulls them out.
        paths_.emplace_back().points.push_back({point, point, point, 1});
        count();
        start_ = current_ = point;
    }
    void line(const AIRealPoint& end) { curve(current_, end, end); }
    // Raises the curve to a cubic one: each handle lies two thirds of the way from its end to the
    // control point. With ends at 0 and 6 and the control at 3, the handles are at 2 and 4.
    void quadratic(const AIRealPoint& control, const AIRealPoint& end) {
        const auto towards = [&control](const AIRealPoint& p) { return p + (control - p) * (2.0 / 3); };
        curve(towards(current_), towards(end), end);
        // Replaces the cubic handle that curve has just noted, because a following T mirrors the
        // quadratic control point.
        control_ = control;
    }
    void curve(const AIRealPoint& out, const AIRealPoint& in, const AIRealPoint& end) {
        // After a Z without a new M a path begins where the last one did.
        if (paths_.back().closed) begin(start_);
        // The first handle belongs to the anchor that is already there, the second to the new one.
        paths_.back().points.back().out = out;
        paths_.back().points.push_back({end, in, end, 1});
        count();
        control_ = in;
        current_ = end;
    }
    // Throws where step would return false: a mistake keeps the paths read so far, but this gives
    // up the whole text.
    void count() const {
        // One more than a path may have: the closing curve's end is taken away again.
        if (paths_.back().points.size() > Path::maximum + 1 || !isFinite(paths_.back().points.back()))
            throw FileRefused();
    }

    /// The first control point of a smooth curve: the mirror image of the one before it if a curve came before, which
    /// is so if the last command is among these, and else the current point.
    AIRealPoint mirrored(std::string_view commands) const {
        // With the current point at 10 and the control point at 7, the mirror image is at 13.
        return commands.find(previous_) == commands.npos ? current_ : current_ * 2 - control_;
    }

    bool arc() {
        const std::optional<double> rx = scanner_.number(), ry = scanner_.number(), tilt = scanner_.number();
        const std::optional<bool> large = scanner_.flag(), sweep = scanner_.flag();
        if (!rx || !ry || !tilt || !large || !sweep) return false;
        return with(1, [&](const AIRealPoint* p) {
            addArc(std::abs(*rx), std::abs(*ry), *tilt * std::numbers::pi / 180, *large, *sweep, p[0]);
        });
    }

    /// From end points to centre and angles, then a curve for each quarter at most.
    void addArc(double rx, double ry, double tilt, bool large, bool sweep, const AIRealPoint& end) {
        const AIRealPoint start = current_, half = (start - end) * 0.5;
        // A missing radius or an arc without extent would divide by zero below, so both become
        // lines.
        if (rx == 0 || ry == 0 || (half.h == 0 && half.v == 0)) return line(end);
        const double c = std::cos(tilt), s = std::sin(tilt);
        // Half the chord, turned into the ellipse's own axes. Its length measured in radii is the
        // reach. Above 1 the ellipse is too small to touch both ends and is enlarged: radii of 5
        // for ends 20 apart have a reach of 2 and become 10.
        const double x = c * half.h + s * half.v, y = c * half.v - s * half.h;
        const double reach = std::hypot(x / rx, y / ry);
        if (reach > 1) rx *= reach, ry *= reach;
        // The square of the centre's distance from the chord's middle, in half chords. With radii
        // of 10 and ends 12 apart the reach is 0.6, the root is 4/3, and the centre lies 8 away.
        // The two flags choose the side.
        const double distance = std::max(0.0, 1 / std::pow(std::min(reach, 1.0), 2) - 1);
        const double side = (large == sweep ? -1 : 1) * std::sqrt(distance);
        const double cx = side * rx * y / ry, cy = -side * ry * x / rx;
        const double from = std::atan2((y - cy) / ry, (x - cx) / rx);
        double turn = std::atan2((-y - cy) / ry, (-x - cx) / rx) - from;
        if (!std::isfinite(turn)) throw FileRefused();
        // The difference of two angles may run the wrong way round; a full turn brings it to the
        // direction that the sweep flag asks for.
        if (sweep && turn < 0) turn += 2 * std::numbers::pi;
        if (!sweep && turn > 0) turn -= 2 * std::numbers::pi;

        const AIRealPoint middle = (start + end) * 0.5 + AIRealPoint{c * cx - s * cy, s * cx + c * cy};
        const auto onPage = [&](double u, double v) {
            return middle + AIRealPoint{c * rx * u - s * ry * v, s * rx * u + c * ry * v};
        };
        // The small amount taken off keeps a quarter that was rounded up slightly from being cut
        // in two.
        const int pieces = std::max(1, static_cast<int>(std::ceil(std::abs(turn) / (std::numbers::pi / 2) - 1e-9)));
        // The handle length for a unit circle, about 0.5523 for a quarter.
        const double step = turn / pieces, handle = 4.0 / 3 * std::tan(step / 4);
        for (int i = 0; i < pieces; ++i) {
            const double a = from + i * step, b = a + step;
            curve(onPage(std::cos(a) - handle * std::sin(a), std::sin(a) + handle * std::cos(a)),
                  onPage(std::cos(b) + handle * std::sin(b), std::sin(b) - handle * std::cos(b)),
                  i + 1 == pieces ? end : onPage(std::cos(b), std::sin(b)));
        }
    }

    /// The end of the closing curve is the first anchor.
    static void settle(Path& path) {
        auto& points = path.points;
        // A closed path that returns to its start has that anchor twice. The first one takes over
        // the incoming handle of the last, which then goes. If the ends differ, both stay.
        if (path.closed && points.size() > 1 && same(points.front().p, points.back().p)) {
            points.front().in = points.back().in;
            points.pop_back();
        }
        if (points.size() > Path::maximum) throw FileRefused();
        for (AIPathSegment& point : points) point.corner = !isSmooth(point);
    }

    // Smooth means that both handles have a length, point the same way and are bent by an angle
    // whose sine is below 0.0001. A handle lying on its anchor makes a corner.
    static bool isSmooth(const AIPathSegment& point) {
        const AIRealPoint in = point.p - point.in, out = point.out - point.p;
        const double lengths = length(in) * length(out);
        return lengths > 0 && dot(in, out) > 0 && std::abs(cross(in, out)) < 1e-4 * lengths;
    }

    SvgScanner scanner_;
    std::vector<Path> paths_;
    // The control point is the last incoming handle, or the control point itself after a quadratic
    // curve. It is used only if the previous command was of a fitting kind.
    AIRealPoint start_, current_, control_;
    char previous_ = 0;
    bool relative_ = false;
};

}  // namespace

std::vector<Path> readPathData(std::string_view text) { return PathReader(text).read(); }

// An empty path gives empty text. The vertical coordinate changes its sign because artboards count
// upwards and SVG downwards. Each number is followed by a blank, and the very last one is removed
// when no Z comes after it.
std::string pathData(const Path& path) {
    std::string data;
    const auto add = [&data](const AIRealPoint& point) {
        data += numberText(point.h) + ' ' + numberText(-point.v) + ' ';
    };
    if (path.points.empty()) return data;
    data += 'M';
    add(path.points.front().p);
    for (std::size_t i = 0; i < path.curveCount(); ++i) {
        const AIRealBezier curve = path.curve(i);
        data += 'C';
        add(curve.p1);
        add(curve.p2);
        add(curve.p3);
    }
    if (path.closed) {
        data += 'Z';
    } else {
        data.pop_back();
    }
    return data;
}

}  // namespace platform::host
