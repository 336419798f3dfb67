#include "product/tools/dimensions/linear/MeasuredParts.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/ClickScale.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/StraightRun.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

constexpr double samePlace = 0.01;
/// How far before an outline a line that leads to it may end.
constexpr double reach = 0.5;

/// Whether two ways are parallel, but for the little that lines drawn by hand may lean.
bool areParallel(const ArtboardPoint& one, const ArtboardPoint& other) {
    constexpr double leaning = 0.01;
    return std::abs(plugin::cross(one, other)) <= leaning * (ArtboardPoint() | one) * (ArtboardPoint() | other);
}

bool leadSameWay(const ArtboardPoint& one, const ArtboardPoint& other) {
    return areParallel(one, other) && one.dotProduct(other) > 0;
}

bool isOpenLine(const Art& art) { return art.artType() == kPathArt && !art.path()->closed(); }

bool hasStroke(const Art& path) { return path.path()->style().strokePaint; }

/// The ways of the straight sides that start at a place. A side that runs through it leads both ways. Symbols and
/// pictures have the sides of their box.
std::vector<ArtboardPoint> sidesFrom(const Art& art, const ArtboardPoint& start) {
    std::vector<ArtboardPoint> ways;
    const auto add = [&](const ArtboardPoint& end) {
        if (!end.closeTo(start, samePlace)) ways.push_back(end - start);
    };
    if (art.artType() != kPathArt) {
        const ArtboardRect box = art.noStrokeBounds();
        const ArtboardPoint opposite = box.topLeft() + box.bottomRight() - start;
        add({opposite.x, start.y});
        add({start.x, opposite.y});
        return ways;
    }
    for (const plugin::Bezier& side : art.path()->beziers()) {
        if (side.curved() || !side.tNear(start, samePlace)) continue;
        add(side.endPoint());
        add(side.startPoint());
    }
    return ways;
}

/// A corner of some art that lies where a click has hit one.
struct Corner {
    HitData hit;
    std::vector<ArtboardPoint> sides;
    /// Whether a shape comes before this single line. It may then be hatching that ends there.
    bool isLineBeneath = false;
    bool isMereColor = false;

    const Art& art() const { return *hit.art(); }
    bool isPart() const { return !isLineBeneath && !isMereColor; }
    bool isShape() const { return !isOpenLine(art()) && !isMereColor; }
    bool hasSideAlong(const ArtboardPoint& way) const {
        return std::ranges::any_of(sides, [&](const ArtboardPoint& side) { return leadSameWay(side, way); });
    }
};

class MeasuredParts {
public:
    MeasuredParts(const DrawRequest& request, DimensionType type)
        : request_(request), clicked_(request.hits()), parts_(clicked_.size()) {
        wayMeasured_ = type == DimensionType::horizontal ? ArtboardPoint(1, 0)
                       : type == DimensionType::vertical ? ArtboardPoint(0, 1)
                                                         : clicked_.back().point() - clicked_.front().point();
        for (std::size_t i = 0; i < clicked_.size(); ++i) corners_.push_back(cornersAt(i));

        choose(&MeasuredParts::isPartToNext);
        choose(&MeasuredParts::isSectionToNext);
        if (!parts_.front() || !parts_.back()) choosePartOfBothEnds();
        choose(&MeasuredParts::isLineFromEndToEnd);
        choose(&MeasuredParts::isLineToNext);
        choose(&MeasuredParts::isDivision);
        if (std::ranges::all_of(parts_, [](const HitData* part) { return !part; })) return;
        measuresLines_ =
            std::ranges::any_of(parts_, [](const HitData* part) { return part && isSingleLine(*part->art()); });
        choose(&MeasuredParts::runsAsMeasured);
        choose(&MeasuredParts::isPartition);
    }

    /// Null where the click means what lies on top.
    const HitData* at(std::size_t click) const { return parts_[click]; }

private:
    /// All corners that lie where the click has hit one, the likeliest first.
    std::vector<Corner> cornersAt(std::size_t click) const {
        const HitData& clicked = clicked_[click];
        std::vector<Corner> corners;
        if (!isCorner(clicked)) return corners;
        for (const HitData& hit : request_.allHits(click))
            if (isCorner(hit) && hit.point().closeTo(clicked.point(), samePlace) &&
                layerOfScale({hit.art()->artHandle(), clicked.art()->artHandle()}))
                corners.push_back({hit, sidesFrom(*hit.art(), hit.point())});
        for (Corner& corner : corners) corner.isMereColor = isMereColor(corner, corners);
        bool isBeneathShape = false;
        for (Corner& corner : corners) {
            corner.isLineBeneath = isBeneathShape && isSingleLine(corner.art());
            isBeneathShape |= corner.isShape();
        }
        return corners;
    }

    /// Under a plan in single lines, a shape without a stroke may be no more than a colour: one of the lines leaves the
    /// corner along a side of it, and no click has hit the shape itself.
    bool isMereColor(const Corner& shape, const std::vector<Corner>& corners) const {
        if (shape.art().artType() != kPathArt || hasStroke(shape.art())) return false;
        const auto isAlongSide = [&](const ArtboardPoint& way) { return shape.hasSideAlong(way); };
        const auto isLineAlongSide = [&](const Corner& line) {
            return isOpenLine(line.art()) && hasStroke(line.art()) && std::ranges::any_of(line.sides, isAlongSide);
        };
        const auto isOnShape = [&](const HitData& hit) { return hit.hit() && hit.art()->sameAs(&shape.art()); };
        return std::ranges::any_of(corners, isLineAlongSide) && std::ranges::none_of(clicked_, isOnShape);
    }

    // What a corner may be for a click: the rules that the header lists

    using Rule = bool (MeasuredParts::*)(const Corner&, std::size_t click) const;

    bool isPartToNext(const Corner& part, std::size_t click) const {
        return isToNext(click, [&](std::size_t next) { return isPartTo(part, click, next); });
    }
    bool isSectionToNext(const Corner& part, std::size_t click) const {
        return part.isPart() && isOpenLine(part.art()) && part.art().path()->segPointCount() > 3 &&
               std::ranges::none_of(part.art().path()->beziers(), &plugin::Bezier::curved) &&
               isToNext(click, [&](std::size_t next) { return cornerOf(part.art(), next); });
    }
    bool isLineFromEndToEnd(const Corner& line, std::size_t click) const {
        const std::size_t last = clicked_.size() - 1;
        return (click == 0 || click == last) && isLineTo(line, click, last - click) && !onlyCarriesShapes(line.art());
    }
    bool isLineToNext(const Corner& line, std::size_t click) const {
        return isToNext(click, [&](std::size_t next) {
            return isLineTo(line, click, next) && (!parts_[next] || isSingleLine(*parts_[next]->art()));
        });
    }
    bool isDivision(const Corner& line, std::size_t) const {
        const auto isDivided = [&](const HitData* part) { return part && divides(line, *part->art()); };
        return !line.isLineBeneath && leadsAcrossRow(line) && std::ranges::any_of(parts_, isDivided);
    }
    bool runsAsMeasured(const Corner& part, std::size_t click) const {
        const auto isAlong = [this](const ArtboardPoint& way) { return areParallel(way, wayMeasured_); };
        const auto isPartitionBeside = [&](const Corner& line) {
            return isBeside(part, line) && isPartition(line, click);
        };
        return part.isPart() && std::ranges::any_of(part.sides, isAlong) &&
               std::ranges::none_of(corners_[click], isPartitionBeside);
    }
    /// A line beneath a shape may also be a joint or a grid line. It counts only where the row measures single lines.
    bool isPartition(const Corner& line, std::size_t click) const {
        return (measuresLines_ || !line.isLineBeneath) &&
               std::ranges::any_of(corners_[click], [&](const Corner& shape) { return isBeside(shape, line); });
    }

    /// Whether this holds for the click before or after.
    template <class Test>
    bool isToNext(std::size_t click, const Test& holds) const {
        return (click > 0 && holds(click - 1)) || (click + 1 < clicked_.size() && holds(click + 1));
    }
    /// Whether it is a part at both clicks, to which an open line leads along a straight side.
    bool isPartTo(const Corner& part, std::size_t from, std::size_t to) const {
        const Corner* other = part.isPart() ? cornerOf(part.art(), to) : nullptr;
        return other && other->isPart() && (!isOpenLine(part.art()) || leadsStraight(part, from, to));
    }
    bool isLineTo(const Corner& line, std::size_t from, std::size_t to) const {
        return isSingleLine(line.art()) && cornerOf(line.art(), to) && leadsStraight(line, from, to);
    }
    /// Whether a line from end to end of the row only carries shapes, as the ground does houses.
    bool onlyCarriesShapes(const Art& line) const {
        return (hasShapesOnSide(1) || hasShapesOnSide(-1)) && !meetsWall(line, 0) &&
               !meetsWall(line, clicked_.size() - 1);
    }
    /// Whether shapes stand at both ends of the row, and something between them, on that side of it.
    bool hasShapesOnSide(int side) const {
        const ArtboardPoint start = clicked_.front().point(), way = clicked_.back().point() - start;
        const auto isThere = [&](const Corner& corner) {
            const ArtboardPoint toMiddle = corner.art().noStrokeBounds().midCenter() - start;
            return side * plugin::cross(way, toMiddle) > samePlace * (ArtboardPoint() | way);
        };
        const auto isShapeThere = [&](const Corner& corner) { return corner.isShape() && isThere(corner); };
        const auto hasAny = [&](const std::vector<Corner>& corners) { return std::ranges::any_of(corners, isThere); };
        return std::ranges::any_of(corners_.front(), isShapeThere) &&
               std::ranges::any_of(corners_.back(), isShapeThere) &&
               std::any_of(corners_.begin() + 1, corners_.end() - 1, hasAny);
    }
    bool meetsWall(const Art& line, std::size_t end) const {
        const Corner& corner = *cornerOf(line, end);
        return std::ranges::any_of(request_.allHits(end), [&](const HitData& hit) { return isWallAt(corner, hit); });
    }
    /// Whether this is a wall that the line meets at its end: another line, or a shape with a side that goes straight
    /// on. An outer wall may also run past the end of an inner one. What lies along the line itself is no wall.
    static bool isWallAt(const Corner& end, const HitData& hit) {
        const ArtboardPoint &place = end.hit.point(), &way = end.sides.front();
        const bool isArt = hit.onOutline() ? !MarkupArt(hit.art()).isMarkupArtChild() : isCorner(hit);
        if (!isArt) return false;
        const Corner other{hit, sidesFrom(*hit.art(), place)};
        if (other.hasSideAlong(way)) return false;
        // An arc has no straight side, but may end there.
        if (isOpenLine(other.art())) return !other.sides.empty() || hit.point().closeTo(place, samePlace);
        const auto goesOn = [&](const ArtboardPoint& side) { return other.hasSideAlong(side * -1); };
        return goesOn(way) || std::ranges::any_of(other.sides, goesOn);
    }
    /// Whether a shape has a shorter side along a single line that leads away square to the row, as furniture has at a
    /// partition. A longer shape may be the wall against which a door opens, and the line the leaf of that door.
    bool isBeside(const Corner& shape, const Corner& line) const {
        if (isOpenLine(shape.art()) || !leadsAcrossRow(line)) return false;
        const ArtboardPoint& way = line.sides.front();
        return std::ranges::any_of(shape.sides, [&](const ArtboardPoint& side) {
            return leadSameWay(side, way) && (ArtboardPoint() | side) < (ArtboardPoint() | way) - samePlace;
        });
    }
    /// Whether a line runs through the inside of a closed path, from its outline to its outline.
    static bool divides(const Corner& line, const Art& part) {
        if (part.artType() != kPathArt || !part.path()->closed()) return false;
        const ArtboardPoint start = line.hit.point(), end = start + line.sides.front(), middle = (start + end) / 2;
        return isNearOutline(part, start, reach) && isNearOutline(part, end, reach) &&
               part.path()->containsPoint(middle) && !isNearOutline(part, middle, samePlace);
    }
    /// The side may have more anchors on its way. A line without length leads nowhere.
    bool leadsStraight(const Corner& line, std::size_t from, std::size_t to) const {
        if (line.sides.empty()) return false;
        const plugin::PathArt& path = *line.art().path();
        const std::vector<plugin::Bezier> segments = path.beziers();
        for (std::size_t i = 0; i < segments.size(); ++i) {
            if (segments[i].curved() || !segments[i].tNear(clicked_[from].point(), samePlace)) continue;
            const StraightRun run = StraightRun::around(path, static_cast<short>(i), true);
            const plugin::Bezier side(run.start, run.start, run.end, run.end);
            if (side.tNear(clicked_[to].point(), samePlace)) return true;
        }
        return false;
    }
    const Corner* cornerOf(const Art& art, std::size_t click) const {
        const auto isOfArt = [&](const Corner& corner) { return corner.art().sameAs(&art); };
        const auto corner = std::ranges::find_if(corners_[click], isOfArt);
        return corner == corners_[click].end() ? nullptr : &*corner;
    }

    // Choosing

    /// Gives each click that has no part yet the likeliest that suits.
    void choose(Rule suits) {
        for (std::size_t i = 0; i < parts_.size(); ++i) {
            if (parts_[i]) continue;
            const auto isSuitable = [&](const Corner& corner) { return (this->*suits)(corner, i); };
            const auto part = std::ranges::find_if(corners_[i], isSuitable);
            if (part != corners_[i].end()) parts_[i] = meant(*part, i);
        }
    }
    void choosePartOfBothEnds() {
        const std::size_t last = clicked_.size() - 1;
        const auto leadsToEnd = [&](const Corner& part) { return isPartTo(part, 0, last); };
        const auto part = std::ranges::find_if(corners_.front(), leadsToEnd);
        if (part == corners_.front().end()) return;
        parts_.front() = meant(*part, 0);
        parts_.back() = meant(*cornerOf(part->art(), last), last);
    }

    /// A single line on top that leads straight across a part to its other side is meant itself, as a glazing bar is.
    const HitData* meant(const Corner& part, std::size_t click) const {
        const Corner& top = corners_[click].front();
        return isBarAcross(top, part) ? &top.hit : &part.hit;
    }
    /// The part has to go straight on there: at a real corner, such as the eaves of a gable, it is meant. Nor may it
    /// have a side along the line, which may then be the leaf of a door.
    bool isBarAcross(const Corner& line, const Corner& part) const {
        if (!leadsAcrossRow(line) || part.art().artType() != kPathArt) return false;
        const ArtboardPoint& way = line.sides.front();
        const auto goesOn = [&](const ArtboardPoint& side) {
            return !areParallel(side, way) && part.hasSideAlong(side * -1);
        };
        return std::ranges::any_of(part.sides, goesOn) && !part.hasSideAlong(way) &&
               isNearOutline(part.art(), line.hit.point() + way, reach);
    }
    bool leadsAcrossRow(const Corner& line) const {
        return isSingleLine(line.art()) && !line.sides.empty() &&
               areParallel(line.sides.front(), {-wayMeasured_.y, wayMeasured_.x});
    }

    const DrawRequest& request_;
    /// What lies on top at each click, and all corners there.
    const std::vector<HitData> clicked_;
    std::vector<std::vector<Corner>> corners_;
    /// What each click means so far.
    std::vector<const HitData*> parts_;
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
