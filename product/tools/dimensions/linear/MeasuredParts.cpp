#include "product/tools/dimensions/linear/MeasuredParts.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/ClickScale.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/dimensions/linear/SharedCorner.h"

#include <algorithm>

namespace kel::dv {

namespace {

constexpr double samePlace = SharedCorner::samePlace;

class MeasuredParts {
public:
    MeasuredParts(const DrawRequest& request, DimensionType type)
        : request_(request), clicked_(request.hits()), parts_(clicked_.size()) {
        wayMeasured_ = type == DimensionType::horizontal ? ArtboardPoint(1, 0)
                       : type == DimensionType::vertical ? ArtboardPoint(0, 1)
                                                         : clicked_.back().point() - clicked_.front().point();
        for (std::size_t i = 0; i < clicked_.size(); ++i) corners_.push_back(cornersAt(i));

        choosePart(&MeasuredParts::isPartOfBothEnds);
        choosePart(&MeasuredParts::leadsToNext);
        choose(&MeasuredParts::isLineFromEndToEnd);
        if (meansAny()) {
            choose(&MeasuredParts::isDivision);
            chooseAcross();
        } else {
            choose(&MeasuredParts::isLineAcross);
            chooseAcross();
            if (!std::ranges::all_of(parts_, isMeant) || measuresDoor()) parts_.assign(parts_.size(), nullptr);
        }
        choose(&MeasuredParts::isLeafOfDoor);
        choose(&MeasuredParts::isLineAcross);
    }

    /// Null where the click means what lies on top.
    const HitData* at(std::size_t click) const { return parts_[click] ? &parts_[click]->hit() : nullptr; }

private:
    using Corners = std::vector<SharedCorner>;

    // What may be meant

    /// All corners that lie where the click has hit one, the likeliest first.
    Corners cornersAt(std::size_t click) const {
        const HitData& clicked = clicked_[click];
        Corners all, corners;
        if (!isCorner(clicked)) return all;
        for (const HitData& hit : request_.allHits(click))
            if (isCorner(hit) && hit.point().closeTo(clicked.point(), samePlace) &&
                layerOfScale({hit.art()->artHandle(), clicked.art()->artHandle()}))
                all.emplace_back(hit);
        bool isBeneathShape = false;
        for (const SharedCorner& corner : all) {
            if (isMereColor(corner, all) || isFrame(corner, all.front())) continue;
            corners.push_back(corner);
            if (isBeneathShape) corners.back().setBeneathShape();
            isBeneathShape |= corner.isShape();
        }
        return corners;
    }
    /// Under a plan in single lines, a shape without a stroke may be no more than a colour: one of the lines leaves the
    /// corner along a side of it, and no click has hit the shape itself.
    bool isMereColor(const SharedCorner& shape, const Corners& corners) const {
        const auto hasStroke = [](const Art& path) { return path.path()->style().strokePaint; };
        if (shape.art().artType() != kPathArt || hasStroke(shape.art())) return false;
        const auto isAlongSide = [&](const ArtboardPoint& way) { return shape.sideAlong(way); };
        const auto isLineAlongSide = [&](const SharedCorner& line) {
            return !line.isShape() && hasStroke(line.art()) && std::ranges::any_of(line.sides(), isAlongSide);
        };
        const auto isOnShape = [&](const HitData& hit) { return hit.hit() && hit.art()->sameAs(&shape.art()); };
        return std::ranges::any_of(corners, isLineAlongSide) && std::ranges::none_of(clicked_, isOnShape);
    }
    /// Whether a part goes straight on where a single line on top leads away from it, as a glazing bar does. But if it
    /// has a side along the line, that may be the leaf of a door.
    bool isFrame(const SharedCorner& part, const SharedCorner& top) const {
        return leadsAcross(top) && part.goesStraightOn() && !part.sideAlong(top.sides().front());
    }

    // The rules that the header lists

    using Rule = bool (MeasuredParts::*)(const SharedCorner&, std::size_t click) const;

    bool isPartOfBothEnds(const SharedCorner& part, std::size_t click) const {
        const std::size_t last = clicked_.size() - 1;
        const auto leadsOn = [&](std::size_t end, std::size_t next) {
            return std::ranges::any_of(corners_[end], [&](const SharedCorner& each) { return isPartTo(each, next); });
        };
        return (click == 0 || click == last) && isPartTo(part, last - click) &&
               !(leadsOn(0, 1) && leadsOn(last, last - 1));
    }
    bool leadsToNext(const SharedCorner& part, std::size_t click) const {
        return isToNext(click, [&](std::size_t next) {
            const auto leadsBeyond = [&](const SharedCorner& other) {
                return isToNext(next, [&](std::size_t beyond) { return beyond != click && isPartTo(other, beyond); });
            };
            return isPartTo(part, next) || (part.isSingleLine() && cornerOf(part.art(), next) &&
                                            std::ranges::none_of(corners_[next], leadsBeyond));
        });
    }
    bool isLineFromEndToEnd(const SharedCorner& line, std::size_t click) const {
        const std::size_t last = clicked_.size() - 1;
        return (click == 0 || click == last) && line.isSingleLine() && cornerOf(line.art(), last - click) &&
               !onlyCarries(line.art());
    }
    bool isDivision(const SharedCorner& line, std::size_t click) const {
        return !line.isLineBeneathShape() && std::ranges::any_of(parts_, [&](const SharedCorner* part) {
            return part && isDivisionOf(part->art(), line) && !endsAtOpening(part->art(), click);
        });
    }
    bool runsAsMeasured(const SharedCorner& part, std::size_t click) const {
        const auto isFurniture = [&](const SharedCorner& line) { return isFurnitureAt(line, part); };
        return !part.isLineBeneathShape() && hasSideAlongRow(part) &&
               std::ranges::none_of(corners_[click], isFurniture);
    }
    bool isBesideFurniture(const SharedCorner& line, std::size_t click) const {
        return std::ranges::any_of(corners_[click],
                                   [&](const SharedCorner& shape) { return isFurnitureAt(line, shape); });
    }
    bool isLeafOfDoor(const SharedCorner& leaf, std::size_t click) const {
        return isToNext(click, [&](std::size_t next) {
            return corners_[next].size() == 1 && isDoor(corners_[next].front(), leaf);
        });
    }
    bool isLineAcross(const SharedCorner& line, std::size_t click) const {
        if (!leadsAcross(line)) return false;
        for (const SharedCorner& above : corners_[click]) {
            if (&above == &line) break;
            if (!isAslant(above) || !above.comesBackTo(line)) return false;
        }
        return true;
    }

    // What the rules go by

    /// Whether this holds for the click before or after.
    template <class Test>
    bool isToNext(std::size_t click, const Test& holds) const {
        return (click > 0 && holds(click - 1)) || (click + 1 < clicked_.size() && holds(click + 1));
    }
    const SharedCorner* cornerOf(const Art& art, std::size_t click) const {
        const auto isOfArt = [&](const SharedCorner& corner) { return corner.art().sameAs(&art); };
        const auto corner = std::ranges::find_if(corners_[click], isOfArt);
        return corner == corners_[click].end() ? nullptr : &*corner;
    }
    bool hasSideAlongRow(const SharedCorner& corner) const {
        return std::ranges::any_of(corner.sides(),
                                   [this](const ArtboardPoint& side) { return areParallel(side, wayMeasured_); });
    }
    bool isSquare(const ArtboardPoint& way) const { return areParallel(way, {-wayMeasured_.y, wayMeasured_.x}); }
    bool leadsAcross(const SharedCorner& line) const { return line.isSingleLine() && isSquare(line.sides().front()); }

    /// Whether the straight sides of an open line lead neither along the row nor square to it, neither level nor
    /// upright.
    bool isAslant(const SharedCorner& line) const {
        const auto isStraightened = [this](const ArtboardPoint& way) {
            return areParallel(way, wayMeasured_) || isSquare(way) || areParallel(way, {1, 0}) ||
                   areParallel(way, {0, 1});
        };
        return !line.isShape() && !line.sides().empty() && std::ranges::none_of(line.sides(), isStraightened);
    }
    bool isSign(const SharedCorner& line) const { return !line.isShape() && (line.hasArc() || isAslant(line)); }
    /// Whether it is a part with a corner at the other click too. An open line that is aslant at both may be a sign,
    /// and one without length was drawn by a slip.
    bool isPartTo(const SharedCorner& part, std::size_t otherClick) const {
        const SharedCorner* other = part.isSingleLine() ? nullptr : cornerOf(part.art(), otherClick);
        if (!other || part.isShape()) return other;
        return !part.hasArc() && !part.sides().empty() &&
               (!isAslant(part) || !isAslant(*other) || part.leadsStraightTo(other->place()));
    }
    /// Whether an open line leaves the row at one click and only comes back at another, as a terrace does at its house.
    bool isAddition(const SharedCorner& line) const {
        const auto leadsToClick = [&](const SharedCorner& corner) {
            const auto isAhead = [&](const HitData& click) { return corner.leadsStraightTo(click.point()); };
            return corner.art().sameAs(&line.art()) && std::ranges::any_of(clicked_, isAhead);
        };
        return !line.isShape() && std::ranges::none_of(corners_, [&](const Corners& corners) {
            return std::ranges::any_of(corners, leadsToClick);
        });
    }
    bool isDoor(const SharedCorner& swing, const SharedCorner& leaf) const {
        return isSign(swing) && swing.leadsBeside(leaf);
    }
    /// Whether this holds for a corner at the one click and a corner at the other.
    template <class Test>
    bool anyPair(std::size_t click, std::size_t next, const Test& holds) const {
        return std::ranges::any_of(corners_[click], [&](const SharedCorner& one) {
            return std::ranges::any_of(corners_[next], [&](const SharedCorner& other) { return holds(one, other); });
        });
    }
    bool isDoorBetween(std::size_t click, std::size_t next) const {
        return anyPair(click, next, [this](const SharedCorner& one, const SharedCorner& other) {
            return isDoor(one, other) || isDoor(other, one);
        });
    }
    bool measuresDoor() const {
        for (std::size_t i = 1; i < corners_.size(); ++i)
            if (isDoorBetween(i - 1, i)) return true;
        return false;
    }

    bool isDivisionOf(const Art& path, const SharedCorner& line) const {
        return leadsAcross(line) && line.divides(path);
    }
    /// Whether a door or another opening lies between this click and one beside it, and not a room of the divided path.
    bool endsAtOpening(const Art& path, std::size_t click) const {
        return isToNext(click, [&](std::size_t next) {
            const auto isDivision = [&](const SharedCorner& line) { return isDivisionOf(path, line); };
            return !cornerOf(path, next) && std::ranges::none_of(corners_[next], isDivision) &&
                   (isDoorBetween(click, next) || isOpeningBetween(click, next));
        });
    }
    /// Whether one and the same art has a corner at both clicks, or lines lead away alike, as jambs do. Lines along the
    /// row are no jambs: they may be the leaf of an open door, and a window as wide.
    bool isOpeningBetween(std::size_t click, std::size_t next) const {
        return anyPair(click, next, [this](const SharedCorner& one, const SharedCorner& other) {
            return one.art().sameAs(&other.art()) ||
                   (one.leadsAwayLike(other) && !areParallel(one.sides().front(), wayMeasured_));
        });
    }

    /// Whether a line from end to end of the row only carries things, as the ground does houses, or a beam its loads.
    bool onlyCarries(const Art& line) const {
        const std::size_t last = clicked_.size() - 1;
        const auto isSupport = [this](std::size_t end) {
            const SharedCorner& top = corners_[end].front();
            return top.isShape() && !hasSideAlongRow(top);
        };
        return (isSupport(0) && isSupport(last)) ||
               ((hasThingsOnSide(1) || hasThingsOnSide(-1)) && !meetsWall(line, 0) && !meetsWall(line, last));
    }
    /// Whether something stands at both ends of the row and between them, on that side of it.
    bool hasThingsOnSide(int side) const {
        const ArtboardPoint start = clicked_.front().point(), way = clicked_.back().point() - start;
        const auto isThere = [&](const SharedCorner& corner) {
            const ArtboardPoint toMiddle = corner.art().noStrokeBounds().midCenter() - start;
            return side * plugin::cross(way, toMiddle) > samePlace * (ArtboardPoint() | way);
        };
        const auto hasAny = [&](const Corners& corners) { return std::ranges::any_of(corners, isThere); };
        return hasAny(corners_.front()) && hasAny(corners_.back()) &&
               std::any_of(corners_.begin() + 1, corners_.end() - 1, hasAny);
    }
    bool meetsWall(const Art& line, std::size_t end) const {
        const SharedCorner& corner = *cornerOf(line, end);
        return std::ranges::any_of(request_.allHits(end), [&](const HitData& hit) { return isWallAt(corner, hit); });
    }
    /// Whether this is a wall that the line meets at its end: another line, or a shape with a side that goes straight
    /// on. An outer wall may also run past the end of an inner one. What lies along the line itself is no wall.
    static bool isWallAt(const SharedCorner& end, const HitData& hit) {
        const bool isArt = hit.onOutline() ? !MarkupArt(hit.art()).isMarkupArtChild() : isCorner(hit);
        if (!isArt) return false;
        const SharedCorner other(hit, end.place());
        const ArtboardPoint& way = end.sides().front();
        if (other.sideAlong(way)) return false;
        // An arc has no straight side, but may end there.
        if (!other.isShape()) return !other.sides().empty() || hit.point().closeTo(end.place(), samePlace);
        return other.sideAlong(way * -1) || other.goesStraightOn();
    }

    /// Whether a shape has a shorter side along a single line that leads away square to the row, as furniture has at a
    /// partition. A longer shape may be the wall against which a door opens, and the line the leaf of that door.
    bool isFurnitureAt(const SharedCorner& line, const SharedCorner& shape) const {
        if (!shape.isShape() || !leadsAcross(line) || (line.isLineBeneathShape() && !measuresLines_)) return false;
        const ArtboardPoint &way = line.sides().front(), *side = shape.sideAlong(way);
        return side && (ArtboardPoint() | *side) < (ArtboardPoint() | way) - samePlace;
    }

    // Choosing

    static bool isMeant(const SharedCorner* part) { return part; }
    bool meansAny() const { return std::ranges::any_of(parts_, isMeant); }

    /// Takes an addition only where nothing else suits.
    void choosePart(Rule suits) {
        choose(suits, /*evenAdditions=*/false);
        choose(suits);
    }
    /// Gives each click that means nothing yet the likeliest that suits.
    void choose(Rule suits, bool evenAdditions = true) {
        for (std::size_t i = 0; i < parts_.size(); ++i) {
            if (parts_[i]) continue;
            const auto isSuitable = [&](const SharedCorner& corner) {
                return (this->*suits)(corner, i) && (evenAdditions || !isAddition(corner));
            };
            const auto part = std::ranges::find_if(corners_[i], isSuitable);
            if (part != corners_[i].end()) parts_[i] = &*part;
        }
    }
    void chooseAcross() {
        measuresLines_ =
            std::ranges::any_of(parts_, [](const SharedCorner* part) { return part && part->isSingleLine(); });
        choose(&MeasuredParts::runsAsMeasured);
        choose(&MeasuredParts::isBesideFurniture);
    }

    const DrawRequest& request_;
    /// What lies on top at each click, and all corners there.
    const std::vector<HitData> clicked_;
    std::vector<Corners> corners_;
    /// What each click means so far.
    std::vector<const SharedCorner*> parts_;
    ArtboardPoint wayMeasured_;
    /// Whether a click means a single line. A line beneath furniture may then be a partition.
    bool measuresLines_ = false;
};

}  // namespace

DrawRequest withMeasuredParts(const DrawRequest& request, DimensionType type) {
    const MeasuredParts parts(request, type);
    DrawRequest other = request;
    for (std::size_t i = 0; i < other.clicks.size(); ++i)
        if (const HitData* part = parts.at(i)) other.clicks[i].givenHit = *part;
    return other;
}

}  // namespace kel::dv
