/*
 * Drags copies of random outlines to both sides and checks that they pass the cursor, keep their
 * distance and do not cross themselves. Generators draw the outlines from a seeded Random, and
 * each one becomes a test parameter. The test skips outlines that cross themselves and drags that
 * another part of the path would block. What is expected is worked out here by sampling and by
 * moving sides in parallel, apart from draggedOffset.
 */
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/offset/Offset.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include <gtest/gtest.h>

// Offsets of many outlines, each to both sides. The outlines are drawn from seeds, so they are the same in every run.

namespace kel::dv {

namespace {

using plugin::ArtboardPoint;
using plugin::Bezier;
using Corners = std::vector<ArtboardPoint>;

constexpr double pi = std::numbers::pi;

// Numbers from a seed. The order of the calls is part of the result: one more or one fewer draw
// changes everything drawn after it.
class Random {
public:
    explicit Random(unsigned seed) : engine_(seed) {}

    // Takes the upper 27 bits and divides by 2^27, which gives a fraction from 0 to just below 1.
    // The standard fixes the output of mt19937 but not that of its distributions.
    double between(double least, double most) { return std::lerp(least, most, (engine_() >> 5) / 134217728.0); }
    int whole(int least, int most) {
        // Both ends are included: for 3 to 6 it adds a remainder of 0 to 3. The range must not be
        // empty.
        return least + static_cast<int>(engine_() % static_cast<unsigned>(most - least + 1));
    }
    bool chance() { return whole(0, 1) == 1; }

private:
    std::mt19937 engine_;
};

ArtboardPoint polar(double length, double angle) { return {length * std::cos(angle), length * std::sin(angle)}; }

OffsetSource straight(const Corners& corners, bool closed) {
    OffsetSource source{{}, closed};
    for (const ArtboardPoint& corner : corners) source.points.emplace_back(corner, false);
    return source;
}

// What a path shows, as short lines

Corners placesAlong(const OffsetSource& path) {
    Corners places;
    for (const Bezier& segment : plugin::PathArt::beziers(path.points, path.closed)) {
        // A segment gives its start but not its end, which the next one supplies. A straight
        // segment needs no places in between.
        const int steps = segment.curved() ? 12 : 1;
        for (int i = 0; i < steps; ++i) places.push_back(segment.cubic().at(static_cast<double>(i) / steps));
    }
    // Closes the line by repeating its first place, so neighbouring places always bound one short
    // line. The path must not be empty.
    places.push_back(path.closed ? places.front() : path.points.back().anchor);
    return places;
}

bool crossesItself(const OffsetSource& path) {
    const Corners line = placesAlong(path);
    // Whether the ends of line j lie on different sides of the endless line through i. Only if
    // this holds both ways do the two cross. A product of zero, for a touch or a shared end, does
    // not count.
    const auto separates = [&line](std::size_t i, std::size_t j) {
        const ArtboardPoint way = line[i + 1] - line[i];
        return cross(way, line[j] - line[i]) * cross(way, line[j + 1] - line[i]) < 0;
    };
    // Starts two further on, as neighbours share an end. The first and last lines of a closed path
    // share one as well, and the zero product keeps them out.
    for (std::size_t i = 0; i + 1 < line.size(); ++i)
        for (std::size_t j = i + 2; j + 1 < line.size(); ++j)
            if (separates(i, j) && separates(j, i)) return true;
    return false;
}

// Measured to the curves themselves, not to the short lines.
double distanceFrom(const OffsetSource& path, const ArtboardPoint& point) {
    double nearest = 1e9;
    for (const Bezier& segment : plugin::PathArt::beziers(path.points, path.closed)) {
        const plugin::Cubic curve = segment.cubic();
        nearest = std::min(nearest, curve.at(curve.nearestT(point)) | point);
    }
    return nearest;
}

// Samples nine places on each segment of the copy, both ends included, and measures from there to
// the path. The two arguments cannot be swapped: a copy that leaves out part of the path still
// passes.
double leastDistance(const OffsetSource& path, const OffsetSource& copy) {
    double least = 1e9;
    for (const Bezier& segment : plugin::PathArt::beziers(copy.points, copy.closed))
        for (int i = 0; i <= 8; ++i) least = std::min(least, distanceFrom(path, segment.cubic().at(i / 8.0)));
    return least;
}

// The outlines

/// A plot of land, whose border has some sides of a few points.
OffsetSource plot(Random& random) {
    Corners corners;
    const int count = random.whole(4, 9);
    for (int i = 0; i < count; ++i) {
        // Each corner stays in the first half of its own sector, so the corners go round the
        // origin in order. Only the extra points below can make the border cross itself.
        corners.push_back(polar(random.between(100, 200), -2 * pi * (i + random.between(0, 0.5)) / count));
        if (random.whole(0, 2) == 0)
            corners.push_back(corners.back() + polar(random.between(2, 15), random.between(-pi, pi)));
    }
    return straight(corners, true);
}

/// A room with niches and pillars, on a grid of 10 points.
OffsetSource notches(Random& random) {
    Corners corners;
    // Opposite sides share a length, so the walk round the four sides ends where it began.
    const int sides[] = {random.whole(12, 24), random.whole(12, 24)};
    ArtboardPoint start;
    for (int side = 0; side < 4; ++side) {
        const ArtboardPoint way = Corners{{10, 0}, {0, 10}, {-10, 0}, {0, -10}}[static_cast<std::size_t>(side)];
        // The direction turned by a quarter: (10, 0) gives (0, 10), which points into the room.
        const ArtboardPoint inwards(-way.y, way.x);
        const int length = sides[side % 2];
        corners.push_back(start);
        // A niche starts at least 3 units after one corner and, being at most 3 wide, ends at
        // least 4 before the next. With depths of at most 2, niches of neighbouring sides cannot
        // meet.
        for (int at = random.whole(3, 6); at + 6 < length; at += random.whole(2, 6)) {
            // A positive depth goes into the room, a negative one out of it.
            const int width = random.whole(1, 3), depth = random.whole(1, 2) * (random.chance() ? 1 : -1);
            // On the first side, at 3 with width 2 and depth 1, this adds (30, 0), (30, 10), (50,
            // 10) and (50, 0).
            for (const auto& [along, into] : {std::pair(at, 0), {at, depth}, {at + width, depth}, {at + width, 0}})
                corners.push_back(start + way * along + inwards * into);
            at += width;
        }
        start += way * length;
    }
    return straight(corners, true);
}

/// Two rooms with a passage, or the wall round a court with a gate.
OffsetSource rooms(Random& random) {
    const double width = random.between(80, 200), height = random.between(80, 200), gap = random.between(10, 70);
    if (random.chance()) {
        const double passage = width + random.between(20, 100), end = passage + random.between(80, 200);
        // The upper half from left to right. Half the gap is at most 35, less than half the height
        // of either room, so the passage is always narrower than both.
        Corners upper{{0, -height / 2},    {width, -height / 2}, {width, -gap / 2},
                      {passage, -gap / 2}, {passage, -60},       {end, -60}};
        // Adds the lower half as a mirror image, from right to left so that the border goes on
        // without a jump. The count is read before the list grows.
        for (std::size_t i = upper.size(); i-- > 0;) upper.emplace_back(upper[i].x, -upper[i].y);
        return straight(upper, true);
    }
    const double wall = random.between(10, 40), right = width + 2 * wall, bottom = height + gap + 2 * wall;
    // The gate begins between 0.2 and 0.8 of the height below the upper wall, and the court is
    // longer by the gap, so some wall remains on both sides of it.
    const double gate = wall + random.between(0.2, 0.8) * height, other = gate + gap;
    return straight({{0, 0},
                     {right, 0},
                     {right, gate},
                     {right - wall, gate},
                     {right - wall, wall},
                     {wall, wall},
                     {wall, bottom - wall},
                     {right - wall, bottom - wall},
                     {right - wall, other},
                     {right, other},
                     {right, bottom},
                     {0, bottom}},
                    true);
}

/// A polygon with round corners of many radii.
OffsetSource filleted(Random& random) {
    const OffsetSource sharp = plot(random);
    OffsetSource source{{}, true};
    const std::size_t count = sharp.points.size();
    for (std::size_t i = 0; i < count; ++i) {
        const ArtboardPoint& corner = sharp.points[i].anchor;
        // Both vectors point away from the corner, so the angle between them is the inner one and
        // the turn is what it lacks to half a circle.
        const ArtboardPoint in = sharp.points[(i + count - 1) % count].anchor - corner;
        const ArtboardPoint out = sharp.points[(i + 1) % count].anchor - corner;
        const double inLength = std::hypot(in.x, in.y), outLength = std::hypot(out.x, out.y);
        const double turn = pi - std::acos(in.dotProduct(out) / (inLength * outLength));
        // How far from the corner the arc begins. With at most 0.45 of a side taken at each end,
        // at least a tenth of it stays straight.
        const double cut = std::min({random.between(2, 60), 0.45 * inLength, 0.45 * outLength});
        // The radius is cut / tan(turn / 2), and the handle of an arc is 4/3 * tan(turn / 4) times
        // the radius. For a right angle and a cut of 10 the radius is 10 and the handle about
        // 5.52.
        const double handle = 4.0 / 3 * std::tan(turn / 4) * cut / std::tan(turn / 2);
        const ArtboardPoint start = corner + in * (cut / inLength), end = corner + out * (cut / outLength);
        // Both handles point towards the corner that was removed; those on the straight sides lie
        // on their anchors.
        source.points.emplace_back(start, start, start - in * (handle / inLength), false);
        source.points.emplace_back(end, end - out * (handle / outLength), end, false);
    }
    return source;
}

/// The edge of a road, or a kerb.
OffsetSource road(Random& random) {
    Corners corners{{0, 0}};
    double angle = 0;
    for (int i = random.whole(2, 9); i > 0; --i) {
        // About one side in three is short, often shorter than the distance of the offset, so its
        // parallel may vanish.
        const double length = random.whole(0, 2) == 0 ? random.between(2, 20) : random.between(30, 150);
        corners.push_back(corners.back() + polar(length, angle));
        angle += random.between(-1.5, 1.5);
    }
    return straight(corners, false);
}

/// A smooth ring, or an open wave.
OffsetSource curves(Random& random) {
    OffsetSource source{{}, random.chance()};
    const int count = random.whole(4, 7);
    for (int i = 0; i < count; ++i) {
        const double angle = 2 * pi * i / count, size = random.between(80, 120);
        const ArtboardPoint anchor = source.closed
                                         ? polar(size, angle)
                                         : ArtboardPoint(120 * i + random.between(-20, 20), random.between(-60, 60));
        // In the ring a segment spans 2 * pi / count, and a quarter of that is the angle in the
        // tangent. In the wave the handles are free, but opposite each other, so the joints stay
        // smooth.
        const ArtboardPoint way = source.closed ? polar(size * 4 / 3 * std::tan(pi / 2 / count), angle + pi / 2)
                                                : polar(random.between(20, 50), random.between(-1, 1));
        source.points.emplace_back(anchor, anchor - way, anchor + way, false);
    }
    return source;
}

/// An ellipse that was turned, or a letter C.
OffsetSource ovals(Random& random) {
    const bool letter = random.chance();
    const double width = random.between(60, 150), height = random.between(60, 150), tilt = random.between(0, pi);
    // Four steps of 1.3 make 5.2 of the 6.28 radians of a full turn, which leaves the opening of
    // the C. An oval takes four quarter turns.
    const double start = random.between(0, pi), arc = letter ? 1.3 : pi / 2, stroke = random.between(0.3, 0.7);
    // Stretches a place on a circle by width and height and then tilts it. Handles go through the
    // same mapping, so the arcs keep fitting.
    const auto place = [&](double size, double angle) {
        const ArtboardPoint upright = polar(size, angle);
        return polar(upright.x * width, tilt) + polar(upright.y * height, tilt + pi / 2);
    };
    OffsetSource source{{}, true};
    const auto addArcs = [&](double size, double from, double step) {
        for (int i = 0; i < (letter ? 5 : 4); ++i) {
            const ArtboardPoint anchor = place(size, from + i * step);
            // A negative step makes the tangent negative and so turns the handle round, as the
            // inner stroke of the C, drawn backwards, needs.
            const ArtboardPoint way = place(size * 4 / 3 * std::tan(step / 4), from + i * step + pi / 2);
            source.points.emplace_back(anchor, anchor - way, anchor + way, false);
        }
        if (!letter) return;
        // The ends of the stroke just added lose their outer handles, so the outer and inner
        // strokes are joined by straight lines.
        plugin::PathSegPoint &first = *(source.points.end() - 5), &last = source.points.back();
        first.in = first.anchor;
        last.out = last.anchor;
    };
    addArcs(1, start, arc);
    // The inner stroke begins at the angle where the outer one ended and runs back, so the outline
    // closes round the letter.
    if (letter) addArcs(stroke, start + 4 * arc, -arc);
    return source;
}

/// Curves as they come from a file with one decimal, or none. They meet almost smoothly.
OffsetSource imported(Random& random) {
    const int kind = random.whole(0, 3);
    // Places per unit: 12.34 becomes 12.3 with 10 and 12 with 1. Rounded corners are not rounded
    // to whole points.
    const double finest = kind == 0 || random.chance() ? 10 : 1;
    OffsetSource source = kind == 0 ? filleted(random) : kind == 1 ? curves(random) : ovals(random);
    for (plugin::PathSegPoint& point : source.points)
        for (ArtboardPoint* place : {&point.anchor, &point.in, &point.out})
            *place = {std::round(place->x * finest) / finest, std::round(place->y * finest) / finest};
    return source;
}

// The test

struct Kind {
    const char* name;
    OffsetSource (*draw)(Random&);
};

/// Whether every side has a parallel between its neighbours, and all of them together keep the distance.
bool allSidesHaveRoom(const OffsetSource& path, double distance) {
    const std::vector<Bezier> sides = plugin::PathArt::beziers(path.points, path.closed);
    Corners corners;
    const auto parallel = [&](std::size_t i) {
        // The normal at the start serves for both ends, so this holds for straight sides only.
        return std::pair(sides[i].startPoint().move(distance, sides[i].normalAngle(0)),
                         sides[i].endPoint().move(distance, sides[i].normalAngle(0)));
    };
    for (std::size_t i = 0; i < sides.size(); ++i) {
        const auto [start, end] = parallel(i);
        const auto [before, joint] = parallel((i + sides.size() - 1) % sides.size());
        ArtboardPoint corner = start;
        // A corner of the copy is where the parallels of two neighbouring sides meet. An open path
        // has no side before its first one, so there the parallel simply starts.
        if (i > 0 || path.closed) plugin::findIntersectionPoint(before, joint, start, end, corner);
        corners.push_back(corner);
    }
    if (!path.closed) corners.push_back(parallel(sides.size() - 1).second);
    for (std::size_t i = 0; i < sides.size(); ++i) {
        const ArtboardPoint way = corners[(i + 1) % corners.size()] - corners[i];
        // A side that shrinks to nothing or turns round has no room. One of 10 between two inner
        // right angles, moved by 6, would be 10 - 12 = -2 long, and the product becomes -20.
        if (way.dotProduct(sides[i].endPoint() - sides[i].startPoint()) < 1) return false;
    }
    const OffsetSource copy = straight(corners, path.closed);
    return !crossesItself(copy) && leastDistance(path, copy) > std::abs(distance) - 1e-6;
}

/// Whether a copy runs beside a path from the middle of a segment on, both ways, as far as there is room and no corner.
bool followsFrom(int pressed, const OffsetSource& path, double distance, const OffsetSource& copy) {
    const std::vector<Bezier> segments = plugin::PathArt::beziers(path.points, path.closed);
    constexpr int steps = 12;
    // Places are numbered along the whole path, 12 to a segment, and the walk starts in the middle
    // of the pressed one.
    const int places = steps * static_cast<int>(segments.size()), start = steps * pressed + steps / 2;
    for (const int way : {1, -1}) {
        plugin::Angle lastNormal = segments[static_cast<std::size_t>(pressed)].normalAngle(0.5);
        // A closed path is walked round at most once each way; an open one ends at its ends.
        for (int i = start; std::abs(i - start) < places && (path.closed || (i >= 0 && i < places)); i += way) {
            // Going backwards i falls below zero, but by less than a full round, so adding one
            // round is enough.
            const int place = (i + places) % places;
            const Bezier& segment = segments[static_cast<std::size_t>(place / steps)];
            const double t = static_cast<double>(place % steps) / steps;
            const plugin::Angle normal = segment.normalAngle(t);
            const ArtboardPoint beside = segment.cubic().at(t).move(distance, normal);
            const ArtboardPoint beyond = beside.move(std::copysign(0.5, distance), normal);
            // Compares with the normal one step before, so a curve may turn as far as it likes if
            // it does so gradually.
            const bool isCorner = normal.delta(lastNormal).asRadians() > 0.4;
            // Half a point further out the path should be 0.5 further away. If it is nearer than
            // 0.45 more, another part of it stands in the way.
            if (isCorner || distanceFrom(path, beyond) < std::abs(distance) + 0.45) break;
            // A generous limit: it finds a stretch that is missing or on the wrong side, while the
            // exact distance is checked by the test.
            if (distanceFrom(copy, beside) > std::abs(distance)) return false;
            lastNormal = normal;
        }
    }
    return true;
}

struct OffsetOutlinesTest : testing::TestWithParam<Kind> {};

}  // namespace

TEST_P(OffsetOutlinesTest, RunsWhereItWasDraggedAndKeepsItsDistance) {
    int dragged = 0, whole = 0;
    // Goes on through the seeds until 100 outlines that do not cross themselves were tried.
    for (unsigned seed = 0, outlines = 0; outlines < 100; ++seed) {
        Random random(seed);
        const OffsetSource path = GetParam().draw(random);
        if (crossesItself(path)) continue;
        ++outlines;
        const std::vector<Bezier> segments = plugin::PathArt::beziers(path.points, path.closed);
        for (const int side : {1, -1}) {
            const int pressed = random.whole(0, static_cast<int>(segments.size()) - 1);
            const Bezier& segment = segments[static_cast<std::size_t>(pressed)];
            // Between 5 and 30 points, in steps of 5.
            const double by = side * 5.0 * random.whole(1, 6);
            // On curves the press may also fall on the joint at the start of the segment; straight
            // sides are pressed in their middle, where the normal is not in doubt.
            const double t = segment.curved() && random.chance() ? 0 : 0.5;
            const ArtboardPoint cursor = segment.cubic().at(t).move(by, segment.normalAngle(t));
            // Where the path lies nearer on another side, or as near, the copy cannot run past the cursor.
            const ArtboardPoint beyond = cursor.move(side * 0.5, segment.normalAngle(t));
            if (distanceFrom(path, beyond) < std::abs(by) + 0.45) continue;

            SCOPED_TRACE(testing::Message() << "seed " << seed << ", segment " << pressed << ", by " << by);
            // The distance is not passed on: draggedOffset has only the cursor to find it from.
            const Offset offset = draggedOffset(path, static_cast<short>(pressed), t, cursor);
            ++dragged;
            ASSERT_TRUE(offset);
            const OffsetSource copy{offset.points, path.closed};
            EXPECT_LT(distanceFrom(copy, cursor), 0.06);
            EXPECT_GT(leastDistance(path, copy), std::abs(by) - 0.06);
            EXPECT_FALSE(crossesItself(copy));
            if (offset.curved) {
                EXPECT_TRUE(followsFrom(pressed, path, by, copy));
                continue;
            }
            // Tried one point further out too, so that sides which barely fit, where rounding
            // would decide, are left out.
            if (!allSidesHaveRoom(path, by) || !allSidesHaveRoom(path, by + side)) continue;
            ++whole;
            // With room for every side, no corner may be lost or added.
            EXPECT_EQ(copy.points.size(), path.points.size());
        }
    }
    // At most 200 drags are possible. Without this limit the test would also pass if nearly all
    // were skipped.
    EXPECT_GT(dragged, 60);
    RecordProperty("dragged", dragged);
    // Only recorded in the test report; no least number is asked for.
    RecordProperty("whole", whole);
}

// The names become part of the test names, so they must differ and hold only letters, digits or
// underscores.
INSTANTIATE_TEST_SUITE_P(Kinds, OffsetOutlinesTest,
                         testing::Values(Kind{"Plots", plot}, Kind{"Notches", notches}, Kind{"Rooms", rooms},
                                         Kind{"Filleted", filleted}, Kind{"Roads", road}, Kind{"Curves", curves},
                                         Kind{"Imported", imported}),
                         [](const auto& kind) { return std::string(kind.param.name); });

}  // namespace kel::dv
