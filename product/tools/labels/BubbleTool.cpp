/*
 * Draws a closed cloud of outward arcs on an ellipse through the corners of a box. The box comes
 * from the pressed art or, on the empty page, from the drag. Its size and the held keys set the
 * number of arcs. The drag is recorded as a distance and an angle, from which the matrix for a
 * later transformation finds the middle again.
 */
#include "product/tools/labels/BubbleTool.h"

#include "framework/art/Draw.h"
#include "framework/host/values/Transformations.h"
#include "product/tools/labels/LabelGesture.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kel::dv {

namespace {

/// These values are stored in the record.
enum Tightness { loose = 1, normal, tight };

/// The cloud covers the box of the ellipse that it would be if it could turn.
plugin::TransformMatrix uprightMatrix(const MarkupArt& markup, const plugin::TransformMatrix& m) {
    // The recorded way leads from the press to the cursor, so half of it leads to the middle.
    const SourceArtData& click = *markup.sourceArtData().front();
    const ArtboardPoint half = ArtboardPoint::LengthAngle(click.distance() / 2, click.angle());
    // A level or upright drag has no extent in one direction, and the factors below would divide
    // by zero.
    if (half.x == 0 || half.y == 0) return m;
    const ArtboardPoint middle = click.point() + half;
    // An ellipse with half axes x and y is hypot(a * x, c * y) wide from its middle once
    // transformed. For a quarter turn of a half box of 40 by 20 the factors are 20 / 40 = 0.5 and
    // 40 / 20 = 2, which gives 20 by 40 without turning the cloud.
    return plugin::placement(middle, transformedOnPage(middle, m), {},
                             std::hypot(m.a * half.x, m.c * half.y) / std::abs(half.x),
                             std::hypot(m.b * half.x, m.d * half.y) / std::abs(half.y));
}

// Control comes second, so that it wins over Option. Shift is stored as the inversion of leaders, since a bubble has no
// leader.
const KindOfMarkup bubbleKind{
    .type = MarkupData::Bubble,
    .clicks = RedrawClicks::anywhere,
    .neededLinks = NeededLinks::none,
    .keys = {{&Keys::option, [](const MarkupData& record) { return record.bubbleTightness() == tight; },
              [](MarkupData& record, bool held) { record.setBubbleTightness(held ? tight : normal); }},
             {&Keys::control, [](const MarkupData& record) { return record.bubbleTightness() == loose; },
              [](MarkupData& record, bool held) {
                  // Nothing is written when Control is up, since that would overwrite what Option
                  // has just set.
                  if (held) record.setBubbleTightness(loose);
              }},
             {&Keys::shift, &MarkupData::labelsInvertLeader, &MarkupData::setLabelsInvertLeader}},
    .texts = MarkupTexts::none,
    .numbered = false,
    .gestureEnd = gestureEnd::inTheOpen,
    .endsInTheOpen = true,
    .uprightMatrix = uprightMatrix,
};

/// The box through whose corners the cloud runs.
ArtboardRect boxOf(const DrawRequest& request, const HitData& hit) {
    if (!hit.art()) return {request.clicks.front().down, request.cursorHit(HitData::AnchorHitRequest).point()};
    // The margin is a twentieth of the size on each side: art of 200 by 100 gets a box of 220 by
    // 110.
    const ArtboardRect bounds = hit.art()->noStrokeBounds();
    const ArtboardPoint margin = (bounds.bottomRight() - bounds.topLeft()) * 0.05;
    return {bounds.topLeft() - margin, bounds.bottomRight() + margin};
}

// Control is tested first, as it wins over Option in the record too. For a size of 100 the count
// is 12.5 rounded up to 13, with Control 7 and with Option 25. The lower limit scales with the
// factor, so that small clouds still differ by key.
int scallopCount(double size, const Keys& keys) {
    constexpr double perPoint = 0.125, least = 12, most = 32000;
    const double factor = keys.control ? 0.5 : keys.option ? 2 : 1;
    return static_cast<int>(std::clamp(std::ceil(size * perPoint * factor), least * factor, most));
}

/// The anchors lie on an ellipse, and both handles of each point outwards.
std::vector<PathSegPoint> scallops(const ArtboardPoint& center, double rx, double ry, int count) {
    constexpr double nearlyFullTurn = 6.283138, longestHandle = 25;
    constexpr Angle sixth(60, Angle::degrees);
    std::vector<PathSegPoint> points;
    for (int i = 1; i <= count; ++i) {
        const double turn = i * nearlyFullTurn / count, sine = std::sin(turn), cosine = std::cos(turn);
        const ArtboardPoint anchor = center.offset(rx * cosine, -ry * sine);
        // This is the tangent of the ellipse. At the right end it points down, at -90°, so the
        // handles point to -30° and 30°, on either side of the outward direction.
        const Angle clockwise(std::atan2(-ry * cosine, rx * sine));
        // The root is the speed at which the anchor moves with the turn, so handles grow where
        // anchors lie farther apart. With rx 100 and ry 50 they are 11 long at the sides and 22 at
        // the top.
        const double handle = std::min(longestHandle, 0.22 * std::hypot(ry * cosine, rx * sine));
        points.emplace_back(anchor, anchor.move(handle, clockwise + sixth), anchor.move(handle, clockwise + sixth * 2),
                            true);
    }
    return points;
}

}  // namespace

BubbleTool::BubbleTool(const ToolPlace& place) : Single(place, ToolTraits{.aim = Aim::topmost}, bubbleKind) {}

Outcome BubbleTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const ArtboardRect box = boxOf(request, hit);
    const double diagonal = box.topLeft() | box.bottomRight();
    if (!(diagonal > 0)) return nothingDrawn();
    // Dividing by the root of 2 puts the corners on the ellipse, as each half side then adds one
    // half to its equation. Shift gives the circle through the same corners: a box of 80 by 60
    // yields a radius of 50.
    const double rx = request.keys.shift ? diagonal / 2 : std::abs(box.size.width) / std::numbers::sqrt2;
    const double ry = request.keys.shift ? diagonal / 2 : std::abs(box.size.height) / std::numbers::sqrt2;

    NewMarkup& markup = beginMarkup(request, edit);
    const AIPathStyle look = markup.labelStyle().pathStyle();
    plugin::draw::path(scallops(box.midCenter(), rx, ry, scallopCount(std::hypot(rx, ry), request.keys)), true,
                       &markup.art(), &look);
    recordLeader(hit, request.cursor, markup);
    return drawn();
}

}  // namespace kel::dv
