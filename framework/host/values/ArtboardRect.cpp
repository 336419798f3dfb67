#include "framework/host/values/ArtboardRect.h"

#include "framework/host/values/DraftingGeometry.h"

#include <vector>

namespace kel::plugin {

void ArtboardRect::setLeft(double left) {
    size.width += origin.x - left;
    origin.x = left;
}

void ArtboardRect::setTop(double top) {
    size.height += origin.y - top;
    origin.y = top;
}

ArtboardPoint ArtboardRect::pointFromPinPoint(BoundsPinPointType pin) const {
    switch (pin) {
        case BoundsPinPointType::topCenter:
            return topCenter();
        case BoundsPinPointType::topRight:
            return topRight();
        case BoundsPinPointType::midLeft:
            return midLeft();
        case BoundsPinPointType::midCenter:
            return midCenter();
        case BoundsPinPointType::midRight:
            return midRight();
        case BoundsPinPointType::bottomLeft:
            return bottomLeft();
        case BoundsPinPointType::bottomCenter:
            return bottomCenter();
        case BoundsPinPointType::bottomRight:
            return bottomRight();
        default:
            return topLeft();
    }
}

bool ArtboardRect::equalWithinTol(const ArtboardRect& other, double tolerance) const {
    return topLeft().closeTo(other.topLeft(), tolerance) && bottomRight().closeTo(other.bottomRight(), tolerance);
}

bool ArtboardRect::enclosePoint(const ArtboardPoint& point) {
    const bool insideX = spansX(point.x), insideY = spansY(point.y);
    if (!insideX) {
        const bool nearerToLeft = std::abs(point.x - right()) > std::abs(point.x - left());
        nearerToLeft ? setLeft(point.x) : setRight(point.x);
    }
    if (!insideY) {
        const bool nearerToTop = std::abs(point.y - bottom()) > std::abs(point.y - top());
        nearerToTop ? setTop(point.y) : setBottom(point.y);
    }
    return !insideX || !insideY;
}

ArtboardRect ArtboardRect::unionRects(const ArtboardRect& other) const {
    return LeftTopRightBottom(std::min(left(), other.left()), std::min(top(), other.top()),
                              std::max(right(), other.right()), std::max(bottom(), other.bottom()));
}

bool ArtboardRect::intersection(const ArtboardRect& other, ArtboardRect& out) const {
    const bool meet = overlaps(other);
    out = meet ? LeftTopRightBottom(std::max(left(), other.left()), std::max(top(), other.top()),
                                    std::min(right(), other.right()), std::min(bottom(), other.bottom()))
               : ArtboardRect();
    return meet;
}

ArtboardRect ArtboardRect::scale(double sx, double sy) const {
    return XYWidthHeight(left(), top(), size.width * sx, size.height * sy);
}

void ArtboardRect::enclosingEllipse(double& width, double& height) const {
    width = std::abs(2 * size.width) / std::sqrt(2);
    height = std::abs(2 * size.height) / std::sqrt(2);
}

int ArtboardRect::lineIntersectionPoints(const ArtboardPoint& p1, const ArtboardPoint& p2, const Angle& angle,
                                         ArtboardPoint& out1, ArtboardPoint& out2) const {
    const auto turned = [center = midCenter(), &angle](const ArtboardPoint& p) { return p.rotate(center, angle); };
    const ArtboardPoint topLeft = turned(this->topLeft()), topRight = turned(this->topRight());
    const ArtboardPoint bottomLeft = turned(this->bottomLeft()), bottomRight = turned(this->bottomRight());
    const ArtboardPoint edges[][2] = {
        {topLeft, bottomLeft}, {topLeft, topRight}, {topRight, bottomRight}, {bottomLeft, bottomRight}};

    std::vector<ArtboardPoint> crossings;
    for (const auto& [from, to] : edges) {
        ArtboardPoint crossing;
        bool within = false;
        if (findIntersectionPointWithin(p1, p2, from, to, crossing, within) && within) crossings.push_back(crossing);
    }
    if (crossings.empty()) return 0;

    // A line near a corner may cross both of its edges there, so the two that lie furthest apart count.
    out1 = crossings.front();
    double apart = 0.001;
    int found = 1;
    for (std::size_t i = 0; i < crossings.size(); ++i) {
        for (std::size_t j = i + 1; j < crossings.size(); ++j) {
            if ((crossings[i] | crossings[j]) <= apart) continue;
            apart = crossings[i] | crossings[j];
            out1 = crossings[i];
            out2 = crossings[j];
            found = 2;
        }
    }
    return found;
}

int ArtboardRect::lineIntersectionPoints(const ArtboardPoint& p1, const ArtboardPoint& p2, ArtboardPoint& out1,
                                         ArtboardPoint& out2) const {
    return lineIntersectionPoints(p1, p2, Angle::Zero(), out1, out2);
}

}  // namespace kel::plugin
