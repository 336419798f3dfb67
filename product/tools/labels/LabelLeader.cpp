/*
 * Works out where the leader of a label runs and in which direction its terminator lies, draws
 * both, and finds leaders again in a finished markup. `LabelLeader::between` picks a helper by
 * leader type. Its result carries the points along with the terminator angle and the head, so a
 * caller can place the head even when there is no line to draw. `leaderStarts` goes the other way:
 * it walks the pieces from the lowest up and relies on `labelLeader` drawing the line before its
 * terminator.
 */
#include "product/tools/labels/LabelLeader.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Point = ArtboardPoint;

constexpr Angle quarterTurn = Angle::Pi() / 2;

bool isOpenPath(Art& art) { return art.artType() == kPathArt && !art.path()->closed(); }

PathSegPoint corner(const Point& at) { return {at, true}; }

LabelLeader shoulder(const Point& art, const Point& head, double length, const Keys& keys) {
    const bool leadsLeft = (head.x > art.x) == keys.control;
    const double towardsArt = leadsLeft ? length : -length;
    // With the art at x = 0, the head at 100 and a length of 20, the elbow is at 80 and the end at
    // 100. Option puts the elbow at 100 and the end at 120, so the returned head is then not the
    // point passed in.
    const Point elbow = keys.option ? head : head.offset(towardsArt, 0), end = elbow.offset(-towardsArt, 0);
    return {{corner(art), corner(elbow), corner(end)}, art ^ elbow, end, leadsLeft};
}

LabelLeader curved(const Point& art, const Point& head, double terminatorLength, bool flipped) {
    const Point level((head.x - art.x) / 4, 0), upright(0, (head.y - art.y) / 2);
    const PathSegPoint start(art, art, art + (flipped ? level : upright), true);
    const PathSegPoint end(head, head - (flipped ? upright : level), head, true);
    const plugin::Bezier curve(start, end);
    const double length = std::max(terminatorLength, curve.length());
    // The terminator is aimed along the chord to a point on the curve, not along the start
    // tangent. A length of 10 on a curve of 100 gives t = 0.2. On a curve shorter than twice the
    // terminator, t is clamped to 1, the head. The test for zero avoids a division by zero.
    const double t = length > 0 ? std::clamp(2 * terminatorLength / length, 0.0, 1.0) : 1;
    return {{start, end}, art ^ curve.cubic().at(t), head};
}

LabelLeader broken(const Point& art, const Point& head, const Angle& aside) {
    constexpr double halfBreak = 5, overshoot = 20;
    const Point middle = (art + head) / 2, first = middle.move(halfBreak, aside),
                second = middle.move(-halfBreak, aside);
    return {{corner(art),
             {first, first, first.move(overshoot, art ^ first), true},
             {second, second.move(overshoot, head ^ second), second, true},
             corner(head)},
            art ^ first,
            head};
}

LabelLeader wave(const Point& art, const Point& head, const Angle& aside) {
    const Point middle = (art + head) / 2, handle = Point::LengthAngle((art | head) / 4, aside);
    // The art end has no handle, so the curve sets out towards the incoming handle of the middle
    // point. The terminator has to take that direction instead of the one to the head.
    return {
        {corner(art), {middle, middle + handle, middle - handle, false}, corner(head)}, art ^ (middle + handle), head};
}

}  // namespace

LabelLeader LabelLeader::between(const Point& art, const Point& head, LabelStyle::Leader type, const LabelStyle& style,
                                 const Keys& keys) {
    const Angle aside = (art ^ head) + (keys.control ? -quarterTurn : quarterTurn);
    switch (type) {
        case LabelStyle::Leader::shoulder:
            return shoulder(art, head, style.leaderLength(), keys);
        case LabelStyle::Leader::curved:
            return curved(art, head, style.terminator()->length(), keys.control);
        case LabelStyle::Leader::broken:
            return broken(art, head, aside);
        case LabelStyle::Leader::wave:
            return wave(art, head, aside);
        case LabelStyle::Leader::none:
            return {{}, art ^ head, head};
        default:
            return {{corner(art), corner(head)}, art ^ head, head};
    }
}

void draw::bareLeader(const LabelLeader& leader, const NewMarkup& markup) {
    if (leader.points.empty()) return;
    const AIPathStyle look = markup.labelStyle().pathStyle();
    namePiece(*plugin::draw::path(leader.points, false, &markup.art(), &look), "Dovlabels_LeaderArtStrKey");
}

void draw::labelLeader(const LabelLeader& leader, const NewMarkup& markup) {
    if (leader.points.empty()) return;
    bareLeader(leader, markup);
    terminator(leader.points.front().anchor, markup.labelStyle(), leader.terminatorAngle, markup.art());
}

std::vector<Point> leaderStarts(const MarkupArt& markup) {
    const LabelStyle& style = *markup.markupData()->labelStyle();
    if (style.leaderType() == LabelStyle::Leader::none) return {};
    const bool hasTerminators = style.terminator()->termType() != TerminatorStyle::Type::noTerminator;

    std::vector<Point> starts;
    std::unique_ptr<Art> leader = markup.lastChild();
    // In a label with several leaders, the lowest piece is the border.
    if (leader && !isOpenPath(*leader)) leader = leader->priorSibling();
    while (leader && isOpenPath(*leader) && starts.size() < markup.sourceArtData().size()) {
        const std::vector<PathSegPoint> points = leader->path()->segPoints();
        if (points.empty()) break;
        starts.push_back(points.front().anchor);
        leader = leader->priorSibling();
        // The terminator lies directly above its line. Unless it is skipped, it would be taken for
        // the next leader or end the walk early.
        if (leader && hasTerminators) leader = leader->priorSibling();
    }
    return starts;
}

}  // namespace kel::dv
