/*
 * Composes what a label says, draws a border for it and fits that border to the leader. The text
 * is worked out from the style's format and recorded with the click, then drawn provisionally so
 * that its size can go into the border's plan. Drawing the border gives its art and the centre for
 * the text. Moving or fitting the border changes that centre, so the text is put in place after
 * that. Lengths on the page are turned into real ones by the scale of the art they belong to.
 */
#include "product/tools/labels/LabelHead.h"

#include "foundation/text/Strings.h"
#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/art/paths/PathCrossings.h"
#include "product/markup/ClickScale.h"
#include "product/markup/Measures.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/tools/pieces/Pieces.h"
#include "product/units/Formatting.h"
#include "product/units/LabelNumbering.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <optional>
#include <set>

namespace kel::dv {

namespace {

using Border = LabelStyle::Border;
using Pin = plugin::BoundsPinPointType;
using Point = ArtboardPoint;

// The text

/// A plate with holes is a compound path. A label on a hole tells of that hole alone, and any other of the whole plate.
std::unique_ptr<Art> labelledObject(const Art& clicked) {
    // The parent is checked first, so that a path is asked for only when the art belongs to a
    // compound path.
    std::unique_ptr<Art> plate = clicked.parent();
    if (!plate || plate->artType() != kCompoundPathArt) return clicked.clone();
    // One point of the outline decides. In a ring, a point of the inner circle lies within the
    // outer one, so the inner circle is described alone. No other member surrounds the outer
    // circle, so a click there describes the whole ring.
    const ArtboardPoint onOutline = clicked.path()->midPoint();
    const auto isAround = [&](const std::unique_ptr<Art>& member) {
        return !member->sameAs(&clicked) && member->path()->closed() && member->path()->containsPoint(onOutline);
    };
    return std::ranges::any_of(plate->children(), isAround) ? clicked.clone() : std::move(plate);
}

/// What a label tells of its art, in points in reality.
struct Geometry {
    ArtboardRect box;
    double openLength = 0, perimeter = 0, area = 0;

    /// Nothing when no art was hit that can be measured.
    static std::optional<Geometry> of(const std::vector<HitData>& labelled) {
        // Art that several leaders point to counts once.
        std::set<AIArtHandle> known;
        // Art may be drawn at different scales, so measures are summed for each scale and
        // converted before they are added up.
        std::map<double, Measures> byScale;
        for (const HitData& hit : labelled) {
            const std::unique_ptr<Art> object = hit.hit() ? labelledObject(*hit.art()) : nullptr;
            // Clicks on two members of a plate can both lead to the plate, so the handle compared
            // is that of the object found. The scale is still looked up by the art that was
            // clicked.
            if (object && known.insert(object->artHandle()).second)
                byScale[scaleOfClicks({hit.art()->artHandle()})].add(*object);
        }

        std::optional<Geometry> all;
        for (const auto& [scale, measures] : byScale) {
            if (!measures.hasBounds()) continue;
            const ArtboardRect onPage = measures.bounds(), box(onPage.topLeft() / scale, onPage.bottomRight() / scale);
            // The first box starts the union. Starting from an empty one would draw the origin
            // into it.
            if (!all) all = Geometry{box};
            all->box = all->box.unionRects(box);
            all->openLength += measures.openLength / scale;
            all->perimeter += measures.perimeter / scale;
            // An area shrinks with the square of the scale. At a scale of 0.5, a length of 50 on
            // the page is 100 in reality, and an area of 200 is 800.
            all->area += measures.area / (scale * scale);
        }
        return all;
    }
};

// With no hits at all there is a fixed message. With hits but nothing measurable, the text gives
// the position of the first hit, whatever the style hides. Otherwise the style picks the lines.
std::string geometryText(const std::vector<HitData>& labelled, const NewMarkup& markup) {
    const LabelStyle& style = markup.labelStyle();
    if (labelled.empty()) return productText("LabelToolNoGeometryDataKey");
    const std::optional<Geometry> art = Geometry::of(labelled);
    // A point without art has no scale of its own, so the markup's is used.
    const Point corner = art ? art->box.topLeft() : labelled.front().point() / markup.scale();

    std::string text;
    const auto line = [&](bool shown, const char* key, double value,
                          FormattingDimType type = FormattingDimType::length) {
        if (!shown) return;
        // The break goes before each line but the first, so hidden lines leave no gaps.
        text += (text.empty() ? "" : "\n") + productText(key) +
                convertPointsAndFormatNumber(value, style.units(), type, true);
    };
    line(!art || style.geoShowX(), "LabelXPosStrKey", corner.x);
    // Values grow downwards on the page, so the sign is turned for users whose axis points up.
    line(!art || style.geoShowY(), "LabelYPosStrKey", userPrefs().positiveYGoesUp() ? -corner.y : corner.y);
    if (!art) return text;
    line(style.geoShowW(), "LabelWidthStrKey", art->box.size.width);
    line(style.geoShowH(), "LabelHeightStrKey", art->box.size.height);
    // A perimeter above zero means that closed art is among the hits. The length of open art is
    // then added under the same heading, and an area makes sense.
    const bool isClosed = art->perimeter > 0;
    line(style.geoShowP(), isClosed ? "LabelPerimStrKey" : "LabelLengthStrKey", art->openLength + art->perimeter);
    line(style.geoShowA() && isClosed, "LabelAreaStrKey", art->area, FormattingDimType::area);
    return text;
}

// The border

/// Draws the shapes of borders around a text.
class BorderShapes {
public:
    // The radius leaves room around the longer side of the text. For a text of 40 by 10 and a
    // spacing of 4 it is 44 / 2 + 4 = 26. The frame is then 52 by 52, or 52 by 18 when stretched.
    BorderShapes(const BorderPlan& plan, const LabelLeader& leader, const NewMarkup& markup)
        : plan_(plan),
          leader_(leader),
          parent_(&markup.art()),
          look_(markup.labelStyle().borderShapePathStyle()),
          space_(markup.labelStyle().borderSpacing()),
          radius_((longerSide() + space_) / 2 + space_) {}

    LabelBorder draw() const {
        switch (plan_.shape) {
            // The text still needs a place, and gets the one it would have in a circle.
            case Border::none:
                return {Art::none(), circleCenter()};
            case Border::circle:
                return round();
            case Border::datumTarget:
                return divided(round());
            case Border::triangle:
                return plan_.stretched ? trapezoid() : triangle();
            case Border::hexagon:
                return hexagon();
            case Border::flag:
                return flag();
            case Border::diamond:
                return diamond();
            case Border::roundedRectangle:
                return {plugin::draw::roundedRect(frame(), frame().size.height / 4, parent_, &look_),
                        frame().midCenter()};
            default:
                return {plugin::draw::rect(frame(), parent_, &look_), frame().midCenter()};
        }
    }

private:
    double longerSide() const { return std::max(plan_.text.width, plan_.text.height); }
    double triangleSide() const { return 2 * ((longerSide() + space_) / std::numbers::sqrt3 + space_); }
    double stretchedHeight() const { return plan_.text.height + 2 * space_; }
    // Level distance from the head point, to the side on which the border extends.
    Point beside(double distance) const { return leader_.head.offset(plan_.extendLeft ? -distance : distance, 0); }
    // Both cases put the head point on the circle. Moving along the leader makes it aim at the
    // centre.
    Point circleCenter() const {
        return plan_.continuesLeader ? leader_.head.move(radius_, leader_.terminatorAngle) : beside(radius_);
    }
    /// A box that has the head point in the middle of one side.
    ArtboardRect box(double width, double height) const {
        const Point center = beside(width / 2);
        return ArtboardRect::XYWidthHeight(center.x - width / 2, center.y - height / 2, width, height);
    }
    ArtboardRect frame() const { return box(2 * radius_, plan_.stretched ? stretchedHeight() : 2 * radius_); }

    // A stretched circle becomes a pill, whose corner radius of half the height makes round ends.
    // It sits beside the head point even if the plan continues the leader.
    LabelBorder round() const {
        if (!plan_.stretched)
            return {plugin::draw::ellipse(circleCenter(), 2 * radius_, 2 * radius_, true, parent_, &look_),
                    circleCenter()};
        const ArtboardRect pill = box(plan_.text.width + 2 * space_, stretchedHeight());
        return {plugin::draw::roundedRect(pill, pill.size.height / 2, parent_, &look_), pill.midCenter()};
    }

    LabelBorder divided(LabelBorder shape) const {
        // The circle moves into a group with its bar, so that the two are handled as one piece.
        auto group = std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, parent_);
        shape.art->reorder(kPlaceInsideOnTop, group.get());
        // The circle's own centre point is hidden here, because labelHeadBorder() gets to see the
        // group alone.
        shape.art->setCenterPointVisible(false);
        const ArtboardRect bounds = shape.art->noStrokeBounds();
        plugin::draw::line(bounds.pointFromPinPoint(Pin::midLeft), bounds.pointFromPinPoint(Pin::midRight), group.get(),
                           &look_);
        return {std::move(group), shape.center};
    }

    /// The head point lies on the near side, at half the height.
    LabelBorder triangle() const {
        const double side = triangleSide();
        // At half its height the triangle is half as wide as its side, so the centre is a quarter
        // of the side away. The centre lies a third up from the base, a sixth of the height below
        // the head point. For a side of 60 this gives 15 sideways and 8.66 down.
        const Point center = beside(side / 4).offset(0, side / (4 * std::numbers::sqrt3));
        return {plugin::draw::triangle(center, side, parent_, &look_), center};
    }

    LabelBorder trapezoid() const {
        const double half = triangleSide() / 2, rise = space_ + std::min(plan_.text.width, plan_.text.height) / 2;
        // This gives the ends the 60° slope of the triangle. The middle of the height keeps the
        // triangle's side as its width, so the head point, half of that from the centre, touches
        // the slope. With a rise of 9 each end leans out by 5.2 at the bottom and in by as much at
        // the top.
        const double slant = rise / std::numbers::sqrt3;
        const Point center = beside(half);
        return {plugin::draw::polygon({center.offset(half + slant, rise), center.offset(half - slant, -rise),
                                       center.offset(slant - half, -rise), center.offset(-half - slant, rise)},
                                      parent_, &look_),
                center};
    }

    LabelBorder hexagon() const {
        if (plan_.stretched) {
            // The chamfer of half the height turns both ends into points, and the wider spacing
            // makes up for the corners this takes away.
            const ArtboardRect stretched = box(plan_.text.width + 4 * space_, stretchedHeight());
            return {plugin::draw::chamferedRect(stretched, stretched.size.height / 2, parent_, &look_),
                    stretched.midCenter()};
        }
        // A star of three points with equal radii has six corners at one distance from its centre,
        // which is a regular hexagon. The turn by 30° brings corners to where the middles of its
        // sides were.
        LabelBorder border{plugin::draw::star(beside(radius_), 3, radius_, radius_, parent_, &look_), beside(radius_)};
        border.art->rotate(Angle(30, Angle::degrees), false);
        return border;
    }

    /// The flag stands on the head point, and turns with the leader.
    LabelBorder flag() const {
        constexpr double extraLength = 18;
        // box() has the head point halfway up one side. Raising it by half its height puts that
        // point at a lower corner.
        const ArtboardRect level = box(plan_.text.width + 4 * space_ + extraLength, stretchedHeight());
        const ArtboardRect standing(level.origin.offset(0, -level.size.height / 2), level.size);
        // A leader that goes straight up, at 90°, leaves the flag level. The centre is turned
        // about the head point by the same angle as the art, so that the two stay together.
        const Angle turn = leader_.terminatorAngle - Angle::Pi() / 2;
        LabelBorder border{plugin::draw::rect(standing, parent_, &look_),
                           standing.midCenter().rotate(leader_.head, turn)};
        border.art->rotate(turn, leader_.head, false);
        return border;
    }

    LabelBorder diamond() const {
        const ArtboardRect outer = frame();
        const double half = outer.size.height / 2;
        const Point left = outer.pointFromPinPoint(Pin::midLeft), right = outer.pointFromPinPoint(Pin::midRight);
        // The ends slope at 45°. The plain frame is a square, where the two upper corners would
        // coincide, as would the two lower ones, so four points are enough.
        const std::vector<Point> corners =
            plan_.stretched ? std::vector{left,  left.offset(half, -half),  right.offset(-half, -half),
                                          right, right.offset(-half, half), left.offset(half, half)}
                            : std::vector{left, left.offset(half, -half), right, left.offset(half, half)};
        return {plugin::draw::polygon(corners, parent_, &look_), outer.midCenter()};
    }

    // The order matters: radius_ is computed from plan_ and space_, which must be initialised
    // before it. The plan and the leader are held by reference and must outlive this object.
    const BorderPlan& plan_;
    const LabelLeader& leader_;
    const Art* const parent_;
    const AIPathStyle look_;
    const double space_, radius_;
};

/// Where the leader comes from if it is taken to be straight: the art, or the middle of a curved leader.
Point approach(const LabelLeader& leader, const Point& artPoint) {
    if (leader.points.size() != 2 || !leader.points[0].curved(leader.points[1])) return artPoint;
    const plugin::Bezier curve(leader.points[0], leader.points[1]);
    // The parameter is looked up by length, since equal steps of t do not cover equal lengths of a
    // curve.
    return curve.evaluate(curve.tAtLength(curve.length() / 2));
}

}  // namespace

ArtboardPoint middleOfBorder(const Art& border, LabelStyle::Border shape) {
    const ArtboardRect bounds = border.noStrokeBounds();
    // The middle of a triangle is a third up from its base, while that of its bounds is halfway
    // up. The difference is a sixth of the height, downwards.
    return bounds.midCenter().offset(0, shape == Border::triangle ? bounds.size.height / 6 : 0);
}

std::string labelText(LabelStyle::Format format, const std::vector<HitData>& labelled, const NewMarkup& markup,
                      SourceArtData& click) {
    const LabelStyle& style = markup.labelStyle();
    const auto text = [&] {
        switch (format) {
            case LabelStyle::Format::letters:
                return formatLabelAlpha(markup.letter(), style);
            case LabelStyle::Format::numbers:
                return formatLabelNumber(markup.number(), style);
            case LabelStyle::Format::geometry:
                return geometryText(labelled, markup);
            default:
                return markup.customText();
        }
    }();
    // Letter and number are recorded for every format, not just the one shown.
    click.setOriginalAlphaValue(markup.letter());
    click.setOriginalNumericValue(markup.number());
    click.setOriginalText(text);
    return text;
}

std::optional<std::array<std::string, 2>> splitCustomText(const NewMarkup& markup) {
    std::vector<std::string> parts;
    // For other formats the list stays empty, so they end in the same refusal as a text with one
    // part or three.
    if (markup.labelStyle().format() == LabelStyle::Format::custom)
        utils::stringSplit(markup.customText(), markupOriginalTextDelimiter, parts);
    if (parts.size() != 2) return {};
    return std::array{parts[0], parts[1]};
}

std::unique_ptr<Art> draw::labelHeadText(const std::string& text, const Point& center,
                                         ATE::ParagraphJustification justification, const NewMarkup& markup) {
    auto art = styledText(text, center, justification, markup.labelStyle(), markup.art());
    // Justified text does not have its middle at the point it is set from, so it is centred
    // afterwards.
    art->move(center, Pin::midCenter, false);
    return art;
}

std::unique_ptr<Art> draw::labelHeadText(const std::string& text, const LabelLeader& leader, const NewMarkup& markup) {
    // The head point is provisional here. The text is drawn to be measured, and placeHeadText()
    // moves it later.
    return labelHeadText(text, leader.head, leader.leadsLeft() ? ATE::rightJustified : ATE::leftJustified, markup);
}

void draw::placeHeadText(Art& text, const Point& center, const NewMarkup& markup) {
    // The border was drawn after the text and would otherwise lie over it.
    text.reorder(kPlaceInsideOnTop, &markup.art());
    text.move(center, Pin::midCenter, false);
}

LabelBorder draw::labelHeadBorder(const BorderPlan& plan, const LabelLeader& leader, const NewMarkup& markup) {
    LabelBorder border = BorderShapes(plan, leader, markup).draw();
    border.art->setCenterPointVisible(false);
    namePiece(*border.art, "Dovlabels_BorderArtStrKey");
    return border;
}

void LabelBorder::moveTo(const Point& place, Pin pin, Border shape) {
    art->move(place, pin, true);
    // The old centre went stale with the move, and callers place the text by it.
    center = middleOfBorder(*art, shape);
}

/// The border starts centred on the head point and is pushed along the leader until that crosses it.
void LabelBorder::fitTo(const LabelLeader& leader, const Point& artPoint, Border shape) {
    // The line from here to the centre runs parallel to the leader, as if the leader ended in the
    // middle of the border.
    const Point from = center + (approach(leader, artPoint) - leader.head);
    const std::optional<Meeting> meeting = meetWhilePushed(from, center, leader.terminatorAngle);
    // Without a crossing the border stays centred where it was.
    if (!meeting) return art->move(center, Pin::midCenter, true);
    // The crossing becomes the pin, so that this very point of the outline lands on the leader's
    // end.
    art->move(leader.head, meeting->point, true);
    center = middleOfBorder(*art, shape);
}

/// Moving the line backwards gives the same crossing as pushing the border forwards, but changes no art.
std::optional<LabelBorder::Meeting> LabelBorder::meetWhilePushed(const Point& from, const Point& to,
                                                                 const Angle& direction) const {
    constexpr int mostSteps = 100;
    // The steps follow the size of the border and cover the root of its area in all. An area of
    // 2500 gives steps of 0.5 and a reach of 50.
    const Point step = Point::LengthAngle(std::sqrt(art->area()) / mostSteps, direction);
    const std::unique_ptr<Art> noArt = Art::none();
    // A short leader may lie wholly inside the border and cross nothing at first. In a circle of
    // radius 20, with the line starting 5 from the centre, a step is about 0.354, and step 43 is
    // the first to push the line out through the edge. The limit ends the search if no crossing
    // turns up.
    for (int steps = 1; steps <= mostSteps; ++steps) {
        const Point push = step * steps;
        const auto crossings =
            plugin::PathCrossings({{from - push, true}, {to - push, true}}, false, *noArt, false).with(*art);
        if (!crossings.empty()) return Meeting{crossings.front().point, push};
    }
    return {};
}

}  // namespace kel::dv
